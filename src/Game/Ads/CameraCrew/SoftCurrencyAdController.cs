/*
 * Runs the crew's cycle: a saved time, a trigger armed for it, and RefreshCameraCrew, which checks
 * the requirements and shows or removes the crew. The time belongs to the current content's saved
 * data, while the trigger, the crew and its place are held here and change with the content.
 * Initialize subscribes and picks up a saved wait; InitializeCameraCrew is what starts a first
 * one. Places join through AddCameraCrewParent, and the spare one serves only when none of them is
 * free.
 */
namespace Gildenrow;

/// <summary>Sends the camera crew to a business now and then. It pays soft currency for an ad.</summary>
public sealed partial class SoftCurrencyAdController : Component
{
    const string TimerId = "LIQUOR AD TIMER";

    AssetReferenceTemplate _cameraCrewTemplate = new();
    // Where the crew stands when no business has room: the next refresh may be hours away.
    MapCameraCrewParent? _sparePlace;
    readonly List<ICameraCrewParent> _cameraCrewParents = [];
    TimerService.TimerEventRequest? _timerRequest;
    SoftCurrencyAdCameraCrew? _currentCameraCrew;
    ICameraCrewParent? _currentParent;
    UserDataService? _player;
    AdMediation? _ads;
    /// <summary>
    /// Read only when a wait is drawn, so a change doesn't touch the wait that already runs.
    /// </summary>
    bool _isAltAdTimerEnabled;

    static TimerService clock => TimerService.instance!;
    static SoftCurrencyAdInfo info => AdMediation.softCurrencyAdInfo!;
    static bool isAdAvailable => AdMediation.current is { isAdAvailable: true };
    /// <summary>
    /// The event has no season threshold; only the town compares the index.
    /// </summary>
    static bool isSeasonReached => AdSources.isInEvent || UserData.current!.seasonIndex >= info.softCurrencyVideoAdUnlockSeason;

    // When the crew comes next. Each content has its own; an unset time counts as reached.
    static DateTime availableTime
    {
        get => UserData.current!.softCurrencyAdAvailableTime;
        set => UserData.current!.softCurrencyAdAvailableTime = value;
    }

    public void Initialize()
    {
        (_player, _ads) = (UserDataService.instance, AdMediation.current);
        _player.onAscensionStarted += RemoveCameraCrew;
        _player.onAscensionFinished += HandleAscensionFinished;
        _player.onContentChanged += HandleContentChanged;
        _player.onSkipTime += SkipTime;
        _ads?.onVideoAvailabilityChanged += HandleVideoAvailabilityChanged;
        SoftCurrencyAdEvent.OnAltSoftCurrencyAdTimerBoolChanged += HandleAltAdTimerChanged;
        // Comes after the subscription above, because the answer arrives through that signal.
        SoftCurrencyAdEvent.RefreshRequested();
        // An unset time is left to InitializeCameraCrew, which draws the first wait.
        if (availableTime != DateTime.MinValue)
            ListenForTimeRequirement();
    }

    protected override void OnDestroyed()
    {
        _player?.onAscensionStarted -= RemoveCameraCrew;
        _player?.onAscensionFinished -= HandleAscensionFinished;
        _player?.onContentChanged -= HandleContentChanged;
        _player?.onSkipTime -= SkipTime;
        _ads?.onVideoAvailabilityChanged -= HandleVideoAvailabilityChanged;
        SoftCurrencyAdEvent.OnAltSoftCurrencyAdTimerBoolChanged -= HandleAltAdTimerChanged;
        if (_timerRequest != null)
            TimerService.instance?.CancelTrigger(_timerRequest);
    }

    /// <summary>Starts the wait, or goes on with the saved one.</summary>
    public void InitializeCameraCrew()
    {
        if (availableTime == DateTime.MinValue)
        {
            ScheduleNextCameraCrew();
            return;
        }
        // The trigger covers a wait that still runs, and the refresh covers a saved time that has
        // already passed.
        ListenForTimeRequirement();
        RefreshCameraCrew();
    }

    /// <summary>
    /// The time alone isn't enough. If it is reached while no ad is available, the crew comes
    /// later, when HandleVideoAvailabilityChanged refreshes.
    /// </summary>
    public bool AllRequirementsMet() => isAdAvailable && isSeasonReached && clock.now >= availableTime && info.canVideoCrewAppear;

    public void AddCameraCrewParent(ICameraCrewParent parent) => _cameraCrewParents.Add(parent);

    public void RemoveCameraCrewParent(ICameraCrewParent parent) => _cameraCrewParents.Remove(parent);

    public void Show() => _currentCameraCrew?.sceneObject.SetActive(true);

    public void Hide() => _currentCameraCrew?.sceneObject.SetActive(false);

    /// <summary>A time skip that the player bought shortens a running wait.</summary>
    public void SkipTime(double timeInHours)
    {
        // Without an ad or the needed season, or once the time is reached, a skip changes nothing.
        if (isAdAvailable && isSeasonReached && availableTime > clock.now)
            ShortenWait(TimeSpan.FromHours(timeInHours));
    }

    /// <summary>A developer's way to let time pass.</summary>
    public void SimulateTime(float seconds)
    {
        if (availableTime != DateTime.MinValue)
            ShortenWait(TimeSpan.FromSeconds(seconds));
    }

    void ShortenWait(TimeSpan by)
    {
        // With 3 h left, a skip of 4 h puts the time 1 h into the past. The trigger must be armed
        // again, as it still has the old time.
        availableTime -= by;
        ListenForTimeRequirement();
    }

    void HandleVideoAvailabilityChanged(bool isAvailable) => RefreshCameraCrew();

    void HandleAltAdTimerChanged(bool isEnabled) => _isAltAdTimerEnabled = isEnabled;

    void HandleAscensionFinished()
    {
        // The old wait is dropped: the time counts as reached at once, so a crew can come right
        // after the ascension if the other requirements hold.
        availableTime = clock.now;
        InitializeCameraCrew();
    }

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        // The wait armed for the old content must not fire in the new one. Its time isn't lost, as
        // it is saved with that content.
        clock.CancelTrigger(_timerRequest);
        RemoveCameraCrew();
        TaskManager.CreateTask(InitializeOnNewPanels()).Start();
    }

    IEnumerator InitializeOnNewPanels()
    {
        yield return new WaitForEndOfFrame();
        // The component may be destroyed during the wait. OnDestroyed has then already run, and a
        // trigger armed now would not be cancelled by it.
        if (isAlive)
            InitializeCameraCrew();
    }

    void ScheduleNextCameraCrew()
    {
        availableTime = clock.now.AddSeconds(CalculateAdInterval());
        ListenForTimeRequirement();
    }

    float CalculateAdInterval() => _isAltAdTimerEnabled
        ? Chance.Range((float)info.alternateSoftCurrencyVideoAdMinInterval, (float)info.alternateSoftCurrencyVideoAdMaxInterval)
        : Chance.Range((float)info.softCurrencyVideoAdMinInterval, (float)info.softCurrencyVideoAdMaxInterval);

    void ListenForTimeRequirement() => clock.Arm(ref _timerRequest, TimerId, availableTime, RefreshCameraCrew);

    void RefreshCameraCrew()
    {
        // May be called at any moment: a crew that stands is left in place, and one whose
        // requirements lapse is removed without a new wait. Its time stays reached, so it can
        // return with the next refresh.
        if (!AllRequirementsMet())
            RemoveCameraCrew();
        else if (!_currentCameraCrew.Exists())
            ShowCameraCrew();
    }

    void ShowCameraCrew()
    {
        // The field may still hold a crew that no longer exists; its notification and its place
        // are released before a new one is made.
        RemoveCameraCrew();
        // A listed place may already be destroyed, so isAlive is asked before the place itself.
        var free = _cameraCrewParents.FindAll(parent => parent.placement.sceneObject.isAlive && parent.IsAvailableForCameraCrew());
        if (free.Count == 0 && _sparePlace is { } spare && spare.IsAvailableForCameraCrew())
            free.Add(spare);
        // No new wait is drawn here. The time stays reached, and the next refresh tries again.
        if (free.Count == 0 || _cameraCrewTemplate.asset is not { } template)
            return;
        _currentCameraCrew = Stage.Create<SoftCurrencyAdCameraCrew>(template);
        _currentCameraCrew.Initialize(this);
        _currentParent = free[Chance.Below(free.Count)];
        _currentParent.AssignCameraCrew(_currentCameraCrew);
        MapNotificationsPanel.Set(_currentCameraCrew, true, _currentCameraCrew.sceneObject, _currentCameraCrew.placement);
    }

    void RemoveCameraCrew()
    {
        if (_currentCameraCrew is not { } crew)
            return;
        MapNotificationsPanel.Set(crew, false, crew.sceneObject, null);
        _currentParent?.RemoveCameraCrew();
        (_currentCameraCrew, _currentParent) = (null, null);
        // Destroyed only after the fields are cleared: HandleCrewDestroyed then doesn't take it
        // for the current crew and schedules no replacement.
        crew.sceneObject.Destroy();
    }

    /// <summary>A crew is destroyed with the map panel that it stands on; a new one is placed in the next frame.</summary>
    internal void HandleCrewDestroyed(SoftCurrencyAdCameraCrew crew)
    {
        if (crew != _currentCameraCrew)
            return;
        // The available time isn't touched, so the replacement needs no new wait.
        RemoveCameraCrew();
        if (isActiveAndEnabled)
            this.AfterFrame(RefreshCameraCrew);
    }
}
