/*
 * Builds crate items of eight kinds, grants each to the player at once, and plays the show that
 * announces it at the fair, in the login calendar or in the season pass. Item makes and grants the
 * reward, Presentation fetches the show for a place, and the tests drive it with scripted waits
 * and keys. The constructor opens a new street, and as xUnit makes a fresh instance per case, no
 * purse or queue is carried from one case to the next.
 */
namespace Gildenrow.Tests.Crates;

public sealed class PresentationTests : WholeGame
{
    public enum Place { Event, Login, SeasonPass }

    public PresentationTests() => OpenNewStreet();

    static ScreenManager screens => ScreenManager.instance;

    static CrateItemDataBase Item(string kind)
    {
        CrateItemDataBase item = kind switch
        {
            "cash" => new IdleCurrencyCrateItemData(),
            "cider" => new SoftCurrencyCrateItemData(),
            "coins" => new HardCurrencyCrateItemData(),
            "person" => new CharacterCrateItemData { characterData = (CharacterData)Person("calla") },
            "repeater" => new RepeaterCrateItemData { repeaterData = (RepeaterData)Person("milk-float") },
            "costume" => new CostumeCrateItemData { costumeData = Person("pimbo").allCostumeData.First(costume => !costume.IsDefault()) },
            "cards" => new CardCrateItemData { asset = Person("vossler") },
            "shards" => new ShardCrateItemData { shardData = Person("ostwin").shardData },
            _ => throw new ArgumentException(kind),
        };
        // With 7 at both ends the drawn quantity is 7, which the step from 100 to 107 further down
        // relies on.
        item.SetRewardQuantityEquations(7, 7);
        item.RewardPlayer(item.GenerateRewardItemQuantity(), "test", "");
        return item;
    }

    static IRewardPresentation Presentation(CrateItemDataBase item, Place place) => (place switch
    {
        Place.Event => item.GetEventRewardPresentation(),
        Place.Login => item.GetLoginRewardPresentation(),
        _ => item.GetSeasonPassRewardPresentation(),
    })!;

    /// <summary>
    /// Eight kinds at three places give 24 cases.
    /// </summary>
    public static TheoryData<string, Place> EveryShow()
    {
        var shows = new TheoryData<string, Place>();
        foreach (var kind in new[] { "cash", "cider", "coins", "person", "repeater", "costume", "cards", "shards" })
            foreach (var place in Enum.GetValues<Place>())
                shows.Add(kind, place);
        return shows;
    }

    [Theory]
    [MemberData(nameof(EveryShow))]
    public void Every_show_ends_once(string kind, Place place)
    {
        var ends = 0;
        Presentation(Item(kind), place).Play(() => ends++);
        // Escape is pressed once a second until the show reports its end, so a show that never
        // ends fails after 30 tries instead of hanging.
        for (var second = 0; second < 30 && ends == 0; second++)
            Play("""
                wait 1
                key escape
                """);
        // The loop stops at the first end, so a second call of the callback would show up in these
        // two seconds.
        Play("wait 2");
        Assert.Equal(1, ends);
    }

    [Fact]
    public void The_purse_waits_for_what_flies()
    {
        progress.liquors = 100;
        var cider = Item("cider");
        Presentation(cider, Place.Event).Play(null);
        // The money was granted in Item, yet the bar must still read 100 until the flying cider
        // lands.
        Assert.Equal((107.0, "100"), (progress.liquors, HudManager.instance.softCurrencyBar!.SoftCurrencyAmt));
        Play("wait 3");
        Assert.Equal("107", HudManager.instance.softCurrencyBar.SoftCurrencyAmt);
    }

    [Fact]
    public void A_show_tells_what_was_granted_even_if_the_item_was_drawn_again()
    {
        var cider = Item("cider");
        var show = Presentation(cider, Place.Login);
        // Changed between making the show and playing it, so the show must have noted its quantity
        // when it was made.
        cider.generatedQuantity = 555;
        show.Play(null);
        Play("wait 1");
        Assert.NotNull(screens.GetDialog<CardRewardDialog>());
        Assert.DoesNotContain(Stage.FindAll<Text>(), text => text.text.Contains("555"));
    }

    [Fact]
    public void A_present_of_the_calendar_waits_for_nobody()
    {
        // This sequence ignores its callback and so never reports that it is done, which keeps
        // whatever queues behind it waiting.
        SequenceService.instance.QueueSequence(_ => { });
        Presentation(Item("person"), Place.Login).Play(null);
        Play("wait 2");
        Assert.NotNull(screens.GetDialog<NewCharacterDialog>());
        Assert.False(SequenceService.instance.delaySequence);
    }
}
