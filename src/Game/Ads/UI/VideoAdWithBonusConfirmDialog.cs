/*
 * Shows how much of the bonus is left and lets the player add to it. Initialize sets the button by
 * the ad's availability, follows later changes, and starts both a time limit for the wait and a
 * countdown that refreshes once a second. The button ends in the caller's callback, which decides
 * whether an ad is shown.
 */
namespace Gildenrow;

/// <summary>Shows the running bonus and offers another ad. When none comes, its button works after a while anyway.</summary>
public sealed class VideoAdWithBonusConfirmDialog : DialogBase
{
    Text _titleText = null!, _profitsDoubledText = null!, _watchAnotherVideoText = null!, _watchButtonText = null!, _timerText = null!;
    Slider _durationSlider = null!;
    Button _watchButton = null!;
    SceneObject _loadingSpinner = null!;
    Action? _onVideoStarted, _onClosed;
    RoutineHandle? _availabilityWait;
    AdMediation? _ads;

    static AdMediationConfigurationData configuration => DataManager.instance.adMediationConfigurationData;

    public void Initialize(Action? onVideoStarted, Action? onClosed)
    {
        (_onVideoStarted, _onClosed, _ads) = (onVideoStarted, onClosed, AdMediation.instance);
        // The event tells only of changes, so the first state is set by hand.
        HandleVideoAvailabilityChanged(_ads.isAdAvailable);
        _ads.onVideoAvailabilityChanged += HandleVideoAvailabilityChanged;
        // After this wait the button works without an ad, so the callback must cope with none
        // being there, as VideoAdButton.HandleVideoStart does.
        if (!_ads.isAdAvailable)
            _availabilityWait = this.AfterSeconds(configuration.waitingPeriodForAdsAvailabilityCheck, () => ShowReady(true));

        var texts = UILocalizationSettings.main;
        _titleText.text = VideoAdConfirmDialog.title;
        _profitsDoubledText.text = texts.videoAdConfirmDialogProfitsDoubled;
        _watchAnotherVideoText.text = texts.videoAdConfirmDialogWatchAnother;
        _watchButtonText.text = texts.videoAdConfirmDialogAddHours;
        StartRoutine(CountDown(configuration.maxBonusTime));
    }

    /// <summary>
    /// The ad service can outlive the dialog and would go on calling it. Before Initialize _ads is
    /// null and nothing is removed.
    /// </summary>
    protected override void OnDestroyed() => _ads?.onVideoAvailabilityChanged -= HandleVideoAvailabilityChanged;

    public void HandleVideoAvailabilityChanged(bool available)
    {
        ShowReady(available);
        if (available)
            StopRoutine(_availabilityWait);
    }

    public void HandleWatchButtonPressed() => CloseWith(_onVideoStarted);

    public override void HandleCloseButtonPress() => CloseWith(_onClosed);

    /// <summary>Presses the watch button as soon as it works.</summary>
    public IEnumerator ForceWatchAds()
    {
        // Looks once per frame. The caller's component runs this routine, so it must notice by
        // itself when the dialog is gone.
        while (isAlive && !_watchButton.interactable)
            yield return null;
        // The loop also ends when the dialog dies, and then nothing may be pressed.
        if (isAlive)
            HandleWatchButtonPressed();
    }

    void ShowReady(bool isReady)
    {
        _watchButton.SetPressable(isReady, "button-teal");
        _loadingSpinner.SetActive(!isReady);
    }

    IEnumerator CountDown(TimeSpan longest)
    {
        while (true)
        {
            var left = DataManager.instance.adBonusData.GetRemainingTime();
            _timerText.text = FormattingUtilities.GetFormattedFriendlyTime(left);
            // The share of the longest bonus: 6 hours left of 24 put the slider at 0.25.
            _durationSlider.value = (float)(left / longest);
            yield return new WaitSeconds(1);
        }
    }
}
