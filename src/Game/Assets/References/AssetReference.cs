/*
 * Loads an asset from the bundles, at once through Load or over several frames through Fetch,
 * which WeakReference calls. Without bundleToCheck, AssetManager gets only the path. With it, the
 * bundle must have been downloaded and is opened if it isn't yet.
 */
using System.IO;

namespace Gildenrow;

/// <summary>A reference into the asset bundles, if need be into one that is opened for it.</summary>
public abstract class AssetReference<T> : WeakReference<T> where T : Asset
{
    public string bundleToCheck = "";

    public override void Load()
    {
        // An asset destroyed with its bundle counts as not cached, so it is loaded again.
        if (cached == null)
            LoadFromBundles();
    }

    // Apart from Load, which every read passes: the callbacks here cost an allocation each time the method is entered.
    void LoadFromBundles()
    {
        var manager = AssetManager.Instance;
        if (string.IsNullOrEmpty(bundleToCheck))
        {
            _cachedAsset = manager.GetAsset<T>(_path, null);
            return;
        }

        RequireDownloaded();
        if (manager.IsBundleLoaded(bundleToCheck))
            _cachedAsset = manager.GetAssetFromBundle<T>(bundleToCheck, _path, Log.Exception);
        else
            manager.LoadBundle(bundleToCheck,
                () => CacheUnlessLoaded(manager.GetAssetFromBundle<T>(bundleToCheck, _path, Log.Exception)),
                error => Log.Error(error.Message));
    }

    protected override IEnumerator Fetch()
    {
        var manager = AssetManager.Instance;
        if (string.IsNullOrEmpty(bundleToCheck))
        {
            yield return manager.GetAssetAsync<T>(_path, CacheUnlessLoaded, Log.Exception);
            yield break;
        }

        RequireDownloaded();
        if (!manager.IsBundleLoaded(bundleToCheck))
            yield return manager.LoadBundle(bundleToCheck, null, Log.Exception);
        // Asked again because a failed opening is only logged: the asset then stays null and
        // nothing is thrown.
        if (manager.IsBundleLoaded(bundleToCheck))
            yield return manager.GetAssetFromBundleAsync<T>(bundleToCheck, _path, CacheUnlessLoaded, Log.Exception);
    }

    void RequireDownloaded()
    {
        if (!AssetManager.Instance.IsBundleDownloaded(bundleToCheck))
            throw new FileNotFoundException(
                $"{bundleToCheck} could not be found in the downloaded bundles list during AssetReference<T>.Load");
    }
}
