namespace Gildenrow.Tests.Characters;

public sealed class PeopleScreensTests : PlayTest
{
    static Cards cards => UserDataService.instance.cards!;

    static CostumeData Outfit(string name) => DataManager.instance.allCharacterDatas.SelectMany(person => person.allCostumeData).First(costume => costume.name == name);

    [Fact]
    public void Somebody_is_upgraded_by_the_real_buttons()
    {
        var dakko = Person("dakko");
        cards.AddCards(dakko, 3, false);
        progress.liquors = 60;
        Play("""
            tap characters
            wait 1
            expect CharacterScreen/count 3/20
            tap dakko/PersonCard(Clone)
            wait 1
            tap upgrade
            wait 6
            """);
        Assert.Equal((2, 2, 10.0), (dakko.level, cards.GetCardAmount("dakko"), progress.liquors));
        Assert.Equal(ScreenID.Map, ScreenManager.instance.currentScreenID);
    }

    [Fact]
    public void Shards_win_somebody_over_and_what_is_left_turns_into_cards()
    {
        var ostwin = Person("ostwin");
        var needed = ShardUtilities.GetRequiredShards(ostwin.shardData!);
        player.shardCurrencies.AddShards(ostwin.shardData!, needed - 1, false);
        Play("""
            tap characters
            wait 1
            tap ostwin/ShardPersonCard(Clone)
            wait 1
            expect upgrade/state Not yet
            tap UpgradeCharacterCardDialogScroll(Clone)/close
            wait 1
            tap CharacterScreen(Clone)/close
            wait 1
            """);
        var offers = new AbstractCharacterUnlockShardController();
        offers.Initialize();
        player.shardCurrencies.AddShards(ostwin.shardData!, 3, false);
        Play("""
            wait 1
            tap unlock
            wait 3
            tap continue
            wait 6
            """);
        offers.Reset();
        Assert.True(ostwin.IsUnlocked());
    }

    [Fact]
    public void A_costume_is_put_on_and_made_better()
    {
        player.seasonIndex = 3;
        var (pimbo, pirate) = (Person("pimbo"), Outfit("pimbo--pirate"));
        progress.AddCostume(new Costume(pirate), false, "test");
        cards.AddCards(pirate, 20, false);
        progress.liquors = 5000;
        Play("""
            tap characters
            wait 1
            tap pimbo/PersonCard(Clone)
            wait 1
            tap pimbo--pirate/face
            wait 1
            tap pimbo--pirate/details
            wait 1
            tap UpgradeCostumeDialog(Clone)/upgrade
            wait 0.3
            tap UpgradeCostumeDialog(Clone)/close
            wait 1
            tap costume-bonuses
            wait 1
            """);
        Assert.Equal(pirate, pimbo.currentCostumeData);
        Assert.Equal(2, player.GetUpgradeableFromData<Costume>(UpgradeableType.Costume, pirate)!.level);
    }

    [Fact]
    public void Missing_cards_and_cider_can_be_paid_with_daze_coins()
    {
        player.seasonIndex = 1;
        player.dazeVodaz = 100;
        Play("""
            tap characters
            wait 1
            tap dakko/PersonCard(Clone)
            wait 1
            tap upgrade
            wait 1
            tap buy
            wait 6
            """);
        Assert.Equal((2, 0, 0.0, 65.0), (Person("dakko").level, cards.GetCardAmount("dakko"), progress.liquors, player.dazeVodaz));
    }

    [Fact]
    public void Legendary_cards_have_to_be_found()
    {
        player.seasonIndex = 1;
        player.dazeVodaz = 10000;
        Play("""
            tap characters
            wait 1
            tap vossler/PersonCard(Clone)
            wait 1
            tap upgrade
            wait 1
            tap ok
            wait 1
            """);
        Assert.Equal((1, 10000.0), (Person("vossler").level, player.dazeVodaz));
    }
}
