/*
 * Decides which of three things over a repeater is visible: the capsule, the info button or the
 * collect button. Setup hooks up the timer, the buttons, the map and the shared repeater events;
 * Bind then finds the player's repeater, and nearly all of these events end in UpdateVisibility. A
 * press on collect goes to RepeaterUtilities with this object as owner of the loot sequence, and
 * the answer comes back through onRepeatedCollectAttempt. Cleanup undoes the hooks and empties
 * _data, which the other methods take as the sign that nothing is set up.
 */
namespace Gildenrow;

/// <summary>
/// What hangs over a repeater on the map: the capsule with its info button while the cycle runs, then the button to collect.
/// </summary>
public sealed class RepeaterPieces : Component, ILootSequenceOwner
{
    const string Run = "run", Collect = "collect";

    Placement _repeaterTimerContainer = null!;
    RepeaterTimer _repeaterTimer = null!;
    SceneObject _repeaterRewardContainer = null!;
    Button _repeaterInfoButton = null!, _repeaterCollectButton = null!;
    Image _repeaterCollectButtonIcon = null!;

    RepeaterPlace _place = RepeaterPlace.Slot;
    RepeaterData? _data;
    Repeater? _repeater;
    MapScreen? _map;
    Animator? _repeaterAnimator;
    RoutineHandle? _delayedShow;
    /// <summary>
    /// Set from the press until an attempt for the same data is answered, so a second press can't
    /// send a second request.
    /// </summary>
    bool _waitingOnRepeaterCollectResponse;

    /// <summary>Raised when the repeater's need for a map notification may have changed.</summary>
    public event Action? onChanged;

    public Placement RepeaterTimerContainer => _repeaterTimerContainer;
    public RepeaterTimer RepeaterTimer => _repeaterTimer;
    public Button CollectButton => _repeaterCollectButton;
    public Button InfoButton => _repeaterInfoButton;
    public Repeater? repeater => _repeater;

    static UserData.Content contentMode => UserDataService.instance.contentMode;

    public void Setup(RepeaterData data, RepeaterPlace place)
    {
        // Starting from a clean state keeps a repeated Setup from hooking the same handlers twice.
        Cleanup();
        (_data, _place) = (data, place);
        _repeaterTimer.onTimerComplete += UpdateVisibility;
        // The handler is added only where a dialog is named, which is what lets HandleInfoButton
        // use the name without a check.
        if (place.infoDialog != null)
            _repeaterInfoButton.onClick.Add(HandleInfoButton);
        _repeaterCollectButton.onClick.Add(HandleCollectButton);
        _map = GetInParents<MapScreen>(includeInactive: true);
        if (_map != null)
        {
            _map.onMapScreenSequenceStarted += Hide;
            _map.onMapScreenSequenceComplete += UpdateVisibility;
        }
        RepeaterUtilities.onRepeaterStarted += HandleRepeaterStarted;
        RepeaterUtilities.onRepeatedCollectAttempt += HandleCollectAttempt;
        Bind();
        UpdateVisibility();
    }

    /// <summary>Finds the player's own repeater; it may come later than this place.</summary>
    public void Bind()
    {
        // Bind may run many times, so the earlier repeater's events are dropped before the lookup.
        Unbind();
        _repeater = _data == null ? null : RepeaterUtilities.GetRepeater(_data, contentMode);
        if (_repeater == null)
            return;
        _repeater.onUpgraded += HandleRepeaterChanged;
        _repeater.onBaseTimeOrRewardDataUpdated += HandleRepeaterChanged;
        _repeaterTimer.Setup(_data);
    }

    void Unbind()
    {
        if (_repeater == null)
            return;
        _repeater.onUpgraded -= HandleRepeaterChanged;
        _repeater.onBaseTimeOrRewardDataUpdated -= HandleRepeaterChanged;
        _repeater = null;
    }

    public void Cleanup()
    {
        StopRoutine(_delayedShow);
        Unbind();
        // Without data there are no hooks left to undo, so a second Cleanup, as when the object is
        // destroyed later, ends here.
        if (_data == null)
            return;
        _repeaterTimer.onTimerComplete -= UpdateVisibility;
        _repeaterTimer.Cleanup();
        _repeaterInfoButton.onClick.Remove(HandleInfoButton);
        _repeaterCollectButton.onClick.Remove(HandleCollectButton);
        if (_map != null)
        {
            _map.onMapScreenSequenceStarted -= Hide;
            _map.onMapScreenSequenceComplete -= UpdateVisibility;
        }
        RepeaterUtilities.onRepeaterStarted -= HandleRepeaterStarted;
        RepeaterUtilities.onRepeatedCollectAttempt -= HandleCollectAttempt;
        (_data, _map, _waitingOnRepeaterCollectResponse) = (null, null, false);
    }

    protected override void OnDestroyed() => Cleanup();

    protected override void OnEnabled()
    {
        if (_data == null)
            return;
        // A repeater gained while this object was disabled is picked up here.
        if (_repeater == null)
            Bind();
        UpdateVisibility();
    }

    public void HandleCostumeAdded(SceneObject? costume) => _repeaterAnimator = costume?.GetInChildren<Animator>(includeInactive: true);

    void HandleRepeaterChanged(IUpgradeable upgradeable)
    {
        // An upgrade or new base data can change the duration and the reward, so the timer is set
        // up anew before the visibility is worked out.
        _repeaterTimer.Setup(_data);
        UpdateVisibility();
    }

    void HandleRepeaterStarted(RepeaterData data)
    {
        if (data == _data)
            UpdateVisibility();
    }

    public bool IsReady() => _data != null && RepeaterUtilities.IsRepeaterReadyToCollect(_data, contentMode);

    public void UpdateVisibility()
    {
        // Also called while the game shuts down, by a map sequence that is cut short.
        if (_data == null || !_repeaterCollectButton.isAlive)
            return;
        // This comes before the checks below, so that they judge the state after a resting
        // repeater has been started.
        if (RepeaterUtilities.GetRepeater(_data, contentMode) is { } owned)
            RepeaterUtilities.StartIfResting(owned);
        // Four cases follow. Not started: at most the info button, if the place keeps it. Still
        // running: the capsule. Ready: the collect button, at once or after the wait.
        if (!RepeaterUtilities.IsRepeaterStarted(_data, contentMode))
            Show(collect: false, info: _place.keepsInfo, timer: false);
        else if (!IsReady())
            ShowCollectButton(false);
        else if (CanShowCollectButton())
            ShowCollectButton(true);
        else
            ShowCollectButtonLater();
        onChanged?.Invoke();
    }

    /// <summary>
    /// False during a character reveal, a plot point or a business sparkle sequence, whether the
    /// current screen or this slot's own map reports the sparkle.
    /// </summary>
    bool CanShowCollectButton() =>
        ScreenManager.current is not ({ inCharacterRevealSequence: true } or { inCharacterPlotPoint: true }
            or { inBusinessSparkleSequence: true })
        && _map is not { businessSparkleSequenceActive: true };

    // The collect button waits until the running map sequence is over.
    void ShowCollectButtonLater()
    {
        // Besides showing the capsule this stops an earlier wait, so two never run side by side.
        ShowCollectButton(false);
        // When the object is inactive no wait begins; OnEnabled calls UpdateVisibility and so
        // comes back to this choice.
        if (isActiveAndEnabled)
            _delayedShow = StartRoutine(DelayedShow());
    }

    IEnumerator DelayedShow()
    {
        while (!CanShowCollectButton())
            yield return null;
        // Cleared first, because ShowCollectButton stops whatever routine is stored here, and that
        // would be this one, with onChanged still to be raised.
        _delayedShow = null;
        ShowCollectButton(true);
        onChanged?.Invoke();
    }

    /// <summary>
    /// The capsule and the collect button exclude each other: true shows only the button, false
    /// shows the timer with the info button. Either way a pending wait is cancelled, since the
    /// newer decision counts.
    /// </summary>
    public void ShowCollectButton(bool show)
    {
        StopRoutine(_delayedShow);
        _delayedShow = null;
        Show(collect: show, info: !show, timer: !show);
        if (show && _data != null)
            _repeaterCollectButtonIcon.sprite = RepeaterUtilities.GetRepeaterRewardIcon(_data, _data.level, contentMode);
        // The opposite trigger is reset so that one still pending can't pull the animation back
        // after the new one is set.
        _repeaterAnimator?.ResetTrigger(show ? Run : Collect);
        _repeaterAnimator?.SetTrigger(show ? Collect : Run);
    }

    public void Hide() => Show(false, false, false);

    // Disables the canvases instead of the objects, so that their routines keep running.
    void Show(bool collect, bool info, bool timer)
    {
        _repeaterCollectButton.Get<Canvas>()!.enabled = collect;
        _repeaterInfoButton.Get<Canvas>()!.enabled = info;
        _repeaterTimer.Get<Canvas>()!.enabled = timer;
    }

    void HandleInfoButton()
    {
        // During its reveal it lies above the dim, and the dialog would open below that.
        if (_repeater is { } shown && !ScreenManager.instance.inCharacterRevealSequence)
            ScreenManager.instance.ShowDialogAsync<UpgradeCharacterCardDialog>(
                _place.infoDialog!, true, false, dialog => dialog.Show(shown));
    }

    void HandleCollectButton()
    {
        if (_waitingOnRepeaterCollectResponse || _data == null)
            return;
        // Set before the call, so that an answer raised during the call itself still clears it.
        _waitingOnRepeaterCollectResponse = true;
        if (_place.isCollectHeard)
            UISounds.Play(sounds => sounds.breakpointReward);
        RepeaterUtilities.TryCollectFromRepeater(_data, contentMode, this);
    }

    void HandleCollectAttempt(RepeaterData data, RepeaterCollectResult result)
    {
        // The event is shared by all repeaters, and an answer for another one must not unlock this
        // button.
        if (data != _data)
            return;
        // Cleared whatever the result, so that the player can press again after a failed attempt.
        _waitingOnRepeaterCollectResponse = false;
        UpdateVisibility();
    }

    /// <summary>
    /// Several members below read _data without a check, so they may be called only while this is
    /// true.
    /// </summary>
    bool ILootSequenceOwner.canShowLoot => _data != null;
    string ILootSequenceOwner.GetSourceForVantryEvent() => _place.source;
    string ILootSequenceOwner.GetSubSourceForVantryEvent() => _place.subSource(_data!);
    string ILootSequenceOwner.GetItemTypeForVantryEvent() => _place.itemType(_data!);
    string ILootSequenceOwner.GetItemNameForVantryCurrencyEvent() => _place.currencyItemName(_data!);
    string ILootSequenceOwner.GetItemNameForVantryCardEvent() => _data!.name;
    void ILootSequenceOwner.PlayLootSequence(BreakpointSequenceData step) =>
        _repeaterTimer.PlayLootSequence(step, false, BusinessOrientation.Right);
    SceneObject? ILootSequenceOwner.GetLootRewardParent() => _repeaterRewardContainer;
    void ILootSequenceOwner.InterruptBreakpointSequence() => _repeaterTimer.InterruptBreakpointSequence();
}
