namespace Gildenrow;

// Every few hours there are new cards; the timer runs while the shelf's content is played.
public sealed partial class StoreState
{
    const string Announcement = "StoreCardsRefreshed";

    public event Action? onStoreTimerReset;

    public TimerService.TimerEventRequest? resetTimer { get; private set; }

    /// <summary>Until there are new cards.</summary>
    public TimeSpan timeLeft => lastStoreResetTime.AddSeconds(interval) - now;

    /// <summary>New cards were laid out on entering the content; the badges ask once.</summary>
    public bool cardsRefreshed { get; private set; }

    static DateTime now => TimerService.instance!.now;
    static double interval => DataManager.instance.storeConfigurationData.cardResetIntervalSeconds;

    public void Activate() => Refresh();

    /// <summary>Sets the timer to the time of the last fill.</summary>
    public void Refresh()
    {
        var (timer, due) = (TimerService.instance!, lastStoreResetTime.AddSeconds(interval));
        if (resetTimer == null)
        {
            resetTimer = timer.CreateTrigger(lastStoreResetTime, due, HandleResetTimerComplete);
            resetTimer.id = "RESET STORE STATE";
        }
        else
        {
            timer.AmendTrigger(resetTimer, lastStoreResetTime, due, HandleResetTimerComplete, false);
        }
        LocalNotificationService.instance?.ScheduleNotification(Announcement, Math.Max(0, Math.Truncate(timeLeft.TotalSeconds)));
    }

    public void Deactivate()
    {
        TimerService.instance?.CancelTrigger(resetTimer);
        resetTimer = null;
    }

    void HandleResetTimerComplete()
    {
        UpdateCards();
        Refresh();
        onStoreTimerReset?.Invoke();
    }

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            if (lastStoreResetTime == DateTime.MinValue || timeLeft < TimeSpan.Zero)
            {
                cardsRefreshed = true;
                UpdateCards();
            }
            Refresh();
        }
        catch (Exception exception)
        {
            Debug.LogError("StoreState.Activate:\n" + exception);
        }
    }

    public void SkipTime(double timeInHours)
    {
        if (lastStoreResetTime == DateTime.MinValue)
            return;
        lastStoreResetTime = lastStoreResetTime.SafeSubtract(TimeSpan.FromHours(timeInHours));
        if (resetTimer != null)
            Refresh();
    }

    public void ResetCardsFlag() => cardsRefreshed = false;

    /// <summary>Only a clock set back makes the player wait longer than usual.</summary>
    public bool IsRemainingTimeBiggerThanDefault() => resetTimer != null && timeLeft.TotalSeconds > interval;

    public void ResetLastStoreResetTime() => lastStoreResetTime = now;
}
