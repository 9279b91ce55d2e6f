/*
 * Plays the game through taps and a movable clock to check when notices ring in the window title,
 * how permission for them is asked, refused and granted later, and how the request for stars ends.
 * A test usually brings the game to a season with OpenInSeason, then reads the story with
 * ReadIntroUntil or lets time pass with LookAwayUntil. Saved progress outlives Close and the next
 * opening, so some tests restart the game halfway to see what was kept.
 */
namespace Gildenrow.Tests.Services;

/// <summary>Notices, pushes, the rating and the settings, by real taps.</summary>
public sealed class NoticeTests : WholeGame
{
    /// <summary>
    /// Taps through the season's intro until the dialog shows, the story runs out or 100 rounds are
    /// over. The first five rounds don't look at the number of active plot points, so a story that
    /// hasn't opened yet isn't taken for a finished one. It doesn't fail when the dialog stays
    /// away, so tests can also use it to show that none comes.
    /// </summary>
    void ReadIntroUntil(string dialog)
    {
        PlotPointDialog.ShowPlotPointSequence(SeasonService.instance.currentSeasonData!.introPlotPointSequenceData);
        for (var tap = 0; tap < 100 && !Helper.Called(dialog).Any() && (tap < 5 || PlotPointDialog.activePlotPointCount > 0); tap++)
        {
            ClickIfWilling(Helper.Named("go-on"));
            Play(0.3f);
        }
        Play(0.5f);
    }

    /// <summary>
    /// PlayTo leaves the game closed, so it has to be opened again before anything can be tapped.
    /// </summary>
    void OpenInSeason(int season)
    {
        PlayTo(season);
        OpenAt(Clock.utcNow);
    }

    /// <summary>
    /// The clock jumps to the given time and a second is played, so that the game can notice what
    /// fell due. The player is still looking away afterwards, and the caller has to look back.
    /// </summary>
    void LookAwayUntil(DateTime utc)
    {
        Play("look-away");
        clock.Advance((utc - Clock.utcNow).TotalSeconds);
        Play(1);
    }

    [Fact]
    public void Whoever_refused_switches_notices_on_later_and_hears_of_the_trunk_also_after_a_restart()
    {
        OpenInSeason(2);
        ReadIntroUntil("NotificationPermissionsDialog");
        Assert.Null(Helper.Named("turn-on"));
        Play("tap ring-away\nwait-for sheet-no\nwait 3");
        // The story is still open beneath the sheet and goes on only after the answer.
        Assert.Equal(1, PlotPointDialog.activePlotPointCount);
        Play("tap sheet-no\nwait 1");
        Assert.Equal(NotificationPermissionStatus.Denied, WindowNotifications.status);

        Play("tap settings\nwait 0.5\ntap notices\nwait 0.4\ntap sheet-switch-1\ntap sheet-no\nkey Escape");
        OpenFreeTrunk();
        // Read while the game still runs, as the restart below has to keep to the same moment.
        var due = Clock.utcNow + UserDataService.instance.timeUntilFreeCrate;
        Close();
        OpenAt(due.AddMinutes(-1));
        // With the second that LookAwayUntil plays, the title is read about 9 seconds before the
        // trunk is due and then about 3 seconds after.
        LookAwayUntil(due.AddSeconds(-10));
        Assert.DoesNotContain("trunk", Machine.title);
        LookAwayUntil(due.AddSeconds(2));
        Assert.StartsWith("Your trunk is here", Machine.title);
        Play("look-back");
        // Looking back restores the plain title and empties the stored id of the trunk's notice.
        Assert.Equal(("Gildenrow", ""), (Machine.title, UserData.current!.notificationState!.GetIdForStoredNotification("TimerTrunk")));
    }

    [Fact]
    public void Full_tills_are_announced_for_the_street_that_was_left_until_the_player_is_back()
    {
        PlayToBusyFair(FairOpens.AddHours(1));
        player.notificationState!.permissionRequested = true;
        LeaveFair();
        // The name ending in Event belongs to the fair, the other to the street. Leaving one place
        // announces that one, going back to it withdraws the notice, and a pause announces both.
        Assert.Equal(["WelcomeBackVideoAdEvent"], Announced());
        EnterFair();
        Assert.Equal(["WelcomeBackVideoAd"], Announced());
        Stage.Pause(true);
        Assert.Equal(["WelcomeBackVideoAd", "WelcomeBackVideoAdEvent"], Announced());
        Stage.Pause(false);
        Play(1);
        Assert.Equal(["WelcomeBackVideoAd"], Announced());

        SleepUntil(FairCloses.AddMinutes(-10));
        Stage.Pause(true);
        Assert.DoesNotContain("WelcomeBackVideoAdEvent", Announced());

        // Sorted, so that the comparisons don't depend on the order in which notices were stored.
        static IEnumerable<string> Announced() => player.notificationState!.storedNotifications
            .Select(static notice => notice.notificationName).Where(static name => name.StartsWith("WelcomeBack")).Order();
    }

    [Fact]
    public void A_cash_goal_rings_in_a_window_that_plays_on_without_the_focus()
    {
        WindowNotifications.status = NotificationPermissionStatus.Authorized;
        PlayFirstStart();
        var (player, lane) = (UserData.current!, UserData.current!.permanentUserDataProgress!.easyGoalState);
        player.idleCurrency = 1e6;
        player.businesses![0].PurchaseAutoCollect();
        // Takes the first of 20 easy goals whose cash target is dynamic, as the next step needs
        // such a target.
        lane.SetCurrentGoal(Enumerable.Range(0, 20).Select(static index => SeasonService.instance.GetGoalTargetData(GoalType.Easy, index))
            .First(static goal => goal?.dynamicIdleCurrencyCollectRequired != null));
        // Sets the goal 18 seconds of income short of its target, so it is reached while the
        // player looks away. This has to come after the auto-collect and the choice of the goal,
        // because the sum is worked out from the current state.
        lane.cashCollected = lane.currentDynamicCashCollectRequired - GoalState.CalculateCashOverTime(TimeSpan.FromSeconds(18));
        Play("look-away");
        PlayUntil(() => Machine.title.StartsWith("Goal reached!"));
    }

    [Fact]
    public void New_cards_at_the_fair_ring_once_until_the_player_has_looked()
    {
        WindowNotifications.status = NotificationPermissionStatus.Authorized;
        PlayToFair();
        var rings = 0;
        Machine.onTitleChanged += Count;
        foreach (var expected in new[] { 1, 2 })
        {
            // Six separate hours pass without a look back and may ring only once. The look back
            // lets the next round ring again, which makes 1 and then 2.
            for (var hour = 0; hour < 6; hour++)
                LookAwayUntil(Clock.utcNow.AddHours(1));
            Assert.Equal(expected, rings);
            Play("look-back");
        }
        Machine.onTitleChanged -= Count;

        void Count() => rings += Machine.title.StartsWith("New cards of the day") ? 1 : 0;
    }

    [Fact]
    public void A_condition_is_asked_when_a_film_is_ready()
    {
        OpenInSeason(3);
        WaitForFilm();
        var (manager, heard) = (NotificationManager.instance, new List<bool>());
        // The subscriber hears the result of the condition, also when it is false. The bonus isn't
        // active at first, which gives false. The film watched through the link turns it on, so
        // the next film that is ready gives true.
        manager.RegisterNotification(() => AdMediation.instance.isAdAvailable && DataManager.instance.adBonusData.IsBonusActive(),
            "another film", NotificationManager.NotificationTrigger.AdReady);
        manager.SubscribeNotification("another film", heard.Add);
        Play("link gildenrow://open?ads=Multiplier");
        WatchFilm();
        PlayUntil(() => heard.Count > 1);
        Assert.Equal([false, true], heard);
    }

    [Fact]
    public void A_review_that_fails_leads_to_the_feedback_page_once_a_star_is_chosen()
    {
        OpenInSeason(6);
        ReadIntroUntil("LikeGameDialog");
        Play("tap yes\nwait-for star-3\nwait 0.5");
        ((ReviewSheet)Dialog<RateGameDialog>()!.reviewManager).answer.outcome = LateAnswer.Outcome.Fails;
        Play("tap rate\nwait 0.3");
        Assert.Equal(["[In-App Review Preloader] Fails"], errors);
        // The failed review opens no page by itself and keeps the reminder. Only a star and a
        // second tap on rate lead to the sheet, after which the reminder is gone.
        Assert.True(Sheet.shown == null && UserData.current!.rateGameReminder);

        Play("tap star-3\ntap rate\nwait-for sheet-no\nwait 0.4\nkey Escape\nwait 1");
        Assert.False(UserData.current!.rateGameReminder);
        Assert.Empty(ScreenManager.instance.GetDialogs());
    }

    [Fact]
    public void From_season_6_a_free_trunk_asks_once_more()
    {
        // Sets up a player who has been asked before and has refused, so that the trunk is what
        // brings the question back.
        Preferences.SetNumber("displayedNativePrompt", 1);
        WindowNotifications.status = NotificationPermissionStatus.Denied;
        OpenInSeason(6);
        OpenFreeTrunk();
        Play("wait-for decline\nwait 0.4\ntap turn-on\nwait 0.4\ntap sheet-switch-1\ntap sheet-no\nwait 0.2");
        Assert.Equal(NotificationPermissionStatus.Authorized, WindowNotifications.status);
        Assert.True(UserData.current!.notificationState!.permissionRequested);
        Assert.Equal(1, Preferences.GetNumber("displayedDialog"));
    }

    [Fact]
    public void A_system_that_does_not_ask_gets_the_request_at_the_start_and_no_dialog()
    {
        WindowNotifications.status = NotificationPermissionStatus.Authorized;
        PlayTo(2);
        // Changed between two runs, so that the next start already meets a system that doesn't
        // ask.
        Machine.asksForNotices = false;
        OpenAt(Clock.utcNow);
        ReadIntroUntil("NotificationPermissionsDialog");
        Assert.Null(Dialog<NotificationPermissionsDialog>());
        Assert.True(UserData.current!.notificationState!.permissionRequested);
    }

    /// <summary>
    /// The fair's opening rings in season 4 but not yet in season 3, where the test ends after the
    /// title.
    /// </summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void A_push_tells_of_the_fair_and_leads_up_the_hill(int season, bool rings)
    {
        WindowNotifications.status = NotificationPermissionStatus.Authorized;
        OpenInSeason(season);
        Close();
        OpenAt(FairOpens.AddSeconds(-100));
        LookAwayUntil(FairOpens);
        Assert.Equal(rings, Machine.title.StartsWith("The fair is open"));
        if (!rings)
            return;
        Play("look-back");
        // Other dialogs may come before the push's sheet, so the top one is answered on each pass
        // until the sheet shows.
        PlayUntil(() =>
        {
            AnswerTopDialog();
            return Sheet.shown != null;
        });
        Play("wait 0.4\ntap sheet-first");
        PlayUntil(IsAtFair);
    }

    [Fact]
    public void A_push_that_rang_while_the_date_was_ahead_rings_again()
    {
        WindowNotifications.status = NotificationPermissionStatus.Authorized;
        OpenInSeason(4);
        // The clock goes a week ahead, back to this week and ahead again. The third opening is the
        // same moment as the first, so having rung for it once must not silence it.
        foreach (var week in new[] { 1, 0, 1 })
        {
            var opening = FairOpens.AddDays(7 * week);
            Close();
            clock.Set(opening.AddSeconds(-100));
            OpenGame();
            Settle();
            LookAwayUntil(opening);
            Assert.StartsWith("The fair is open", Machine.title);
            Play("look-back");
        }
    }

    [Fact]
    public void Elwin_asks_for_stars_until_he_is_told_never()
    {
        OpenInSeason(6);
        ReadIntroUntil("LikeGameDialog");
        Play("wait 0.5\nkey Escape\nwait 0.5");
        Assert.Null(Dialog<YesNoDialog>());
        // Both answers follow a visit to the sheet, which must leave the three stars as chosen.
        // Later keeps the reminder for the second round, and never clears it, so the last reading
        // of the intro ends without a dialog.
        foreach (var (answer, asksAgain) in new[] { ("later", true), ("never", false) })
        {
            ReadIntroUntil("LikeGameDialog");
            Play("tap yes\nwait-for star-3\nwait 0.5\ntap star-3\ntap rate\nwait-for sheet-first\nwait 0.4\ntap sheet-first");
            Assert.Equal(3, Dialog<RateGameDialog>()!.GetInChildren<RateGameStars>()!.currentRating);
            Play($"key Escape\nwait-for later\nwait 1\ntap {answer}\nwait 1");
            Assert.Equal(asksAgain, UserData.current!.rateGameReminder);
        }
        ReadIntroUntil("LikeGameDialog");
        Assert.Empty(ScreenManager.instance.GetDialogs());
    }

    [Fact]
    public void Every_page_of_the_settings_exists()
    {
        OpenInSeason(2);
        Play("tap settings\nwait 0.5");
        // Each entry is put after a first tap, so it may carry further steps. The order matters:
        // the last entry begins by closing the credits that the one before it left open.
        foreach (var way in new[]
        {
            "more-games", "terms", "privacy", "community-page", "community-chat", "community-pictures", "notices",
            "credits\nwait 1\ntap font-info", "close\nwait 1\ntap rate-us\nwait 1\ntap to-store-page",
        })
        {
            Play($"tap {way}\nwait 0.3");
            Assert.NotEqual("Nothing here", Sheet.shown!.title);
            Play("key Escape");
        }
        Assert.False(UserData.current!.rateGameReminder);
    }
}
