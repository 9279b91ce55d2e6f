/*
 * Checks when CheckWelcomeBack opens its dialog and when its callback runs, and that a pause
 * leaves the time away unknown until the game resumes.
 */
namespace Gildenrow.Tests;

public class WelcomeBackTests : ScreenTest
{
    /// <summary>
    /// The first row meets every condition; each other row breaks one: no time away, nothing
    /// earned, a first start, or 5 seconds left for the boss.
    /// </summary>
    [Theory]
    [InlineData(600, 50, false, 0, true)]
    [InlineData(0, 50, false, 0, false)]
    [InlineData(600, 0, false, 0, false)]
    [InlineData(600, 50, true, 0, false)]
    [InlineData(600, 50, false, 5, false)]
    public void WhoIsWelcomed(int seconds, double earned, bool isFirstStart, float bossSeconds, bool expected)
    {
        (progress.cashWhileAway, progress.isFirstStart, progress.finaleBossState.secondsRemaining) = (earned, isFirstStart, bossSeconds);
        var finished = 0;
        Assert.Equal(expected, screens.CheckWelcomeBack(TimeSpan.FromSeconds(seconds), _ => finished++));
        Step(frames: 3);
        // Without a dialog the callback has run by now; with one it waits for Confirm, so both
        // ways end at exactly one call.
        Assert.Equal((expected ? 0 : 1, expected), (finished, screens.isWelcomeBackDialogOpen));
        screens.GetDialog<WelcomeBackDialog>()?.Confirm();
        Assert.Equal(1, finished);
    }

    [Fact]
    public void APauseHoldsTheStreetUntilTheTimeAwayIsKnown()
    {
        Authored.With(BaseGameController.instance, ("isInitialized", true));
        Automated(noodles);
        progress.isFirstStart = false;
        progress.lastActiveTime = Start;
        BaseGameController.instance.InvokeOnApplicationPause(true);
        Assert.False(screens.DidCalculatedTimeAway);
        clock.Advance(3600);
        Stage.Step(0);
        BaseGameController.instance.InvokeOnApplicationPause(false);
        Assert.True(screens.DidCalculatedTimeAway);
    }
}
