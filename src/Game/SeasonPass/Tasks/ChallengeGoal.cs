namespace Gildenrow;

/// <summary>One task of the pass. Its watcher moves the progress; the task caps, saves and completes it.</summary>
public sealed class ChallengeGoal : IDisposable
{
    Action<ChallengeGoal>? _onProgressUpdated;
    string? _passId;
    bool _isRestarting, _isDisposed;

    internal ChallengeGoal(ChallengeGoalDataSettings data, WatcherKind kind)
    {
        (GoalData, GoalProgress) = (data, new(data.Id));
        GoalWatcher = new(this, kind);
    }

    public ChallengeGoalDataSettings GoalData { get; }
    public ChallengeGoalProgress GoalProgress { get; private set; }
    public ChallengeGoalWatcher GoalWatcher { get; }

    /// <summary>Completed or claimed.</summary>
    public bool isFinished => GoalProgress.State != ChallengeGoalState.InProgress;

    public double GetTargetQuantity() => GoalWatcher.GetTargetQuantity();
    public string GetDescription() => GoalWatcher.GetDescription();
    public void SubscribeToGoalProgressUpdated(Action<ChallengeGoal> listener) => _onProgressUpdated += listener;
    public void UnsubscribeFromGoalProgressUpdated(Action<ChallengeGoal> listener) => _onProgressUpdated -= listener;

    /// <summary>May complete the task at once, when the player already has what it asks for.</summary>
    public void InitializeGoal()
    {
        FetchGoalProgress();
        GoalWatcher.Setup(OnProgressUpdated);
        // The server may ask for less than at the last start.
        if (!isFinished && GoalWatcher.IsRequirementsMet())
            OnProgressUpdated();
    }

    public void FetchGoalProgress() => GoalProgress = new(GoalData.Id);

    public void SaveGoalProgress()
    {
        if (!_isDisposed)
            GoalProgress.Save();
    }

    public void OnGoalComplete()
    {
        GoalProgress.State = ChallengeGoalState.Completed;
        SaveGoalProgress();
        _onProgressUpdated?.Invoke(this);
        SeasonPassEvents.RaiseGoalCompleted(this);
    }

    public void OnGoalClaimed()
    {
        GoalProgress.State = ChallengeGoalState.Claimed;
        GoalWatcher.UnsubscribeFromUserDataUpdate();
        SaveGoalProgress();
    }

    /// <summary>0 starts the task again.</summary>
    public void SetProgress(double progress)
    {
        GoalProgress.Progress = progress;
        if (progress == 0)
            Restart();
        else
            OnProgressUpdated();
    }

    // A task about what the player owns is met again right away. It completes only at the next report, or it would loop for ever.
    void Restart()
    {
        _isRestarting = true;
        try
        {
            GoalProgress.State = ChallengeGoalState.InProgress;
            GoalWatcher.Restart();
            OnProgressUpdated();
        }
        finally
        {
            _isRestarting = false;
        }
    }

    public void Reset(Action<ChallengeGoal> listener)
    {
        GoalWatcher.Dispose();
        _onProgressUpdated -= listener;
    }

    public void Dispose()
    {
        SaveGoalProgress();
        GoalWatcher.Dispose();
        (_isDisposed, _onProgressUpdated) = (true, null);
    }

    void OnProgressUpdated()
    {
        Report("seasonTaskProgression");
        _onProgressUpdated?.Invoke(this);
        if (GoalProgress.Progress > GetTargetQuantity())
        {
            GoalProgress.Progress = GetTargetQuantity();
            if (!_isRestarting)
                GoalWatcher.UnsubscribeFromUserDataUpdate();
        }
        if (_isRestarting || isFinished || !GoalWatcher.IsRequirementsMet())
        {
            SaveGoalProgress();
            return;
        }
        OnGoalComplete();
        Report("seasonTaskComplete");
    }

    void Report(string action) =>
        Vantry.Instance.SendEvent(new ZRWActionEvent(action, _passId ??= SeasonPassUtility.GetSeasonPassId(), GoalData.Id));
}
