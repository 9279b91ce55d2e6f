/*
 * Checks what a player meets in later seasons: unlocks, upgrades, the fair and trades. The tests
 * first bring a game to the wanted season with PlayTo, then open it with OpenAt at a chosen time,
 * and only then change data and press buttons. Some close and reopen the game halfway, to show
 * that a step already paid for is neither lost nor done twice.
 */
namespace Gildenrow.Tests.Street;

public sealed class LaterStreetTests : WholeGame
{
    /// <summary>
    /// Adds the full required number on top of the shards already there, so the person can be
    /// unlocked whatever the count was before.
    /// </summary>
    static void CompleteShards(string name) =>
        UserData.current!.shardCurrencies.AddShards(Person(name).shardData!,
            ShardUtilities.GetRequiredShards(Person(name).shardData!), false);

    [Fact]
    public void An_unlock_is_offered_only_while_it_is_open()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        Play("tap businesses\nwait 1");
        CompleteShards("ostwin");
        Play("tap characters\nwait 1\ntap ostwin/ShardPersonCard");
        // The flag keeps a dialog that opened only for a moment; a look at the end alone would
        // miss one that had closed again.
        var wasOffered = false;
        ScreenManager.instance.onDialogOpened += () => wasOffered |= Dialog<UnlockReadyDialog>() != null;
        Play("wait-for continue\ntap continue");
        Settle();
        Assert.Equal((true, false), (Person("ostwin").IsUnlocked(), wasOffered));

        // An offer that is put away lets the next one come.
        var strangers = DataManager.instance.allCharacterDatas.Where(data => data.shardData != null && !data.IsUnlocked()).Take(2).ToList();
        // Two people are ready at once. Closing the first offer must leave that person locked and
        // still bring up an unlock button for the next.
        strangers.ForEach(stranger => CompleteShards(stranger.name));
        Play("wait-for unlock\nwait 1\ntap UnlockReadyDialog/close\nwait 2\nexpect unlock/unlock-text Unlock!");
        Assert.False(strangers[0].IsUnlocked());
    }

    [Fact]
    public void A_game_closed_during_the_offer_and_during_the_reveal_unlocks_once()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        CompleteShards("ostwin");
        Play("wait-for unlock");
        // The first close comes while the offer waits, the second during the reveal. A repeated
        // unlock would show in the level or the shard count at the end.
        Close();
        OpenAt(Start.AddHours(2));
        Play("tap characters\nwait 1\ntap ostwin/ShardPersonCard\nwait-for continue");
        Close();
        OpenAt(Start.AddHours(3));

        Assert.Equal((1, 0), (Person("ostwin").level, ShardService.GetShardCount(Person("ostwin").shardData!)));
    }

    [Fact]
    public void An_upgrade_outlives_a_game_closed_during_its_story_without_the_server()
    {
        PlayTo(2);
        UseNetwork(new NobodyThere());
        OpenAt(Start.AddHours(1));
        ((Character)UserData.current!.GetUpgradeableFromData(UpgradeableType.Character, Person("pimbo"))!).level = 4;
        // Cards and liquors are put in by hand so that the upgrade can be paid. Of 500 liquors 100
        // must remain, so 400 are taken once, and level 4 becomes 5 although the story was cut
        // off.
        UserDataService.instance.cards!.AddCards(Person("pimbo"), 8, false);
        UserData.current.permanentUserDataProgress!.liquors = 500;
        Play("tap characters\nwait 1\ntap pimbo/PersonCard\nwait 1\ntap upgrade\nwait-for go-on\nwait 1");
        Close();
        ComeBack(0.1);
        PlayUntil(IsOnTheStreet);

        Assert.Equal((5, 100.0), (Person("pimbo").level, UserData.current!.permanentUserDataProgress!.liquors));
    }

    [Fact]
    public void The_fair_has_its_own_multi_buy_and_bears_a_wrong_mapping()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        // Moves the street's multi-buy on by one step, so that the "x1" read after entering the
        // fair must be the fair's own setting.
        MultiBuyService.instance.Next();
        EnterFair();
        Assert.Equal("x1", MultiBuyService.instance.MultiBuyText);

        var fair = DataManager.instance.scheduledEventData!;
        // Index 99 stands for a mapping to a character that does not exist. The result must still
        // have one entry for each business mapping.
        fair.mappings.businesses[0].characters[0] = 99;
        Assert.Equal(fair.mappings.businesses.Count, EventSkinUtils.GetAssociatedCharacters(fair).Count);
        fair.mappings.characters[0].balance = 99;
        Play("tap characters\nwait 1");
        Assert.Equal(ScreenID.Character, ScreenManager.instance.currentScreenID);
        // The same error may be logged repeatedly, so repeats are dropped first; one distinct
        // message must be left, and it must name the wrong index.
        Assert.Contains("99", Assert.Single(errors.Distinct()));
    }

    [Fact]
    public void Who_wants_to_trade_has_one_bubble_where_he_stands()
    {
        PlayTo(9);
        OpenAt(Start.AddHours(1));
        var workshop = Owned("clock-workshop");
        UserDataService.instance.tradeState!.currentTradeData =
            TradeService.instance.availableTradeData!.First(trade => trade.tradeCharacter == Person("vossler"));
        // The bubble is expected at the quay on the first pass. Building the workshop at the end
        // of that pass moves it to "trade-1" for the second, so the order of the names matters.
        foreach (var bubble in (string[])["quay-1-trade", "trade-1"])
        {
            // As after each scene on the street.
            ScreenManager.instance.mapScreen!.HideAllMapPanelHudElements(false, false);
            Play(1);
            Assert.Equal(bubble, Assert.Single(Helper.AllGameObjs(), static thing => thing.activeInHierarchy
                && thing.name.Contains("trade") && thing.Get<Button>() != null).name);
            workshop.Purchase();
            workshop.Build(false);
            Settle();
        }
    }

    [Fact]
    public void The_last_season_has_its_landmark_and_trades_by_rule()
    {
        PlayTo(9);
        OpenAt(Start.AddHours(1));

        Assert.Contains("landmark", Helper.Named("top-cap")!.Get<Image>()!.sprite!.name);
        Assert.NotNull(Helper.Named("flyers"));
        var trades = TradeService.instance.availableTradeData!;
        var rules = SeasonService.instance.currentSeasonData!.availableDynamicTradeData;
        Assert.NotEmpty(rules);
        // Each rule must have left at least one trade that ends with its name in brackets.
        // Generating again for Juna may only give trades whose names are already in the list.
        Assert.All(rules, rule =>
        {
            Assert.Contains(trades, trade => trade.name.EndsWith($"({rule.name})"));
            var copy = RuntimeDynamicTradeData.Create(Person("juna"), rule).GenerateTradeData(SeasonService.instance.currentSeasonData);
            Assert.All(copy, trade => Assert.True(trade.tradeCharacter == Person("juna") && trades.Exists(own => own.name == trade.name)));
        });
        Assert.Contains(trades, trade => trade.name == "trade-cider-for-coins");
    }
}
