namespace Gildenrow;

/// <summary>How the fight against the season's boss stands.</summary>
public class FinaleBossState : ObservedObject
{
    const string TimerId = "BOSS FIGHT";

    Task? _countdown;

    public TimerService.TimerEventRequest? bossFightTimer { get; private set; }

    public float secondsRemaining { get => GetProperty(0f, "secondsRemaining"); set => SetPropertyAndNotify(value, "secondsRemaining"); }
    public double damageInflicted { get => GetProperty(0.0, "damageInflicted"); set => SetPropertyAndNotify(value, "damageInflicted"); }
    public int barIndex { get => GetProperty(0, "barIndex"); set => SetPropertyAndNotify(value, "barIndex"); }
    public int addTimeCount { get => GetProperty(0, "addTimeCount"); set => SetPropertyAndNotify(value, "addTimeCount"); }

    /// <summary>Fought, and its crate paid out: only the next season is still to come.</summary>
    public bool isOver { get => GetProperty(false, "isOver"); set => SetPropertyAndNotify(value, "isOver"); }

    public bool IsSecondsRemaining() => secondsRemaining > 0;

    public void InitializeBossFight()
    {
        secondsRemaining = SeasonService.instance.currentSeasonData?.finaleBossData?.duration ?? 0;
        (barIndex, damageInflicted, addTimeCount) = (0, 0, 0);
    }

    public void Reset()
    {
        (secondsRemaining, barIndex, damageInflicted, addTimeCount, isOver) = (0, 0, 0, 0, false);
        if (bossFightTimer != null)
            TimerService.instance?.CancelTrigger(bossFightTimer);
        bossFightTimer = null;
        _countdown?.Stop();
        _countdown = null;
    }

    public void StartBossTimer(Action onFinished)
    {
        bossFightTimer = TimerService.instance!.After(secondsRemaining, TimerId, onFinished);
        _countdown?.Stop();
        _countdown = new Task(IncrementBossFightTime());
    }

    public void PauseBossTimer()
    {
        TimerService.instance?.CancelTrigger(bossFightTimer);
        _countdown?.Pause();
    }

    public void ResumeBossTimer(Action onFinished)
    {
        if (bossFightTimer == null)
            return;
        TimerService.instance!.CancelTrigger(bossFightTimer);
        bossFightTimer = TimerService.instance.After(secondsRemaining, TimerId, onFinished);
        _countdown?.Unpause();
    }

    // Counts the saved seconds down. It is the timer's trigger that ends the fight, not this count.
    IEnumerator IncrementBossFightTime()
    {
        while (true)
        {
            yield return new WaitSeconds(1);
            secondsRemaining = Math.Max(secondsRemaining - 1, 0);
        }
    }

    /// <summary>None when every price has been paid: no more time is for sale then.</summary>
    public double? nextTimePrice =>
        DataManager.instance.bossConfigurationData.increaseBossFightTimeCosts is var costs && addTimeCount < costs.Count
            ? costs[addTimeCount] : null;

    /// <summary>Doesn't check that the player can pay: callers do.</summary>
    public void AddTime()
    {
        if (nextTimePrice is not { } price)
            return;
        UserDataService.instance.RemoveCurrency(UserData.Currency.DazeVodaz, price, new("Finale Boss Fight", "Add Time"));
        secondsRemaining += DataManager.instance.bossConfigurationData.increaseBossFightSeconds;
        addTimeCount++;
    }
}
