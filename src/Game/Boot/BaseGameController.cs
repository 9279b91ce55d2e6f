namespace Gildenrow;

/// <summary>The one object that outlives every scene: it holds the loaded player and the settings, and raises pause and quit.</summary>
public abstract class BaseGameController : Component
{
    AssetReferencePlotPointSequenceData _introPlotPoint = new();
    ResourcesReferenceAudioClip _seasonTitleStinger = new(), _gameMusicLoop = new();
    RoutineHandle? _resettingRoutine;

    /// <summary>Null before the game has begun, and in tests of a single part.</summary>
    public static BaseGameController? current { get; private set; }
    public static BaseGameController instance => current ?? throw new MissingInstanceException(typeof(BaseGameController));
    public static string assetVersion { get; set; } = "";
    public static string serverMetadata { get; set; } = "";

    public event Action? onApplicationQuit, onInitialized, onStartUpSequencesComplete;
    public event Action<bool>? onApplicationPause;

    public BuildSettings buildSettings = new();
    public GameSettings settings = new();

    public User? user { get; set; }
    public UserProgressData? permanentContentProgression { get; set; }
    public UserProgressData? eventContentProgression { get; set; }
    public bool isInitialized { get; protected set; }
    public bool isStartUpSeqenceComplete { get; protected set; }
    public bool isSceneLoaded { get; set; }
    public bool areAssetsLoaded { get; set; }
    public bool isGameGoingToReset { get; set; }
    /// <summary>The street is ready: after the start, and after each way to the fair or back.</summary>
    public bool isMainSceneFinishLoading { get; set; }

    public PlotPointSequenceData? intro => _introPlotPoint.assetWithoutCaching;
    public AudioClip? seasonTitleStinger => _seasonTitleStinger.asset;
    public AudioClip? gameMusicLoop => _gameMusicLoop.asset;

    /// <summary>Whether the server's save was loaded by the game service's account or by this device.</summary>
    protected LoadMethod _remoteUserLoadMethod;

    /// <summary>As at the start of the process. For tests, which start many games in one.</summary>
    internal static void ResetInstance() => current = null;

    protected override void OnCreated() => RegisterInstance();

    protected virtual void RegisterInstance()
    {
        sceneObject.KeepAcrossScenes();
        if (current is { isAlive: true })
        {
            Log.Error("Instance of GameController already exists. This game object will be destroyed now.");
            sceneObject.Destroy();
            return;
        }
        current = this;
    }

    public virtual void ResetGame() => (current, _resettingRoutine) = (null, null);

    public void ResetGameWithDelay(float delay) => _resettingRoutine ??= StartRoutine(ResetAfter(delay));

    IEnumerator ResetAfter(float delay)
    {
        yield return new WaitSeconds(delay);
        ResetGame();
    }

    public static void QuitGame() => Machine.Quit();

    public virtual string GetZenDeskUrl() => "";

    public void InvokeOnApplicationQuit()
    {
        UserDataService.current?.absence.Leave();
        onApplicationQuit?.Invoke();
    }

    public void InvokeOnInitialized() => onInitialized?.Invoke();
    public void InvokeOnStartUpSequencesComplete() => onStartUpSequencesComplete?.Invoke();

    public void InvokeOnApplicationPause(bool paused)
    {
        UserDataService.current?.absence.HandlePause(paused);
        onApplicationPause?.Invoke(paused);
    }
}
