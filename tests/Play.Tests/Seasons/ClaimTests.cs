/*
 * Claims finished goals in a whole running game, with taps, keys and direct calls at awkward
 * moments, and checks that claims run one after the other and pay once. Prepare sets up the season
 * and its two finished goals, and has to come first in a test, directly or through PressTrunkGoal.
 * Scripts then press the claim buttons, while Watch plays on and looks at the open dialogs at each
 * check. What Watch has seen gathers in _opened, which MeetOstwin uses to tell that the new
 * character was introduced just once.
 */
using System.Reflection;

namespace Gildenrow.Tests.Seasons;

/// <summary>Season 2 with two goals ready: the easy one pays cider, the medium one brings Ostwin.</summary>
public sealed class ClaimTests : WholeGame
{
    /// <summary>
    /// Holds the dialogs seen by Watch, closed ones too, so a count over it covers the whole test
    /// and not just the present screen.
    /// </summary>
    readonly List<DialogBase> _opened = [];

    static ScreenManager screens => ScreenManager.instance;
    static GoalService goals => GoalService.instance;
    static SeasonData season => SeasonService.instance.currentSeasonData!;
    static GoalTargetData ciderGoal => season.easyGoals.First(goal => goal.rewardCurrency == UserData.Currency.Liquor);
    static GoalTargetData ostwinsGoal => season.mediumGoals.First(goal => goal.rewardCharacter?.name == "ostwin");
    /// <summary>
    /// The equation may give a fraction, and the purse is expected to get the whole part: 12.7
    /// would pay 12.
    /// </summary>
    static double cider => Math.Truncate(ciderGoal.rewardAmount!.Evaluate());

    // The first and the third claim of the season are followed by a lesson.
    void Prepare(int goalsDone)
    {
        // The order matters: the reset to season index 1 comes before the goals are marked, and
        // the lanes are filled before the service and the panel are told to look at them.
        PlayFirstStart();
        UserDataService.instance.ResetOnAscension(1);
        // Counts up the season's goals through the hard lane, so the easy and medium lanes stay
        // free for the two goals under test. With goalsDone 3 the indices are 1, 2 and 3, and the
        // next claims are the fourth and fifth, which bring no lesson.
        for (var done = 0; done < goalsDone; done++)
            progress.hardGoalState.CompleteGoalIndex(done + 1);
        foreach (var (lane, goal) in new[] { (progress.easyGoalState, ciderGoal), (progress.mediumGoalState, ostwinsGoal) })
        {
            lane.SetCurrentGoal(goal);
            lane.CompleteViaCredit();
        }
        goals.UpdateGoals(false);
        goals.CheckGoalRequirements();
        screens.mapScreen!.goalDisplay!.UpdateHud();
        Play(1);
    }

    /// <summary>
    /// Puts a goal that pays a trunk into the hard lane and presses it. On return its claim dialog
    /// has been opened but not yet confirmed, so a caller can still change the trunk's data through
    /// the returned goal.
    /// </summary>
    GoalTargetData PressTrunkGoal()
    {
        Prepare(goalsDone: 3);
        var goal = season.hardGoals.First(goal => goal.rewardCrate != null);
        progress.hardGoalState.SetCurrentGoal(goal);
        progress.hardGoalState.CompleteViaCredit();
        goals.UpdateGoals(false);
        screens.mapScreen!.goalDisplay!.UpdateHud();
        Play("wait 1\ntap goal-hard/claim\nwait 0.4");
        return goal;
    }

    // No claim dialog may share the screen with another dialog.
    void Watch(Func<bool> until)
    {
        PlayUntil(() =>
        {
            // Checked before the caller's condition, so the moment at which the wait ends is
            // covered as well.
            Assert.False(screens.IsSpecificDialogOpen<GoalClaimedDialog>() && screens.GetDialogs().Count > 1);
            // Except leaves out what is already noted, so a dialog that stays open over many
            // checks is listed once.
            _opened.AddRange(screens.GetDialogs().Except(_opened).ToArray());
            return until();
        });
    }

    /// <summary>
    /// Needs the medium goal's claim to be under way or in line. It goes through the introduction,
    /// waits until no claim is left running, and then counts introductions over the whole test.
    /// </summary>
    void MeetOstwin()
    {
        Watch(screens.IsSpecificDialogOpen<NewCharacterDialog>);
        Play("wait 2\ntap continue");
        Watch(() => !goals.isClaiming);
        Assert.Single(_opened.OfType<NewCharacterDialog>());
    }

    [Fact]
    public void A_goal_pressed_while_the_last_ones_cider_flies_comes_next()
    {
        Prepare(goalsDone: 3);
        Play("tap goal-easy/claim\nwait 0.4\ntap GoalClaimedDialog/claim\nwait 0.3\ntap goal-medium/claim\nwait 0.1");
        // The second press came while the first claim was still running, so its dialog has to wait
        // and the screen is empty for now.
        Assert.False(screens.isDialogOpen);
        Watch(screens.IsSpecificDialogOpen<GoalClaimedDialog>);
        // Escape takes the place of the claim button here, and the goal must be paid all the same:
        // 3 goals done and 2 claims make 5.
        Play("wait 0.4\nkey escape");
        MeetOstwin();
        Assert.Equal((5, cider), (UserData.current!.goal, progress.liquors));
        Play("wait 1\ntap store");
        Assert.Empty(errors);
    }

    [Fact]
    public void Nothing_that_waits_for_a_claim_says_that_goals_are_missing()
    {
        Prepare(goalsDone: 3);
        Play("tap goal-easy/claim\nwait 0.4\ntap GoalClaimedDialog/claim\nwait 0.3\ntap store\ntap goal-easy\nwait 0.3");
        // Proves that the taps on the store and the goal fell into a running claim; otherwise the
        // missing hints would mean nothing.
        Assert.True(goals.isClaiming);
        Play("wait-gone store-hint-text 0.1\nwait-gone tip-text 0.1");
    }

    [Theory]
    [InlineData("0.4")]
    [InlineData("0.7")]
    public void A_claims_lesson_never_opens_over_the_next_claim(string gap)
    {
        Prepare(goalsDone: 0);
        Play($"tap goal-easy/claim\nwait {gap}\ntap GoalClaimedDialog/claim\nwait {gap}\ntap goal-medium/claim");
        Watch(() => PlotPointDialog.activePlotPointCount > 0);
        ReadOn(() => PlotPointDialog.activePlotPointCount == 0);
        // The early press on the medium goal leaves no dialog behind once the lesson is read. It
        // is pressed again below, and 0 goals done plus 2 claims make 2.
        Assert.False(screens.IsSpecificDialogOpen<GoalClaimedDialog>());

        Play("wait 1\ntap close\nwait 1\ntap goal-medium/claim\nwait 0.4\ntap GoalClaimedDialog/claim");
        MeetOstwin();
        Assert.Equal((2, cider), (UserData.current!.goal, progress.liquors));
    }

    [Fact]
    public void Whoever_moves_in_does_not_wait_for_a_lesson_that_lets_the_player_play()
    {
        Prepare(goalsDone: 3);
        LetLessonWait();
        Play("tap goal-medium/claim\nwait 0.4\ntap GoalClaimedDialog/claim");
        MeetOstwin();
        Play("wait 1\ntap store");
    }

    [Fact]
    public void Two_claims_in_one_frame_run_one_after_the_other()
    {
        Prepare(goalsDone: 3);
        var (first, second) = (goals.easyGoal, goals.mediumGoal);
        // The second goal is handed in twice, yet it must count once. Right after the loop just
        // the first has counted, 3 + 1 = 4, and the other follows when its turn comes, so the end
        // is 5 and not 6.
        foreach (var goal in new[] { first, second, second })
            goals.CompleteGoal(goal);
        Assert.Equal(4, UserData.current!.goal);
        MeetOstwin();
        Assert.Equal((5, cider), (UserData.current.goal, progress.liquors));
    }

    [Fact]
    public void A_press_that_gets_past_the_overlay_opens_no_second_dialog()
    {
        Prepare(goalsDone: 3);
        var panel = screens.mapScreen!.goalDisplay!;
        Play("tap goal-easy/claim");
        for (var press = 0; press < 3; press++)
        {
            // Clicks the buttons themselves after a refresh, without going through a tap on the
            // screen, so whatever lies over them cannot catch the press.
            foreach (var item in new[] { ciderGoal, ostwinsGoal }.Select(goal => panel.GetGoalDisplayFromData(goal)!))
            {
                item.Refresh();
                ClickIfWilling(item.claimButton);
            }
            Play(0.2f);
        }
        Assert.Single(screens.GetDialogs());
        Play("tap GoalClaimedDialog/claim\nwait 3");
        // Just the cider goal was confirmed, so the count is 3 + 1 = 4 and the extra presses have
        // left nothing in line.
        Assert.Equal((4, cider), (UserData.current!.goal, progress.liquors));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(3, 3)]
    public void Hasty_taps_and_keys_pay_each_goal_once(int seed, int goalsDone)
    {
        Prepare(goalsDone);
        // A fixed seed gives the same row of moves in each run, so a failure can be played again.
        var hands = new Random(seed);
        string[] targets = ["goal-easy/claim", "goal-medium/claim", "GoalClaimedDialog/claim", "continue", "close"];
        // Ends when both goals are counted and no claim is running. The limit of 400 moves keeps a
        // stuck game from looping on, and the check after the loop then fails.
        for (var move = 0; move < 400 && (UserData.current!.goal < goalsDone + 2 || goals.isClaiming); move++)
        {
            if (PlotPointDialog.activePlotPointCount > 0)
                ReadOn(() => PlotPointDialog.activePlotPointCount == 0);
            var target = targets[hands.Next(targets.Length)];
            // Taps a target just when some point of it is free. Otherwise an open dialog gets the
            // escape key about one time in four.
            if (Helper.OnScreen(target).Any(found => Helper.FreePoint(found) != null))
                Play("tap " + target);
            else if (screens.isDialogOpen && hands.Next(4) == 0)
                Play("key escape");
            Play(0.3f * hands.NextSingle());
            // The condition is met at once, so this merely checks the dialogs after the move and
            // notes new ones.
            Watch(() => true);
        }
        Assert.Equal((goalsDone + 2, cider, false), (UserData.current!.goal, progress.liquors, goals.isClaiming));
        Assert.Single(_opened.OfType<NewCharacterDialog>());
        Assert.Empty(errors);
    }

    [Fact]
    public void The_boss_waits_until_the_last_claim_is_over()
    {
        Prepare(goalsDone: 3);
        // Stops one goal short, so that the cider claim completes the season. Indices from 100 on
        // keep clear of the 1 to 3 that Prepare has used in the same lane.
        for (var index = 0; UserData.current!.goal < season.goalsUntilComplete - 1; index++)
            progress.hardGoalState.CompleteGoalIndex(100 + index);
        Play("tap goal-easy/claim\nwait 0.4\ntap GoalClaimedDialog/claim\nwait-for boss\ntap boss\nwait 0.1");
        // The boss was tapped during the claim, and that tap must open nothing. The same tap works
        // below, when claim and lesson are over.
        Assert.Equal((true, false), (goals.isClaiming, screens.isDialogOpen));
        ReadOn(() => !goals.isClaiming && PlotPointDialog.activePlotPointCount == 0);
        Play("wait 0.5\ntap boss\nwait-for EndSeasonDialog");
    }

    [Fact]
    public void A_trunk_that_cannot_be_shown_is_granted_and_holds_up_nobody()
    {
        var goal = PressTrunkGoal();
        // Without its name the trunk fails to show, which is the single error expected below. The
        // field is private and found by its name, so renaming it breaks this test.
        typeof(CrateDisplayData).GetField("_displayName", BindingFlags.Instance | BindingFlags.NonPublic)!
            .SetValue(goal.rewardCrate!.crateDisplayData, null);
        var cash = progress.cash;
        Play("tap GoalClaimedDialog/claim\nwait 1");
        Assert.Single(errors);
        Assert.Equal((false, false, true), (goals.isClaiming, screens.isDialogOpen, progress.cash > cash));
        // The next claim opens, so the failed one has not kept its place in the line.
        Play("tap goal-easy/claim\nwait-for GoalClaimedDialog");
        errors.Clear();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_game_may_end_or_be_reset_over_a_goals_trunk(bool isReset)
    {
        PressTrunkGoal();
        Play("tap GoalClaimedDialog/claim\nwait-for crowbar");
        if (isReset)
            BaseGameController.instance.ResetGame();
        else
            Close();
        // Plays on for a second, so that anything left over from the broken-off trunk has time to
        // report an error.
        Play(1);
        Assert.Empty(errors);
    }

    [Fact]
    public void Whoever_closes_the_game_while_the_cider_flies_has_it_once()
    {
        Prepare(goalsDone: 3);
        Play("tap goal-easy/claim\nwait 0.4\ntap GoalClaimedDialog/claim\nwait 0.3\ntap goal-medium/claim");
        Close();
        OpenGame();
        // Neither the user data nor the goals need be there right after opening, so both are
        // tested for before anything is read from them.
        PlayUntil(() => UserData.current != null && GoalService.current is { hasCurrentGoals: true });
        // The cider claim was confirmed and counts, 3 + 1 = 4, while the medium goal was merely
        // pressed and can still be claimed.
        Assert.Equal((4, cider, true), (UserData.current!.goal, progress.liquors, goals.CanClaimGoal(ostwinsGoal)));
    }
}
