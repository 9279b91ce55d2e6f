namespace Gildenrow;

/// <summary>Saves the player's data while the game runs, here and at the server, each at its own interval.</summary>
public sealed class UserService : ServiceBase
{
    readonly List<(string stack, string message)> _pendingErrors = [];
    readonly HashSet<string> _reportedErrors = [];

    // After so long without input nobody is taken to be there.
    const float PatienceSeconds = 60;

    bool _isDiskFailing;

    public static event Action<GSError?, StoreServiceType>? OnSaveDataComplete;

    static UserService? _instance;
    public static UserService? current => _instance;
    public static UserService instance => _instance ?? throw new MissingInstanceException(typeof(UserService));

    static GameSettings settings => BaseGameController.instance.settings;

    // What a street earns by itself needs no file of its own every few seconds; a disk that fails does, to be noticed.
    bool isWatched => _isDiskFailing || Machine.hasFocus && FrameTime.now - Input.lastUse < PatienceSeconds;

    bool canSave => !settings.blockSaving && DataManager.instance.isInitialized;

    protected override void OnCreated()
    {
        _instance = this;
        InitLogBreadCrumb(nameof(UserService));
    }

    protected override void OnDestroyed() => Machine.onFocusChanged -= HandleFocusChanged;

    public void Activate()
    {
        UserDataService.instance.Activate();
        BaseGameController.instance.user!.isNew = false;
    }

    public void Deactivate()
    {
        UserDataService.instance.Deactivate();
        if (UserData.current is { } user && EconomyService.IsRegistered(user))
            EconomyService.UnregisterEconomyProvider(user);
    }

    public void BeginSaveLoop()
    {
        Machine.onFocusChanged -= HandleFocusChanged;
        Machine.onFocusChanged += HandleFocusChanged;
        ThreadUtility.QueueOnMainThread(() => TaskManager.CreateTask(SaveLocalDataTimer(), "SaveLocalDataTimer").Start());
        ThreadUtility.QueueOnMainThread(() => TaskManager.CreateTask(SaveRemoteDataTimer(), "SaveRemoteDataTimer").Start());
    }

    public void SaveData(StoreServiceType serviceType = StoreServiceType.Both)
    {
        if (canSave)
            GenericStore.instance.SaveAsync(error => HandleSaveDataComplete(error, serviceType), serviceType);
    }

    /// <summary>For the moment before the game ends: returns when the files are written.</summary>
    public void SaveDataLocalSync()
    {
        if (canSave)
            GenericStore.instance.SaveSync(StoreServiceType.Local);
    }

    /// <summary>Logs a text once a game start, however often it is reported.</summary>
    public void ReportErrorOnce(string stack, string message) => _pendingErrors.Add((stack, message));

    public void ProcessPendingErrors()
    {
        foreach (var (stack, message) in _pendingErrors)
        {
            var text = stack + ": " + message;
            if (_reportedErrors.Add(text))
                Log.Error(text);
        }
        _pendingErrors.Clear();
    }

    public void HandleSaveDataComplete(GSError? error, StoreServiceType serviceType)
    {
        if (serviceType.HasFlag(StoreServiceType.Local))
            _isDiskFailing = error != null;
        OnSaveDataComplete?.Invoke(error, serviceType);
    }

    void HandleFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
            SaveData(StoreServiceType.Local);
    }

    IEnumerator SaveLocalDataTimer()
    {
        while (true)
        {
            var last = FrameTime.nowExact;
            yield return new WaitSeconds(settings.localSaveAttemptSeconds);
            yield return new WaitUntil(() => isWatched || FrameTime.nowExact - last >= settings.unwatchedSaveSeconds);
            SaveData(StoreServiceType.Local);
            ProcessPendingErrors();
        }
    }

    IEnumerator SaveRemoteDataTimer()
    {
        // Whoever has chosen between two streets and soon closes the game isn't asked again.
        var pause = GenericStore.instance.hasTurnedDownServer ? settings.localSaveAttemptSeconds : settings.remoteSaveAttemptSeconds;
        while (true)
        {
            yield return new WaitSeconds(pause);
            SaveData(StoreServiceType.Remote);
            ProcessPendingErrors();
            pause = settings.remoteSaveAttemptSeconds;
        }
    }
}
