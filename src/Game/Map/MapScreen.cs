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
    bool _initialScrollPending;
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
        _initialScrollPending = true;
        SetupBusinessDisplay();
        if (_automatedBusinessTraveller is { } traveller)
        {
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
        FollowSound(false);
        _characterSparkles?.Get<Sparkle>()?.CleanUp();
    }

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
        CompleteScroll();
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
        _ambientSound = AudioController.instance.PlaySound(clip, 1, loop: true, position: (clip?.length ?? 0) * Chance.Value());
        FollowSound(true);
    }

    void FollowSound(bool follow)
    {
        _ofSound.EndAll();
        if (!follow)
            return;
        _ofSound.Add(AudioController.instance, it => it.onPauseChanged += HandlePauseChanged,
            it => it.onPauseChanged -= HandlePauseChanged);
        _ofSound.Add(_player, it => it.onSfxChanged += HandleSfxChanged, it => it.onSfxChanged -= HandleSfxChanged);
    }

    void HandleSfxChanged(bool isOn)
    {
        if (_ambientSound is { isPlaying: true } sound)
            sound.volume = isOn && !AudioController.instance.isAudioPaused ? 1 : 0;
    }

    void HandlePauseChanged(bool isPaused) => HandleSfxChanged(UserData.current?.sfxOn ?? true);
}
