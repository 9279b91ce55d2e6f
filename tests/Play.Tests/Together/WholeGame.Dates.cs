namespace Gildenrow.Tests;

// A device whose date is set while the game is open or closed.
public abstract partial class WholeGame
{
    protected void SetDate(DateTime date, bool isClosed)
    {
        if (isClosed)
            Close();
        var isForward = date > Clock.utcNow;
        clock.Set(date);
        if (isClosed)
            OpenGame();
        else
            FollowTheServer(looksLikeSleep: isForward);
        Settle();
    }

    // An open window takes a clock that is set forward for a sleep, and notices when it is over.
    protected void FollowTheServer(bool looksLikeSleep = false)
    {
        if (looksLikeSleep)
        {
            Stage.Pause(true);
            Stage.Pause(false);
        }
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
        PlayUntil(static () => (TimerService.instance!.now - Clock.utcNow).Duration() < TimeSpan.FromSeconds(2));
        Play(0.1f);
    }
}
