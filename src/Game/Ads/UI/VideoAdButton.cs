/*
 * Runs the HUD's television, from the click to the payout bonus. A click tests the connection, the
 * answer picks a dialog, and the dialog calls back to start the ad with this button as its
 * delegate. A paid reward lengthens the bonus and may lead to a further offer, so the path can go
 * round several times. Initialize must run before the timer is kept up to date; events and the
 * frame check then refresh the same display.
 */
namespace Gildenrow;

/// <summary>The television in the HUD: an ad starts or extends the bonus on all payouts.</summary>
public sealed class VideoAdButton : Component, IAdMediationDelegate
{
    SceneObject _tile = null!, _screen = null!, _notification = null!, _timer = null!;
    Image _television = null!, _screenImage = null!;
    Sprite _availableTelevisionSprite = null!, _notAvailableTelevisionSprite = null!;
    Sprite? _originalScreenSprite;
    Text _timerText = null!;
    bool _isInitialized;
    long _secondsShown;

    /// <summary>False while the HUD's buttons are off.</summary>
    public bool canTriggerVideoAd { get; set; } = true;

    /// <summary>Set by a link: the next dialog that this button opens starts the ad by itself.</summary>
    public bool forceTriggerVideoAd { get; set; }

    /// <summary>One of this button's dialogs opens as soon as the test has answered.</summary>
    public bool isWaitingForConnectionTest { get; private set; }

    static AdBonusData? bonus => DataManager.instance.adBonusData;
    static AdMediationConfigurationData configuration => DataManager.instance.adMediationConfigurationData;
    static UILocalizationSettings texts => UILocalizationSettings.main;
    /// <summary>
    /// False too while there is no ad service, so callers need no null check for it.
    /// </summary>
    static bool isAdAvailable => AdMediation.current is { isAdAvailable: true };
    static bool isBonusActive => bonus?.IsBonusActive() == true;

    /// <summary>
    /// Taken before an event's picture can replace it, so HandleContentChanged can bring the usual
    /// one back.
    /// </summary>
    protected override void OnCreated() => _originalScreenSprite = _screenImage.sprite;

    public void Initialize()
    {
        // Ends earlier subscriptions first, so a second Initialize doesn't leave each handler
        // attached twice.
        subscriptions.EndAll();
        subscriptions.Add(AdMediation.current, it => it.onVideoAvailabilityChanged += HandleAvailabilityChanged,
            it => it.onVideoAvailabilityChanged -= HandleAvailabilityChanged);
        subscriptions.Add(AdMediation.current, it => it.onVideoStarted += UpdateState, it => it.onVideoStarted -= UpdateState);
        subscriptions.Add(UserDataService.instance, it => it.onContentChanged += HandleContentChanged,
            it => it.onContentChanged -= HandleContentChanged);
        _isInitialized = true;
        UpdateState();
        this.AfterSeconds(configuration.secondsDelayTillRewardingForAds, UpdateState);
    }

    /// <summary>
    /// The screen is lit whenever an ad is ready, but the notification also needs the bonus to be
    /// off. With an ad ready and a bonus running, the player sees the lit screen and the timer
    /// only.
    /// </summary>
    public void UpdateState()
    {
        _timer.SetActive(isBonusActive);
        _television.sprite = isAdAvailable ? _availableTelevisionSprite : _notAvailableTelevisionSprite;
        _screen.SetActive(isAdAvailable);
        _notification.SetActive(isAdAvailable && !isBonusActive);
    }

    // The bonus runs without a server too, so its timer doesn't wait for the ad service.
    protected override void OnFrame()
    {
        if (!_isInitialized)
            return;
        // No event tells of the bonus starting or ending, so the timer's own active state serves
        // as the last known one and is compared in each frame.
        if (_timer.activeSelf != isBonusActive)
            UpdateState();
        if (!_timer.activeSelf)
            return;
        // The bonus can't be null here: the timer is active only if isBonusActive was true, and
        // that needs the data.
        var left = bonus!.GetRemainingTime();
        // The text is built anew only when the whole second changes: 59.9 and 59.1 seconds both
        // count as 59.
        if ((long)left.TotalSeconds == _secondsShown)
            return;
        _secondsShown = (long)left.TotalSeconds;
        _timerText.text = FormattingUtilities.GetFriendlyTimeInTwoUnits(left);
    }

    void HandleAvailabilityChanged(bool isAvailable) => UpdateState();

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        TelevisionPicture.Show(_screenImage, newContent, _originalScreenSprite);
        UpdateState();
    }

    public void HandleButtonClicked()
    {
        AdMediation.current?.Initialize();
        if (!canTriggerVideoAd || isWaitingForConnectionTest)
            return;
        // Checked before the connection test, so without an ad a click gives only the tip, even
        // while a bonus is running.
        if (!isAdAvailable)
        {
            HudTip.current?.Show(_tile, texts.noFilmNow);
            return;
        }
        TestConnection(HandleConnectionTested);
    }

    void TestConnection(Action<bool> onTested)
    {
        // Set before the test starts. If the answer came at once and the flag were set afterwards,
        // it would stay true and block all later clicks.
        isWaitingForConnectionTest = true;
        ConnectionTester.ForceConnectionTest(isConnected =>
        {
            isWaitingForConnectionTest = false;
            onTested(isConnected);
        });
    }

    /// <summary>
    /// The ad's state is read again, as it may have changed during the test. An available ad
    /// outweighs a failed test. With bonus time left the bonus dialog opens, and without an ad its
    /// button leads to HandleVideoStart, which can grant the bonus anyway.
    /// </summary>
    void HandleConnectionTested(bool isConnected)
    {
        UISounds.Play(sounds => sounds.openMenu);
        var hasTimeLeft = bonus!.GetRemainingTime() > TimeSpan.Zero;
        if (!isAdAvailable && !isConnected)
            AdMessages.ShowNoAds(isConnected: false);
        else if (hasTimeLeft)
            ShowBonusDialog(isAdAvailable ? HandleWatchVideo : HandleVideoStart);
        else if (isAdAvailable)
            ShowConfirmDialog();
    }

    void ShowConfirmDialog() => ScreenManager.instance.ShowDialogAsync<VideoAdConfirmDialog>("VideoAdConfirmDialog", true, false, dialog =>
    {
        dialog.Initialize(HandleWatchVideo, null);
        if (TakeForcedStart())
            dialog.ForceWatchAds();
    });

    void ShowBonusDialog(Action start) =>
        ScreenManager.instance.ShowDialogAsync<VideoAdWithBonusConfirmDialog>("VideoAdWithBonusConfirmDialog", true, false, dialog =>
        {
            dialog.Initialize(start, null);
            // ForceWatchAds is an iterator and does nothing until a routine runs it. The routine
            // belongs to this button, not to the dialog.
            if (TakeForcedStart())
                StartRoutine(dialog.ForceWatchAds());
        });

    /// <summary>
    /// Reads and clears the flag in one step, so a link forces one dialog and not the ones after
    /// it.
    /// </summary>
    bool TakeForcedStart()
    {
        var isForced = forceTriggerVideoAd;
        forceTriggerVideoAd = false;
        return isForced;
    }

    public void HandleWatchVideo() => AdMediation.instance.ShowRewardedVideoAd(configuration.GetAdPlacementName("Multiplier"), this);

    /// <summary>When no ad is available, the bonus is granted without one.</summary>
    public void HandleVideoStart()
    {
        // Asks again at the press, because an ad may have arrived while the dialog was open.
        if (isAdAvailable)
        {
            HandleWatchVideo();
            return;
        }
        GiveVideoReward(hasError: false);
        AdMessages.Show(texts.videoAdsNoAdsAvailableTitleRewarded, texts.videoAdsNoAdsAvailableRewardedContent, texts.allRight);
        Vantry.Instance.SendEvent(new ZRWActionEvent("Video Ad Unavailable", Source()));
    }

    public string Source() => AdSources.WithEvent("ZRW_Multiplier");

    public AdRewardType GetAdRewardType() => AdRewardType.Multiplier;

    public void GiveVideoReward(bool hasError)
    {
        // Must come first, since the remaining time read below has to include this reward.
        VideoAdButtonUtils.GiveVideoReward();
        // The bonus ends with its event, so another ad would bring nothing.
        if (EventService.isInClosedEvent)
            return;
        // Offers another ad only while there is room for it. With a maximum of 24 hours and an
        // offset of 1, a bonus of 22 hours leads to a new offer, and one of 23 to the success
        // dialog.
        if (bonus!.GetRemainingTime() < configuration.maxBonusTime - configuration.maxBonusDisplayOffset)
            TestConnection(OfferAnother);
        else
            ScreenManager.instance.ShowDialogAsync<VideoAdSuccessDialog>("VideoAdSuccessDialog", true, false);
    }

    void OfferAnother(bool isConnected)
    {
        // Either a connection or a loaded ad is enough, as HandleVideoStart copes with both cases.
        if (isConnected || isAdAvailable)
            ShowBonusDialog(HandleVideoStart);
        else
            AdMessages.Show(texts.videoAdsNoAdsAvailableTitleRewarded, texts.videoAdsNoInternetConnectionRewardedContent, texts.okButton);
    }

    public void HandleVideoRewardFailed(string error) => AdMessages.ShowVideoError();
}
