/*
 * Plays a weekly fair from countdown to payout through the simulated screen, and checks that two
 * streets, the town and the hill, keep their own money and progress. A test brings a player to a
 * season with PlayTo or PlayToFair, moves the shared clock with OpenAt, Reopen or SleepUntil, and
 * acts through Play scripts or direct service calls. Settle then answers waiting dialogs until the
 * street is quiet, so it comes before checks that depend on a finished story, unlock or departure.
 * Where a dialog must stay open, the tests use PlayUntil instead. Results are read from the town,
 * the hill and the summary, which carries a run's unpaid presents past its close.
 */
namespace Gildenrow.Tests.Events;

public sealed partial class FairTests : WholeGame
{
    /// <summary>
    /// The suffix is the opening day, so later runs follow in steps of seven days: 20260311, then
    /// 20260318.
    /// </summary>
    const string FirstRun = "winter-fair-20260304";

    /// <summary>
    /// These are properties, so each use reads through player again and the same name serves before
    /// and after a Reopen.
    /// </summary>
    static UserProgressData town => player.permanentUserDataProgress!;
    static UserProgressData hill => player.eventUserDataProgress!;
    static EventSummaryState summary => player.eventSummaryState;
    static EventService events => EventService.instance;
    /// <summary>
    /// Single throws if the hill has no such business or two of them, so a broken setup fails here.
    /// </summary>
    static Business chestnuts => hill.businesses.Single(business => business.dataName == "chestnut-stand");
    /// <summary>
    /// A currency that the player doesn't hold yet counts as 0, which lets a test add to it before
    /// the first shard is paid.
    /// </summary>
    static int timeShards => player.shardCurrencies.GetShardCurrency("shard-time-4-hours") is { } held ? (int)held.amount : 0;

    /// <summary>
    /// Milestones count from 1 here but the list from 0: Amount(3) reads thresholds[2]. The
    /// milestone list must be loaded.
    /// </summary>
    static double Amount(int milestone) => events.milestoneList!.thresholds[milestone - 1].requiredAmount;
    /// <summary>
    /// Adds only what is missing from the lifetime earnings, so spent tickets don't matter: with
    /// 120 earned, a target of 500 adds 380. The tests call it while the player is at the fair.
    /// </summary>
    static void EarnUpTo(double tickets) => UserDataService.instance.AddIdleCurrency(tickets - hill.lifeTimeCashEarned);

    /// <summary>
    /// Clears finished production before starting a new round, and recalculates the rate last, so
    /// that cashPerSecond includes this business when a test computes with it.
    /// </summary>
    static void Automate(Business business)
    {
        business.hasAutoCollect = true;
        business.CollectProduction(false);
        business.StartProduction();
        player.CalculateIdleCurrencyPerSecond();
    }

    /// <summary>The steps of the tracker's overlay from now on.</summary>
    static List<string> WatchUnlocks()
    {
        // The caller gets this same list and it keeps growing, so subscribe first, then earn, then
        // compare.
        var steps = new List<string>();
        // The overlay may be inactive while nothing is unlocked, hence includeInactive. The
        // subscription belongs to this one overlay, so tests call the method again after a Reopen.
        var overlay = ScreenManager.instance.mapScreen!.rewardTrackerDisplay!.GetInChildren<RewardOverlay>(includeInactive: true)!;
        overlay.Get<Animator>()!.onStateEntered += step =>
        {
            if (step is "Start" or "Unlock" or "Final")
                steps.Add(step);
        };
        return steps;
    }

    /// <summary>
    /// Without a time the game is closed for five seconds. OpenAt settles, so greetings and waiting
    /// stories are already answered on return.
    /// </summary>
    void Reopen(DateTime? at = null)
    {
        Close();
        OpenAt(at ?? Clock.utcNow.AddSeconds(5));
    }

    /// <summary>
    /// The title tells a fair that is still the current one from presents of an older run. The
    /// method doesn't settle afterwards, so callers do that before they go on.
    /// </summary>
    void Collect(string title)
    {
        Play($"tap fair-presents\nwait 0.4\nexpect title {title}\ntap collect-all");
        Assert.False(summary.hasCollectedRewards, "The button works only when the punch has turned into cider.");
        // The first tap came too early and must have paid nothing. After another second the same
        // button pays.
        Play("wait 1\ntap collect-all");
        Assert.True(summary.hasCollectedRewards);
    }

    /// <summary>
    /// One player goes through a whole run, collects it, plays a second run from scratch and
    /// returns three weeks later for its presents.
    /// </summary>
    [Fact]
    public void Two_fairs_from_the_countdown_to_what_was_left_behind()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddDays(-1.5));
        Play("expect fair-soon Soon\nwait-gone fair-countdown 1");
        SleepUntil(FairOpens.AddSeconds(-40));
        Settle();
        // The game opened 40 seconds before the fair, so a wait of up to 45 covers the rest of the
        // countdown without reopening.
        Play("wait-for fair-countdown\ntap fair-soon\nwait 0.4\nexpect title Coming soon\nkey Escape\nwait-for fair-enter 45");
        Play("tap fair-enter\nwait 0.4\nkey Escape\nwait-gone start");

        // Taken before entering, to show that the way to the hill neither costs nor moves anything
        // in town.
        var (cash, coins) = (town.cash, player.dazeVodaz);
        EnterFair();
        Assert.Equal((FirstRun, cash, coins, 0), (summary.eventID, town.cash, player.dazeVodaz, hill.liquors));
        // Kept for the second run, where an equal payout shows that the upgrades of the first are
        // gone.
        var firstPayout = chestnuts.GetCurrentPayout();
        Play("tap add-customers");
        Assert.Equal(2, chestnuts.level);

        var unlocks = WatchUnlocks();
        EarnUpTo(Amount(2));
        // An odd amount shows the rounding: half of 101 is paid as 50 cider in the wallet below.
        UserDataService.instance.AddSoftCurrency(101);
        Settle();
        // Milestones reached together share one Start, and each further one adds an Unlock: two
        // give one Unlock, the eight further down give seven and then Final.
        Assert.Equal(["Start", "Unlock"], unlocks);
        Assert.Same(DataManager.instance.coreConfigurationData.hardCurrencySettings.cardBackingSpriteMini,
            Authored.Read<Image>(ScreenManager.instance.mapScreen!.rewardTrackerDisplay!, "_currentRewardBacking").sprite);
        // All three ways lead to the same dialog, with two of its eight cards unlocked after the
        // second milestone.
        foreach (var tapped in new[] { "fair-info", "presents/next", "final-picture" })
        {
            Play($"tap {tapped}\nwait 0.4");
            Assert.Equal([false, false, true, true, true, true, true, true], Dialog<EventInfoDialog>()!.GetAllInChildren<EventRewardCard>()
                .Select(card => card.IsLocked));
            Play("key Escape\nwait 0.4");
        }
        Play("tap fair-leave\nwait 0.4\nkey Escape");

        // Each street earns while the player is on the other.
        Automate(chestnuts);
        LeaveFair();
        // The baseline is read after leaving, so the difference measures what the hill earns
        // without the player.
        var tickets = hill.lifeTimeCashEarned;
        Reopen(Clock.utcNow.AddMinutes(10));
        unlocks = WatchUnlocks();
        EnterFair();
        // Ten minutes away are 600 seconds of earnings. The extra 60 allow for the time the test
        // itself plays.
        Assert.InRange(hill.lifeTimeCashEarned - tickets, 600 * hill.cashPerSecond, 660 * hill.cashPerSecond);
        Assert.Empty(unlocks);

        // The third milestone would be reached a minute after the close.
        EarnUpTo(Amount(3) - hill.cashPerSecond * ((FairCloses - Clock.utcNow).TotalSeconds + 60));
        Play("wait 2\ntap fair-info");
        SleepUntil(FairCloses.AddHours(3));
        Assert.True(IsAtFair(), "An open dialog delays the leave.");
        Settle();
        Assert.False(IsAtFair());
        // The expected gap is 60 seconds of earnings, and 70 leaves ten for play. The upper bound
        // catches earnings after the close.
        Assert.InRange(hill.lifeTimeCashEarned, Amount(3) - 70 * hill.cashPerSecond, Amount(3));
        Assert.Empty(unlocks);
        Play("tap fair-presents\nwait 0.4\nkey Escape");
        // Worked out before collecting: 100 cider and two shards from two milestones, 50 cider
        // from the 101 left over. The same wallet is compared again after a Reopen, to catch a
        // second payment.
        var wallet = (town.liquors + 100 + 50, player.dazeVodaz, timeShards + 2);
        Collect("Winter fair");
        Assert.Equal(wallet, (town.liquors, player.dazeVodaz, timeShards));
        Settle();
        Reopen();
        Play("expect fair-soon Soon");
        Assert.Equal(wallet, (town.liquors, player.dazeVodaz, timeShards));

        // An hour into the second run, whose first entry must replace the hill's old progress.
        SleepUntil(FairOpens.AddDays(7).AddHours(1));
        Settle();
        EnterFair();
        Assert.Equal(("winter-fair-20260311", 1, false, firstPayout),
            (summary.eventID, chestnuts.level, chestnuts.hasAutoCollect, chestnuts.GetCurrentPayout()));
        Assert.Equal((0, 0, 1), (hill.liquors, hill.goal, hill.characters.Count));
        Assert.InRange(hill.lifeTimeCashEarned, 0, 100);
        unlocks = WatchUnlocks();
        EarnUpTo(Amount(8));
        Settle();
        Assert.Equal(["Start", .. Enumerable.Repeat("Unlock", 7), "Final"], unlocks);

        // The second run ended without being collected, so its presents carry the other title. No
        // soft currency was added by the test this time, so the 100 cider come from milestones
        // alone.
        Reopen(Clock.utcNow.AddDays(21));
        var (cider, before) = (town.liquors, player.dazeVodaz);
        Collect("Left behind for you");
        Assert.Equal((cider + 100, before + 57), (town.liquors, player.dazeVodaz));
        Assert.True(town.avatarStatus.HasBeenUnlocked("corvin"));
        Assert.Contains(town.costumes, costume => costume.costumeDataName == "vossler--stargazer");
        Settle();
        Play("wait-for fair-enter");
        Assert.Empty(errors);
    }

    [Fact]
    public void Before_season_4_the_button_names_it_and_no_link_leads_in()
    {
        PlayTo(2);
        OpenAt(FairOpens.AddHours(1));
        Play("expect fair-countdown Season 4");
        // Goes round the button, so the controller itself has to refuse a player of season 2.
        EventController.instance.ForceLoadEvent();
        Assert.False(IsAtFair());
    }

    [Fact]
    public void A_story_that_the_player_missed_or_left_is_told_at_the_next_visit()
    {
        PlayToFair();
        Automate(chestnuts);
        // Stops 100 seconds of earnings before the third milestone. The hour away then crosses it,
        // so its story becomes due while nobody is there.
        EarnUpTo(Amount(3) - 100 * hill.cashPerSecond);
        Settle();
        Reopen(Clock.utcNow.AddHours(1));

        // In the middle of the story the game is closed.
        for (var visit = 0; visit < 2; visit++)
        {
            // EnterFair would settle and read the story at once, so the way in is played by hand
            // up to the open story.
            Play("tap fair-enter\nwait 0.4\ntap start\nkey Escape");
            PlayUntil(() => !ScreenManager.instance.isEventLoadingDialogOpen);
            Play(0.5f);
            Dialog<AwayEarningsDialog>()?.Close();
            PlayUntil(() => Dialog<PlotPointDialog>() != null);
            // The first visit closes the game with the story unread, so it must come again. The
            // second reads it to the end, and a third must find nothing left.
            if (visit == 1)
                Settle();
            Reopen();
        }
        var unlocks = WatchUnlocks();
        EnterFair();
        Assert.Empty(unlocks);
        Assert.Equal(3, hill.lastEventRewardThreshold);
    }

    [Fact]
    public void The_way_to_the_presents_is_shown_until_it_was_heard_once()
    {
        PlayTo(4);
        // The index is the week. Week 0 is broken off, so week 1 shows the lesson again; that one
        // is heard, so weeks 2 and 3 don't, even after the flag is removed from the save in
        // between.
        foreach (var (week, isShown) in new[] { true, true, false, false }.Index())
        {
            OpenAt(FairOpens.AddDays(7 * week).AddHours(1));
            Tap("fair-enter", "start");
            PlayUntil(() => hill.IsOwed("winter-fair-intro"));
            // Reads just the intro. Settling here would also finish the lesson, and the next check
            // could no longer see whether it was owed.
            ReadOn(() => !hill.IsOwed("winter-fair-intro"));
            Assert.Equal(isShown, hill.IsOwed("event"));
            // The first time the game is closed under the lesson.
            if (week > 0)
                Settle();
            // A save of an older build doesn't know what was heard.
            if (week == 2)
                player.data.Remove("hasSeenEventFTUE");
            // Marks the run as paid, so that no left-behind presents stand before next week's
            // entry.
            summary.hasCollectedRewards = true;
            Close();
        }
    }

    /// <summary>
    /// The first case has a cached milestone list and no network. The second has a spoilt cache and
    /// a server in maintenance, so the game falls back on its own list.
    /// </summary>
    [Theory]
    [InlineData(true, "dakko--opera")]
    [InlineData(false, "pimbo--snowman")]
    public void Without_a_server_a_known_fair_is_played_and_paid(bool hasCache, string costume)
    {
        PlayTo(4);
        // This opening still has a working server. Both failures are set up only after it, with
        // the game closed.
        OpenAt(FairOpens.AddHours(1));
        Close();
        if (hasCache)
            UseNetwork(new NobodyThere());
        else
        {
            System.IO.File.WriteAllText(folder + EventMilestoneListCacheManager.CACHE_FILENAME + ".json", "spoilt");
            Order("maintenance", "on");
        }
        OpenAt(FairOpens.AddHours(2));
        events.shouldSkipPlotPoints = true;
        EnterFair();
        EarnUpTo(Amount(8));
        // Pays 500 cider below, not 2500: an amount this large isn't converted at half.
        UserDataService.instance.AddSoftCurrency(5000);

        Reopen(FairCloses.AddDays(365));
        var cider = town.liquors;
        Play("wait-for fair-presents 60");
        Collect("Winter fair");
        // In place of the avatar the game's own list has cider.
        Assert.Equal((cider + (hasCache ? 100 : 400) + 500, hasCache), (town.liquors, town.avatarStatus.HasBeenUnlocked("pella")));
        Assert.Contains(town.costumes, owned => owned.costumeDataName == costume);
    }

    [Fact]
    public void Nothing_is_paid_twice_and_nothing_unpaid_is_wiped()
    {
        PlayToFair();
        // One milestone is worth 100 cider. Of 300 soft currency 200 remain after spending, worth
        // another 100, so 200 are due in all.
        EarnUpTo(Amount(1));
        UserDataService.instance.AddSoftCurrency(300);
        Settle();
        // Spent in the last moment on the hill.
        UserDataService.instance.RemoveSoftCurrency(100);
        // Follows the spending with no step between, so the summary has to be taken from the
        // balance at the moment of leaving.
        EventController.instance.ForceLeaveEvent();
        Settle();
        Assert.Equal(100, summary.convertedSoftCurrency);

        // The invitation stands open until the next fair has begun.
        Play("tap fair-enter\nwait 0.4");
        // The next run is open by now, but the first is unpaid. Neither the old invitation nor a
        // forced load may start the new one and overwrite it.
        SleepUntil(FairOpens.AddDays(8));
        Play("tap start");
        EventController.instance.ForceLoadEvent();
        Assert.Equal((false, FirstRun), (IsAtFair(), summary.eventID));
        Settle();
        var cider = town.liquors;
        Collect("Left behind for you");
        // A second call after the payout must add nothing.
        EventController.instance.OnCollectReward();
        Assert.Equal(cider + 200, town.liquors);
        Settle();

        Close();
        // The clock returns to a day on which the first run was open. As it is already paid, it
        // counts as upcoming and can't be played again.
        clock.Set(FairOpens.AddDays(1));
        OpenAt(Clock.utcNow);
        Assert.Equal((FirstRun, EventGameState.Upcoming), (DataManager.instance.scheduledEventData!.eventID, events.currentState));
    }

    [Fact]
    public void A_clock_set_back_before_the_opening_neither_pays_nor_wipes_the_run()
    {
        PlayToFair();
        Play("tap add-customers");
        EarnUpTo(Amount(1));
        Close();
        // Four days before the opening the run looks as if it hadn't begun, yet its level 2 and
        // first milestone must still be there when the clock passes the opening again.
        clock.Set(FairOpens.AddDays(-4));
        OpenAt(Clock.utcNow);
        Play("wait-for fair-soon");

        SleepUntil(FairOpens.AddHours(2));
        Settle();
        EnterFair();
        Assert.Equal((FirstRun, 2, 1), (summary.eventID, chestnuts.level, summary.projectedMilestoneProgress));
    }

    [Fact]
    public void An_open_game_learns_of_the_next_run_within_ten_minutes()
    {
        PlayTo(4);
        // Half a minute short of a day ahead, the run isn't known yet. The wait of 610 seconds is
        // ten minutes and a small margin.
        OpenAt(FairOpens.AddDays(-1).AddSeconds(-30));
        Assert.NotEqual(FirstRun, player.eventRunID);
        PlayUntil(() => player.eventRunID == FirstRun, 610);
        Play("wait-for fair-countdown");
    }

    [Fact]
    public void A_lesson_leads_through_the_question_before_the_way_to_town()
    {
        PlayToFair();
        // A lesson built in memory: its three steps point at one target, which has to be found on
        // the question dialog.
        List<PlotPointAction> steps = [.. new LessonAction[] { new Dim(), new ShowFinger(), new Highlight() }
            .Select(step => Authored.With(step, ("_target", "EventDialogButton")))];
        var lesson = Authored.With(DataAsset.Create<PlotPointSequenceData>("test"), ("_actions", steps));
        var isOver = false;
        Play("tap fair-leave");
        PlotPointDialog.ShowOverlaySequence(lesson, null, () => isOver = true);
        Play(2);
        // The button must lie above the dimmed screen, or the player couldn't tap what the lesson
        // points at.
        Assert.True(DimScreen.GetDimScreen()!.IsLifted(Dialog<EventLeaveDialog>()!.GetConfirmButton()));
        Play("tap to-town");
        PlayUntil(() => isOver && !IsAtFair());
        Settle();
        Assert.Empty(errors);
    }

    [Fact]
    public void Escape_asks_about_leaving_before_or_after_an_unlock_but_never_over_it()
    {
        PlayToFair();
        EarnUpTo(Amount(1));
        // Escape comes before the unlock has begun, so the question opens first and the unlock has
        // to wait behind it for the three seconds.
        Play("key Escape\nwait 3");
        Assert.False(DimScreen.IsActive(), "The unlock waits for the answer.");
        Play("key Escape");
        PlayUntil(DimScreen.IsActive);
        // During the unlock Escape must not open the question about quitting the game.
        Play("key Escape\nwait 0.5");
        Assert.Null(Dialog<ExitConfirmDialog>());
        Settle();
        Assert.Equal(1, hill.lastEventRewardThreshold);
    }

    /// <summary>
    /// Either screen covers the street while the new run opens, and neither may be pulled away from
    /// the player.
    /// </summary>
    [Theory]
    [InlineData("characters")]
    [InlineData("businesses")]
    public void A_new_run_waits_until_the_player_is_in_town(string screen)
    {
        PlayToFair();
        Play($"tap add-customers\ntap {screen}");
        SleepUntil(FairOpens.AddDays(7).AddHours(1));
        Play(2);
        Assert.Equal((true, FirstRun, 2), (IsAtFair(), player.eventRunID, chestnuts.level));

        // The same button closes the screen again. Only then does the player go to town and learn
        // of the new run, while the summary keeps the old one until it is paid.
        Play($"tap {screen}");
        Settle();
        Assert.Equal((false, "winter-fair-20260311", FirstRun), (IsAtFair(), player.eventRunID, summary.eventID));
        Collect("Left behind for you");
        // Whoever was at the fair has a rank, too.
        PlayUntil(static () => Dialog<EventResultsLeaderboardDialog>() != null, 40);
        Settle();
        Play("wait-for fair-enter");
        Assert.Empty(errors);
    }

    [Fact]
    public void Who_has_missed_a_whole_fair_collects_what_was_left_of_the_last_and_goes_to_the_next()
    {
        PlayToFair();
        Play("tap add-customers");
        EarnUpTo(Amount(1));
        // Runs open on days 0, 7 and 14, so day 15 lies in the third. The second was never entered
        // and leaves nothing to collect.
        Reopen(FairOpens.AddDays(15));
        Play("wait-for fair-presents");
        Collect("Left behind for you");
        Settle();
        Play("wait-for fair-enter");
        EnterFair();
        Assert.Equal(("winter-fair-20260318", "winter-fair-20260318", 1), (player.eventRunID, summary.eventID, chestnuts.level));
    }

    [Fact]
    public void Who_sleeps_through_the_close_is_welcomed_in_town_with_what_it_earned()
    {
        PlayTo(4);
        OpenAt(FairCloses.AddHours(-1));
        Automate(town.businesses[0]);
        // Read in town before leaving, because the town's rate is what both ranges below are built
        // on.
        var perSecond = town.cashPerSecond;
        EnterFair();
        Automate(chestnuts);
        var cash = town.cash;

        // From an hour before the close to an hour after it are 7200 seconds, and the town earns
        // through both hours. The ranges allow 100 seconds either way.
        SleepUntil(FairCloses.AddHours(1));
        // Settle would close the dialog about these earnings, so the test waits for it instead.
        PlayUntil(() => !IsAtFair() && Dialog<AwayEarningsDialog>() != null);

        Assert.InRange(town.cash - cash, 7100 * perSecond, 7300 * perSecond);
        Assert.InRange(player.idleCurrencyWhileAway, 7100 * perSecond, 7300 * perSecond);
    }

    [Fact]
    public void The_summary_foresees_what_the_hill_earns_with_a_film_that_runs_out()
    {
        PlayToFair();
        chestnuts.AddCustomers(30, 0);
        Automate(chestnuts);
        VideoAdButtonUtils.GiveVideoReward();
        Settle();
        LeaveFair();

        SleepUntil(Clock.utcNow.AddHours(10));
        Settle();
        // Must be read before the hill is loaded, since loading books the real earnings that the
        // forecast is compared with.
        var foreseen = summary.CalculateIdleCurrency(Clock.utcNow);
        EventController.instance.ForceLoadEvent();

        Assert.InRange(hill.lifeTimeCashEarned / foreseen, 0.999, 1.001);
        // Ten hours away bring about as much as fourteen at the rate after the film, so the film
        // adds roughly four hours' worth.
        Assert.InRange(hill.cashPerSecond * 14 * 3600 / foreseen, 0.95, 1.001);
    }

    [Fact]
    public void The_hills_free_trunk_is_announced_only_if_it_is_ready_before_the_close()
    {
        static bool IsAnnounced() => player.notificationState!.storedNotifications.Any(due => due.notificationName == "EventTimerTrunk");
        PlayTo(4);
        OpenAt(FairCloses.AddDays(-1));
        EnterFair();
        LocalNotificationService.instance.RequestNotificationPermission();
        UserDataService.instance.AddCrate(CrateType.Timer, 1);
        Reopen(FairCloses.AddDays(-1).AddMinutes(1));
        Assert.True(IsAnnounced());
        // Ten minutes are too few for the trunk to be ready before the close, so the announcement
        // must be absent.
        Reopen(FairCloses.AddMinutes(-10));
        UserDataService.instance.AddCrate(CrateType.Timer, 1);
        Assert.False(IsAnnounced());
    }

    sealed class Listener : Logger
    {
        /// <summary>
        /// Static, because the logger is added by type and the test holds no instance. It therefore
        /// has to be cleared before each use.
        /// </summary>
        public static readonly List<VantryEvent> heard = [];

        public override void LogEvent(VantryEvent vantryEvent) => heard.Add(vantryEvent);
    }

    [Fact]
    public void The_payout_is_reported_item_by_item()
    {
        PlayToFair();
        EarnUpTo(Amount(2));
        UserDataService.instance.AddSoftCurrency(7);
        Reopen(FairCloses.AddHours(1));
        Listener.heard.Clear();
        Vantry.Instance.AddLogger<Listener>();
        Collect("Winter fair");
        Vantry.Instance.RemoveLogger<Listener>();

        // Joins the chosen fields of each matching event with spaces and the events with
        // semicolons, in the order heard, so the order of reports is checked too.
        string Told(string name, params string[] keys) => string.Join("; ", Listener.heard.Where(told => told.eventName == name)
            .Select(told => told.GetEventData()).Select(data => string.Join(" ", keys.Select(key => data[key]))));
        // Tier 2 was reached, and 7 soft currency became 3 cider, half rounded down.
        Assert.Equal($"{FirstRun} 2 7 3", Told("eventReward", "eventId", "rewardTier", "eventLiquorConverted", "liquorGained"));
        Assert.Equal("soft_currency 100 2 milestone_reward; shard 2 2 milestone_reward",
            Told("contentSummaryItems", "itemType", "itemCount", "rewardTier", "subsource"));
    }

    [Fact]
    public void Back_on_the_line_the_game_learns_of_the_new_run_and_a_legendary_card_leads_there()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        // Kept so that the same connection can be put back later.
        var line = WebRequest.transport;
        UseNetwork(new NobodyThere());
        SleepUntil(FairOpens.AddDays(8));
        // On day 8 the second run is open, but offline the game can't know it: the first is over
        // and the state is idle.
        PlayUntil(() => !ConnectionTester.isConnected && events.currentState == EventGameState.Idle, 60);
        WebRequest.transport = line;
        PlayUntil(() => events.isEventRunning, 60);
        Settle();

        Play("tap characters");
        ScreenManager.instance.ShowDialogAsync<LegendaryCardUpgradeDialog>("NeedLegendaryCardsDialog", true, false,
            dialog => dialog.Setup(town.characters[0]));
        Play("wait 0.5\ntap go-to-event\nwait 0.4\ntap start");
        Assert.Equal((true, "winter-fair-20260311"), (IsAtFair(), summary.eventID));
    }

    /// <summary>
    /// A present that yields no reward, for the test of failing presents.
    /// </summary>
    sealed class Nothing : SoftCurrencyCrateItemData
    {
        public override CrateItemDataBase? GenerateReward() => null;
    }

    [Fact]
    public void What_sells_closes_with_the_fair_and_then_nothing_is_sold()
    {
        PlayTo(4);
        OpenAt(FairCloses.AddMinutes(-1));
        EnterFair();
        // Enough to notice a purchase: the balance must still be exactly 100 after the attempts
        // below.
        player.dazeVodaz = 100;
        var store = DataManager.instance.storeConfigurationData;
        // Open rules keep the player on the hill beyond the close.
        Play("tap fair-info\nwait 0.5");
        ScreenManager.instance.ShowDialogAsync<SmallCardDialog>(nameof(SmallCardDialog), true, false,
            dialog => dialog.Setup(store.softCurrencyCardList[0]));
        Play("wait-for SmallCardDialog");
        // Five seconds before the close the offer must still stand, so its disappearance
        // afterwards is due to the close and not to the sleep.
        SleepUntil(FairCloses.AddSeconds(-5));
        Assert.NotNull(Dialog<SmallCardDialog>());
        PlayUntil(static () => Dialog<SmallCardDialog>() == null);
        Assert.True(EventService.isInClosedEvent);

        var trunk = SeasonService.instance.currentSeasonData!.seasonCrates[0].crateData!;
        // The purchases are called directly, without their dialogs, so each has to refuse by
        // itself while the player is still on the closed hill.
        UserDataService.instance.TryPurchaseSoftCurrency(store.softCurrencyCardList[0], out _);
        UserDataService.instance.TryPurchaseTimeSkip(UserDataService.instance.GetTimeSkipPurchaseData(store.timeSkipList[0], null), out _);
        UserDataService.instance.TryPurchaseStoreCard(hill.characters[0]);
        Assert.False(CrateOpener.TrySell(trunk, static () => Assert.Fail("A trunk was sold.")));
        Assert.Equal(100, player.dazeVodaz);
        Settle();
        Assert.False(IsAtFair());
        Assert.Empty(errors);
    }

    [Fact]
    public void An_update_of_the_milestones_takes_away_nothing_and_locks_nobody_out()
    {
        PlayToFair();
        EarnUpTo(Amount(2));
        UserDataService.instance.AddSoftCurrency(200);
        LeaveFair();
        // The list that the player knew was longer.
        summary.projectedMilestoneProgress = 20;
        Reopen(FairCloses.AddHours(1));
        // Progress of 20 is cut to the eight milestones that the present list has.
        Assert.Equal(8, events.GetCollectedRewardsAtEventEnd()!.Count);

        // The whole fair has another name since.
        (summary.eventID, summary.milestoneListPath) = ("autumn-fair-20260304", "autumn-milestones");
        var cider = town.liquors;
        // Only the server can tell that it is gone everywhere.
        UseNetwork(new Refuser(WebRequest.transport, "event/milestones", "MAINTENANCE_MODE", times: 1));
        // The first request is refused, which proves nothing about the list, so the run stays
        // unpaid. A later answer settles it, and only the 200 soft currency is paid, as 100 cider,
        // because the milestones can't be looked up.
        Reopen();
        Assert.Equal((cider, true), (town.liquors, summary.isUnpaid));
        PlayUntil(static () => !summary.isUnpaid, 40);
        Assert.Equal(cider + 100, town.liquors);
        Assert.Contains("are gone", Assert.Single(errors));
        Reopen(FairOpens.AddDays(7).AddHours(1));
        EnterFair();
        Assert.Equal("winter-fair-20260311", summary.eventID);
    }

    [Fact]
    public void A_present_that_fails_keeps_no_other_from_being_paid()
    {
        PlayToFair();
        LeaveFair();
        var (cider, backup) =
            (town.liquors, DataManager.instance.coreConfigurationData.eventRewardsCrateItemFallbackGenerator.backupCrateItemData!);
        var first = events.milestoneList!.thresholds[0].reward!;

        // Two broken presents come before a good one. The result holds one backup and then the
        // good one, so a failure neither stops the payout nor changes its order.
        var paid = EventController.GiveMilestoneRewards([new Nothing(), new CardCrateItemData(), first], "Event Reward", FirstRun);

        Assert.Equal([backup, first], paid);
        // Only a lower bound: the good present gives 100, and what the backup adds isn't fixed
        // here.
        Assert.True(town.liquors >= cider + 100);
        Assert.Single(errors);
    }
}
