/*
 * Takes a rewarded ad from request to decision. ShowRewardedVideoAd stores the requester and opens
 * an activity indicator; once that is up, HandleIndicatorReady starts a timer and asks the
 * provider for the ad. The provider's events, the timer or a failed indicator then lead to
 * CompleteVideoAd, which rewards or refuses and clears _currentAdDelegate, so that later outcomes
 * of the same request are ignored. Closing the ad is separate: it restores the audio and loads the
 * next ad, and may come before or after the decision.
 */
namespace Gildenrow;

// A rewarded ad, from the request to the decision about its reward.
public sealed partial class AdMediation
{
    /// <summary>
    /// Seconds. The forced timeout must stay the shorter one, or the indicator's timer would end
    /// the request first with NeverStarted.
    /// </summary>
    const float RemoveActivityIndicatorDelay = 15, ForcedTimeoutDelay = 3;

    static readonly AdMediationError TimedOut = new("Waiting for video ad to complete timed out."),
        NeverStarted = new("The video ad didn't start."), NoIndicator = new("The activity indicator couldn't be shown.");

    /// <summary>
    /// Null when no request awaits a decision.
    /// </summary>
    IAdMediationDelegate? _currentAdDelegate;
    ActivityIndicatorDialog? _activityDialog;
    RoutineHandle? _removeActivityIndicatorRoutine;
    string _currentPlacement = "";
    /// <summary>
    /// Tells a slow start from a long ad: it decides whether the timer fails the request, and
    /// whether the requester hears of a failure.
    /// </summary>
    bool _hasRewardedVideoAdOpened;
    int _adLoadRetryAttempt;

    public event Action? onVideoStarted, onVideoClosed;
    public event Action<bool>? onVideoAvailabilityChanged;

    /// <summary>The requester has its reward, and the save has begun.</summary>
    public event Action<AdMediationInfo, AdRewardType>? onAdRewarded;

    public bool isAdAvailable => !_forceNoAdsAvailable && _adProvider?.IsRewardedVideoAvailable() == true;

    /// <summary>From a request until its decision, or until its ad is closed.</summary>
    public bool isAdPlaying { get; private set; }

    public void ShowSimulatedRewardedVideoAd(IAdMediationDelegate rewardedVideoHandler) => ShowRewardedVideoAd("", rewardedVideoHandler);

    /// <summary>A request that is still open is replaced without notice.</summary>
    public void ShowRewardedVideoAd(string placementName, IAdMediationDelegate rewardedVideoHandler)
    {
        // The tracking prompt, where there is one, comes first and continues with Begin. An
        // earlier request is replaced only then, not at this call.
        if (_attController != null)
            _attController.ShowATTIfValid(ATTController.ATTPlacement.PreAd, Begin);
        else
            Begin();

        void Begin()
        {
            (isAdPlaying, _hasRewardedVideoAdOpened) = (true, false);
            (_currentPlacement, _currentAdDelegate) = (placementName, rewardedVideoHandler);
            ScreenManager.instance.ShowDialogAsync<ActivityIndicatorDialog>("ActivityIndicatorDialog", true, false, HandleIndicatorReady,
                onNotShown: () => CompleteVideoAd(AdMediationInfo.Empty, NoIndicator));
        }
    }

    void HandleIndicatorReady(ActivityIndicatorDialog dialog)
    {
        // Clears the indicator and timer of a replaced request before the new ones are stored.
        RemoveActivityIndicator();
        _activityDialog = dialog;
        _removeActivityIndicatorRoutine = this.AfterSeconds(RemoveActivityIndicatorDelay, HandleIndicatorTimeUp);
        // When ads are disabled for the device, the player isn't made to suffer: the request takes
        // the path of a watched ad and is rewarded without one.
        if (!IsAdsEnabled())
            HandleRewardedAdRewardedEvent("", new(_currentPlacement, "NoNetwork", "NoAdUnit"));
        else if (FORCE_AD_TIMEOUT)
            this.AfterSeconds(ForcedTimeoutDelay, () => CompleteVideoAd(AdMediationInfo.Empty, TimedOut));
        else if (_currentPlacement == "")
            _adProvider?.ShowRewardedAd();
        else
            _adProvider?.ShowRewardedAd(_currentPlacement);
    }

    // An ad that has started may take as long as it likes.
    void HandleIndicatorTimeUp()
    {
        if (_hasRewardedVideoAdOpened)
            RemoveActivityIndicator();
        else
            CompleteVideoAd(AdMediationInfo.Empty, NeverStarted);
    }

    void RemoveActivityIndicator()
    {
        if (_activityDialog.Exists())
            _activityDialog.Close();
        _activityDialog = null;
        // A timer left running would hit the next request: if one is decided after 5 seconds and
        // another begins at 6, the old timer would fail the new one 9 seconds in.
        StopRoutine(_removeActivityIndicatorRoutine);
    }

    void CompleteVideoAd(AdMediationInfo info, AdMediationError error)
    {
        RemoveActivityIndicator();
        // The first outcome has already cleared the requester, so a second one can't reward twice.
        if (_currentAdDelegate is not { } requester)
            return;
        // A default error stands for success.
        var isSuccess = error == default;
        Report(requester, error);
        var isRewardable = !isSuccess && configuration.IsErrorMessageRewardable(error);
        // The finally block ends the request even when the requester throws; otherwise it would
        // stay open, with isAdPlaying true.
        try
        {
            // Success needs no connection. An error pays only if the configuration lists it as
            // rewardable and the device is online, and the requester is then told hasError.
            if (isSuccess || isRewardable && ConnectionTester.isConnected)
                GiveVideoReward(requester, info, hasError: !isSuccess);
            if (isRewardable)
                Vantry.Instance.SendEvent(new ZRWActionEvent("Video Ad Error Credit", requester.Source()));
            // May follow GiveVideoReward for the same request, when a rewardable error comes
            // before the start, so requesters must bear both calls. After the start they hear
            // nothing of a failure here and depend on onVideoClosed.
            if (!isSuccess && !_hasRewardedVideoAdOpened)
                requester.HandleVideoRewardFailed(error.ToString());
        }
        finally
        {
            (_currentAdDelegate, isAdPlaying) = (null, false);
        }
    }

    void Report(IAdMediationDelegate requester, AdMediationError error)
    {
        if (error != default)
        {
            Log.Error($"Rewarded video show failed: {error}");
            BugSnagHelper.Notify(new InvalidOperationException($"{BreadCrumbTag} Rewarded video show failed: {error}"));
            return;
        }
        Vantry.Instance.SendEvent(new ZRWActionEvent("Video Ad Complete", AdSources.WithEvent(_currentPlacement)));
        BugSnagHelper.LogBreadCrumb(BreadCrumbTag + " CompleteVideoAd",
            new Dictionary<string, object> { ["adDelegateSource"] = requester.Source() });
    }

    void GiveVideoReward(IAdMediationDelegate requester, AdMediationInfo info, bool hasError)
    {
        // The reward has to be applied before the save begins, or the save would miss it.
        requester.GiveVideoReward(hasError);
        GenericStore.instance.SaveAsync(null, StoreServiceType.Both);
        onAdRewarded?.Invoke(info, requester.GetAdRewardType());
    }

    void FollowRewardedAds(IAdProvider provider)
    {
        provider.onRewardedAdLoadedEvent += HandleRewardedAdLoadedEvent;
        provider.onRewardedAdLoadFailedEvent += HandleRewardedAdLoadFailedEvent;
        provider.onRewardedAdStartEvent += HandleRewardedAdStartEvent;
        provider.onRewardedAdRewardedEvent += HandleRewardedAdRewardedEvent;
        provider.OnRewardedAdFailedToDisplayEvent += HandleRewardedAdFailedToDisplayEvent;
        provider.onRewardedAdClosedEvent += HandleRewardedAdClosed;
    }

    void HandleRewardedAdLoadedEvent(string adUnitId, AdMediationInfo info)
    {
        LeaveBreadCrumb(nameof(HandleRewardedAdLoadedEvent), info);
        _adLoadRetryAttempt = 0;
        AnnounceAvailability();
    }

    void HandleRewardedAdLoadFailedEvent(string adUnitId, AdMediationError error)
    {
        LeaveBreadCrumb(nameof(HandleRewardedAdLoadFailedEvent), null, error);
        AnnounceAvailability();
        if (!MayPreloadNow())
            return;
        // With a maximum of 30 the waits are 2, 4, 8, 16 and then 30 seconds. Pow works in
        // doubles, so a long run of failures can't overflow and the maximum still holds.
        var wait = Math.Min(Math.Pow(2, ++_adLoadRetryAttempt), configuration.maximumAdLoadDelayTimeSeconds);
        this.AfterSeconds(wait, _adProvider!.LoadRewardedAd);
    }

    void HandleRewardedAdStartEvent(string adUnitId, AdMediationInfo info)
    {
        LeaveBreadCrumb(nameof(HandleRewardedAdStartEvent), info);
        Vantry.Instance.SendEvent(new ZRWActionEvent("Video Ad Start", _currentAdDelegate?.Source()));
        AudioController.instance.PauseAudio();
        UnixTimerService.instance.SaveTimeOnPause();
        // Set before listeners are told, so that they and the timer already see a started ad.
        _hasRewardedVideoAdOpened = true;
        onVideoStarted?.Invoke();
    }

    void HandleRewardedAdRewardedEvent(string adUnitId, AdMediationInfo info)
    {
        LeaveBreadCrumb(nameof(HandleRewardedAdRewardedEvent), info);
        // A forced error turns even a fully watched ad into a failure.
        CompleteVideoAd(info, FORCE_DEBUG_ERRORS ? DEBUG_ERROR : default);
    }

    void HandleRewardedAdFailedToDisplayEvent(string adUnitId, AdMediationInfo info, AdMediationError error)
    {
        LeaveBreadCrumb(nameof(HandleRewardedAdFailedToDisplayEvent), info, error);
        AnnounceAvailability();
        CompleteVideoAd(info, FORCE_DEBUG_ERRORS ? DEBUG_ERROR : error);
        PreloadRewardedAd();
    }

    // The requester is kept: some networks report the reward after the close.
    void HandleRewardedAdClosed(string adUnitId, AdMediationInfo info)
    {
        LeaveBreadCrumb(nameof(HandleRewardedAdClosed), info);
        // Cleared although the decision may still be open; _currentAdDelegate alone tells whether
        // it is.
        isAdPlaying = false;
        onVideoClosed?.Invoke();
        AudioController.instance.UnPauseAudio();
        RemoveActivityIndicator();
        AnnounceAvailability();
        PreloadRewardedAd();
        _attController!.ShowATTIfValid(ATTController.ATTPlacement.PostAd, null);
    }

    void PreloadRewardedAd()
    {
        // A refusal is noted by MayPreloadNow, and HandleMemoryRiskLevelChanged tries again later.
        if (MayPreloadNow())
            _adProvider!.LoadRewardedAd();
    }

    /// <summary>
    /// Sends the present state, also when it hasn't changed since the last time.
    /// </summary>
    void AnnounceAvailability() => onVideoAvailabilityChanged?.Invoke(isAdAvailable);
}
