namespace Gildenrow;

// Every few hours there are new cards; the timer runs while the shelf's content is played.
public sealed partial class StoreState
{
    const string Announcement = "StoreCardsRefreshed";

    public event Action? onStoreTimerReset;

    /// <summary>Runs until the next regular refresh of the cards. An extra fill, as after an unlock, doesn't restart it.</summary>
    public TimerService.TimerEventRequest? resetTimer { get; private set; }

    /// <summary>Set when entering the content brought new cards; the badge service reads and resets it.</summary>
    public bool cardsRefreshed { get; private set; }

    static DateTime now => TimerService.instance!.now;
    static double interval => DataManager.instance.storeConfigurationData.cardResetIntervalSeconds;

    public void Activate() => Refresh();

    /// <summary>Restarts the timer from lastStoreResetTime.</summary>
    public void Refresh() => Arm(lastStoreResetTime);

    void Arm(DateTime start)
    {
        var (timer, due) = (TimerService.instance!, start.AddSeconds(interval));
        if (resetTimer == null)
        {
            resetTimer = timer.CreateTrigger(start, due, HandleResetTimerComplete);
            resetTimer.id = "RESET STORE STATE";
        }
        else
        {
            timer.AmendTrigger(resetTimer, start, due, HandleResetTimerComplete, false);
        }
        resetTimer.Evaluate(now);
        LocalNotificationService.current?.ScheduleNotification(Announcement, Math.Truncate(resetTimer.remainingTime.TotalSeconds));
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
            if (lastStoreResetTime == DateTime.MinValue || (now - lastStoreResetTime).TotalSeconds > interval)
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
        // Counted from the timer's start: lastStoreResetTime is later after an extra fill, and the skip would lengthen the wait.
        if (resetTimer != null)
            Arm(resetTimer.initialTime.SafeSubtract(TimeSpan.FromHours(timeInHours)));
    }

    public void ResetCardsFlag() => cardsRefreshed = false;

    /// <summary>Only a clock set back makes the player wait longer than usual.</summary>
    public bool IsRemainingTimeBiggerThanDefault() => resetTimer?.remainingTime.TotalSeconds > interval;

    public void ResetLastStoreResetTime() => lastStoreResetTime = now;
}
