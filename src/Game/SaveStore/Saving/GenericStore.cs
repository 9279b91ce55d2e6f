using System.Globalization;
using System.Threading;

namespace Gildenrow;

/// <summary>
/// Holds the saved objects of the running game: "user", "progress" and "event" under one root.
/// Loads them from the device or the server and saves what changed.
/// </summary>
public sealed partial class GenericStore
{
    public const string LAST_MODIFIED = "lastModified";
    const string Tag = "#GS Data Loader# ";
    const string NotInitialized = "Generic Store has not been initialized";

    public static readonly IReadOnlyList<Category> categories = [Category.User, Category.PermanentProgression, Category.EventProgression];

    readonly List<Func<bool>> _transformDataActions = [];
    readonly List<IStoreService> _remoteServices = [];
    readonly List<IStoreService> _localServices = [];
    readonly Dictionary<Type, Func<GSObject>> _initializationCallbacks = [];
    bool _isInitialized;

    // Counts the changes, and up to which of them the local and the remote copy are saved.
    long _changes, _changesSavedLocally, _changesSavedRemotely;

    public static GenericStore instance { get; private set; } = new();

    internal long changes => Interlocked.Read(ref _changes);

    /// <summary>None until a load has finished.</summary>
    public GSObject? data { get; private set; }

    /// <summary>Blocks local saves while a reward waits for the server's confirmation.</summary>
    public bool blockLocalDataSave { get; set; }

    public bool blockRemoteDataSave { get; set; }

    /// <summary>Lets the player choose between the server's street and the device's.</summary>
    internal Action<StreetLabel, StreetLabel, Action<GSSelectionType>>? askPlayer { get; set; }

    /// <summary>The season of the local copy; -1 without one. The server compares it with its own.</summary>
    public int currentSeasonLocalData { get; private set; } = -1;

    /// <summary>As at the start of the process. For tests, which start many games in one.</summary>
    internal static void ResetInstance() => instance = new GenericStore();

    public void AddStoreService(IStoreService service) => (service.isRemote ? _remoteServices : _localServices).Add(service);

    public void Initialize(IEnumerable<Func<bool>>? transformDataActions = null)
    {
        _transformDataActions.Clear();
        _transformDataActions.AddRange(transformDataActions ?? []);
        _isInitialized = true;
    }

    public bool IsInitialized() => _isInitialized;

    public void Reset()
    {
        _transformDataActions.Clear();
        _remoteServices.Clear();
        _localServices.Clear();
        data = null;
        currentSeasonLocalData = -1;
        _isInitialized = blockLocalDataSave = false;
        _changesSavedLocally = _changesSavedRemotely = changes;
    }

    public void SetDirty(GSObject? data)
    {
        if (data != null)
            Interlocked.Increment(ref _changes);
    }

    public static string? GetRootNodeNameByCategory(Category category) => category switch
    {
        Category.User => "user",
        Category.PermanentProgression => "progress",
        Category.EventProgression => "event",
        _ => null,
    };

    public T? Get<T>(string key) => data!.GetProperty<T>(key);
    public T Get<T>(T defaultValue, string key) => data!.GetProperty(defaultValue, key);
    public T Get<T>(Func<T> defaultValueConstructor, string key) => data!.GetProperty(defaultValueConstructor, key);

    public void Set<T>(string key, T value) where T : GSObject
    {
        if (data!.GetProperty<T>(key) != value)
            SetDirty(value);
        data.SetProperty(value, key);
    }

    /// <summary>The node of a category in any root; one that can't be read as what it should be counts as new.</summary>
    public static GSObject? Get(GSObject? dataSource, Category category) => category switch
    {
        _ when dataSource == null => null,
        Category.User => Node<User>(dataSource, category),
        Category.PermanentProgression or Category.EventProgression => Node<UserProgressData>(dataSource, category),
        _ => null,
    };

    static T? Node<T>(GSObject dataSource, Category category) where T : GSObject, new() =>
        dataSource.data.GetValueOrDefault(GetRootNodeNameByCategory(category)!) switch
        {
            null => null,
            T node => node,
            _ => new T(),
        };

    /// <summary>The save reader creates every object here, so that a registered callback can supply another class.</summary>
    public GSObject InstantiateType(Type type, Func<GSObject>? construct = null) =>
        _initializationCallbacks.TryGetValue(type, out var callback) ? callback()
        : construct?.Invoke() ?? (GSObject)Activator.CreateInstance(type)!;

    public T InstantiateType<T>() where T : GSObject, new() => (T)InstantiateType(typeof(T), () => new T());

    public void AddInitializationCallback(Type type, Func<GSObject> callback) => _initializationCallbacks[type] = callback;

    public void RemoveInitializationCallback(Type type) => _initializationCallbacks.Remove(type);

    public DateTime LastModifiedTime(Category category) => LoadedCopy.StampOf(Get(data, category));

    public static string GetLastSaveLabel(DateTime utc) =>
        FormattingUtilities.GetFormattedDate(utc) + Clock.OnTheWall(utc).ToString(" h:mm tt", CultureInfo.InvariantCulture);

    /// <summary>Runs the transforms that this device's data hasn't seen yet.</summary>
    public bool TransformData()
    {
        var pending = _transformDataActions.Skip(dataVersion).ToList();
        pending.ForEach(transform => transform());
        dataVersion = _transformDataActions.Count;
        return pending.Count > 0;
    }

    public bool AreLocalFilesAvailable() => localFiles is { } files && categories.Any(files.isLocalFileAvailable);

    public void ClearLocalStoreFiles()
    {
        // A save that is still on its way must not bring the files back.
        lock (_fileWriting)
        {
            _newestWritten = ++_pictures;
            localFiles?.Clear();
            _localLegacyService.Clear();
        }
        sessionKey = "";
        localDataLastSavedTime = "";
    }

    LocalStoreService? localFiles => _localServices.FirstOrDefault() as LocalStoreService;
}
