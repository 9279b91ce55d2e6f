/*
 * Base of the dialogs that present an ended event's result and let the player collect once.
 * Initialize has the subclass fill the texts through UpdateUI and Fill, then builds the reward
 * cards and leaves the collect button locked. EnableButton unlocks it after the animation, and a
 * press raises onCollect and closes the dialog. Closing by any other way raises no onCollect.
 */
namespace Gildenrow;

/// <summary>Shows the rewards of an ended event. Closing it without collecting leaves them waiting.</summary>
public abstract class AbstractEventCompleteDialog : DialogBase, IEnableButtonAfterAnimation
{
    public readonly record struct EventResult(List<CrateItemDataBase> unlockedRewards, List<EventMilestoneThreshold> milestoneThresholds);

    Text _titleText = null!, _eventSoftCurrencyCountText = null!, _permanentSoftCurrencyCountText = null!, _collectButtonText = null!;
    SceneObject _rewardsContainer = null!, _rewardsLabel = null!, _conversion = null!, _conversionLabel = null!;
    Button _collectButton = null!;
    /// <summary>
    /// _isAnyLiquorLeft is set by Fill alone, so UpdateUI has to call Fill before Initialize reads
    /// it.
    /// </summary>
    bool _hasCollected, _isAnyLiquorLeft;

    public event Action? onCollect;

    protected static EventSummaryState summary => UserData.current!.eventSummaryState;

    protected abstract void UpdateUI();
    protected abstract IEnumerable<EventMilestoneThreshold>? GetThresholds();

    /// <summary>Throws when there is no list of milestones to tell the result.</summary>
    public void Initialize()
    {
        UpdateUI();
        var presents = CreateEventResult().unlockedRewards;
        // Old cards go first, so that a repeated Initialize does not pile up a second set.
        MapScreen.DestroyChildren(_rewardsContainer);
        foreach (var item in presents)
            EventRewardCard.Create(item, _rewardsContainer, true);
        _rewardsLabel.SetActive(presents.Count > 0);
        _rewardsContainer.SetActive(presents.Count > 0);
        // Nothing left over is told only when there is nothing else to tell.
        var tellsLeftovers = _isAnyLiquorLeft || presents.Count == 0;
        _conversionLabel.SetActive(tellsLeftovers);
        _conversion.SetActive(tellsLeftovers);
        _collectButton.SetPressable(false);
        // Subscribing and unsubscribing are handed over as a pair, to be kept together by the
        // dialog's subscriptions.
        subscriptions.Add(EventService.instance, it => it.OnChangeState += HandleStateChanged, it => it.OnChangeState -= HandleStateChanged);
    }

    // Only a wrong date had ended the event.
    void HandleStateChanged(EventGameState from, EventGameState to)
    {
        if (to == EventGameState.Playing)
            Close();
    }

    /// <summary>
    /// Both the rewards and the thresholds must exist; empty ones are accepted. The thresholds are
    /// copied into a new list.
    /// </summary>
    protected EventResult CreateEventResult() =>
        EventService.instance.GetCollectedRewardsAtEventEnd() is { } rewards && GetThresholds() is { } thresholds
            ? new(rewards, [.. thresholds])
            : throw new InvalidOperationException("The event has no list of milestones.");

    protected void Fill(string title, double eventLiquor, double liquor, string button)
    {
        _titleText.text = title;
        _eventSoftCurrencyCountText.text = EventRewardTile.Times(eventLiquor);
        _permanentSoftCurrencyCountText.text = EventRewardTile.Times(liquor);
        _collectButtonText.text = button;
        _isAnyLiquorLeft = eventLiquor > 0;
    }

    /// <summary>
    /// If the animation ends after a press, the button stays locked.
    /// </summary>
    public void EnableButton() => _collectButton.SetPressable(!_hasCollected);

    public void OnCollectButtonPressed()
    {
        if (_hasCollected)
            return;
        // Set before the event is raised, so a further press during the handlers cannot collect
        // twice.
        _hasCollected = true;
        _collectButton.interactable = false;
        try
        {
            onCollect?.Invoke();
        }
        finally
        {
            // The dialog closes even when a handler throws, and the exception still goes on to the
            // caller.
            Close();
        }
    }

    public override void OnClosed(DialogBase dialog)
    {
        // Production is started only when the map is the current screen.
        if (ScreenManager.current is { currentScreenID: ScreenID.Map } screens)
            screens.mapScreen?.StartBusinessProduction();
        base.OnClosed(dialog);
    }
}
