namespace Gildenrow;

/// <summary>One step of the pass's service, made anew for every entry. A step that was reset, or that throws, enters no other.</summary>
public abstract class SeasonPassServiceStateBase
{
    const float DelayBeforeStartNewSeasonPass = 60;

    RoutineHandle? _routine;

    protected SeasonPassService service { get; private set; } = null!;
    protected SeasonPassChallengeSettingsDataManager dataManager { get; private set; } = null!;

    protected static SeasonPassStatusRepo status => SeasonPassService.GetProgressRepository();

    public void Initialize(SeasonPassService owner, SeasonPassChallengeSettingsDataManager settingsDataManager)
    {
        (service, dataManager) = (owner, settingsDataManager);
        Log.Info("#SeasonPassService# Running SeasonPass service state: " + GetType().Name);
        _routine = owner.StartRoutine(RunState());
    }

    public void Reset() => _routine?.Stop();

    protected abstract IEnumerator Run();

    /// <summary>The state that follows; none where the machine rests.</summary>
    protected abstract SeasonPassServiceStateBase? LeaveState();

    protected bool IsSeasonPassSettingsValid() => service.GetSettings()?.RunsAt(SeasonPassService.GetServerTime()) == true;

    protected static WaitSeconds WaitBeforeNextTry() => new(DelayBeforeStartNewSeasonPass);

    /// <summary>Waits until the player is loaded and the HUD exists to receive the pass's events.</summary>
    protected static WaitUntil WaitForGame() => new(static () =>
        BaseGameController.instance is { isInitialized: true, isMainSceneFinishLoading: true } && UserData.current != null);

    protected IEnumerator LoadCurrentSettings()
    {
        if (service.SpecificSettings is { } forced)
            dataManager.ForceSettings(forced);
        else
            yield return dataManager.LoadDataTask("");
    }

    IEnumerator RunState()
    {
        // Waits a frame: a state that ended inside the call that forces it would have its successor ignored.
        yield return null;
        yield return Run();
        if (LeaveState() is { } next)
            service.SetState(next);
    }
}
