/*
 * Draws milestone progress from the value the player saw last and then moves it on to the live
 * goal value. Setup binds a milestone list, copies its amounts and subscribes to goal changes;
 * Cleanup undoes this, after which Setup can bind another list. Resume draws the stored value at
 * once and leaves the rest to CatchUp, which animates it in a routine. _displayedValue is what the
 * bar has reached and goalValue what the player has earned; IndexAt turns either into a milestone
 * index.
 */
namespace Gildenrow;

/// <summary>The player's way through the milestones of the event: a bar to the next one, a dot for each, and the next present.</summary>
public sealed partial class RewardTrackerDisplay : Component
{
    public delegate bool ShouldSkipPlotPointCallback();

    MilestoneDots _dots = null!;
    Box _progressBar = null!;
    Text _progressLabel = null!;
    Image _goalImage = null!, _finalRewardImage = null!, _currentRewardImage = null!, _currentRewardBacking = null!;
    Text _currentRewardQuantity = null!;
    SceneObject _currentRewardSign = null!;
    AvatarIconDisplay _currentRewardAvatarIconDisplay = null!;
    Button? _infoButton;
    Canvas? _rewardCanvas;
    OpacityGroup _raysHideGroup = null!;
    RewardOverlay _rewardOverlay = null!;
    float _secondsForBarFill = 1;

    IEventMilestoneList? _milestones;
    List<double> _amounts = [];
    ShouldSkipPlotPointCallback? _shouldSkipPlotPointSequence;
    double _displayedValue;
    /// <summary>
    /// The milestone index whose reward is on view. No index equals -1, so the first update after
    /// Setup draws.
    /// </summary>
    int _shownReward = -1;
    /// <summary>
    /// The canvas order from before the first elevation, or null until then.
    /// </summary>
    int? _rewardCanvasOrder;

    public event Action? OnInfoButtonPressed;

    public Button? infoButton => _infoButton;

    /// <summary>While true, no milestone is unlocked: the welcome dialog shows the away earnings first.</summary>
    public bool isWaitingForWelcomeBack { get; set; }

    static UserProgressData progression => UserData.current!.eventUserDataProgress!;

    /// <summary>
    /// Needs a bound list, so it may be read only between Setup and Cleanup.
    /// </summary>
    double goalValue => EventService.instance.CountedProgress(_milestones!.goalVariable);
    int displayedIndex => IndexAt(_displayedValue);

    /// <summary>
    /// The number of milestones reached, which is also the index of the next one. It equals
    /// _amounts.Count when none is left.
    /// </summary>
    int IndexAt(double value) => MilestoneAmounts.Reached(_amounts, value);

    public bool IsValueLastThreshold(double value) => IndexAt(value) == _amounts.Count;

    public void Setup(IEventMilestoneList list, ShouldSkipPlotPointCallback? skip)
    {
        // A second call without Cleanup in between is ignored, which keeps the handlers from being
        // added twice.
        if (_milestones != null)
            return;
        (_milestones, _shouldSkipPlotPointSequence, _shownReward) = (list, skip, -1);
        _amounts = [.. list.thresholds.Select(milestone => milestone.requiredAmount)];
        _raysHideGroup.alpha = 0;
        _infoButton?.onClick.Add(HandleInfoButtonClicked);
        _goalImage.sprite = EventThemeSettings.current?.goalIcon;
        _finalRewardImage.sprite = EventUISettings.main.goalIcon;
        _dots.Create(_amounts.Count);
        _rewardOverlay.Setup(this);
        list.SubscribeToGoalVariable(HandleTrackingVariableChanged);
        Resume();
    }

    public void Cleanup()
    {
        if (_milestones == null)
            return;
        // The progress routine reads _milestones, so it has to stop before the field is cleared.
        StopAllRoutines();
        _milestones.UnsubscribeFromGoalVariable(HandleTrackingVariableChanged);
        _infoButton?.onClick.Remove(HandleInfoButtonClicked);
        _dots.Create(0);
        _milestones = null;
    }

    protected override void OnEnabled() => Resume();

    /// <summary>
    /// Covers destruction without Cleanup. After Cleanup the field is null and nothing is left to
    /// remove.
    /// </summary>
    protected override void OnDestroyed() => _milestones?.UnsubscribeFromGoalVariable(HandleTrackingVariableChanged);

    // Starts from the value that the player saw last, so that milestones passed since then are unlocked now.
    void Resume()
    {
        // OnEnabled can come before Setup, which calls Resume itself once the list is bound.
        if (_milestones == null)
            return;
        _displayedValue = progression.lastSeenEventGoalProgress;
        SyncWithDisplayedValue();
        PlayIdleAnimation();
        CatchUp();
    }

    void SyncWithDisplayedValue()
    {
        _dots.Show(displayedIndex, withGlow: false);
        UpdateProgressLabelAndReward();
    }

    /// <summary>
    /// Reached through RewardOverlay. During an unlock FillProgressBar has already raised
    /// _displayedValue to the milestone, so its dot is the one that changes and glows.
    /// </summary>
    public void AnimatorUpdateDots() => _dots.Show(displayedIndex, withGlow: true);

    public void UpdateProgressLabelAndReward()
    {
        ShowProgress(_displayedValue, displayedIndex, MilestoneAmounts.PartOfNext(_amounts, _displayedValue));
        UpdateRewardImage();
    }

    /// <summary>
    /// The caller passes next, because a filling bar keeps its milestone even when the value
    /// reaches it. With amounts 10 and 30, the fill ends on 10/10, and UpdateProgressLabelAndReward
    /// then moves the label on to 10/30.
    /// </summary>
    void ShowProgress(double value, int next, float part)
    {
        var earned = FormattingUtilities.GetFormattedNumber(value);
        _progressLabel.text = next < _amounts.Count ? $"{earned}/{FormattingUtilities.GetFormattedNumber(_amounts[next])}" : earned;
        _progressBar.fill = part;
    }

    // Updates only when the milestone changes: GetReward builds a new fallback item at every call.
    void UpdateRewardImage()
    {
        if (_shownReward == displayedIndex)
            return;
        _shownReward = displayedIndex;
        // After the last milestone the item is null, which empties the quantity and hides the
        // picture, its backing and the sign.
        var item = _milestones!.thresholds.ElementAtOrDefault(_shownReward)?.GetReward();
        var isAvatar = _currentRewardAvatarIconDisplay.ShowIfAvatar(item);
        _currentRewardBacking.enabled = _currentRewardImage.enabled = item != null && !isAvatar;
        _currentRewardSign.SetActive(_currentRewardBacking.enabled);
        _currentRewardQuantity.text = item == null ? "" : EventRewardTile.Times(EventRewardTile.QuantityOf(item));
        _currentRewardBacking.sprite = item == null ? null
            : DataManager.instance.coreConfigurationData.GetCardBackingMiniForCrateItemData(item, UserData.Content.Permanent);
        _currentRewardImage.sprite =
            item is CardCrateItemData { asset: AbstractCharacterData person } ? person.defaultHeadSprite : item?.GetRewardIcon();
    }

    void PlayIdleAnimation() =>
        _rewardOverlay.PlayAnimation(IsValueLastThreshold(_displayedValue)
            ? ANIMATION_STATE_REWARD_FINAL_IDLE : ANIMATION_STATE_REWARD_IDLE);

    void HandleInfoButtonClicked()
    {
        UISounds.Play(sounds => sounds.openMenu);
        // The unlock of the last milestone makes the rays visible, and this press fades them.
        if (IsValueLastThreshold(goalValue))
            Tween.Fade(_raysHideGroup, 0, 1);
        OnInfoButtonPressed?.Invoke();
    }

    /// <summary>The next present and the trunk tell what the info button tells, except while one is being won.</summary>
    public void HandlePresentsPressed()
    {
        // The dim exists from CreateDimScreen to RemoveDimScreen, which is how a running unlock is
        // recognised.
        if (!_dimScreen.Exists())
            HandleInfoButtonClicked();
    }

    /// <summary>For a lesson: the presents lie above the effects while it speaks of the tracker.</summary>
    public void ElevateRewardLayer(bool elevate)
    {
        if (_rewardCanvas is not { } canvas)
            return;
        // Stored once, so that a second elevation does not take the raised order for the normal
        // one.
        _rewardCanvasOrder ??= canvas.order;
        // When lowering, or without an effects canvas, effects is null: the override goes off and
        // the stored order returns. An effects order of 7 puts the presents at 8.
        var effects = elevate ? ScreenManager.instance.effectsContainer?.GetInParents<Canvas>() : null;
        (canvas.overrideOrder, canvas.order) = (effects != null, effects?.order + 1 ?? _rewardCanvasOrder.Value);
    }
}
