namespace Gildenrow;

/// <summary>The base of the map's pointers to the free crate. It decides again whether to show whenever that may have changed.</summary>
public abstract class FreeCrateSign : Component
{
    TimerService.TimerEventRequest? _crateReadyTrigger;
    UserData? _player;

    protected static ScreenManager screens => ScreenManager.instance;
    static UserDataService service => UserDataService.instance;

    public abstract void TryActivate(ScreenID currentScreen);

    protected override void OnStarted() => TaskManager.CreateTask(FollowWhenLoaded()).Start();

    // The HUD is created before the player is loaded.
    IEnumerator FollowWhenLoaded()
    {
        while (isAlive && (ScreenManager.current == null || UserDataService.current is not { contentMode: not UserData.Content.None }))
            yield return null;
        if (isAlive)
            Follow();
    }

    protected virtual void Follow()
    {
        _player = UserData.current;
        screens.onScreenTransitionFinished += HandleTransition;
        _player?.onFreeCrateCollected += Decide;
        service.onContentChanged += HandleContentChanged;
        GameController.onSimulateTime += HandleTimeSimulated;
        Decide();
    }

    protected override void OnDestroyed()
    {
        TimerService.instance?.CancelTrigger(_crateReadyTrigger);
        ScreenManager.current?.onScreenTransitionFinished -= HandleTransition;
        _player?.onFreeCrateCollected -= Decide;
        UserDataService.current?.onContentChanged -= HandleContentChanged;
        GameController.onSimulateTime -= HandleTimeSimulated;
    }

    // A new player learns of the free crate from a lesson first. Once that was due, it may have been cut short.
    static bool isLessonDue => UserData.current is { } player && (player.seasonIndex > 0
        || SeasonService.current?.currentSeasonData?.goalPlotPoints.Any(story => story.goalsCompleted <= player.goal
            && story.plotPointSequenceData?.actions.OfType<WaitForTimerCrateClosed>().Any() == true) == true);

    protected void Decide() => TryActivate(screens.currentScreenID);

    /// <summary>Whether the crate is ready. If it isn't yet, the sign decides again when it is.</summary>
    protected bool CheckCrate()
    {
        if (service.contentMode == UserData.Content.Permanent && !(UserData.current?.lastCrateCollectTime > DateTime.MinValue) && !isLessonDue)
            return false;
        if (service.timeUntilFreeCrate <= TimeSpan.Zero)
            return true;
        RegisterTrigger(service.timeUntilFreeCrate);
        return false;
    }

    // Always replaces the trigger: a time skip or a content switch may have brought the crate forward.
    void RegisterTrigger(TimeSpan timeToCrate) =>
        TimerService.instance!.Arm(ref _crateReadyTrigger, "TRUNK ATTRACT CRATE READY", TimerService.instance.now + timeToCrate, Decide);

    void HandleTransition(ScreenID from, ScreenID to) => TryActivate(to);
    void HandleTimeSimulated(TimeSpan span) => Decide();

    // An exception is caught so that the listeners after this one still hear of the change.
    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            Decide();
        }
        catch (Exception exception)
        {
            Log.Error($"{GetType().Name}.OnContentChangedHandler:\n{exception}");
        }
    }
}
