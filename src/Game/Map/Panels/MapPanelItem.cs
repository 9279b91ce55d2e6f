/*
 * Ties a business to its panel on the map and holds the fields that the partial class shares.
 * Setup looks up the player's business, places the house, mixes the queue and binds the buttons;
 * only with a business does it also subscribe to events, start production and draw. After that,
 * most events merely request a refresh through UpdateDisplay, which runs late in the frame. Setup
 * has to come before other calls that use the map screen or the business data, and OnDestroyed
 * releases what it has registered.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>
/// Starts at 1, so an orientation that was never set is neither left nor right.
/// </summary>
public enum BusinessOrientation { Left = 1, Right = 2 }

/// <summary>One business on the street: here it is built, served, collected from and automated.</summary>
public sealed partial class MapPanelItem : Component
{
    /// <summary>
    /// Fields set to null! must be filled before Setup, which uses them unchecked. The nullable
    /// ones are parts that a panel may lack, and their uses have to allow for null.
    /// </summary>
    SceneObject _customerContainer = null!, _businessContainer = null!, _businessSignContainer = null!, _levelObject = null!;
    MapPanelCharacters _characters = null!;
    BusinessTimer _timer = null!;
    Button _buyButton = null!, _levelSpeechBubble = null!, _collectButton = null!;
    Button? _autoCollectBuyButton;
    Text _buyingCostText = null!, _buyButtonBuildText = null!, _upgradeCostText = null!, _upgradeMultiplierText = null!, _levelText = null!;
    Text? _debugText;
    // The plot and the built house have a sign each.
    Text[] _nameTexts = [];
    SceneObject? _buyButtonNotification;
    BusinessProgressBar _levelProgressBar = null!, _levelAddedCustomerProgressBar = null!;
    PulseUI? _levelPulse, _timerPulse;
    Image? _bossContainer, _automationIcon;
    Sprite? _automationAvailable, _automationNotAvailable;
    Placement? _businessSparkleLoc, _upgradeFloatingTextLoc;
    Placement _timerPlace = null!;
    SceneObject? _breakpointRewardParent, _cameraCrewParent;
    Animator? _sparkUpgradeAnimator, _progressBarAnimator, _progressBarSparkleAnimator, _mainSignAnimator;

    /// <summary>
    /// Null until Setup has found the player's business, and again after OnDestroyed. Many methods
    /// test it to see whether the panel is live.
    /// </summary>
    Business? _business;
    MapScreen? _mapScreen;
    UserData? _player;
    TradeWatch? _tradeWatch;
    /// <summary>
    /// The timer's authored position, to which it returns after ForceUpdateDisplay has moved it for
    /// a plot.
    /// </summary>
    Vector2 _timerHome;
    /// <summary>
    /// The first two describe a running show; the last two collect refresh requests until the end
    /// of the frame.
    /// </summary>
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
    /// <summary>
    /// A panel without a place of its own for the effect uses its own placement.
    /// </summary>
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
    /// <summary>
    /// The skin in use, or the business data itself when there is none, so names and stories follow
    /// the skin.
    /// </summary>
    IBusinessSkin skin => DataManager.instance.GetSkin(businessData!) ?? businessData!;
    /// <summary>
    /// Null without a season or without an entry for this business; then milestones give no crate
    /// and no automation is offered.
    /// </summary>
    ActiveBusinessData? seasonEntry => SeasonService.current?.currentSeasonData?.GetActiveBusinessData(businessData);

    public void Setup(BusinessData businessData, BusinessOrientation orientation, MapScreen mapScreen)
    {
        (_mapScreen, this.businessData, businessOrientation) = (mapScreen, businessData, orientation);
        // Has to be read before the first ForceUpdateDisplay, which may move the timer to the
        // place of the automation button.
        _timerHome = _timerPlace.position;
        mapScreen.softCurrencyAdController?.AddCameraCrewParent(this);
        _player = UserData.current;
        _business = _player?.GetUpgradeableFromData(UpgradeableType.Business, businessData) as Business;
        sceneObject.name = businessData.name;
        _debugText?.text = "";
        foreach (var sign in _nameTexts)
            sign.text = BusinessDisplayName;
        // Init reads the business data and the orientation back from this panel, so both must be
        // assigned by now.
        displayController.Init();
        MixQueue(businessData);
        BindButtons();
        // Without a business the panel keeps its signs, house, queue and buttons, but gets no
        // events, and the button handlers return at once.
        if (_business == null)
            return;

        _timer.Setup(_business);
        // Comes before StartProduction, so that events raised by the start already reach the
        // panel.
        Subscribe(_business);
        _business.StartProduction();
        _characters.Setup(_business);
        _progressBarAnimator?.SetTrigger("Idle");
        // Draws right away and without the effect: customers who were already there appear with no
        // glow or sound.
        ForceUpdateDisplay(false);
        RefreshNotifications();
        if (_bossContainer is { } boss)
        {
            boss.sceneObject.SetActive(false);
            // A horizontal scale of -1 mirrors the picture for a panel on the left.
            boss.placement.scale = new(orientation == BusinessOrientation.Right ? 1 : -1, 1);
        }
    }

    // Every panel is authored with the same people in the same order; each shop gets a queue of its own.
    void MixQueue(BusinessData shop)
    {
        var people = _customerContainer.children.Select(static customer => customer.Get<Image>()!).ToArray();
        // The sprites are copied first, because the loop overwrites them while it still needs the
        // earlier ones.
        var faces = Array.ConvertAll(people, static person => person.sprite);
        // The shop's position in the list is the shift. With 5 people and position 2, place 0 gets
        // face 2 and place 3 gets face (3 + 2) % 5 = 0. The shop has to be in the list, since a
        // position of -1 would give place 0 a negative index.
        var shift = DataManager.instance.allBusinessDatas.IndexOf(shop);
        for (var i = 0; i < people.Length; i++)
        {
            people[i].sprite = faces[(i + shift) % faces.Length];
            // Neighbours face opposite ways, which hides the repetition further.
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

    /// <summary>
    /// Each entry pairs attaching a handler with detaching the same one. A new event needs both
    /// halves with the same method, or the handler would stay attached.
    /// </summary>
    void Subscribe(Business business)
    {
        subscriptions.Add(business, it => it.onProductionCompleted += OnBusinessProductionCompleted,
            it => it.onProductionCompleted -= OnBusinessProductionCompleted);
        subscriptions.Add(business, it => it.onBreakpointReached += OnBreakPointReached,
            it => it.onBreakpointReached -= OnBreakPointReached);
        subscriptions.Add(business, it => it.onPurchased += OnBusinessPurchased, it => it.onPurchased -= OnBusinessPurchased);
        subscriptions.Add(business, it => it.onBusinessBuilt += OnBusinessBuilt, it => it.onBusinessBuilt -= OnBusinessBuilt);
        subscriptions.Add(business, it => it.onUpgraded += OnBusinessUpgraded, it => it.onUpgraded -= OnBusinessUpgraded);
        subscriptions.Add(business, it => it.onUpgradeMultiplierUpdated += HandleUpgradeMultiplierUpdated,
            it => it.onUpgradeMultiplierUpdated -= HandleUpgradeMultiplierUpdated);
        // Cash decides the colour and state of the buttons, so a change of the balance asks for a
        // refresh.
        subscriptions.Add(_player, it => it.onIdleCurrencyChanged += HandleCashChanged,
            it => it.onIdleCurrencyChanged -= HandleCashChanged);
        subscriptions.Add(_player, it => it.onCharacterAdded += HandleCharacterAdded, it => it.onCharacterAdded -= HandleCharacterAdded);
        var service = UserDataService.instance;
        // Needed besides the balance: when notes land, only the offset changes, and with it what
        // the buttons may offer.
        subscriptions.Add(service, it => it.onCurrencyOffsetChanged += HandleCurrencyOffsetChanged,
            it => it.onCurrencyOffsetChanged -= HandleCurrencyOffsetChanged);
        subscriptions.Add(service, it => it.onAscensionStarted += RequestUpdate, it => it.onAscensionStarted -= RequestUpdate);
        subscriptions.Add(service, it => it.onGlobalBonusChanged += RequestUpdate, it => it.onGlobalBonusChanged -= RequestUpdate);
        subscriptions.Add(GoalService.current, it => it.onGoalCompleted += HandleGoalCompleted,
            it => it.onGoalCompleted -= HandleGoalCompleted);
        subscriptions.Add(MultiBuyService.current, it => it.OnMultiBuyStateChanged += RequestUpdate,
            it => it.OnMultiBuyStateChanged -= RequestUpdate);
        // Owned by this panel and disposed of in OnDestroyed.
        _tradeWatch = new TradeWatch(HandleTradeChanged);
    }

    protected override void OnDestroyed()
    {
        // The notification and the camera crew's place are withdrawn before the test for a
        // business, because Setup registers the latter even without one.
        MapNotificationsPanel.Set(_collectButton, false, sceneObject, _collectButton.placement);
        _mapScreen?.softCurrencyAdController?.RemoveCameraCrewParent(this);
        if (_business == null)
            return;
        _tradeWatch?.Dispose();
        _characters.Cleanup();
        _timer.Cleanup();
        // Set last, after the parts are cleaned up; later calls then find no business and return.
        _business = null;
    }

    void RequestUpdate() => UpdateDisplay(true);
    void HandleCashChanged(UserData user, double value, double oldValue) => UpdateDisplay(true);
    void HandleCharacterAdded(Character character) => UpdateDisplay(true);
    void HandleGoalCompleted(Goal goal) => UpdateDisplay(true);

    void HandleCurrencyOffsetChanged(UserData.Currency currency, UserData.Content content)
    {
        // Offsets of other currencies or of another content mode don't change what this panel
        // shows as affordable.
        if (currency == UserData.Currency.Cash && content == UserDataService.instance.contentMode)
            UpdateDisplay(true);
    }

    void HandleTradeChanged()
    {
        // The bubbles change at once, while the rest of the panel waits for the refresh.
        _characters.RefreshTrade();
        UpdateDisplay(true);
    }

    void HandleUpgradeMultiplierUpdated(Business business) => business.RecalculateProductionStartTime();

    void OnBusinessProductionCompleted(Business business)
    {
        // Very short cycles ask for no refresh, as they would do so almost constantly. OnFrame
        // still shows the collect bubble for them when cash waits.
        if (business.GetTimerDuration() > Business.MIN_COLLECTION_TIME)
            UpdateDisplay(true);
    }

    /// <summary>
    /// Only plays the pulses; the new numbers come with the refresh that UpgradeButtonTapped
    /// requests.
    /// </summary>
    void OnBusinessUpgraded(IUpgradeable upgraded)
    {
        _timerPulse?.Play();
        _levelPulse?.Play();
    }

    public void UpdateAfterEventTransition()
    {
        // Comes first, so that the refresh reads the updated breakpoints.
        _business?.UpdateBreakpoints();
        UpdateDisplay(true);
    }

    public void UpdateAfterGoalComplete() => UpdateDisplay(true);
    public void StartBusinessProduction() => _business?.StartProduction();

    /// <summary>
    /// A business with no list of characters counts as not containing the character.
    /// </summary>
    public bool ContainsCharacter(CharacterData character) =>
        DataManager.instance.GetAssociatedCharacters(businessData!)?.Contains(character) == true;
    public List<SceneObject> GetCharacterObjects() => _characters.GetCharacterImages();

    public void RevealCharacter(CharacterData character)
    {
        // A character without a place here gets neither the reveal nor the sparkle.
        if (_characters.GetPlaceOf(character) is not { } place)
            return;
        // Makes the image visible before the sparkle is shown at its place. On a plot the
        // character stays until UpdateAfterBusinessSparkle ends the reveal.
        _characters.Reveal(character);
        mapScreen.ShowCharacterSparkle(place.placement);
    }
}
