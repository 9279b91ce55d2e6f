/*
 * Runs the map screen: set-up, entry and exit, the ambience and the automatic scrolling.
 * Initialize subscribes and fills the street, OnScreenEnter starts sound and traveller, and
 * OnScreenExit ends the scroll and the sound. Scrolls to a target go through ScrollToFrame, which
 * delays the sequence queue, and end in CompleteScroll, which runs the stored callback and so
 * releases it. The routine handle and that callback are shared state, so one scroll must be
 * completed before the next begins.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>The street: one panel for every business of the season, stacked upwards from the quay.</summary>
public sealed partial class MapScreen : ScreenBase
{
    const float AmbienceFadeSeconds = 0.4f;

    ScrollView _mapScroller = null!;
    MapScreenPanelList _mapBusinessList = null!;
    MapScreenPanelBGList _mapBusinessBGList = null!;
    MapScreenTopCap _mapScreenTopCap = null!;
    Curve _scrollCurve = new();
    GoalDisplay? _goalDisplay;
    MapNotificationsPanel? _notificationsPanel;
    SoftCurrencyAdController? _softCurrencyAdController;
    UpgradeFloatingText? _upgradeFloatingText;
    SceneObject? _eventButtonContainer;
    AutomatedBusinessTraveller? _automatedBusinessTraveller;
    SceneObject? _initialAutomatedBusinessTravellerManagerParentContainer;
    MainCharacterPanel? _mainCharacterPanel;
    UserData? _player;
    Voice? _ambientSound;
    /// <summary>
    /// Set by Initialize and used up by the first entry, so later entries keep the place where the
    /// player left the street.
    /// </summary>
    bool _initialScrollPending;
    RoutineHandle? _scrollingRoutine;
    /// <summary>
    /// Not null while a scroll from ScrollToFrame is unfinished, which also means that the queue is
    /// still delayed for it.
    /// </summary>
    Action? _scrollCompleteCallback;
    /// <summary>
    /// Kept apart from the screen's other subscriptions because these end at each exit and begin
    /// again at each entry.
    /// </summary>
    readonly EventSubscriptions _ofSound = new();

    public event Action? onScrollMap, onMapScreenSequenceStarted, onMapScreenSequenceComplete;

    public GoalDisplay? goalDisplay => _goalDisplay;
    public MultiBuyButton? multiplierButton => _goalDisplay?.multiplier;
    public MapNotificationsPanel? notificationsPanel => _notificationsPanel;
    public RewardTrackerDisplay? rewardTrackerDisplay => _goalDisplay?.rewardTracker;
    public EventButtonContainer? eventButtons => _eventButtonContainer?.Get<EventButtonContainer>();
    public SoftCurrencyAdController? softCurrencyAdController => _softCurrencyAdController;
    public SceneObject? eventButtonContainer => _eventButtonContainer;
    public Placement street => _mapScroller.content;
    public MapScreenPanelList mapBusinessList => _mapBusinessList;
    public MainCharacterPanel? mainCharacterPanel => _mainCharacterPanel;
    public bool isRewardTrackerAnimating => _goalDisplay?.rewardTracker is { isProgressAnimationRunning: true };

    /// <summary>The business whose upgrade is being presented.</summary>
    public Business? upgradedBusiness { get; set; }

    /// <summary>False skips the goal check at the next entry to the map, which sets it to true again.</summary>
    public bool callGoalReadyOnScreenEnter { get; set; } = true;

    public override void Initialize()
    {
        subscriptions.Add(_mapScroller, it => it.onScrolled += HandleScroll, it => it.onScrolled -= HandleScroll);
        subscriptions.Add(_mapScroller, it => it.onTouched += HandleOnTouchScroller, it => it.onTouched -= HandleOnTouchScroller);
        var content = UserDataService.instance.contentMode;
        InitializeBottomCap(content);
        UpdateMainCharacterPanel(content);
        UpdateBottomAreaPanel();
        TradeService.current?.UpdateTradeTimers();

        subscriptions.Add(UserDataService.instance, it => it.onAscensionStarted += HandleNewSeason,
            it => it.onAscensionStarted -= HandleNewSeason);
        subscriptions.Add(UserDataService.instance, it => it.onContentChanged += OnContentChangedHandler,
            it => it.onContentChanged -= OnContentChangedHandler);
        _player = UserData.current;
        subscriptions.Add(_player, static it => it.onAbstractCharacterUpgraded += HandleCharacterUpgraded,
            static it => it.onAbstractCharacterUpgraded -= HandleCharacterUpgraded);
        _upgradeFloatingText?.Setup();
        // The scroll itself waits for OnScreenEnter.
        _initialScrollPending = true;
        SetupBusinessDisplay();
        if (_automatedBusinessTraveller is { } traveller)
        {
            // Remembered before Initialize is called on the traveller, so the starting parent
            // stays known.
            _initialAutomatedBusinessTravellerManagerParentContainer = traveller.sceneObject.parent;
            traveller.Initialize(traveller.sceneObject.parent!);
        }
        else
        {
            Log.Error("Map does not have AutomatedBusinessTraveller. The AutomatedBusinessTraveller singleton is null.");
        }
        RefreshMainPanelAutomatedBusinessTraveller(false);
        MainCharacterPanel.RefreshCharacterTrades();
        _softCurrencyAdController?.Initialize();
        RefreshBottomCapMapItemsPosition();
    }

    protected override void OnDestroyed()
    {
        // AudioController and the player would otherwise keep calling handlers of a destroyed map.
        FollowSound(false);
        _characterSparkles?.Get<Sparkle>()?.CleanUp();
    }

    /// <summary>
    /// Any upgrade interrupts the sequences; which character it was plays no part.
    /// </summary>
    static void HandleCharacterUpgraded(AbstractCharacter? character) => LootService.current?.InterruptBreakpointSequences();

    public override void OnScreenEnter()
    {
        base.OnScreenEnter();
        if (ScreenManager.current is { hideHudOnMap: true })
            HudManager.current?.HideHud();
        else
            HudManager.current?.ShowHud();
        _characterSparkles?.sceneObject.SetActive(false);
        LootService.current?.ClearExistingSequences();
        upgradedBusiness = null;
        BadgeNotificationService.current?.CheckNotifications();
        if (callGoalReadyOnScreenEnter)
            _goalDisplay?.Setup();
        // The flag works for one entry only: a false skips the check above once and is reset here.
        callGoalReadyOnScreenEnter = true;
        _mainCharacterPanel?.SetupCharacters();
        if (_initialScrollPending)
            ScrollToStartingPosition();
        _initialScrollPending = false;
        StartAmbience();
        StartTraveller();
        MainCharacterPanel.RefreshCharacterTrades();
    }

    public override void OnScreenExit()
    {
        base.OnScreenExit();
        // Completing rather than just stopping runs the callback, so the queue is released and the
        // caller of the scroll hears of its end.
        CompleteScroll();
        // Comes before the fade, so a change of the sound settings no longer touches the volume
        // while it runs.
        FollowSound(false);
        _mainCharacterPanel?.CleanupCharacters();
        _goalDisplay?.Cleanup();
        _ambientSound?.FadeOut(AmbienceFadeSeconds);
        _ambientSound = null;
        LootService.current?.InterruptBreakpointSequences();
    }

    // The ambience begins at a random point, or the player would be greeted by the same gull every time.
    void StartAmbience()
    {
        var clip = DataManager.instance.audioConfigurationData?.mapScreenAmbience;
        // The length times a random value gives the start: a length of 90 and a value of 0.5 begin
        // at 45. Without a clip the position is 0.
        _ambientSound = AudioController.instance.PlaySound(clip, 1, loop: true, position: (clip?.length ?? 0) * Chance.Value());
        FollowSound(true);
    }

    void FollowSound(bool follow)
    {
        // Ends the old subscriptions first, so following twice in a row does not call the handlers
        // twice.
        _ofSound.EndAll();
        if (!follow)
            return;
        _ofSound.Add(AudioController.instance, it => it.onPauseChanged += HandlePauseChanged,
            it => it.onPauseChanged -= HandlePauseChanged);
        _ofSound.Add(_player, it => it.onSfxChanged += HandleSfxChanged, it => it.onSfxChanged -= HandleSfxChanged);
    }

    void HandleSfxChanged(bool isOn)
    {
        // Only the volume changes, to 1 or 0, so the ambience runs on silently and needs no
        // restart.
        if (_ambientSound is { isPlaying: true } sound)
            sound.volume = isOn && !AudioController.instance.isAudioPaused ? 1 : 0;
    }

    /// <summary>
    /// The argument is not needed, since HandleSfxChanged reads the pause state itself. Without a
    /// player, sound counts as on.
    /// </summary>
    void HandlePauseChanged(bool isPaused) => HandleSfxChanged(UserData.current?.sfxOn ?? true);

    void HandleScroll() => onScrollMap?.Invoke();

    /// <summary>A touch by the player ends the automatic scroll.</summary>
    public void HandleOnTouchScroller() => CompleteScroll();

    void CompleteScroll()
    {
        _scrollingRoutine?.Stop();
        _scrollingRoutine = null;
        // The field is emptied before the call, because the callback may start a new scroll. That
        // scroll would otherwise run the old callback again, or lose its own.
        var done = _scrollCompleteCallback;
        _scrollCompleteCallback = null;
        done?.Invoke();
    }

    // While the view moves by itself, queued presentations wait for it.
    void DelaySequences() => SequenceService.current?.delays.SwitchOn(this);
    void DoneScrolling() => SequenceService.current?.delays.SwitchOff(this);

    public void ScrollToFrame(SceneObject target, Action? onScrollComplete = null)
    {
        // Must come before the delay: the old scroll's callback releases the queue and would undo
        // a delay set earlier.
        CompleteScroll();
        DelaySequences();
        // DoneScrolling stands first, so the queue is already released when the caller's callback
        // runs.
        _scrollCompleteCallback = DoneScrolling;
        _scrollCompleteCallback += onScrollComplete;
        _scrollingRoutine = StartRoutine(ScrollToCentre(target.placement.worldPosition));
        // A hidden map runs no routines, so its scroll completes at once.
        if (!isActiveAndEnabled)
            CompleteScroll();
    }

    IEnumerator ScrollToPanel(MapPanelItem panel)
    {
        ScrollToFrame(panel.sceneObject);
        // Waits for the queue's release instead of the routine's end, so a touch that cuts the
        // scroll short ends this wait, too. Without a SequenceService it returns at once.
        while (SequenceService.current is { delaySequence: true })
            yield return null;
    }

    IEnumerator ScrollToCentre(Vector2 worldPosition)
    {
        yield return ScrollRectUtility.ScrollToCenter(_mapScroller, _scrollCurve, worldPosition);
        // Cleared first, or CompleteScroll would stop the very routine that is calling it.
        _scrollingRoutine = null;
        CompleteScroll();
    }

    /// <summary>
    /// Unlike ScrollToFrame, this neither delays the queue nor sets a callback. A hidden map does
    /// not scroll at all.
    /// </summary>
    public void ScrollToStartingPosition()
    {
        _scrollingRoutine?.Stop();
        // The old scroll's callback belongs to the former street and is dropped, but the sequence queue must be released.
        if (_scrollCompleteCallback != null)
            DoneScrolling();
        _scrollCompleteCallback = null;
        if (isActiveAndEnabled)
            _scrollingRoutine = StartRoutine(GoToStart());
    }

    // The quay stands right above the navigation.
    IEnumerator GoToStart()
    {
        // The new panels have to be laid out before positions can be measured.
        yield return new WaitForEndOfFrame();
        // The new panels registered their notifications before they were laid out.
        _notificationsPanel?.Refresh();
        if (_mapBgExtension is not { } extension)
            yield break;
        var lowest = _mapScroller.content.ToLocal(extension.placement.ToWorld(extension.placement.rect.min));
        // ScrollToCentre wants the middle of the view, so half its height is added to the lower
        // edge. With an edge at -500, a view of 1200, a footer of 150 and an extension of 50 the
        // centre is -500 + 600 - 150 + 50 = 0. The edge then stands 100 above the bottom of the
        // view.
        lowest.Y += _mapScroller.placement.size.Y / 2 - DataManager.instance.coreConfigurationData.artConfigurationData.footerHeight
            + settings.mapCharacterSectionExtension;
        yield return ScrollToCentre(_mapScroller.content.ToWorld(lowest));
    }

    public void ScrollToBusiness(BusinessData? businessData, Action? doneScrolling = null)
    {
        // An unknown business leaves the current screen as it is, and doneScrolling is not called.
        if (businessData == null || GetMapPanelItem(businessData) is not { } panel)
            return;
        // The map is shown first, because a scroll on a hidden map completes at once without
        // moving.
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        ScrollToFrame(panel.sceneObject, doneScrolling);
    }

    public void ScrollToCharacter(AbstractCharacterData? characterData, Action? doneScrolling = null)
    {
        if (characterData == null)
            return;
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        // A CharacterData is looked for at a business panel first and then in the main panel;
        // other kinds go straight to the main panel. If neither has the character, the map is
        // shown without a scroll.
        var target = (characterData is CharacterData person ? GetMapPanelForCharacter(person)?.sceneObject : null)
            ?? _mainCharacterPanel?.GetCharacterSlot(characterData)?.sceneObject;
        if (target != null)
            ScrollToFrame(target, doneScrolling);
    }
}
