/*
 * Sends links to the running game and checks where they lead, how long they wait when they can't
 * be followed yet, and when they are dropped. Follow is for links that come to an end: it plays
 * until DeeplinkService has finished with them. Tests of a link that has to wait send it with Play
 * instead and look at isDeeplinkProcessing and lastPendingURL themselves. Several tests close and
 * reopen the game or move the clock, because a waiting link can outlive a start but not a long
 * wait.
 */
namespace Gildenrow.Tests.Services;

public sealed class LinkTests : WholeGame
{
    const string Store = "gildenrow://open?screen=Store";

    static ScreenID screen => ScreenManager.instance.currentScreenID;

    /// <summary>
    /// Suits links that are either followed or dropped, since it waits for the processing to end.
    /// The last 1.5 seconds give the new screen and its dialogs time to appear.
    /// </summary>
    void Follow(string query)
    {
        Play($"link gildenrow://open?{query}");
        PlayUntil(() => !DeeplinkService.instance.isDeeplinkProcessing);
        Play(1.5f);
    }

    [Fact]
    public void Links_lead_to_screens_trunks_and_films()
    {
        PlayTo(4);
        OpenAt(Clock.utcNow);
        WaitForFilm();
        // Makes a trade available for the link to the trade at the end of the table.
        TradeService.instance.HandleTradeAvailable();
        // Opens dialogs over the street first, so that the first link has to clear them away to
        // pass.
        Play("tap settings\nwait 0.5\ntap credits\nwait 0.5");
        // Each row holds a link, the screen it must end on and a part of a dialog's name, where ""
        // means that no dialog may be open. The rows run without a return home, so each link
        // starts from what the one before it opened, and their order matters.
        foreach (var (query, expected, dialog) in new[]
        {
            ("screen=Character", ScreenID.Character, ""), ("screen=BusinessUpgrade", ScreenID.BusinessUpgrade, ""),
            ("screen=Store", ScreenID.Store, ""), ("screen=7", ScreenID.Map, ""), ("screen=Event", ScreenID.Map, "EventStart"),
            ("screen=Offerwall", ScreenID.Store, "OffersPage"), ("action=Trunks&type=storesilver", ScreenID.Store, "Dialog"),
            ("action=Bossfight", ScreenID.Map, ""), ("action=Promo", ScreenID.Map, ""), ("screen=Trade", ScreenID.Map, "Trading"),
        })
        {
            Follow(query);
            Play(1);
            var shown = string.Join(' ', ScreenManager.instance.GetDialogs().Select(static open => open.name));
            Assert.True(screen == expected && (dialog == "" ? shown == "" : shown.Contains(dialog)), $"{query}: {screen} {shown}");
        }
        Follow("ads=Multiplier");
        Assert.True(Projector.instance.isPlaying);
    }

    [Fact]
    public void Links_press_the_leaderboard_the_crew_and_the_boss_and_lead_home_from_the_fair()
    {
        PlayToFair();
        Follow("screen=Map");
        Assert.False(IsAtFair());
        Settle();
        WaitForFilm();
        ScreenManager.instance.mapScreen!.softCurrencyAdController!.SkipTime(24);
        Follow("ads=SoftCurrency");
        Assert.True(Projector.instance.isPlaying);
        WatchFilm();

        // The boss can be called once the season's goals are done. They are completed on the
        // permanent progress, the town's own.
        for (var goal = 0; goal < SeasonService.instance.currentSeasonData!.goalsUntilComplete; goal++)
            UserData.current!.permanentUserDataProgress!.easyGoalState.CompleteGoalIndex(goal);
        ScreenManager.instance.mapScreen!.goalDisplay!.UpdateHud();
        Follow("action=Bossfight");
        Assert.NotNull(Dialog<EndSeasonDialog>());
        // The host is "fair" instead of "open", which leads back to the fair and its leaderboard.
        Play("link gildenrow://fair?screen=Leaderboard\nwait-for EventLeaderboardDialog");
    }

    [Fact]
    public void A_link_to_a_closed_fair_or_a_missing_film_is_forgotten_after_a_minute()
    {
        PlayTo(4);
        // Two hours before the opening there is no fair to go to, so the link stays pending.
        OpenAt(FairOpens.AddHours(-2));
        Play("link gildenrow://fair?screen=Map\nwait 3");
        Assert.True(DeeplinkService.instance.isDeeplinkProcessing);
        Play("key Escape\nwait 60");
        Assert.Equal((false, ""), (DeeplinkService.instance.isDeeplinkProcessing, DeeplinkService.instance.lastPendingURL));
        // Once the fair is open, another link and then the same fair link are followed, so the
        // forgotten one has blocked nothing.
        SleepUntil(FairOpens.AddHours(1));
        Settle();
        Follow("screen=Map");
        Play("link gildenrow://fair?screen=Map");
        PlayUntil(IsAtFair);
    }

    [Fact]
    public void A_link_to_the_fair_leads_over_the_last_ones_presents_unless_they_are_left_there()
    {
        const string fair = "link gildenrow://fair?screen=Map\n";
        PlayToFair();
        // Gives the player a result at this fair, so that there are presents to collect when the
        // next one opens a week later.
        UserDataService.instance.AddIdleCurrency(5e6);
        Settle();
        LeaveFair();
        Close();
        OpenAt(FairOpens.AddDays(7).AddHours(1));
        // Escape leaves the presents uncollected, and the link is given up with them.
        Play(fair + "wait-for collect-all\nwait 2\nkey Escape\nwait 2");
        Assert.Equal((false, ""), (DeeplinkService.instance.isDeeplinkProcessing, DeeplinkService.instance.lastPendingURL));
        // Longer than the minute a link may wait, so a late jump to the fair would be noticed.
        Play(65);
        Assert.False(IsAtFair());

        // This time the presents are collected. The results then stay open for 70 seconds, more
        // than a link's minute, and it must still lead to the fair afterwards.
        Play(fair + "wait-for collect-all\nwait 2\ntap collect-all\nwait-for EventResultsLeaderboardDialog\nwait 70\nkey Escape");
        PlayUntil(IsAtFair);
    }

    [Fact]
    public void A_link_puts_off_a_lesson_which_comes_again()
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        OwedStories.Owe(Stories.TestLesson.Shipped<PlotPointSequenceData>("milestones"));
        PlayUntil(static () => Dialog<FTUEDialog>() != null);
        // The link closes the lesson on its way to the store. The lesson is still owed, so it
        // returns once Escape has led back to the street.
        Follow("screen=Store");
        Assert.Equal((ScreenID.Store, 0), (screen, ScreenManager.instance.GetDialogs().Count));
        Play("key Escape");
        PlayUntil(static () => Dialog<FTUEDialog>() != null);
    }

    [Fact]
    public void A_link_opens_the_offer_of_the_season_or_else_that_of_the_weekend()
    {
        PlayTo(4);
        Order("offers", "on");
        // This day is a Saturday, which brings the weekend's offer.
        OpenAt(new DateTime(2026, 3, 7, 12, 0, 0, DateTimeKind.Utc));
        PlayUntil(InScene<GlobalPromoService>.instance.IsGlobalPromoActive);
        Play(4);
        Settle();
        Follow("action=Promo");
        Assert.Equal("WeekendPromoDialog(Clone)", Assert.Single(ScreenManager.instance.GetDialogs()).name);
        Play("key Escape");

        // Completes a goal and builds all shops, then refreshes the service so that the season's
        // offer becomes active. The same link now opens this one instead of the weekend's.
        var town = UserData.current!.permanentUserDataProgress!;
        town.easyGoalState.CompleteGoalIndex(1);
        foreach (var shop in town.businesses)
            shop.isBuilt = true;
        InScene<SeasonPromoService>.instance.RefreshData();
        PlayUntil(InScene<SeasonPromoService>.instance.IsSeasonalPromoActive);
        Play(4);
        Settle();
        Follow("action=Promo");
        Assert.Equal("SeasonalPromoDialog(Clone)", Assert.Single(ScreenManager.instance.GetDialogs()).name);
    }

    [Fact]
    public void A_link_waits_for_a_story_and_is_followed_at_one_more_start_only()
    {
        PlayTo(3);
        OpenAt(Clock.utcNow);
        // The story is on screen when the link arrives, so three seconds later the player is still
        // on the map.
        PlotPointDialog.ShowPlotPointSequence(SeasonService.instance.currentSeasonData!.introPlotPointSequenceData);
        Play($"wait 1\nlink {Store}\nwait 3");
        Assert.Equal(ScreenID.Map, screen);
        // Closes the game with the link still waiting. The next start has to take it up and open
        // the store.
        Close();
        ComeBack(0);
        PlayUntil(() => ScreenManager.current?.currentScreenID == ScreenID.Store);

        // This player is too new for the fair, so its content never comes.
        Play("link gildenrow://fair\nwait 1");
        // The first start after closing takes the waiting link up again and the second does not,
        // so a link that can't be followed does not come back for good.
        foreach (var isFollowed in new[] { true, false })
        {
            Close();
            OpenAt(Clock.utcNow);
            Assert.Equal(isFollowed, DeeplinkService.instance.isDeeplinkProcessing);
        }
    }

    /// <summary>
    /// One link names an unknown trunk type and the other no screen. The network is replaced before
    /// the game opens, so the start has no server either, and both links must still end on the map
    /// with a logged error.
    /// </summary>
    [Theory]
    [InlineData("action=Trunks&type=Suitcase")]
    [InlineData("screen=None")]
    public void A_link_that_fails_is_logged_and_dropped_also_without_a_server(string query)
    {
        PlayTo(2);
        UseNetwork(new NobodyThere());
        OpenAt(Clock.utcNow);
        Follow(query);
        Assert.Contains(errors, static error => error.StartsWith("#DEEPLINK#"));
        Assert.Equal((ScreenID.Map, ""), (screen, DeeplinkService.instance.lastPendingURL));
    }

    [Fact]
    public void A_calendar_that_is_closed_for_the_player_holds_nothing_up_and_its_present_stays()
    {
        PlayTo(2);
        ComeBack(15.95);
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null);
        ScreenManager.instance.CloseAllDialogs();
        PlayUntil(IsOnTheStreet);
        // The calendar was closed without a claim, and this link is followed all the same. The
        // present is still waiting, so the calendar opens again, and the next link puts it away
        // once more before it is finally taken.
        Follow("screen=Map");
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null);
        Follow("screen=Store");
        Assert.Equal((ScreenID.Store, null), (screen, Dialog<LoginRewardsDialog>()));
        Play("key Escape");
        TakePresent();
        Assert.Equal(20, UserData.current!.softCurrency);
    }
}
