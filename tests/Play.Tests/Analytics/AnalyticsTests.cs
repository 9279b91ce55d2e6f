/*
 * Follows events from a played game to their receivers: the test's own server, whose database is
 * read back, and three recorders that stand in for the analytics platforms. Tests play or call a
 * service, wait with Deliver until the logger's queue is empty, and then count rows or recorded
 * calls. Several take the network away and put it back, to show that events are kept, sent once
 * and carry the right player. Counting the server's rows without Deliver first may miss events
 * that still wait.
 */
using System.IO;
using Gildenrow.Server;

namespace Gildenrow.Tests.Analytics;

/// <summary>What the server and the recorders hear of a game that is really played.</summary>
public sealed class AnalyticsTests : WholeGame
{
    static CallRecorder forwarding => (CallRecorder)FirebaseAnalytics.platform;
    static CallRecorder engagement => (CallRecorder)SwrveService.platform;
    static CallRecorder attribution => (CallRecorder)SingularService.platform;

    static List<string> Subjects(CallRecorder recorder, string operation) =>
        recorder.CallsOf(operation).ConvertAll(static call => call.subject);

    /// <summary>
    /// Counts exact matches of the full name, prefix included, so that an event sent twice gives 2.
    /// </summary>
    static int Heard(string name) => Subjects(engagement, "NamedEvent").Count(heard => heard == "ZRW." + name);

    /// <summary>
    /// Reads what has reached the server's own database, through the admin command that prints one
    /// JSON object a line. The name picks one kind of event, "all" takes every kind, and at most
    /// 10000 are asked for. The database is opened and closed at each call, so each result is up to
    /// date.
    /// </summary>
    List<JsonData> Rows(string name = "all")
    {
        using var database = new Database(folder + "server");
        using var output = new StringWriter();
        AdminCommands.TryRun(database, ["events", "all", name, "10000"], output);
        return [.. output.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(JsonData.Parse)];
    }

    void Deliver() => PlayUntil(static () => Vantry.Instance.GetLogger<VantryLogger>()!.waitingCount == 0);

    /// <summary>
    /// Gives the money first, so that the purchase never fails for want of it. Each call causes one
    /// cashOut event, on which the counts below rely.
    /// </summary>
    void BuyCustomers()
    {
        player.idleCurrency += 1000;
        Play("wait 0.3\ntap noodle-cart/add-customers");
    }

    void Restart(double secondsLater = 0)
    {
        Close();
        OpenAt(Clock.utcNow.AddSeconds(secondsLater));
    }

    void ResetGame()
    {
        // The old controller is held on to, because instance may already name its successor while
        // the old one is being taken down.
        var before = BaseGameController.instance;
        before.ResetGame();
        PlayUntil(() => !before.isAlive);
        Settle();
    }

    void WatchTheBossWin()
    {
        // The condition reads player.goal anew each round, so the loop ends as soon as the
        // completed goals suffice. Each round takes another index, 100, 101 and so on.
        for (var goal = 0; player.goal < SeasonService.instance.currentSeasonData!.goalsUntilComplete; goal++)
            player.currentUserDataProgress!.hardGoalState.CompleteGoalIndex(100 + goal);
        // The goals were completed in the data alone; the display has to be told before the boss
        // can be tapped.
        ScreenManager.instance.mapScreen!.goalDisplay!.UpdateHud();
        Play("wait 1\ntap boss\nwait 1\ntap yes");
        ReadOn(static () => ScreenManager.instance.GetOverlayDialog<FinaleBossFightDialog>() is { countdownComplete: true });
        Play("wait-for claim 40\nwait 1\ntap claim");
        EmptyTrunk();
    }

    // The second of five tiers in a crew of a hundred.
    static void CollectRank() => LTE_Events.LeaderboardsCollected(new([], 100, 100, new(null!) { rank = 9 }),
        new([new(0, []), new(10, []), new(25, []), new(50, []), new(75, [])], [], [], "fair"));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_developers_log_tells_more_than_troubles(bool isProduction)
    {
        // The first start is over before anyone listens, so the list holds only what the restart
        // says under the chosen setting.
        PlayFirstStart();
        Machine.isProduction = isProduction;
        var told = new List<string>();
        Log.onMessage += Hear;
        Restart();
        Log.onMessage -= Hear;
        // In production the list must match exactly, so any further message at Info level breaks
        // the test. For a developer one known message is enough.
        if (isProduction)
            Assert.Equal(["#RemoteConfig# Fetching data..."], told);
        else
            Assert.Contains("#Singular# Setting the customer ID", told);

        void Hear(LogLevel level, string text, Exception? exception)
        {
            if (level == LogLevel.Info)
                told.Add(text);
        }
    }

    [Fact]
    public void A_players_life_from_the_terms_to_the_deletion()
    {
        OpenGame();
        Play("wait-for accept 60\nwait 6");
        // Before the terms are accepted, neither the server nor these two recorders may have heard
        // anything, even after six seconds of waiting.
        Assert.Equal((0, 0, 0), (Rows().Count, forwarding.CallsOf("LogEvent").Count, attribution.calls.Count));
        Play("tap accept");
        for (var panel = 0; panel < 3; panel++)
            Tap("next-button");
        Tap("go");
        ReadOn(HasHeardAll);
        BuyCustomers();
        UserDataService.instance.cards!.AddCards(player.businesses![0].businessData!, 5, false);
        player.currentUserDataProgress!.liquors = 25;
        WatchTheBossWin();
        // Noted before the renovation, to be compared with what the season's summary reports.
        var (cider, cards) = (player.softCurrency, player.businesses[0].GetNumberOfOwnedCards());
        Settle();
        Play("tap businesses\nwait 1\ntap noodle-cart/renovate\nwait 1\ntap UpgradeBusinessDialog/renovate\nwait 6");
        Settle();
        Play("tap store\nwait 1\ntap season-timer/open");
        EmptyTrunk();
        Deliver();

        string[] story = ["install", "sessionBegin", "cashOut", "currency", "trunkOpened", "seasonSummary"];
        // Distinct keeps the first appearance of each name, so this checks the order in which the
        // kinds of event first came: install, cashOut, install, currency counts as install,
        // cashOut, currency. Kinds outside the story are ignored.
        Assert.Equal(story, Rows().Select(static row => (string)row["event"]).Where(story.Contains).Distinct());
        Assert.All(Rows(), static row => Assert.Equal("1", (string)row["user"]["id"]));
        var summary = Rows("seasonSummary").Single();
        Assert.Equal(($"{cider}", "noodle-cart,1", $"noodle-cart,{cards}"),
            ((string)summary["liquorBalance"], (string)summary["businessLevels"], (string)summary["businessCards"]));
        Assert.Equal(PlayerID.GetPlayerID(), (string)Rows("userUpdate").Single()["user"]["android_id"]);
        Assert.Contains("trunkopened", Subjects(forwarding, "LogEvent"));
        Assert.Equal((1, 1), (Heard("UpgradePurchased.Main.Business"), Heard("OpenTimerTrunk.Main")));
        Assert.Equal(PlayerID.GetPlayerID(), engagement.CallsOf("UserUpdate")[0]["PlayerId"]);
        // The whole list is compared, in order: the customer ID has to be set before the platform
        // is initialized.
        Assert.Equal(["SetCustomUserId", "Initialize", "SetPushDeviceToken", "Event"],
            attribution.calls.Select(static call => call.operation));
        Assert.Equal(["level_2_complete"], Subjects(attribution, "Event"));
        Assert.Empty(errors);

        // An evening without the server arrives once, after a restart.
        Restart();
        Play("tap noodle-cart/build");
        Play("wait-for noodle-cart/add-customers");
        Deliver();
        // The working transport and the count are taken before the network goes. The count is only
        // sound because Deliver has just emptied the queue.
        var (server, bought) = (WebRequest.transport, Rows("cashOut").Count);
        UseNetwork(new NobodyThere());
        BuyCustomers();
        Play(6);
        BuyCustomers();
        Close();
        WebRequest.transport = server;
        OpenAt(Clock.utcNow);
        Deliver();
        // Two purchases were made offline, one on each side of a six-second wait. Events lost at
        // the restart would give less than two more, events sent again would give more.
        Assert.Equal(bought + 2, Rows("cashOut").Count);

        BuyCustomers();
        Play("tap settings\nwait 1\ntap delete-account\nwait-for delete\nwait 0.6\ntap field\ntype DELETE\ntap delete");
        PlayUntil(() => Dialog<DeleteConfirmationDialog>() != null);
        Close();
        // The deletion reaches the events the server has stored, and closing the game afterwards
        // must not write a cache of unsent ones to the disk.
        Assert.Empty(Rows());
        Assert.False(File.Exists(folder + "eventCache.dat"));
    }

    [Fact]
    public void A_first_evening_without_a_server_leaves_with_the_id_of_the_next_start()
    {
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        PlayFirstStart();
        BuyCustomers();
        // The recorder heard the purchases even without a server, so it gives the number that must
        // arrive there later. It knows the event as "cashout", the server as "cashOut".
        var bought = Subjects(forwarding, "LogEvent").Count(static name => name == "cashout");
        Close();
        WebRequest.transport = server;
        OpenAt(Clock.utcNow);
        Deliver();
        // Events of the first evening arose before the server could give an id. They must all
        // arrive under the one that the second start receives.
        Assert.Equal(["1"], Rows().Select(static row => (string)row["user"]["id"]).Distinct());
        Assert.Equal((1, bought), (Rows("install").Count, Rows("cashOut").Count));
        // Two sessions have begun but only the first has ended; the second is still being played.
        Assert.Equal((2, 1), (Rows("sessionBegin").Count, Rows("sessionEnd").Count));
    }

    [Fact]
    public void After_a_reset_without_a_server_the_events_leave_as_soon_as_it_is_back()
    {
        PlayFirstStart();
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        ResetGame();
        // The game isn't restarted here: the running logger itself has to notice that the server
        // answers again. The two sessions are the first start and the reset.
        WebRequest.transport = server;
        Deliver();
        Assert.Equal(2, Rows("sessionBegin").Count);
    }

    [Fact]
    public void Who_keeps_the_usage_data_from_the_friends_network_does_so_after_a_restart_too()
    {
        PlayFirstStart();
        Assert.False(FacebookConnectService.instance.network.limitsAppEventUsage);
        Play("tap settings\nwait 1\ntap help\nwait 1\ntap usage");
        Restart();
        Assert.True(FacebookConnectService.instance.network.limitsAppEventUsage);
    }

    [Fact]
    public void Remote_settings_count_from_the_first_start_a_minute_after_the_last_fetch()
    {
        Author("remote-config.json", """{"StoreIAPSettings": {"abTestGroupName": "old"}}""");
        PlayFirstStart();
        // There are two more entries than types, so some types occur more than once; looking
        // settings up by type alone doesn't tell those apart.
        Assert.Equal((13, 11), (RemoteConfigService.instance.settingsList.Count,
            RemoteConfigService.instance.settingsList.DistinctBy(static settings => settings.GetType()).Count()));
        Author("remote-config.json", """{"StoreIAPSettings": {"abTestGroupName": "new"}}""");
        // Restarted at once, the game keeps the settings of the last fetch although the server has
        // new ones. Sixty seconds later it fetches again and "new" takes over.
        Restart();
        Assert.Equal("old", DataManager.instance.storeIAPSettings.ABTestGroupName);
        Restart(secondsLater: 60);
        Assert.Equal("new", DataManager.instance.storeIAPSettings.ABTestGroupName);

        Log.Error("The tram has left the rails.");
        // The reporter has to finish before its file is read. Single also demands that the one
        // error left exactly one report.
        Quenmark.Core.BugSnagHelper.reporter.Finish();
        var report = File.ReadAllText(Directory.GetFiles(folder + "Reports").Single());
        Assert.All(["left the rails", "User: 1", "RiskLevel=NoRisk", "[Service] Initializing SwrveService"], it =>
            Assert.Contains(it, report));
    }

    /// <summary>
    /// The number of earlier players decides the group: the first player falls into the first group
    /// and pays 7, the second into the second and pays 13. One price is authored as a number and
    /// the other as text, so both forms must be understood.
    /// </summary>
    [Theory]
    [InlineData(0, 7)]
    [InlineData(1, 13)]
    public void A_test_sets_the_price_on_the_card_and_at_the_purchase_also_without_a_server(int playersBefore, int price)
    {
        Author("experiments.json", """
            {"tests": [{"name": "cider", "groups": [
                {"resources": {"cider-100": {"purchasePrice": 7}}}, {"resources": {"cider-100": {"purchasePrice": "13"}}}]}]}
            """);
        // The condition makes the insert add one row or none, so one statement serves both cases.
        // It has to run before the game signs its own player up.
        using (var database = new Database(folder + "server"))
            database.Run("INSERT INTO players (playerId, created) SELECT 'somebody', 0 WHERE $count > 0", ("$count", playersBefore));
        PlayTo(season: 2);
        // From here on the server is gone, so the price must come from what the game kept during
        // PlayTo.
        UseNetwork(new NobodyThere());
        OpenAt(Clock.utcNow);
        player.dazeVodaz = 50;
        Play($"tap cider-add\nwait 2\nexpect cider-100/buy {price}\ntap cider-100/buy\nwait 1\ntap SmallCardDialog/buy\nwait 0.2");
        // The card's price and the one charged could differ, so the balance is checked too: 50 - 7
        // = 43 or 50 - 13 = 37.
        Assert.Equal((50 - price, 1), (player.dazeVodaz, Heard("LiquorPackPurchased.Main.Slot_1")));
    }

    [Fact]
    public void The_store_and_new_people_reach_the_engagement_platform()
    {
        PlayTo(season: 2);
        OpenAt(Clock.utcNow);
        // White is passed as the fallback, so another colour proves that the value came from the
        // resource.
        Assert.Equal("#2A9D8FFF", new DebugABResourceData("Square", Colour.White).GetResource().colour.ToString());
        // Money and the card on offer are set by hand, so that the purchase doesn't depend on what
        // the store happens to draw.
        var town = player.currentUserDataProgress!;
        (town.liquors, town.storeState.slot1CardData) = (1000, town.businesses[0].businessData!);
        Play("tap store\nwait 1\ntap StoreBusinessCard/buy\nwait 1\ntap StoreCardDialog/buy\nwait 1");
        ScreenManager.instance.CloseAllDialogs();
        // Marks where the recorded updates end, so that only those caused by the new character are
        // looked at. Single then demands that both values travel in one update.
        var updates = engagement.CallsOf("UserUpdate").Count;
        var stranger = DataManager.instance.allCharacterDatas.OfType<CharacterData>().First(static it => !it.IsUnlocked());
        town.AddCharacter(new Character(stranger), false, "test");
        Assert.Equal(["ZRW.CharactersUnlocked", $"ZRW.{stranger.rarity}CharactersUnlocked"],
            engagement.CallsOf("UserUpdate").Skip(updates).Single().values.Select(static it => it.key));
        Play("wait 1\ntap season-silver-2/other\nwait 1\ntap TrunkConfirmDialog/buy");
        Assert.Equal((1, 1), (Heard("StoreCardPurchased.Main.Business"), Heard("StoreCratePurchased.Main.StoreSilver")));
    }

    [Fact]
    public void After_a_reset_everything_is_heard_once_and_a_street_at_rest_says_nothing()
    {
        PlayTo(season: 4);
        OpenAt(FairOpens.AddHours(1));
        ResetGame();
        // A tracker that outlived the reset would report playing time twice.
        Assert.Single(Stage.FindAll<MistplayTimeTrackingSingular>());

        WaitForFilm();
        Play("tap video-ad\nwait 0.6\ntap watch");
        WatchFilm();
        Settle();
        var product = DataManager.instance.purchaseConfigurationData.GetStoreProductByReferenceName("coins_500")!;
        StoreService.instance!.PurchaseProduct(product, GameProductType.DazeVodaz, null);
        Play("wait-for sheet-first\ntap sheet-first\nwait 1");
        Settle();
        UserDataService.instance.SkipTime(0.5);
        LocalNotificationService.instance.RequestNotificationPermission();
        CollectRank();
        Settle();
        EnterFair();
        player.eventSummaryState.hasCollectedRewards = true;

        // All of this happens after a reset, so a listener left over from the old game would make
        // a count 2 instead of 1.
        Assert.All(
        [
            "WatchAd.Main.TV_Multiplier", "TimeSkipPurchased.0.5", "RequestNotificationPermissions",
            "CollectLeaderboardRewards.2", "CollectLeaderboardRewards.5", "EventStart.winter-fair-20260304", "CollectMilestoneRewards",
        ], static name => Assert.Equal((name, 1), (name, Heard(name))));
        // The rank collected above lies in the second tier, so 2 and 5 are heard but 1, which
        // wasn't reached, is not.
        Assert.Equal(0, Heard("CollectLeaderboardRewards.1"));
        Assert.All(["Initialize", "AdRevenue", "InAppPurchase"], static operation => Assert.Single(attribution.CallsOf(operation)));
        // The reset clears the id before the new start sets it again; without the empty one in
        // between, the old id would stay in force.
        Assert.Equal(["1", "", "1"], Subjects(attribution, "SetCustomUserId"));

        player.eventSummaryState.hasCollectedRewards = false;
        LeaveFair();
        // From now on the business collects by itself. These payouts are no purchases and must
        // cause no events.
        player.businesses![0].PurchaseAutoCollect();
        Deliver();
        Assert.Equal(3, Rows("sessionBegin").Count);
        var rows = Rows().Count;
        Play(20);
        // Both numbers are needed: an event could have been raised in the twenty seconds and still
        // be waiting, which the rows alone wouldn't show.
        Assert.Equal((rows, 0), (Rows().Count, Vantry.Instance.GetLogger<VantryLogger>()!.waitingCount));
    }
}
