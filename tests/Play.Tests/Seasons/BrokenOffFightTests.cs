namespace Gildenrow.Tests.Seasons;

public sealed class BrokenOffFightTests : WholeGame
{
    static FinaleBossFightDialog? fight => ScreenManager.instance.GetOverlayDialog<FinaleBossFightDialog>();

    [Fact]
    public void Who_leaves_the_fight_finds_the_season_as_it_was()
    {
        PlayFirstStart();
        for (var goal = 0; goal < 14; goal++)
            progress.easyGoalState.CompleteGoalIndex(goal);
        (progress.liquors, progress.cash) = (70, 5000);
        SeasonService.instance.EndSeason();
        ReadOn(() => fight is { countdownComplete: true });
        progress.finaleBossState.damageInflicted = 1e9;
        progress.liquors = 900;
        Play(2);
        Assert.Equal(1, progress.finaleBossState.barIndex);
        Close();

        OpenGame();
        PlayUntil(IsOnTheStreet);
        Play(2);
        Assert.Equal((0, 14, 70.0, 0f), (UserData.current!.seasonIndex, UserData.current.goal, progress.liquors, progress.finaleBossState.secondsRemaining));
        Assert.True(progress.cash >= 5000 && !BaseGameController.instance.settings.blockSaving);
        SeasonService.instance.EndSeason();
        ReadOn(() => fight != null);
    }
}
