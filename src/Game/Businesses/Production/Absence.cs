namespace Gildenrow;

/// <summary>
/// The time that the player is away: the machine sleeps, the game is closed, or the other content is played. It begins at the content's
/// last active moment, is measured once by the game clock, and pays once what the automated businesses earned. Screens only tell of it.
/// </summary>
public sealed class Absence
{
    const float LongestWaitForServerTime = 10;

    Task? _measuring;

    /// <summary>The player leaves a game that may not go on, or is back from a sleep and paid.</summary>
    public event Action? onLeft, onReturned;

    /// <summary>From a pause until it is paid. Automated businesses wait for it.</summary>
    public bool isOpen { get; private set; }

    /// <summary>From the return until it is paid. The last active moment stays meanwhile: the absence counts from there.</summary>
    public bool isMeasured { get; private set; }

    /// <summary>A welcome that tells of it is still to come, so the next sleep adds to it.</summary>
    public bool isUntold { get; set; }

    static UserData player => UserData.current!;
    static UserProgressData? progress => UserData.current?.currentUserDataProgress;

    public void HandlePause(bool paused)
    {
        if (paused)
            Leave();
        else
            Return();
        isOpen |= paused;
    }

    public void Leave()
    {
        UnixTimerService.instance.SaveTimeOnPause();
        Mark();
        onLeft?.Invoke();
    }

    // From here on the player is away from the active content.
    void Mark()
    {
        if (!isMeasured && progress is { } left && left.lastActiveTime != DateTime.MinValue)
            left.lastActiveTime = UnixTimerService.SafeNow();
    }

    /// <summary>
    /// The player goes to the other content, perhaps before the server has answered after a sleep. The clock may stand until then, and the
    /// other content would be paid for none of it.
    /// </summary>
    public void Cross()
    {
        if (isMeasured)
        {
            UnixTimerService.instance.AskAgain();
            TimerService.instance?.ForceUpdateNow();
        }
        Mark();
    }

    /// <summary>After a sleep the clock may stand until the server has answered.</summary>
    public void Return()
    {
        isOpen = isMeasured = true;
        TimerService.instance?.ForceUpdateNow();
        UserDataService.instance.CacheBusinessesProductionStartingTime();
        _measuring?.Stop();
        _measuring = new Task(Measure());
    }

    IEnumerator Measure()
    {
        var isKnown = !UnixTimerService.instance.isUsingUtc;
        var latest = FrameTime.unscaledNow + LongestWaitForServerTime;
        UnixTimerService.instance.TimeAway(_ => isKnown = true);
        while (!isKnown && FrameTime.unscaledNow < latest)
            yield return null;
        // The counter behind the server's clock may have stopped during the sleep.
        if (!isKnown)
            UnixTimerService.instance.AskAgain();
        TimerService.instance?.ForceUpdateNow();
        Pay();
        onReturned?.Invoke();
    }

    /// <summary>Pays the content that becomes active, after a start as after a crossing.</summary>
    public void PayEntered()
    {
        _measuring?.Stop();
        isUntold = false;
        Pay();
    }

    void Pay()
    {
        var (opening, end) = FindBounds();
        var untold = isUntold ? player.startTime - player.lastStartTime : TimeSpan.Zero;
        if (!isUntold)
            player.idleCurrencyWhileAway = 0;
        (player.lastStartTime, player.startTime) = (progress!.lastActiveTime.NotBefore(opening).SafeSubtract(untold), end);
        isOpen = isMeasured = false;
        foreach (var business in UserDataService.AutomatedBusinesses().ToList())
            business.PayAbsence(opening, end);
    }

    // The fair pays from its opening, before which a clock that was set back may have moved the last active moment, until its close.
    // The smallest span means that no schedule is known.
    static (DateTime opening, DateTime end) FindBounds()
    {
        var now = UnixTimerService.SafeNow();
        if (UserDataService.instance.contentMode == UserData.Content.Permanent)
            return (DateTime.MinValue, now);
        var remaining = EventService.instance.GetTimeRemaining(true);
        return (EventService.instance.activeEventManifest?.utcStartTime ?? DateTime.MinValue,
            remaining < TimeSpan.Zero && remaining != TimeSpan.MinValue ? now + remaining : now);
    }
}
