/*
 * Draws the panel from the state of its business. UpdateDisplay only sets flags, and OnLateFrame
 * turns the requests of a frame into a single ForceUpdateDisplay, which draws either the built
 * house or the plot, then the collect bubble and the automation button. OnFrame handles what
 * changes without a request, such as the progress bars. _inSparkleSequence holds parts back during
 * a show and _isInSpotlight forces the timer to be visible; UpdateAfterBusinessSparkle ends both.
 */
namespace Gildenrow;

// The panel's display. Changes only request a refresh, which runs once, late in the frame.
public sealed partial class MapPanelItem
{
    const string Affordable = "button-gold", TooDear = "button-grey";

    public void UpdateDisplay(bool showCustomerEffect = false)
    {
        if (_business == null)
            return;
        _updateDisplayAtEndOfFrame = true;
        // Requests are joined with or: if one of three in a frame wants the customer effect, the
        // single refresh shows it.
        _showCustomerEffectOnUpdateDisplay |= showCustomerEffect;
    }

    /// <summary>
    /// Before Setup there is no business yet, and the request is ignored.
    /// </summary>
    protected override void OnEnabled() => UpdateDisplay(true);

    /// <summary>
    /// Draws at once, without waiting for the end of the frame, and leaves a pending request in
    /// place.
    /// </summary>
    public void ForceUpdateDisplay(bool showCustomerEffect)
    {
        if (_business is not { } business)
            return;
        _characters.UpdateCharacterDisplay();
        _levelSpeechBubble.sceneObject.SetActive(business.isBuilt);
        _levelObject.SetActive(business.isBuilt);
        _buyButton.sceneObject.SetActive(!business.isBuilt);
        // On a plot the button to build reaches into the timer's place, and nothing can be automated yet.
        _timerPlace.position = business.isBuilt ? _timerHome : _autoCollectBuyButton?.placement.position ?? _timerHome;
        if (business.isBuilt)
            ShowBuilt(business, showCustomerEffect);
        else
            ShowPlot();
        ShowCollectBubble(business);
        ShowAutomation(business);
    }

    void ShowBuilt(Business business, bool showCustomerEffect)
    {
        // The quantity follows the chosen multi-buy state, and the cost is for that whole
        // quantity. Below 1 the button is disabled and both texts are emptied.
        var cost = MultiBuyService.instance.GetCost(business, true, out var quantity);
        SetAffordable(upgradeButton, quantity >= 1 && cost <= cash);
        _upgradeCostText.text = quantity >= 1 ? Price(cost) : "";
        _upgradeMultiplierText.text = quantity >= 1 ? "+" + quantity : "";
        // The timer is only switched on here; during a sparkle it stays as the sequence has left
        // it.
        if (!_inSparkleSequence)
            _timer.sceneObject.SetActive(true);
        _timer.UpdateDisplay();
        if (_timer.permanentDisplayDone)
            _timer.ShowPayoutCapsule(true);
        SetCustomersVisible(business.level, showCustomerEffect);
        _levelText.text = business.level.ToString();
        _levelText.style = business.hasReachedMaxCustomers ? "text-price" : "text-level";
        if (showsDebugText && business.hasAutoCollect)
        {
            var perSecond = business.GetCurrentIdleCurrencyPerSecond();
            _debugText?.text = $"{FormattingUtilities.GetFormattedNumber(perSecond, includeSymbol: false)} "
                + $"{FormattingUtilities.GetSymbol(perSecond, true)} $/s";
        }
    }

    void ShowPlot()
    {
        var price = businessData!.buyingCost;
        _buyingCostText.text = Price(price);
        _buyButtonBuildText.text = "BUILD!";
        SetAffordable(_buyButton, cash >= price);
        upgradeButton.interactable = false;
        _buyButtonNotification?.SetActive(cash >= price);
        _timer.UpdateDisplay();
        _timer.ShowPayoutCapsule(false);
        // A plot has no running timer to show, except while a sequence displays its multiplier on
        // it.
        _timer.sceneObject.SetActive(_isInSpotlight);
        SetCustomersVisible(0, false);
    }

    /// <summary>
    /// Includes the offset for notes still in flight, so the buttons go by the sum that the HUD
    /// shows and not by cash that hasn't landed.
    /// </summary>
    static double cash => UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.Cash);
    static bool showsDebugText => BaseGameController.current?.settings.showBusinessDebugText == true;
    static string Price(double cost) => FormattingUtilities.GetFormattedNumber(cost, isUserValue: false);

    /// <summary>
    /// A button without a Box still becomes pressable or not; only its colour is skipped.
    /// </summary>
    static void SetAffordable(Button button, bool isAffordable)
    {
        button.interactable = isAffordable;
        button.Get<Box>()?.style = isAffordable ? Affordable : TooDear;
    }

    /// <summary>
    /// The bubble needs all three: no sparkle, waiting cash and permission to press. OnFrame
    /// repeats the test, because a dialog can open or close without a refresh.
    /// </summary>
    void ShowCollectBubble(Business business) =>
        _collectButton.sceneObject.SetActive(!_inSparkleSequence && business.IsIdleCurrencyWaiting() && MayCollectNow);

    // A story, or a lesson in the dark, decides what may be pressed.
    bool MayCollectNow => PlotPointDialog.leavesGameToPlayer || mapScreen.IsActivePlotPointButton(_collectButton.sceneObject);

    void ShowAutomation(Business business)
    {
        if (_autoCollectBuyButton is not { } button)
            return;
        var data = seasonEntry;
        // A minimum goal below 1 means that no goal is needed. With a minimum of 5 the button is
        // missing at goal 4 and offered at goal 5.
        var isOffered = business is { hasAutoCollect: false, isBuilt: true } && data is { canAutoCollect: true }
            && (data.autoCollectMinimumGoal < 1 || UserData.current!.goal >= data.autoCollectMinimumGoal)
            && !_inSparkleSequence;
        button.sceneObject.SetActive(isOffered);
        if (!isOffered)
            return;
        // Here data can't be null, since isOffered required it. An automation that can't be bought
        // yet turns grey, but this code leaves the button's interactable state alone.
        var isAvailable = data!.canPurchaseAutoCollect;
        _automationIcon?.sprite = isAvailable ? _automationAvailable : _automationNotAvailable;
        button.Get<Box>()?.style = isAvailable ? Affordable : TooDear;
    }

    /// <summary>
    /// The first children of the container are visible, as many as the level brings. If the count
    /// goes from 2 to 4, children 2 and 3 appear and glow, and one sound plays for both.
    /// </summary>
    void SetCustomersVisible(int businessLevel, bool allowNewEffect)
    {
        var count = DataManager.instance.coreConfigurationData.GetCustomerLevel(businessLevel);
        var hasNew = false;
        foreach (var (i, customer) in _customerContainer.children.Index())
        {
            // Has to be read before SetActive, after which a new customer looks like an old one.
            var appears = i < count && !customer.activeSelf;
            customer.SetActive(i < count);
            if (!appears || !allowNewEffect)
                continue;
            hasNew = true;
            customer.Get<Animator>()?.SetTrigger("Glow");
        }
        if (hasNew)
            Play(sounds => sounds.customerAppears);
    }

    static void Play(Func<AudioConfigurationData, AudioClip?> choose) => UISounds.Play(choose);

    protected override void OnFrame()
    {
        _debugText?.sceneObject.SetActive(showsDebugText);
        if (_business is not { } business)
            return;
        if (business.isBuilt)
            ShowProgress(business);
        // Hides the bubble in the same frame in which a story takes over, and brings it back
        // afterwards if the cash still waits.
        if (!MayCollectNow)
            _collectButton.sceneObject.SetActive(false);
        else if (!_inSparkleSequence && !business.IsProducing() && business.IsIdleCurrencyWaiting())
            _collectButton.sceneObject.SetActive(true);
    }

    void ShowProgress(Business business)
    {
        // The second bar shows how far the level-ups affordable now would carry the business. At 1
        // or more the next breakpoint can be paid for, and the sign pulses. The test of its
        // current state keeps the pulse from starting anew in each frame.
        var affordable = MultiBuyService.GetNumberAvailableLevelUps(MultiBuyService.instance.multiBuyState, business, true);
        _levelProgressBar.progress = business.NextBreakpointProgressRatio();
        _levelAddedCustomerProgressBar.progress = business.NextBreakpointProgressRatioWithAddedCustomers(affordable);
        if (_levelAddedCustomerProgressBar.progress >= 1 && !business.hasReachedMaxCustomers
            && _mainSignAnimator is { currentState: not "MainSignPulse" } sign)
            sign.Play("MainSignPulse");
    }

    protected override void OnLateFrame()
    {
        if (_updateDisplayAtEndOfFrame)
        {
            var showCustomerEffect = _showCustomerEffectOnUpdateDisplay;
            // Cleared before drawing, so that a request made during the refresh isn't lost but
            // runs in the next frame.
            _updateDisplayAtEndOfFrame = _showCustomerEffectOnUpdateDisplay = false;
            ForceUpdateDisplay(showCustomerEffect);
        }
        // Both run in each frame, whether or not a refresh was due.
        StallBusinessChecks();
        RefreshNotifications();
    }

    void RefreshNotifications()
    {
        if (_business is { } business)
            MapNotificationsPanel.Set(_collectButton, WantsAttention(business), sceneObject, _collectButton.placement);
    }

    /// <summary>
    /// Waiting cash, a trade on offer, or a plot whose price the player can pay.
    /// </summary>
    bool WantsAttention(Business business) =>
        business.IsIdleCurrencyWaiting()
        || _characters.offersTrade
        || !business.isBuilt && UserData.current!.idleCurrency >= businessData!.buyingCost;

    /// <summary>
    /// Hides them for the moment only; OnFrame or the next refresh can show them again.
    /// </summary>
    public void HideHudElements(bool hideTimer)
    {
        _collectButton.sceneObject.SetActive(false);
        _autoCollectBuyButton?.sceneObject.SetActive(false);
        if (hideTimer)
            _timer.sceneObject.SetActive(false);
    }

    public void StartBusinessSparkle()
    {
        _inSparkleSequence = true;
        _characters.ShowTradeOffers(false);
    }

    /// <summary>Shows the timer for the length of a sequence, even on an empty plot: the multiplier is displayed on it.</summary>
    public void EnterSpotlight()
    {
        _isInSpotlight = true;
        _timer.sceneObject.SetActive(true);
    }

    public void UpdateAfterBusinessSparkle()
    {
        // Cleared before the refresh is requested, because the sparkle flag would keep the collect
        // bubble and the automation button hidden, and the spotlight would keep the timer on a
        // plot.
        _inSparkleSequence = _isInSpotlight = false;
        _characters.Reveal(null);
        _characters.ShowTradeOffers(true);
        UpdateDisplay(true);
    }
}
