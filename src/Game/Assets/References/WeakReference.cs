namespace Gildenrow;

/// <summary>What a reference names, whatever its kind.</summary>
public interface IAssetReference
{
    Type assetType { get; }
    string path { get; }
}

/// <summary>Names an asset of the design data, loads it on first use and can let go of it again.</summary>
public abstract class WeakReference<T> : IAssetReference, IAuthoredText where T : Asset
{
    bool _isLoading;
    string _guid = "";
    protected string _path = "";
    protected T? _cachedAsset;

    public Type assetType => typeof(T);
    public bool isLoading => _isLoading;
    public bool IsAssetLoaded => cached != null;
    public bool IsAssetPathAssigned => !string.IsNullOrEmpty(_path);
    public string guid => _guid;
    public string path => _path;

    public T? asset
    {
        get
        {
            Load();
            return cached;
        }
        set
        {
            _path = FileName(value?.name ?? "");
            _cachedAsset = value;
        }
    }

    /// <summary>The cached asset, unless it was destroyed with its bundle.</summary>
    protected T? cached => _cachedAsset is { isAlive: true } ? _cachedAsset : null;

    public abstract void Load();

    /// <summary>A call during a running load waits for that load.</summary>
    public IEnumerator LoadAsyncRoutine(Action<WeakReference<T>>? onAssetLoaded = null)
    {
        while (_isLoading)
            yield return null;

        if (cached == null)
        {
            _isLoading = true;
            try
            {
                yield return Fetch();
            }
            finally
            {
                _isLoading = false;
            }
        }
        onAssetLoaded?.Invoke(this);
    }

    protected abstract IEnumerator Fetch();

    public virtual void Unload() => _cachedAsset = null;

    public RoutineHandle LoadAsync(Action<WeakReference<T>>? onAssetLoaded = null) =>
        TaskManager.CreateTask(LoadAsyncRoutine(onAssetLoaded)).Start();

    /// <summary>Makes the reference name an asset; drops what was loaded before.</summary>
    public void SetText(string text)
    {
        _path = FileName(text);
        _cachedAsset = null;
    }

    // Adds the type's file ending: a character and its picture have the same name without it.
    static string FileName(string name) =>
        name.Length == 0 || System.IO.Path.HasExtension(name) ? name : name + AssetLoaders.EndingOf(typeof(T));

    protected void CacheUnlessLoaded(T? loaded)
    {
        if (cached == null)
            _cachedAsset = loaded;
    }
}
