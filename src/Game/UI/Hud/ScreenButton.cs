/*
 * Drives one screen button: its lock, its look, its badge and what a press does. Once the game
 * controller is initialized, goal, ascension and content events lead to UpdateLock, which works
 * out all of these again through ConditionalEnable. HudManager calls that method too, and adds
 * UnconditionalDisable for a passing block, Subscribe for badge changes, and Shrink and Grow
 * around screen transitions. So interactable can be false while isUnlocked is true, and the locked
 * hint depends on that difference.
 */
namespace Gildenrow;

/// <summary>Opens a screen from the HUD. Locked, it tells when it will open.</summary>
public sealed class ScreenButton : Component, ILootTarget, IDuplicatable
{
    static readonly Colour SelectedLabel = Colour.Parse("#2A2640");

    Box? _face;
    Text? _label, _bubbleText;
    Animator? _bubbleAnimator;
    SceneObject? _badge;
    Placement? _lootTarget;
    string _normalStyle = "", _selectedStyle = "", _disabledStyle = "", _eventStyle = "";
    ScaleTransitionUI? _scaleTransition;
    GoalService? _goals;
    UserDataService? _player;

    public ScreenID screen { get; private set; }
    public bool interactable { get; private set; } = true;

    static BadgeNotificationService? badges => BadgeNotificationService.current;

    // The player's own progress. A button can also be off for a moment, while a claim runs.
    bool isUnlocked => DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(screen);

    protected override void OnCreated()
    {
        _badge?.SetActive(false);
        _scaleTransition = GetInChildren<ScaleTransitionUI>(true);
        Get<Button>()?.onClick.Add(HandlePressed);
    }

    protected override void OnStarted() => StartRoutine(FollowGoals());

    IEnumerator FollowGoals()
    {
        // The services are read once and kept, so the routine waits frame by frame until the
        // controller reports that it is initialized.
        while (BaseGameController.current is not { isInitialized: true })
            yield return null;
        _goals = GoalService.current;
        _player = UserDataService.current;
        _goals?.onGoalCompleted += HandleGoalCompleted;
        _player?.onAscensionStarted += UpdateLock;
        _player?.onContentChanged += HandleContentChanged;
        // Whatever changed before the handlers were attached was not heard, so the lock is worked
        // out once now.
        UpdateLock();
    }

    protected override void OnDestroyed()
    {
        // The kept references make sure that the handlers leave the same objects they joined, even
        // if current has changed. They are still null when the button goes before FollowGoals has
        // finished waiting.
        _goals?.onGoalCompleted -= HandleGoalCompleted;
        _player?.onAscensionStarted -= UpdateLock;
        _player?.onContentChanged -= HandleContentChanged;
        _lootTarget = null;
    }

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) => UpdateLock();
    void HandleGoalCompleted(Goal goal) => UpdateLock();

    void UpdateLock()
    {
        ConditionalEnable();
        if (!interactable)
            OpenBubbleText();
    }

    /// <summary>
    /// One is added for display, so a configured season of 2 is announced as 3.
    /// </summary>
    public void OpenBubbleText() => _bubbleText?.text = UILocalizationSettings.main.hudButtonUnlockMessage.FormatLocalized(
        DataManager.instance.coreConfigurationData.GetHudButtonUnlockSeason(screen) + 1);

    public void ConditionalEnable()
    {
        interactable = isUnlocked;
        // Locked goes before selected, and selected before normal, so a locked button does not
        // look selected even when its screen is open.
        Show(!interactable ? _disabledStyle : ScreenManager.current?.currentScreenID == screen ? _selectedStyle : _normalStyle);
        // A badge that came due while the button was disabled was left off.
        CheckNotifications();
    }

    /// <summary>
    /// Progress is not consulted or changed, so isUnlocked keeps its answer and ConditionalEnable
    /// can restore the button from it.
    /// </summary>
    public void UnconditionalDisable()
    {
        interactable = false;
        Show(_disabledStyle);
    }

    void Show(string style)
    {
        // The event style replaces only the normal look, and only during a time-limited event.
        // Until FollowGoals has found the player service, the normal style is used.
        var isThemed = style == _normalStyle && _eventStyle != "" && _player?.contentMode == UserData.Content.TimeLimitedEvent;
        _face?.style = isThemed ? _eventStyle : style;
        _label?.colour = style == _selectedStyle ? SelectedLabel : Colour.White;
    }

    public void ShowLockedHint()
    {
        // Shown only when progress locks the screen, not during a passing block. A bubble already
        // in Notify is left to finish, so repeated presses do not trigger it again.
        if (!isUnlocked && _bubbleAnimator is { currentState: not "Notify" } bubble)
            bubble.SetTrigger("Notify");
    }

    void HandlePressed()
    {
        if (!interactable)
        {
            ShowLockedHint();
            return;
        }
        var screens = ScreenManager.instance;
        // A press while a dialog loads or a goal is being claimed is dropped, not kept for later.
        if (screens.isLoadingAsyncDialog || GoalService.current is { isClaiming: true })
            return;
        // Pressing the button of the open screen leads back to the map, without the opening sound.
        if (screens.currentScreenID == screen)
        {
            screens.ShowScreen(ScreenID.Map);
            return;
        }
        UISounds.Play(sounds => sounds.openMenu);
        screens.ShowScreen(screen);
    }

    public void Subscribe()
    {
        badges?.OnAffordableItemChanged += CheckNotifications;
        // The event tells only of later changes, so the present state is read at once.
        CheckNotifications();
    }

    public void Unsubscribe() => badges?.OnAffordableItemChanged -= CheckNotifications;

    public void CheckNotifications()
    {
        // Null means no answer: either the screen has no case here or there is no badge service.
        // The badge then stays as it is, so one set by ActivateNotification is not wiped out.
        bool? isDue = screen switch
        {
            ScreenID.Store => badges?.isNotificationRegisteredForStore,
            ScreenID.BusinessUpgrade => badges?.isNotificationRegisteredForBusinessUpgradeScreen,
            ScreenID.Character => badges?.isNotificationRegisteredForCharacterScreen,
            _ => null,
        };
        if (isDue is { } due)
            _badge?.SetActive(due && interactable);
    }

    /// <summary>
    /// Needs an interactable button, whereas DeactivateNotification removes the badge in any state.
    /// </summary>
    public void ActivateNotification(ScreenID screenId)
    {
        if (screenId == screen && interactable)
            _badge?.SetActive(true);
    }

    public void DeactivateNotification(ScreenID screenId)
    {
        if (screenId == screen)
            _badge?.SetActive(false);
    }

    /// <summary>
    /// A disabled button keeps its disabled look even when its screen is opened by other means.
    /// </summary>
    public void Grow(ScreenID screenId)
    {
        if (screenId != screen || !interactable)
            return;
        Show(_selectedStyle);
        _scaleTransition?.Grow();
    }

    public void Shrink(ScreenID screenId)
    {
        if (screenId != screen || !interactable)
            return;
        Show(_normalStyle);
        _scaleTransition?.Shrink();
    }

    /// <summary>
    /// Without a loot target of its own, the button itself receives the loot.
    /// </summary>
    public Rectangle GetLootTargetWorldRect() => (_lootTarget ?? placement).worldRect;
    public void OnCollectableItemSpawned() { }
    public void DidCollect() { }

    public bool IsReadyToDuplicate() => true;
    public SceneObject CreateVisualDuplicate() => Stage.Copy(sceneObject);
}
