/*
 * Shows the free crate as a countdown or a claim button and opens it on a press. Setup stores the
 * cooldown in UserDataService, from where both readyAt and the progress bar read it. Refresh
 * chooses between the two states and starts CountDown, which calls Refresh again at zero. A press
 * goes through the server sync check before the timer decides, and closing the crate's dialog
 * refreshes the card.
 */
namespace Gildenrow;

/// <summary>The free trunk: a countdown, then a present.</summary>
public sealed class TimerTrunkCard : StoreTrunkCard
{
    public enum OpenResult { Success, ClockError, ConnectionError, Cooldown }

    const string permanent = "Permanent", timeLimitedEvent = "TimeLimitedEvent";

    /// <summary>A lesson sets this to false while it opens the crate regardless of the timer.</summary>
    public static bool showErrorDialogs = true;

    SceneObject _claimButton = null!, _countdown = null!;
    ProgressBar _progressBar = null!;
    Text _timerText = null!;
    float _minPercentToShowProgress = 0.015f;
    RoutineHandle? _counting;
    bool _waitingForServerResponse;

    /// <summary>
    /// Static, so a subscriber hears of all free trunk cards and stays referenced until it
    /// unsubscribes.
    /// </summary>
    public static event Action<TimerTrunkCard, OpenResult>? OnTimerTrunkCardPressed;

    protected override Sprite? picture => crate.crateDisplayData?.goalIcon;

    static UserDataService service => UserDataService.instance;
    static DateTime readyAt => UserData.current!.lastCrateCollectTime.AddSeconds(service.timerCrateInSeconds);

    public override void Setup(SeasonCrateData seasonCrate, Action<CrateData>? callback = null)
    {
        // Has to come before the base call, whose Refresh already computes readyAt from this
        // cooldown.
        GetABResourceData();
        base.Setup(seasonCrate, callback);
    }

    static void GetABResourceData()
    {
        try
        {
            var content = service.contentMode == UserData.Content.TimeLimitedEvent ? timeLimitedEvent : permanent;
            service.timerCrateInSeconds = new TimerCrateABResourceData(content).GetResource().cooldownTimerInSeconds;
        }
        catch (Exception)
        {
            // Any failure to get the cooldown falls back to the store's configured interval, so
            // the card still works.
            Log.Error("ABResourceData for timer crate is not found");
            service.timerCrateInSeconds = DataManager.instance.storeConfigurationData.timerTrunkIntervalSeconds;
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        // Ends the earlier countdown, or two would write to the same bar and text.
        StopRoutine(_counting);
        var isReady = TimerService.instance!.now >= readyAt;
        _claimButton.SetActive(isReady);
        _countdown.SetActive(!isReady);
        // A hidden card starts no countdown; OnScreenEnter refreshes it later.
        if (!isReady && sceneObject.activeInHierarchy)
            _counting = StartRoutine(CountDown());
    }

    IEnumerator CountDown()
    {
        while (readyAt - TimerService.instance!.now is var left && left > TimeSpan.Zero)
        {
            var part = (float)(left.TotalSeconds / service.timerCrateInSeconds);
            // The bar runs from full to empty, and a tiny rest is drawn as 0: with a cooldown of
            // 3600 seconds that is anything under 54 seconds.
            _progressBar.progress = part < _minPercentToShowProgress ? 0 : part;
            _timerText.text = FormattingUtilities.GetFormattedFriendlyTime(left);
            yield return new WaitSeconds(1);
        }
        // Cleared first, so that Refresh doesn't stop the very routine it is called from.
        _counting = null;
        Refresh();
    }

    public override void OnCardPressed()
    {
        // One press at a time: the flag holds until a result arrives or the card is found
        // inactive.
        if (_waitingForServerResponse)
            return;
        _waitingForServerResponse = true;
        TryOpenTrunk(result =>
        {
            _waitingForServerResponse = false;
            if (result == OpenResult.Cooldown)
                PointToCountdown();
            OnTimerTrunkCardPressed?.Invoke(this, result);
        });
    }

    void PointToCountdown()
    {
        // Repeated presses would otherwise start the punch from a half-changed scale.
        Tween.Stop(_countdown);
        _countdown.placement.scale = new(1);
        Tween.Punch(_countdown.placement, 0.1f, 0.25f);
    }

    /// <summary>
    /// If the card is inactive when the sync succeeds, the crate stays unopened and onComplete
    /// isn't called.
    /// </summary>
    public void TryOpenTrunk(Action<OpenResult> onComplete) => ServerSyncChecker.DoCallbackIfSynced(
        () =>
        {
            // Who has left the store before the server's answer finds the trunk there.
            if (isActiveAndEnabled)
                AttemptOpenTrunk(onComplete);
            else
                _waitingForServerResponse = false;
        },
        error => onComplete(error == ServerSyncResult.ClockError ? OpenResult.ClockError : OpenResult.ConnectionError), showErrorDialogs);

    public void AttemptOpenTrunk(Action<OpenResult> onComplete)
    {
        var isReady = service.timeUntilFreeCrate <= TimeSpan.Zero;
        if (isReady)
            ForceOpenTrunk();
        onComplete(isReady ? OpenResult.Success : OpenResult.Cooldown);
    }

    /// <summary>
    /// Doesn't look at the timer; that is up to the caller, as AttemptOpenTrunk does.
    /// </summary>
    public void ForceOpenTrunk()
    {
        OwedStories.EndThoseThatGive<WaitForTimerCrateClosed>();
        ScreenManager.instance.RewardAndShowCrateDialog(crate, "Store",
            crate.crateDisplayDataType.crateDisplayType, "Crate Reward", "", "", false, _ => RefreshIfAlive());
    }

    // The store may have been rebuilt while the trunk was open.
    void RefreshIfAlive()
    {
        if (isAlive)
            Refresh();
    }
}
