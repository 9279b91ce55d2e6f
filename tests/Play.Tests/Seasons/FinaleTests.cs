/*
 * Plays the end of a season from the challenge to the boss through the fight and its trunk to the
 * next season. ChallengeTheBoss leads up to the countdown, and the tests then tap, wait, or set
 * the fight's damage and bars directly. OpenLastTrunk skips the fight and opens the trunk with
 * chosen content, for the tests about what comes out of it. The constructor opens a new street
 * first, which both ways rely on.
 */
namespace Gildenrow.Tests.Seasons;

public sealed class FinaleTests : WholeGame
{
    /// <summary>
    /// Steps played after the story that follows the tap on go; the new season's title is looked
    /// for after them.
    /// </summary>
    const string AllowNotices = "wait-for ring-away\nwait 0.5\ntap ring-away\nwait 1\ntap sheet-first\nwait 1";

    public FinaleTests() => OpenNewStreet();

    static ScreenManager screens => ScreenManager.instance;
    static FinaleBossState fight => progress.finaleBossState;
    /// <summary>
    /// Promises a dialog that may be missing, so use it just while the fight is open.
    /// </summary>
    static FinaleBossFightDialog ring => screens.GetOverlayDialog<FinaleBossFightDialog>()!;
    static bool isSaving => !BaseGameController.instance.settings.blockSaving;

    /// <summary>
    /// Completes goals 0 to 13 and walks through the dialogs that lead to the ring. On return the
    /// countdown has just appeared, so time spent waiting afterwards goes to the countdown before
    /// it goes to the fight.
    /// </summary>
    void ChallengeTheBoss()
    {
        (progress.liquors, progress.cash) = (70, 5000);
        for (var goal = 0; goal < 14; goal++)
            progress.easyGoalState.CompleteGoalIndex(goal);
        screens.mapScreen!.goalDisplay!.UpdateHud();
        Play("""
            wait 1
            expect season-title Season 1 Complete!
            tap boss
            wait 1
            tap yes
            """);
        Play(Read(5));
        Play("""
            wait-for FTUEDialog/ok
            wait 1
            tap FTUEDialog/ok
            wait-for countdown
            """);
    }

    void AssertNextSeason()
    {
        // Season index 1 is the second season. The cash is back at 10, whatever the old season
        // had, and no time is left on the fight's clock.
        Assert.Equal((1, 0, 10.0, 0f), (player.seasonIndex, player.goal, progress.cash, fight.secondsRemaining));
        Assert.True(isSaving && !SeasonService.instance.endSeasonSequencePending && !SeasonService.instance.bossFightPending);
    }

    [Fact]
    public void The_boss_falls_to_taps_and_the_next_season_opens()
    {
        ChallengeTheBoss();
        // A tap and an escape during the countdown must neither hurt the boss nor leave the ring,
        // and the clock must still stand at its full 30 seconds.
        Play("""
            tap 540 900
            wait 2
            key escape
            """);
        Assert.Equal((0.0, 30f, false), (fight.damageInflicted, fight.secondsRemaining, isSaving));
        Play("wait 2");
        // The taps wander over 3 columns and 5 rows: tap 7 goes to x = 400 + 1 * 100 = 500 and y =
        // 900 + 2 * 40 = 980. The fourth full bar ends the loop, and 200 taps are the limit.
        for (var tap = 0; tap < 200 && fight.barIndex < 4; tap++)
            Play($"tap {400 + tap % 3 * 100} {900 + tap % 5 * 40}");
        // Some time has to be used up and some left, so the win comes from the bars and not from
        // the clock.
        Assert.InRange(fight.secondsRemaining, 1, 29);
        Play("""
            wait 1
            expect fight-done Victory!
            wait-for claim
            wait 1
            expect reward-count x6
            tap claim
            key escape
            wait-for crowbar 10
            wait 1
            drag 900 1040 950 640
            wait 2
            expect remaining-count 5
            """);
        // One of the six cards came out with the drag, which leaves 5. The loop taps for the rest
        // and stops early once the trunk can be left.
        for (var card = 0; card < 6 && !Helper.OnScreen("trunk-continue").Any(); card++)
            Play("""
                tap taps
                wait 2
                """);
        Play("""
            tap trunk-continue
            wait-for continue 10
            tap continue
            wait-for go
            wait 1
            tap go
            """);
        Play(Read(5) + AllowNotices);
        Play("expect season-title Season 2");
        AssertNextSeason();
        // Cider is carried over into the next season, unlike the cash.
        Assert.True(progress.liquors >= 70);
        Play("tap noodle-cart/build");
    }

    [Fact]
    public void Whoever_only_watches_goes_home_with_the_smallest_trunk()
    {
        ChallengeTheBoss();
        // The 35 seconds cover the countdown and the 30 seconds of the fight. With no bar filled
        // the trunk holds 3, against 6 after a full win.
        Play("""
            wait 35
            expect seconds 0s
            expect fight-done Time’s up!
            wait-for claim
            wait 1
            expect reward-count x3
            """);
        // And whoever has seen enough is in the next season all the same.
        screens.CloseAllDialogs();
        // Closing once is not enough, because more may open in the second that follows, so the
        // dialogs are closed again before go is awaited.
        Play("wait 1");
        screens.CloseAllDialogs();
        Play("""
            wait-for go
            wait 1
            tap go
            """);
        Play(Read(5) + AllowNotices);
        Play("expect season-title Season 2");
        AssertNextSeason();
    }

    // Its welcome would come in the next season, which begins with ten, and a film would double the money there.
    [Fact]
    public void What_the_street_earned_in_a_sleep_before_the_bosss_trunk_is_open_stays_in_its_season()
    {
        player.idleCurrency = 1e6;
        // Lets the first business collect by itself, so the street can earn during the sleep.
        player.businesses![0].PurchaseAutoCollect();
        ChallengeTheBoss();
        Play("wait 35\nwait-for claim\nwait 1");
        var cash = progress.cash;
        // Imitates a sleep: the game is paused, the clock moves on by 3 * 3600 = 10800 seconds,
        // and the game wakes with the boss's claim still open.
        Stage.Pause(true);
        clock.Advance(3 * 3600);
        Stage.Pause(false);
        Play("wait 2");
        Assert.True(progress.cash > cash + 1000);
        screens.CloseAllDialogs();
        Play("wait 1");
        screens.CloseAllDialogs();
        Play("wait-for go\nwait 1\ntap go");
        Play(Read(5) + AllowNotices);
        // The earnings went into the old season's cash, so the new one starts with its plain 10
        // and nothing is left over from the time away.
        Assert.Equal((1, 10.0, 0.0), (player.seasonIndex, progress.cash, player.idleCurrencyWhileAway));
    }

    [Fact]
    public void One_blow_fills_one_bar()
    {
        ChallengeTheBoss();
        Play("wait 5");
        // Far more than a bar can hold. What goes beyond the first bar is dropped and not carried
        // into the second, so the damage is back at 0.
        fight.damageInflicted = 1e9;
        Play("wait 0.1");
        Assert.Equal((1, 0.0), (fight.barIndex, fight.damageInflicted));
        // The trunk promises what the second bar will bring, until the time is up.
        Play("""
            wait 1
            expect reward-count x4
            wait-for fight-done 30
            expect reward-count x3
            """);
    }

    [Fact]
    public void A_blow_that_lands_after_the_time_is_up_fills_no_bar()
    {
        ChallengeTheBoss();
        Play("wait 5");
        fight.barIndex = 3;
        // Small steps end the loop close to the moment the time runs out, so the blow lands before
        // the claim button is there.
        while (!ring.bossFightComplete)
            Play(0.01f);
        fight.damageInflicted = 1e9;
        Play("wait-for claim\nwait 2");
        // One more bar would have made it 4, which is a full win. The late blow must not change
        // the result or bring a second dialog.
        Assert.Equal(3, fight.barIndex);
        Assert.Single(screens.GetDialogs().OfType<FinaleBossWinDialog>());
    }

    [Fact]
    public void A_story_holds_the_countdown_and_the_fight()
    {
        ChallengeTheBoss();
        Play("wait 1.3");
        // The hold must last: five seconds later the countdown still shows 2, and it runs out just
        // after it is resumed.
        ring.PauseCountdownTimer();
        Play("""
            wait 5
            expect countdown 2
            """);
        ring.ResumeCountdownTimer();
        Play("wait 3");
        Assert.True(ring.countdownComplete);
        ring.PauseBossTimer();
        // Twice the length of the fight, so a clock that went on running would certainly have
        // ended it.
        Play("wait 60");
        Assert.False(ring.bossFightComplete);
        ring.ResumeBossTimer();
        // The full 30 seconds must still be there after the pause, and one more second lets them
        // run out.
        Play("wait 31");
        Assert.True(ring.bossFightComplete);
    }

    /// <summary>
    /// Grants the items first and then shows them in the trunk dialog, in the order a caller gives.
    /// Show hands over the content and has to come before AdvanceSequence. With no items the loop
    /// does nothing and the dialog opens with an empty trunk.
    /// </summary>
    void OpenLastTrunk(params CrateItemDataBase[] content)
    {
        foreach (var item in content)
            item.RewardPlayer(1, "test", "");
        screens.ShowDialogAsync<FinaleCrateDialog>("FinaleCrateDialog", false, false, dialog =>
        {
            dialog.Show(new CrateContent(content),
                ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(new("Boss")), new("", "", "", "", 0, content));
            dialog.AdvanceSequence();
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_out_of_the_trunk_is_met_before_the_season_ends(bool isQueueHeld)
    {
        // As the daily present does, which waits in the queue until every dialog is closed.
        if (isQueueHeld)
            SequenceService.instance.QueueSequence(static _ => { });
        OpenLastTrunk(new CharacterCrateItemData { characterData = (CharacterData)Person("calla") });
        Play("wait 6");
        // Opens the trunk directly, in place of the drag with the crowbar.
        screens.GetDialog<FinaleCrateDialog>()!.PopTrunk();
        Play("""
            wait 4
            tap trunk-continue
            wait-for NewCharacterDialog(Clone)
            wait 2
            tap continue
            wait 2
            wait-for continue
            wait 1
            tap continue
            wait-for season-complete-text
            wait 4
            tap continue
            wait 1
            """);
        Assert.Null(screens.GetDialog<FinaleCrateDialog>());
    }

    [Fact]
    public void The_last_card_is_gone_before_the_friends_come_but_its_light_stays()
    {
        OpenLastTrunk(new CardCrateItemData { asset = Person("vossler"), generatedQuantity = 1 });
        Play("wait 6");
        screens.GetDialog<FinaleCrateDialog>()!.PopTrunk();
        Play("wait 4\ntap trunk-continue");
        PlayUntil(static () => Helper.Named("season-complete") is { activeInHierarchy: true });
        // Takes the most visible thing of that name, so 0 means that all of them are faded out.
        // Max throws when nothing is found, so a missing part cannot pass for a hidden one.
        float Seen(string part) => Helper.Called("trunk-panel/" + part).Max(static thing => thing.placement.faded);
        Assert.Equal((0, 0, 1), (Seen("flight"), Seen("body"), Seen("glow")));
    }

    [Fact]
    public void The_caught_boss_stays_in_the_middle_of_a_window_that_grows()
    {
        OpenLastTrunk(new CharacterCrateItemData { characterData = (CharacterData)Person("calla") });
        Play("wait 1");
        // Changes just the height while the dialog is open. The panel has to follow to the new
        // middle, where its world height is 0, within 0.01.
        Screen.Resize(Screen.size with { Y = 2800 });
        Play("wait 0.1");
        Assert.Equal(0, Helper.OnScreen("caught-panel").Single().placement.worldPosition.Y, 0.01);
    }

    [Fact]
    public void Without_a_present_the_season_ends_all_the_same()
    {
        // An empty trunk needs no opening, so continue can be tapped without PopTrunk.
        OpenLastTrunk();
        Play("""
            wait 3
            tap continue
            wait 1
            """);
        Assert.Null(screens.GetDialog<FinaleCrateDialog>());
    }
}
