/*
 * Shows the way into the season pass, with a timer, a badge and a style that tells of waiting
 * rewards. The button stays hidden until the controller is ready and Initialize has subscribed it
 * to the pass's events, nearly all of which lead to UpdateButton. When a season ends, HandleEnd
 * stores what is still owed, and a tap then opens the dialog that pays it instead of the pass.
 * Forget clears the debt once it is collected, a season starts or the controller is disposed.
 */
namespace Gildenrow;

/// <summary>The pass's button on the town's map. After the end it stays until what the pass owes is collected.</summary>
public sealed class SeasonPassButton : Component
{
    const float SecondsBetweenTaps = 1;

    Button _button = null!;
    OpacityGroup _canvasGroup = null!;
    Box _face = null!, _bottomTextBackground = null!;
    SceneObject _notificationBadge = null!;
    Text _badgeText = null!;
    TimerWidget _seasonPassTimer = null!;
    string _defaultStyle = "", _rewardsAvailableStyle = "";
    Colour _activeBottomTextBackgroundColor = Colour.White, _finishedBottomTextBackgroundColor = Colour.White;
    /// <summary>
    /// Set together with the list below by HandleEnd. HandleTapped relies on the settings being
    /// there whenever the list has entries.
    /// </summary>
    SeasonPassChallengeSettings? _oldSettings;
    List<string> _unclaimedRewards = [];
    bool _isInitialized;

    /// <summary>Presentations switch it off while they play.</summary>
    public static SceneObject? buttonObject { get; private set; }

    /// <summary>
    /// Tells whether the button can be seen and tapped, not whether its scene object is active.
    /// </summary>
    public bool isShown => _canvasGroup.interactable;

    static SeasonPassController controller => SeasonPassController.instance;

    protected override void OnCreated()
    {
        buttonObject = sceneObject;
        _seasonPassTimer.finishedText = "FINISHED";
        // The controller may become ready before or after the button is created: the event covers
        // one case and the check below the other.
        subscriptions.Add(() => SeasonPassEvents.OnSeasonPassControllerInitialized += Initialize,
            () => SeasonPassEvents.OnSeasonPassControllerInitialized -= Initialize);
        if (controller.IsInitialized)
            Initialize();
    }

    /// <summary>
    /// This can run before Initialize, when ShouldShowButton is false and the button is simply
    /// hidden.
    /// </summary>
    protected override void OnEnabled() => UpdateButton();

    protected override void OnDestroyed()
    {
        // Another button may have taken the place since, and its reference must stay.
        if (buttonObject == sceneObject)
            buttonObject = null;
    }

    public void Initialize()
    {
        // A second run would subscribe everything twice.
        if (_isInitialized)
            return;
        subscriptions.Add(() => SeasonPassEvents.OnGoalClaimed += HandleClaim, () => SeasonPassEvents.OnGoalClaimed -= HandleClaim);
        subscriptions.Add(() => SeasonPassEvents.OnRewardClaimed += HandleClaim, () => SeasonPassEvents.OnRewardClaimed -= HandleClaim);
        subscriptions.Add(() => SeasonPassEvents.OnPointsChanged += HandleChange, () => SeasonPassEvents.OnPointsChanged -= HandleChange);
        subscriptions.Add(() => SeasonPassEvents.OnPremiumStatusChange += HandleClaim,
            () => SeasonPassEvents.OnPremiumStatusChange -= HandleClaim);
        subscriptions.Add(() => SeasonPassEvents.OnSeasonStarted += HandleStart, () => SeasonPassEvents.OnSeasonStarted -= HandleStart);
        subscriptions.Add(() => SeasonPassEvents.OnSeasonEnded += HandleEnd, () => SeasonPassEvents.OnSeasonEnded -= HandleEnd);
        subscriptions.Add(() => SeasonPassEvents.OnAnyGoalsChanged += UpdateButton,
            () => SeasonPassEvents.OnAnyGoalsChanged -= UpdateButton);
        subscriptions.Add(() => SeasonPassEvents.OnSeasonPassControllerDisposed += Forget,
            () => SeasonPassEvents.OnSeasonPassControllerDisposed -= Forget);
        subscriptions.Add(UserDataService.instance, it => it.onContentChanged += HandleChange, it => it.onContentChanged -= HandleChange);
        subscriptions.Add(ScreenManager.instance, it => it.onScreenTransitionFinished += HandleChange,
            it => it.onScreenTransitionFinished -= HandleChange);
        // Must come before the update, since ShouldShowButton refuses while it is false.
        _isInitialized = true;
        UpdateButton();
    }

    /// <summary>
    /// Hides by opacity and leaves the scene object active, so the component goes on hearing events
    /// and can show itself again.
    /// </summary>
    public void SetActive(bool isVisible) =>
        (_canvasGroup.alpha, _canvasGroup.interactable, _canvasGroup.takesTaps) = (isVisible ? 1 : 0, isVisible, isVisible);

    public void UpdateButton()
    {
        // Sets the state that isShown reads in the next step, so the two can't change places.
        SetActive(ShouldShowButton());
        if (!isShown)
            return;
        _face.style = _unclaimedRewards.Count > 0 || SeasonPassUtility.HasUnclaimedRewards() ? _rewardsAvailableStyle : _defaultStyle;
        UpdateNotificationBadge();
        // The timer gets UpdateBottomText as its callback, to change the colour when time runs
        // out. The call after it sets the colour for now.
        _seasonPassTimer.Setup(SeasonPassController.GetTimeLeftInSeason, UpdateBottomText);
        UpdateBottomText();
    }

    public void HandleTapped()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        StartRoutine(TempDisableButton());
        // Old rewards come before the pass: while any are owed, the tap leads to them.
        if (_unclaimedRewards.Count > 0)
            ScreenManager.instance.ShowDialogThen<SeasonPassForceRewardDialog>(nameof(SeasonPassForceRewardDialog),
                dialog => dialog.Setup(_oldSettings!, _unclaimedRewards), HandleOffered, showOverlay: false, isFullScreen: true, atOnce: true);
        else
            SeasonPassUIController.instance.OpenSeasonPass(UpdateButton);
    }

    /// <summary>
    /// Owed rewards keep the button up after the pass has closed, but it still needs the permanent
    /// content and the map screen. Missing user data or a missing screen hides it.
    /// </summary>
    bool ShouldShowButton() => _isInitialized && (controller.isOpen || _unclaimedRewards.Count > 0)
        && UserDataService.current?.contentMode == UserData.Content.Permanent && ScreenManager.current?.currentScreenID == ScreenID.Map;

    void UpdateNotificationBadge()
    {
        // No new pass begins before the old one's presents are collected.
        var isOwed = _unclaimedRewards.Count > 0;
        // Zero while rewards are owed, so the badge then shows "!" and not a number. Otherwise 3
        // waiting tasks show "3", and unseen tasks alone show "!".
        var waiting = isOwed ? 0 : controller.CountUnclaimedTasks();
        _notificationBadge.SetActive(isOwed
            || controller.isOpen && (waiting > 0 || controller.GoalsManager.GetUnseenGoalsCount() > 0));
        _badgeText.text = waiting > 0 ? waiting.ToString(Constants.AmericanLocale) : "!";
    }

    void UpdateBottomText() => _bottomTextBackground.colour =
        SeasonPassController.IsCurrentSeasonPassEnded() ? _finishedBottomTextBackgroundColor : _activeBottomTextBackgroundColor;

    // A dialog that the game closed has paid nothing, so its rewards are offered again.
    void HandleOffered(SeasonPassForceRewardDialog? closed)
    {
        if (closed is not { isCollected: true })
            return;
        // Cleared before the event is raised, so whoever hears it finds no debt left here.
        Forget();
        SeasonPassEvents.RaiseForceRewardClaimed();
    }

    IEnumerator TempDisableButton()
    {
        _button.interactable = false;
        // The finally block also runs if the routine is disposed of during the wait, so the button
        // can't stay dead.
        try
        {
            yield return new WaitSeconds(SecondsBetweenTaps);
        }
        finally
        {
            _button.interactable = true;
        }
    }

    /// <summary>
    /// Generic, so that events with different argument types can share it. The argument isn't
    /// needed, because UpdateButton reads the state itself.
    /// </summary>
    void HandleClaim<T>(T claimed) => UpdateButton();
    void HandleChange<T>(T one, T other) => UpdateButton();
    void Forget() => HandleEnd(null, []);

    void HandleStart()
    {
        // A presentation may have switched the object off, and opacity alone would not bring it
        // back.
        sceneObject.SetActive(true);
        Forget();
    }

    /// <summary>
    /// Keeps the given list itself, not a copy, so later changes to it would show here. An empty
    /// list means that nothing is owed.
    /// </summary>
    void HandleEnd(SeasonPassChallengeSettings? oldSettings, List<string> unclaimedRewards)
    {
        (_oldSettings, _unclaimedRewards) = (oldSettings, unclaimedRewards);
        UpdateButton();
    }
}
