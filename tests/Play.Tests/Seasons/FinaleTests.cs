namespace Gildenrow.Tests.Seasons;

public sealed class FinaleTests : PlayTest
{
    static FinaleBossState fight => progress.finaleBossState;
    static bool isSaving => !BaseGameController.instance.settings.blockSaving;

    static void ReachTheBoss()
    {
        for (var goal = 0; goal < 14; goal++)
            progress.easyGoalState.CompleteGoalIndex(goal);
        ScreenManager.instance.mapScreen!.goalDisplay!.UpdateHud();
    }

    [Fact]
    public void The_boss_falls_to_real_taps_and_the_next_season_opens()
    {
        (progress.liquors, progress.cash) = (70, 5000);
        ReachTheBoss();
        Play("""
            wait 1
            expect season-title Season 1 Complete!
            tap boss
            wait 1
            tap yes
            wait-for countdown
            wait 1
            picture /tmp/shots/f/a1.png
            tap 540 900
            """);
        Assert.Equal(0, fight.damageInflicted);
        Assert.False(isSaving);
        Play("wait 3");
        for (var tap = 0; tap < 30; tap++)
            Play($"tap {400 + tap % 3 * 100} {900 + tap % 5 * 40}\nwait 0.07");
        Play("picture /tmp/shots/f/a2.png");
        for (var tap = 0; tap < 90; tap++)
        Play("tap 640 900\nwait 0.05");
        Play("""
            wait-for claim
            wait 1
            tap claim
            wait 4.4
            picture /tmp/shots/f/b1.png
            wait 0.4
            picture /tmp/shots/f/b2.png
            wait 0.5
            picture /tmp/shots/f/b3.png
            wait 0.6
            picture /tmp/shots/f/b4.png
            wait 1.5
            picture /tmp/shots/f/b5.png
            drag 900 1040 950 640
            wait 2
            tap taps
            wait 0.1
            tap taps
            wait 2
            tap taps
            wait 2
            tap taps
            wait 2
            tap taps
            wait 2
            tap taps
            wait 4
            picture /tmp/shots/f/b6.png
            tree
            tap trunk-continue
            wait 0.5
            picture /tmp/shots/f/b7.png
            wait 1
            picture /tmp/shots/f/b8.png
            wait 2
            picture /tmp/shots/f/b9.png
            tap continue
            wait 1
            picture /tmp/shots/f/b10.png
            tree
            """);
    }
}
