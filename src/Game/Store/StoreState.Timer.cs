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

    // Saved by itself: an extra fill changes lastStoreResetTime, but not the wait. Older saves know only that.
    DateTime nextResetTime
    {
        get => GetProperty(DateTime.MinValue, "nextStoreResetTime") is var due && due != DateTime.MinValue
            ? due : lastStoreResetTime.AddSeconds(interval);
        set => SetProperty(value, "nextStoreResetTime");
    }

    public void Activate() => Refresh();

    /// <summary>Runs the timer until the next regular refresh.</summary>
    public void Refresh()
    {
        var (timer, due) = (TimerService.instance!, nextResetTime);
        var start = due.SafeSubtract(TimeSpan.FromSeconds(interval));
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
        Renew();
        onStoreTimerReset?.Invoke();
    }

    void Renew()
    {
        UpdateCards();
        nextResetTime = lastStoreResetTime.AddSeconds(interval);
        Refresh();
    }

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            if (lastStoreResetTime != DateTime.MinValue && now <= nextResetTime)
            {
                Refresh();
                return;
            }
            cardsRefreshed = true;
            Renew();
        }
        catch (Exception exception)
        {
            Log.Error("StoreState.Activate:\n" + exception);
        }
    }

    public void SkipTime(double timeInHours)
    {
        if (lastStoreResetTime == DateTime.MinValue)
            return;
        var skipped = TimeSpan.FromHours(timeInHours);
        (nextResetTime, lastStoreResetTime) = (nextResetTime.SafeSubtract(skipped), lastStoreResetTime.SafeSubtract(skipped));
        if (resetTimer != null)
            Refresh();
    }

    public void ResetCardsFlag() => cardsRefreshed = false;

    /// <summary>No clock makes the player wait longer than usual; a save of another interval may.</summary>
    public bool IsRemainingTimeBiggerThanDefault() => resetTimer?.remainingTime.TotalSeconds > interval;

    public void ResetLastStoreResetTime()
    {
        lastStoreResetTime = now;
        nextResetTime = now.AddSeconds(interval);
    }
}
