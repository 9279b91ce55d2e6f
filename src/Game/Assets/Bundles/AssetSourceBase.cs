namespace Gildenrow;

/// <summary>Knows where a set of bundles lives and how to bring them in. Its asset name is part of every path.</summary>
public abstract class AssetSourceBase : DataAsset
{
    protected string _pathToBundles = "";

    public AssetBundleManifest? manifest { get; set; }
    public bool isReady => manifest != null;

    /// <summary>The bundles' folder or address, with a trailing slash.</summary>
    public virtual string pathToBundles => _pathToBundles;
    public virtual string pathToManifest => pathToBundles + name;

    public abstract void Initialize(string assetVersionOverride);
    public abstract List<string> GetLocallyAvailableBundles();
    public abstract IEnumerator LoadManifest(Action? onManifestLoaded, Action<Exception>? onError);
    public abstract IEnumerator LoadBundle(
        string bundleName, Action<Bundle>? onBundlesLoaded, Action<Exception>? onError, Action<float>? onProgress = null);
    public abstract IEnumerator DownloadBundle(
        string bundleName, Action<string>? onBundlesDownloaded, Action<Exception>? onError, Action<float>? onProgress = null);
    public abstract IEnumerator GetDownloadSize(string bundleName, Action<long>? onComplete, Action<Exception>? onError);

    public virtual IEnumerator LoadAllAssets(Action<List<Bundle>>? onBundlesLoaded, Action<Exception>? onError)
    {
        var loaded = new List<Bundle>();
        foreach (var bundleName in manifest?.GetAllAssetBundles().ToArray() ?? [])
            if (!loaded.Exists(bundle => bundle.name == bundleName))
                yield return TaskManager.CreateTask(LoadBundle(bundleName, loaded.Add, onError)).Start();
        onBundlesLoaded?.Invoke(loaded);
    }

    public abstract void ClearCache();

    public string CreateBundleUrl(string bundleName) => pathToBundles + bundleName;

    /// <summary>Takes the manifest out of its bundle, which is closed again.</summary>
    protected static AssetBundleManifest? ReadManifest(Bundle? bundle)
    {
        if (bundle == null)
            return null;
        try
        {
            return bundle.LoadAll<AssetBundleManifest>().FirstOrDefault();
        }
        catch (Exception damage)
        {
            Log.Exception(damage);
            return null;
        }
        finally
        {
            bundle.Close(destroyLoaded: false);
        }
    }
}

/// <summary>What went wrong with a source.</summary>
public class AssetSourceException(AssetSourceBase source, string? message = null, Exception? inner = null) : Exception(message, inner)
{
    public AssetSourceBase source { get; } = source;
}
