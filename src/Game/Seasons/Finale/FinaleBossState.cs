using System.ComponentModel;

namespace Gildenrow;

/// <summary>How the fight against the season's boss stands.</summary>
public class FinaleBossState : GSObject, INotifyPropertyChanged
{
    TaskManager.TaskState? _countdown;

    public virtual event PropertyChangedEventHandler? PropertyChanged;

    public TimerService.TimerEventRequest? bossFightTimer { get; private set; }

    public float secondsRemaining { get => GetProperty(0f, "secondsRemaining"); set => SetAndNotify(value, "secondsRemaining"); }
    public double damageInflicted { get => GetProperty(0.0, "damageInflicted"); set => SetAndNotify(value, "damageInflicted"); }
    public int barIndex { get => GetProperty(0, "barIndex"); set => SetAndNotify(value, "barIndex"); }
    public int addTimeCount { get => GetProperty(0, "addTimeCount"); set => SetAndNotify(value, "addTimeCount"); }

    public bool IsSecondsRemaining() => secondsRemaining > 0;

    public void InitializeBossFight()
    {
        secondsRemaining = SeasonService.instance.currentSeasonData?.finaleBossData?.duration ?? 0;
        (barIndex, damageInflicted, addTimeCount) = (0, 0, 0);
    }

    public void Reset()
    {
        (secondsRemaining, barIndex, damageInflicted, addTimeCount) = (0, 0, 0, 0);
        if (bossFightTimer != null)
            TimerService.instance?.CancelTrigger(bossFightTimer);
        bossFightTimer = null;
        _countdown?.Stop();
        _countdown = null;
    }

    [Seam("no fight runs")]
    public void StartBossTimer(Action onFinished) { }

    [Seam("no fight runs")]
    public void PauseBossTimer() { }

    [Seam("no fight runs")]
    public void ResumeBossTimer(Action onFinished) { }

    /// <summary>Whether the player can pay has been asked before.</summary>
    public void AddTime()
    {
        var settings = DataManager.instance.bossConfigurationData;
        UserDataService.instance.RemoveCurrency(UserData.Currency.DazeVodaz, true, "Finale Boss Fight", "Add Time", "", "", "",
            settings.increaseBossFightTimeCosts[addTimeCount], "", 0, 0, UserData.Content.None);
        secondsRemaining += settings.increaseBossFightSeconds;
        addTimeCount++;
    }

    void SetAndNotify<T>(T value, string key)
    {
        if (SetProperty(value, key))
            PropertyChanged?.Invoke(this, new PropertyChangedEventArgs(key));
    }
}
