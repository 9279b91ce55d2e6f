/*
 * Keeps the store card in step with OfferwallTapjoy: whether the wall is ready and whether a sale
 * is on. Refresh redraws the grey parts, the sale pill and the button, on entering the screen and
 * then at intervals from UpdateLoop; during a sale OnFrame also redraws the countdown once a
 * second. Initialize belongs before the first Refresh, since it saves the title colour that
 * Refresh puts back.
 */
namespace Gildenrow;

/// <summary>The offerwall's card in the store: grey while the wall has nothing to show, with a countdown during a sale.</summary>
public sealed class OfferwallBanner : Component
{
    Text _titleText = null!, _timerText = null!, _goBtnText = null!;
    SceneObject _salePill = null!;
    Button _goButton = null!;
    Colour _grayColor = Colour.White;
    /// <summary>
    /// In seconds; both the pause of UpdateLoop and the shortest gap between content requests on
    /// entering the screen.
    /// </summary>
    int updateCardInterval = 20;

    List<GrayScaleUI> grayScaleObjects = [];
    Colour _defaultTitleColor;
    double _nextRequest;
    RoutineHandle? _updateLoop;
    float _timer;
    bool _isInitialized;

    static OfferwallTapjoy? offerwall => OfferwallTapjoy.current;
    /// <summary>
    /// Also false without a service, which is why OnCardPressed can use the offerwall without a
    /// null check once this holds.
    /// </summary>
    static bool isReady => offerwall is { isConnected: true } wall && wall.CheckOfferwallAvailability();
    static bool isSalesOn => offerwall is { saleChecker.isSalesOn: true };

    protected override void OnCreated() => grayScaleObjects = GetAllInChildren<GrayScaleUI>(includeInactive: true);

    // While it is shown, the banner asks for the sale itself.
    protected override void OnEnabled()
    {
        UpdateBannerCheck();
        if (offerwall is { isInitialized: true } wall)
            wall.StopCheckOfferwallSaleAvailability();
    }

    protected override void OnDisabled()
    {
        if (offerwall is { isInitialized: true } wall)
            wall.StartCheckOfferwallSaleAvailability();
    }

    public void Initialize()
    {
        // A second run could save the grey of an unready wall as the default title colour.
        if (_isInitialized)
            return;
        _isInitialized = true;
        _defaultTitleColor = _titleText.colour;
        _titleText.text = UILocalizationSettings.main.offerwallBannerMainTitle;
        _goBtnText.text = UILocalizationSettings.main.offerwallBannerButtonText;
    }

    public void OnScreenEnter()
    {
        Refresh();
        // The card is redrawn on every entry, but content is requested at most once per interval
        // here: with 20 seconds, entries at 0, 5 and 21 request at 0 and 21.
        if (Clock.monotonicSeconds < _nextRequest)
            return;
        _nextRequest = Clock.monotonicSeconds + updateCardInterval;
        RequestContent();
    }

    public void UpdateBannerCheck()
    {
        // A running loop is left alone, so repeated calls don't stack up several.
        if (_updateLoop is not { isRunning: true } && isActiveAndEnabled)
            _updateLoop = StartRoutine(UpdateLoop());
    }

    public void OnCardPressed()
    {
        UISounds.Play(sounds => sounds.popupOpen);
        if (!isReady)
        {
            OfferwallInfoDialog.Open(OfferwallInfoDialog.ContentType.NotConnected);
            return;
        }
        // The loop stays stopped until UpdateBannerCheck runs again, as it does when the banner is
        // next enabled.
        StopRoutine(_updateLoop);
        Vantry.Instance.SendEvent(new ZRWActionEvent("offerWall", "store"));
        offerwall!.ShowOfferwall();
    }

    protected override void OnFrame()
    {
        // The first condition cuts the second off, so the timer grows only during a sale.
        if (!isSalesOn || (_timer += FrameTime.delta) < 1)
            return;
        _timer = 0;
        ShowSalePill();
        // The sale was on at the top of this method, so this holds only when it has ended since.
        if (!isSalesOn)
            RequestContent();
    }

    IEnumerator UpdateLoop()
    {
        while (true)
        {
            yield return new WaitSeconds(updateCardInterval);
            // Remembered before Refresh, which updates the sale data; the comparison then tells
            // whether a sale has begun or ended.
            var wasSalesOn = isSalesOn;
            Refresh();
            if (isSalesOn != wasSalesOn)
                RequestContent();
        }
    }

    // Without a placement the service is still connecting, and requests the content when it has.
    static void RequestContent()
    {
        if (offerwall is { offerwallPlacement: not null } wall)
            wall.RequestContent();
    }

    void Refresh()
    {
        GrayOutBanner();
        UpdateSalePillStatus();
        UpdateGoButtonState();
    }

    void GrayOutBanner()
    {
        foreach (var part in grayScaleObjects)
            part.SetGrayScaleValue(isReady ? 0 : 1);
    }

    void UpdateSalePillStatus()
    {
        offerwall?.saleChecker.UpdateSaleDataFromServer();
        ShowSalePill();
    }

    void ShowSalePill()
    {
        _timerText.text = isSalesOn ? offerwall!.saleChecker.UpdateTimerText() : "";
        // A sale on a wall that isn't ready is not advertised.
        _salePill.SetActive(isReady && isSalesOn);
    }

    void UpdateGoButtonState()
    {
        _goButton.interactable = isReady;
        _titleText.colour = isReady ? _defaultTitleColor : _grayColor;
    }
}
