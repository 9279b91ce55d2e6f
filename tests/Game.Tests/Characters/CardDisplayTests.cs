/*
 * Tests what an upgrade card shows: the count and bar, the badge for an affordable upgrade, the
 * costume and the text at the last level. Show builds the display from a small template and binds
 * it to a character, and Read takes back the text and the fill. Later changes to the progress have
 * to reach the display without another Setup.
 */
namespace Gildenrow.Tests;

public sealed class CardDisplayTests : PeopleTest
{
    /// <summary>
    /// The ids in the component's attributes name the child objects it is wired to. One object
    /// serves as both the bar and its container.
    /// </summary>
    static readonly Template Card = new("Card", """
        <object id="card">
          <UpgradableCardDisplay _cardCountText="count" _cardCountProgressBar="bar" _affordableBadge="badge" _progressBarContainer="bar"/>
          <object id="count"><Text/></object>
          <object id="bar"><Box/></object>
          <object id="badge"/>
        </object>
        """);

    UpgradableCardDisplay Show(IProgressData data)
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        var card = Stage.Create<UpgradableCardDisplay>(Card);
        card.Setup(data, CardProgressDisplayMode.PROGRESS_BAR);
        return card;
    }

    static (string count, float bar) Read(UpgradableCardDisplay card) =>
        (card.sceneObject.Find("count")!.Get<Text>()!.text, card.sceneObject.Find("bar")!.Get<Box>()!.fill);

    [Fact]
    public void New_cards_are_counted_into_the_bar()
    {
        // At level 3 the price is the third one, 8 cards, so 6 owned give 6 / 8 = 0.75.
        Add(tobben).level = 3;
        progress.cards.AddCards(tobben, 6, false);
        var card = Show(tobben);
        Assert.Equal(("6/8", 0.75f), Read(card));

        // Four of the six cards count as new, so the display starts again at 6 - 4 = 2. After one
        // second two of them are in, and by 2.1 seconds all four.
        card.stackCount = 4;
        card.DisplayCardCountOffset(0);
        Assert.Equal(("2/8", 0.25f), Read(card));
        Stage.Step(1);
        Assert.Equal(("4/8", 0.5f), Read(card));
        Stage.Step(1.1f);
        Assert.Equal(("6/8", 0.75f), Read(card));
    }

    [Fact]
    public void The_badge_follows_cards_and_cider()
    {
        Add(tobben);
        var badge = Show(tobben).sceneObject.Find("badge")!;
        Assert.False(badge.activeSelf);
        // The first upgrade costs 2 cards, 10 liquor and 200 cash. Cards and cash alone leave the
        // badge off until the liquor is there too.
        progress.cards.AddCards(tobben, 2, false);
        progress.cash = 1000;
        Assert.False(badge.activeSelf);
        UserDataService.instance.AddCurrency(UserData.Currency.Liquor, false, amount: 10);
        Assert.True(badge.activeSelf);
    }

    [Fact]
    public void A_card_in_a_given_costume_follows_the_next_change()
    {
        Add(tobben);
        var (dressed, plain) = (Show(tobben), Show(tobben));
        // Only a display that already has an override takes on the newly equipped costume; the
        // plain one keeps null.
        dressed.costumeOverride = tobben.defaultCostume;
        tobben.EquipCostume(knight);
        Assert.Equal((knight, null), (dressed.costumeOverride, plain.costumeOverride));
    }

    [Fact]
    public void The_last_level_is_complete()
    {
        // There are three prices, for leaving levels 1 to 3, so level 4 has none: the count gives
        // way to the text and the bar is full.
        Add(tobben).level = 4;
        Authored.With(UILocalizationSettings.main, ("complete", new LocalizableString("Complete")));
        Assert.Equal(("Complete", 1f), Read(Show(tobben)));
    }
}
