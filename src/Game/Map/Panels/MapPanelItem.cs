namespace Gildenrow;

public enum BusinessOrientation { Left = 1, Right = 2 }

/// <summary>One business on the street: here it is built, served, collected from and automated.</summary>
public sealed partial class MapPanelItem : Component
{
    SceneObject _customerContainer = null!, _businessContainer = null!, _businessSignContainer = null!, _levelObject = null!;
    MapPanelCharacters _characters = null!;
    BusinessTimer _timer = null!;
    Button _buyButton = null!, _levelSpeechBubble = null!, _collectButton = null!;
    Button? _autoCollectBuyButton;
    Text _buyingCostText = null!, _buyButtonBuildText = null!, _upgradeCostText = null!, _upgradeMultiplierText = null!, _levelText = null!;
    Text? _debugText;
    // The plot and the built house have a sign each.
    Text[] _nameTexts = [];
    SceneObject? _buyButtonNotification, _buySign;
    BusinessProgressBar _levelProgressBar = null!, _levelAddedCustomerProgressBar = null!;
    PulseUI? _levelPulse, _timerPulse;
    Image? _bossContainer, _automationIcon;
    Sprite? _automationAvailable, _automationNotAvailable;
    Placement? _businessSparkleLoc, _upgradeFloatingTextLoc;
    SceneObject? _breakpointRewardParent, _cameraCrewParent;
    Animator? _sparkUpgradeAnimator, _progressBarAnimator, _progressBarSparkleAnimator, _mainSignAnimator;

    Business? _business;
    MapScreen? _mapScreen;
    UserData? _player;
    TradeWatch? _tradeWatch;
    bool _inSparkleSequence, _isInSpotlight, _updateDisplayAtEndOfFrame, _showCustomerEffectOnUpdateDisplay;

    public SceneObject businessContainer => _businessContainer;
    public SceneObject businessSignContainer => _businessSignContainer;
    public SceneObject mainBusinessSign => _levelSpeechBubble.sceneObject;
    public Button buyButton => _buyButton;
    public Button upgradeButton => _levelSpeechBubble;
    public SceneObject collectButton => _collectButton.sceneObject;
    public Button? autoCollectBuyButton => _autoCollectBuyButton;
    public BusinessTimer timer => _timer;
    public MapPanelBusinessUpgradeController displayController => Get<MapPanelBusinessUpgradeController>()!;
    public Placement businessSparkleLoc => _businessSparkleLoc ?? placement;
    public Placement upgradeFloatingTextLoc => _upgradeFloatingTextLoc ?? placement;
    public SceneObject? breakpointRewardParent => _breakpointRewardParent;
    public Business? business => _business;
    public BusinessData? businessData { get; private set; }
    public BusinessOrientation businessOrientation { get; private set; }
    public string BusinessDisplayName => skin.displayName;
    public bool inNewBusinessPresentation { get; private set; }
    public bool inNewBusinessPlotPoint { get; private set; }

    MapScreen mapScreen => _mapScreen!;
    IBusinessSkin skin => DataManager.instance.GetSkin(businessData!) ?? businessData!;
    ActiveBusinessData? seasonEntry => SeasonService.current?.currentSeasonData?.GetActiveBusinessData(businessData);

    public void Setup(BusinessData businessData, BusinessOrientation orientation, MapScreen mapScreen)
    {
        (_mapScreen, this.businessData, businessOrientation) = (mapScreen, businessData, orientation);
        mapScreen.softCurrencyAdController?.AddCameraCrewParent(this);
        _player = UserData.current;
        _business = _player?.GetUpgradeableFromData(UpgradeableType.Business, businessData) as Business;
        sceneObject.name = businessData.name;
        _debugText?.text = "";
        foreach (var sign in _nameTexts)
            sign.text = BusinessDisplayName;
        displayController.Init();
        MixQueue(businessData);
        BindButtons();
        if (_business == null)
            return;

        _timer.Setup(_business);
        Subscribe(_business);
        _business.StartProduction();
        _characters.Setup(_business);
        _progressBarAnimator?.SetTrigger("Idle");
        ForceUpdateDisplay(false);
        RefreshNotifications();
        if (_bossContainer is { } boss)
        {
            boss.sceneObject.SetActive(false);
            boss.placement.scale = new(orientation == BusinessOrientation.Right ? 1 : -1, 1);
        }
    }

    // Every panel is authored with the same people in the same order; each shop gets a queue of its own.
    void MixQueue(BusinessData shop)
    {
        var people = _customerContainer.children.Select(static customer => customer.Get<Image>()!).ToArray();
        var faces = Array.ConvertAll(people, static person => person.sprite);
        var shift = DataManager.instance.allBusinessDatas.IndexOf(shop);
        for (var i = 0; i < people.Length; i++)
        {
            people[i].sprite = faces[(i + shift) % faces.Length];
            people[i].placement.scale = new(i % 2 == 0 ? 1 : -1, 1);
        }
    }

    void BindButtons()
    {
        _buyButton.onClick.Add(BuyButtonTapped);
        upgradeButton.onClick.Add(UpgradeButtonTapped);
        _collectButton.onClick.Add(CollectPayoutTapped);
        _autoCollectBuyButton?.onClick.Add(BuyAutoCollectTapped);
    }

    void Subscribe(Business business)
    {
        business.onProductionCompleted += OnBusinessProductionCompleted;
        business.onBreakpointReached += OnBreakPointReached;
        business.onPurchased += OnBusinessPurchased;
        business.onBusinessBuilt += OnBusinessBuilt;
        business.onUpgraded += OnBusinessUpgraded;
        business.onUpgradeMultiplierUpdated += HandleUpgradeMultiplierUpdated;
        if (_player != null)
        {
            _player.onIdleCurrencyChanged += HandleCashChanged;
            _player.onCharacterAdded += HandleCharacterAdded;
        }
        var service = UserDataService.instance;
        service.onCurrencyOffsetChanged += HandleCurrencyOffsetChanged;
        service.onAscensionStarted += RequestUpdate;
        service.onGlobalBonusChanged += RequestUpdate;
        _tradeWatch = new TradeWatch(HandleTradeChanged);
        if (GoalService.current is { } goals)
            goals.onGoalCompleted += HandleGoalCompleted;
        if (MultiBuyService.current is { } multiBuy)
            multiBuy.OnMultiBuyStateChanged += RequestUpdate;
    }

    void Unsubscribe(Business business)
    {
        business.onProductionCompleted -= OnBusinessProductionCompleted;
        business.onBreakpointReached -= OnBreakPointReached;
        business.onPurchased -= OnBusinessPurchased;
        business.onBusinessBuilt -= OnBusinessBuilt;
        business.onUpgraded -= OnBusinessUpgraded;
        business.onUpgradeMultiplierUpdated -= HandleUpgradeMultiplierUpdated;
        if (_player != null)
        {
            _player.onIdleCurrencyChanged -= HandleCashChanged;
            _player.onCharacterAdded -= HandleCharacterAdded;
        }
        if (UserDataService.current is { } service)
        {
            service.onCurrencyOffsetChanged -= HandleCurrencyOffsetChanged;
            service.onAscensionStarted -= RequestUpdate;
            service.onGlobalBonusChanged -= RequestUpdate;
        }
        _tradeWatch?.Dispose();
        if (GoalService.current is { } goals)
            goals.onGoalCompleted -= HandleGoalCompleted;
        if (MultiBuyService.current is { } multiBuy)
            multiBuy.OnMultiBuyStateChanged -= RequestUpdate;
    }

    protected override void OnDestroyed()
    {
        MapNotificationsPanel.Set(_collectButton, false, sceneObject, _collectButton.placement);
        _mapScreen?.softCurrencyAdController?.RemoveCameraCrewParent(this);
        if (_business is not { } business)
            return;
        Unsubscribe(business);
        _characters.Cleanup();
        _timer.Cleanup();
        _business = null;
    }

    void RequestUpdate() => UpdateDisplay(true);
    void HandleCashChanged(UserData user, double value, double oldValue) => UpdateDisplay(true);
    void HandleCharacterAdded(Character character) => UpdateDisplay(true);
    void HandleGoalCompleted(Goal goal) => UpdateDisplay(true);

    void HandleCurrencyOffsetChanged(UserData.Currency currency, UserData.Content content)
    {
        if (currency == UserData.Currency.Cash && content == UserDataService.instance.contentMode)
            UpdateDisplay(true);
    }

    void HandleTradeChanged()
    {
        _characters.RefreshTrade();
        UpdateDisplay(true);
    }

    void HandleUpgradeMultiplierUpdated(Business business) => business.RecalculateProductionStartTime();

    void OnBusinessProductionCompleted(Business business)
    {
        if (business.GetTimerDuration() > Business.MIN_COLLECTION_TIME)
            UpdateDisplay(true);
    }

    void OnBusinessUpgraded(IUpgradeable upgraded)
    {
        _timerPulse?.Play();
        _levelPulse?.Play();
    }

    public void UpdateAfterEventTransition()
    {
        _business?.UpdateBreakpoints();
        UpdateDisplay(true);
    }

    public void UpdateAfterGoalComplete() => UpdateDisplay(true);
    public void StartBusinessProduction() => _business?.StartProduction();

    public bool ContainsCharacter(CharacterData character) =>
        DataManager.instance.GetAssociatedCharacters(businessData!)?.Contains(character) == true;
    public List<SceneObject> GetCharacterObjects() => _characters.GetCharacterImages();

    public void RevealCharacter(CharacterData character)
    {
        if (_characters.GetPlaceOf(character) is not { } place)
            return;
        _characters.Reveal(character);
        mapScreen.ShowCharacterSparkle(place.placement);
    }
}
