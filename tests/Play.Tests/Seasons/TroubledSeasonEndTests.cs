/*
 * Takes the boss fight at a season's end through failures, a resumption and the end of the last
 * season, and checks that the player comes back to a street that works. The failing cases spoil a
 * dialog's asset or the season's data before the fight is called, then compare the progress with
 * what it was. The other tests jump to the last season with ResetOnAscension and finish in
 * LookAround, which visits three screens and expects no error to have been logged.
 */
using System.Reflection;

namespace Gildenrow.Tests.Seasons;

public sealed class TroubledSeasonEndTests : WholeGame
{
    static ScreenManager screens => ScreenManager.instance;
    static SeasonService seasons => SeasonService.instance;
    static FinaleBossFightDialog? fight => screens.GetDialog<FinaleBossFightDialog>();

    /// <summary>
    /// Finds a non-public instance field by its name on the target's own type. If the field is
    /// renamed, GetField returns null and the call throws, so the string has to follow the field.
    /// </summary>
    static void Set(object target, string field, object? value) =>
        target.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(target, value);

    /// <summary>
    /// Each case spoils another stage. "loading" takes the dialog's asset away, "setup" leaves the
    /// reward bars null, and any other word gives an empty list, which gets past a null check.
    /// </summary>
    static void Break(string what)
    {
        if (what == "loading")
            DataManager.instance.GetDialogAssetReference("FinaleBossFightDialog")!.asset = null;
        else
            Set(seasons.currentSeasonData!.finaleBossData!, "_rewardBars", what == "setup" ? null : new List<FinaleBossData.RewardBar>());
    }

    [Theory]
    [InlineData("loading")]
    [InlineData("setup")]
    [InlineData("fight")]
    public void A_fight_that_fails_leaves_the_season_as_it_was(string failing)
    {
        PlayFirstStart();
        // A cart that collects by itself earns without taps, and the comparison of cash at the end
        // depends on that.
        var cart = progress.businesses.First(business => business.isBuilt);
        progress.cash = 1e6;
        cart.PurchaseAutoCollect();
        for (var goal = 0; goal < seasons.currentSeasonData!.goalsUntilComplete; goal++)
            progress.easyGoalState.CompleteGoalIndex(goal);
        // Read after the goals are completed and before the fight, so that it can show that the
        // failure took none of them back.
        var goalsDone = UserData.current!.goal;
        screens.mapScreen!.goalDisplay!.UpdateHud();
        Break(failing);

        Play("wait 1\ntap boss\nwait 1\ntap yes");
        ReadOn(() => !seasons.endSeasonSequencePending && !screens.isDialogOpen);

        Assert.Contains(errors, error => error.StartsWith("The boss fight failed"));
        Assert.Equal((0, goalsDone, 0f), (progress.seasonIndex, UserData.current.goal, progress.finaleBossState.secondsRemaining));
        Assert.False(BaseGameController.instance.settings.blockSaving || seasons.bossFightPending);
        // Growing cash over seven seconds shows that the street is running again and not merely
        // visible.
        var cash = progress.cash;
        Play(7);
        Assert.True(progress.cash > cash);
        Play("tap flower-stall/build");
        // The errors here were provoked and have been checked, so the list is emptied.
        errors.Clear();
    }

    [Fact]
    public void A_resumed_fight_is_a_seasons_end_and_past_the_last_season_the_game_goes_on()
    {
        PlayFirstStart();
        var count = DataManager.instance.allPermanentSeasonsData.Count;
        // Seasons count from 0, so count - 1 is the last one. With 5 seasons the fight is resumed
        // at index 4 and leaves index 5, for which there is no season data.
        UserDataService.instance.ResetOnAscension(count - 1);
        seasons.ResumeBossFight();
        PlayUntil(() => fight != null);
        Assert.True(seasons.endSeasonSequencePending);
        // The condition does work too: whenever it is asked, it closes the open dialogs, so that
        // the end sequence can move on to its next step.
        PlayUntil(() =>
        {
            screens.CloseAllDialogs();
            return !seasons.endSeasonSequencePending;
        });
        Assert.Equal((count, null), (progress.seasonIndex, seasons.currentSeasonData));
        LookAround();
    }

    /// <summary>
    /// "past it" saves after the season was completed, while "on its last trunk" saves with the
    /// fight over and the season not yet advanced. In the second case the next start has to finish
    /// the step itself.
    /// </summary>
    [Theory]
    [InlineData("past it")]
    [InlineData("on its last trunk")]
    public void A_save_from_past_the_last_season_opens(string place)
    {
        PlayFirstStart();
        UserDataService.instance.ResetOnAscension(DataManager.instance.allPermanentSeasonsData.Count - 1);
        // Marks two lessons and the login prompt as seen, to keep them out of the way at the next
        // start.
        UserData.current!.hasSeenCostumeFTUE = UserData.current.hasSeenRepeatersFTUE = true;
        UserData.current.havePromptedForGameServiceLogin = true;
        if (place == "past it")
            GoalService.instance.ForceCompleteCurrentSeason("test", "");
        else
            progress.finaleBossState.isOver = true;
        Close();

        OpenGame();
        TakePresent();
        // A dialog may cover the street after the start, so a close button ends this wait as well.
        PlayUntil(() => IsOnTheStreet() || Helper.Named("close") != null);
        screens.CloseAllDialogs();
        PlayUntil(IsOnTheStreet);
        Assert.Null(seasons.currentSeasonData);
        LookAround();
    }

    /// <summary>
    /// Shows that the street can be used without a current season: three screens open and close, no
    /// goals are current, and saving is not blocked.
    /// </summary>
    void LookAround()
    {
        Play("wait 1\nexpect more-seasons\nwait-gone build 1");
        foreach (var screen in new[] { "store", "businesses", "characters" })
            Play($"tap {screen}\nwait 1\ntap close\nwait 1");
        Assert.False(GoalService.instance.hasCurrentGoals || BaseGameController.instance.settings.blockSaving);
        Assert.Empty(errors);
    }
}
