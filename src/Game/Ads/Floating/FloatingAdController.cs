/*
 * Times the floating ad by a date saved in the current content's progress and a trigger armed for
 * it. SetupFloatingAd checks the requirements, starts the session buffer and arms the trigger;
 * when it fires, the ad pops up or the date moves on by a short retry. A fade or a granted reward
 * then sets the next date, which closes the loop. Initialize has to hand over the FloatingAd
 * first, since nothing pops up without it.
 */
namespace Gildenrow;

/// <summary>Decides when the floating ad leans in, separately for town and event.</summary>
public sealed class FloatingAdController : IResettable
{
    const float RetrySeconds = 5;

    static FloatingAdController? _instance;

    readonly FloatingAdSettings _mainSettings = Find(FloatingAdSettings.MAIN_PARAMETER);
    readonly FloatingAdSettings _eventSettings = Find(FloatingAdSettings.EVENT_PARAMETER);
    FloatingAd? _floatingAd;
    TimerService.TimerEventRequest? _timerEvent;
    UserDataService? _player;
    Task? _bufferTask;

    FloatingAdController() => this.RegisterForReset();

    public static FloatingAdController instance => _instance ??= new();

    static TimerService clock => TimerService.instance!;
    static UserProgressData progress => UserData.current!.currentUserDataProgress!;
    static bool isInTown => UserDataService.instance.contentMode == UserData.Content.Permanent;

    FloatingAdSettings currentSettings => isInTown ? _mainSettings : _eventSettings;
    bool isBufferActive => _bufferTask is { Running: true };

    /// <summary>
    /// Without a remote configuration or a matching entry, a settings object with its initial
    /// values serves, so callers need no null check.
    /// </summary>
    static FloatingAdSettings Find(string parameterName) =>
        RemoteConfigService.current?.FindSettings<FloatingAdSettings>(parameterName) ?? new();

    public void Initialize(FloatingAd floatingAd)
    {
        // Without this, a second Initialize would have each event handled twice.
        Unsubscribe();
        (_floatingAd, _player) = (floatingAd, UserDataService.instance);
        _player.onAscensionStarted += StopFlying;
        _player.onAscensionFinished += SetupFloatingAd;
        _player.onContentChanged += HandleContentChanged;
        SetupFloatingAd();
    }

    /// <summary>
    /// Call after the settings have changed. Cancels the waiting trigger, so that an ad that is now switched off doesn't come once
    /// more.
    /// </summary>
    public void Reinitialize()
    {
        clock.CancelTrigger(_timerEvent);
        SetupFloatingAd();
    }

    public void Reset()
    {
        Unsubscribe();
        // The next access to instance creates a new controller, which looks up its settings again.
        _instance = null;
    }

    void Unsubscribe()
    {
        _player?.onAscensionStarted -= StopFlying;
        _player?.onAscensionFinished -= SetupFloatingAd;
        _player?.onContentChanged -= HandleContentChanged;
    }

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        StopFlying();
        // If the new content doesn't meet the requirements, SetupFloatingAd arms nothing, and the
        // old content's trigger would still fire.
        clock.CancelTrigger(_timerEvent);
        SetupFloatingAd();
    }

    void StopFlying()
    {
        if (_floatingAd is { IsActive: true })
            _floatingAd.ExplodeWithoutReward();
    }

    /// <summary>
    /// The minimum season holds in town only; the event needs just its own switch.
    /// </summary>
    bool AreRequirementsMet() =>
        currentSettings.isEnabled && (!isInTown || UserData.current!.permanentSeasonNumber >= _mainSettings.minSeasonRequired);

    void SetupFloatingAd()
    {
        if (!AreRequirementsMet())
            return;
        // A running buffer isn't restarted, so an ascension or content change doesn't prolong it.
        // Once it has ended, each setup starts another.
        if (!isBufferActive)
            _bufferTask = new Task(SessionStartBuffer());
        AdFlag.ReportGroup(currentSettings);
        // Only an unset date draws a new interval; a saved one is kept, so setting up again
        // doesn't postpone the ad.
        if (progress.floatingAdAvailableTime == DateTime.MinValue)
            SetFloatingAdTimer(GenerateInterval());
        else
            ListenForTimer();
    }

    IEnumerator SessionStartBuffer()
    {
        // The settings are read one frame later, so the length is that of the content current by
        // then.
        yield return null;
        yield return new WaitSeconds(currentSettings.sessionStartPopUpBuffer);
    }

    float GenerateInterval() => Chance.Range(currentSettings.minPopUpInterval, currentSettings.maxPopUpInterval);

    void SetFloatingAdTimer(float seconds)
    {
        progress.floatingAdAvailableTime = clock.now.AddSeconds(seconds);
        ListenForTimer();
    }

    void ListenForTimer() =>
        clock.Arm(ref _timerEvent, "FLOATING AD TIMER " + progress.contentName, progress.floatingAdAvailableTime, HandleTimerTriggered);

    void HandleTimerTriggered()
    {
        if (CanPopUp())
            _floatingAd!.PopUp(currentSettings, HandleFloatingAdTapped, HandleFloatingAdFaded);
        else
            SetFloatingAdTimer(RetrySeconds);
    }

    /// <summary>
    /// A missing screen manager or map screen fails the patterns and so counts as busy.
    /// </summary>
    bool CanPopUp() => _floatingAd.Exists() && !isBufferActive && clock.now >= progress.floatingAdAvailableTime
        && ScreenManager.current is { isDialogOpen: false, inCharacterRevealSequence: false, inBusinessSparkleSequence: false } screens
        && screens.mapScreen is { businessSparkleSequenceActive: false };

    void HandleFloatingAdTapped()
    {
        // The next date isn't set here but in HandleRewardAvailable, once the reward is
        // determined.
        new FloatingAdRewarder(currentSettings.rewardSettings).DetermineReward(HandleRewardAvailable);
        Vantry.Instance.SendEvent(new ActionEvent("Caught FloatingAd", AdSources.place, ""));
    }

    void HandleFloatingAdFaded()
    {
        // A miss brings a fixed wait instead of a drawn one.
        SetFloatingAdTimer(currentSettings.intervalIfMissed);
        Vantry.Instance.SendEvent(new ActionEvent("Missed FloatingAd", AdSources.place, ""));
    }

    void HandleRewardAvailable(FloatingAdReward reward)
    {
        _floatingAd!.LootExplode(reward);
        // The ad may have been switched off while it flew. No date is set then, and the loop rests
        // until the next setup.
        if (AreRequirementsMet())
            SetFloatingAdTimer(GenerateInterval());
    }
}
