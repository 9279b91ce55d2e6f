namespace Gildenrow;

// Shows what was earned since the player last looked: the bar fills, and each milestone on the way has its moment and its story.
public sealed partial class RewardTrackerDisplay
{
    public const string ANIMATION_STATE_REWARD_UNLOCK = "Reward Unlock", ANIMATION_STATE_REWARD_UNLOCK_START = "Reward Unlock Start",
        ANIMATION_STATE_REWARD_UNLOCK_EXIT = "Reward Unlock Exit", ANIMATION_STATE_REWARD_UNLOCK_FINAL = "Reward Unlock Final",
        ANIMATION_STATE_REWARD_UNLOCK_NEXT = "Reward Unlock Next", ANIMATION_STATE_REWARD_UNLOCK_END = "Reward Unlock End",
        ANIMATION_STATE_REWARD_IDLE = "Reward Idle", ANIMATION_STATE_REWARD_FINAL_IDLE = "Reward Final Idle";

    const double PROGRESS_BAR_DIFFERENCE_SIGNIFICANCE = 0.05;

    static readonly WaitSeconds BetweenLooks = new(0.2f);

    RoutineHandle? _progressRoutine;
    DimScreen? _dimScreen;

    public bool isProgressAnimationRunning { get; private set; }

    // The question before leaving the game counts among the dialogs, but not as an open one.
    bool isMapNeutral => !isWaitingForWelcomeBack && ScreenManager.instance.IsSafeForRewardTrackerAnimation()
        && ScreenManager.instance.GetDialogs().Count == 0 && (_dimScreen.Exists() || !DimScreen.IsActive());

    void HandleTrackingVariableChanged(IEconomyDependency goal) => CatchUp();

    void CatchUp()
    {
        if (isActiveAndEnabled && _progressRoutine is not { isRunning: true })
            _progressRoutine = StartRoutine(AnimateProgressRoutine());
    }

    IEnumerator AnimateProgressRoutine()
    {
        // Waits a frame, because the goal's value also changes in the middle of a content switch.
        yield return null;
        try
        {
            do
            {
                yield return WaitForMapScreenNeutralState();
                UserDataService.instance.RefreshMilestoneProgress();
                isProgressAnimationRunning = true;
                if (displayedIndex < IndexAt(goalValue))
                    yield return UnlockMilestones(IndexAt(goalValue));
                else
                    yield return FillProgressBar(goalValue);
            }
            while (displayedIndex < IndexAt(goalValue) || isBarBehind);
            progression.lastSeenEventGoalProgress = _displayedValue = goalValue;
            SyncWithDisplayedValue();
        }
        finally
        {
            isProgressAnimationRunning = false;
            RemoveDimScreen();
        }
    }

    bool isBarBehind =>
        Math.Abs(_progressBar.fill - MilestoneAmounts.PartOfNext(_amounts, goalValue)) > PROGRESS_BAR_DIFFERENCE_SIGNIFICANCE;

    // Counts as not running while it waits: what it waits for may itself be waiting for the tracker.
    IEnumerator WaitForMapScreenNeutralState()
    {
        var wasRunning = isProgressAnimationRunning;
        isProgressAnimationRunning = false;
        while (!isMapNeutral)
            yield return BetweenLooks;
        isProgressAnimationRunning = wasRunning;
    }

    IEnumerator UnlockMilestones(int target)
    {
        for (var isFirst = true; displayedIndex < target; isFirst = false)
        {
            var index = displayedIndex;
            yield return FillProgressBar(_amounts[index]);
            yield return WaitForMapScreenNeutralState();
            yield return CreateDimScreen();
            UISounds.Play(sounds => sounds.breakpointHit);
            yield return PlayRewardAnimation(isFirst ? ANIMATION_STATE_REWARD_UNLOCK_START : ANIMATION_STATE_REWARD_UNLOCK);
            yield return PlayRewardAnimation(ANIMATION_STATE_REWARD_UNLOCK_EXIT);
            yield return TryPlayPlotPointSequence(index);
            // Saved only now, so that a game closed earlier shows the milestone and its story again.
            progression.lastSeenEventGoalProgress = _displayedValue;
            UpdateProgressLabelAndReward();
            if (IsValueLastThreshold(_displayedValue))
            {
                _raysHideGroup.alpha = 1;
                yield return PlayRewardAnimation(ANIMATION_STATE_REWARD_UNLOCK_FINAL);
                continue;
            }
            yield return PlayRewardAnimation(ANIMATION_STATE_REWARD_UNLOCK_NEXT);
            if (displayedIndex == target)
                yield return PlayRewardAnimation(ANIMATION_STATE_REWARD_UNLOCK_END);
        }
        RemoveDimScreen();
        PlayIdleAnimation();
    }

    /// <summary>Up to the next milestone at most. A value that has fallen, or hardly risen, is shown at once.</summary>
    IEnumerator FillProgressBar(double until)
    {
        var (from, next) = (_displayedValue, displayedIndex);
        var start = MilestoneAmounts.PartOfNext(_amounts, from);
        var end = IndexAt(until) > next ? 1 : MilestoneAmounts.PartOfNext(_amounts, until);
        var duration = (end - start) * _secondsForBarFill;
        for (var time = FrameTime.delta; time < duration; time += FrameTime.delta)
        {
            ShowProgress(double.Lerp(from, until, time / duration), next, float.Lerp(start, end, time / duration));
            yield return null;
        }
        _displayedValue = until;
        ShowProgress(until, next, end);
    }

    IEnumerator PlayRewardAnimation(string trigger)
    {
        _rewardOverlay.PlayAnimation(trigger);
        while (!_rewardOverlay.rewardOverlayAnimDone)
            yield return null;
    }

    IEnumerator TryPlayPlotPointSequence(int index)
    {
        if (_shouldSkipPlotPointSequence?.Invoke() == true || _milestones!.thresholds[index].plotPointSequence is not { } story)
            yield break;
        // The dim stays until the story covers the street, which would light up between the two.
        yield return Until.Called(done => PlotPointDialog.ShowPlotPointSequence(story, RemoveDimScreen, done));
        yield return WaitForMapScreenNeutralState();
        yield return CreateDimScreen();
    }

    IEnumerator CreateDimScreen()
    {
        if (_dimScreen.Exists())
            yield break;
        _dimScreen = DimScreen.GetOrCreateDimScreen();
        yield return _dimScreen?.createDuplicateAndSetDim(_rewardOverlay.sceneObject);
    }

    void RemoveDimScreen()
    {
        if (_dimScreen.Exists())
            _dimScreen.removeDim();
        _dimScreen = null;
    }
}
