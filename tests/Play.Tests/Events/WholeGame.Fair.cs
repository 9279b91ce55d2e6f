namespace Gildenrow.Tests;

// The way to the fair, for every test that plays there.
public abstract partial class WholeGame
{
    /// <summary>The first opening after a test's start: "winter-fair-20260304". It closes five days later.</summary>
    protected static readonly DateTime FairOpens = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
    protected static readonly DateTime FairCloses = FairOpens.AddDays(5);

    protected static bool IsAtFair() => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;

    /// <summary>A new player comes to that season and stands on the hill an hour after the opening, story and lesson behind them.</summary>
    protected void PlayToFair(int season = 4)
    {
        PlayTo(season);
        OpenAt(FairOpens.AddHours(1));
        EnterFair();
    }

    /// <summary>Opens the closed game at that time and puts away what greets the player.</summary>
    protected void OpenAt(DateTime utc)
    {
        ComeBack((utc - Clock.utcNow).TotalHours);
        Settle();
    }

    /// <summary>The machine sleeps until then with the game open.</summary>
    protected void SleepUntil(DateTime utc)
    {
        Stage.Pause(true);
        clock.Advance((utc - Clock.utcNow).TotalSeconds);
        Stage.Pause(false);
        Play(1);
    }

    protected void EnterFair()
    {
        Tap("fair-enter", "start");
        Assert.True(IsAtFair());
        Settle();
    }

    protected void LeaveFair()
    {
        Play("tap fair-leave\nwait 0.4\ntap to-town");
        Assert.False(IsAtFair());
        Settle();
    }
}
