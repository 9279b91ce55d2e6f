/*
 * Finds assets in the loaded bundles, at once or as routines, and lets an A/B test step in. Most
 * single-asset lookups refuse a blank name, ask the test for a replacement, then search one or all
 * bundles, and have Patched apply the test's changes to what was found. Failures reach the caller
 * through onError along with a null or empty result, or without onComplete in the asynchronous
 * forms. The lookups share _loadedBundles, whose null value means that the manager is not
 * initialized.
 */
namespace Gildenrow;

public partial class AssetManager
{
    const string NotInitialized = "[AssetManager] Asset Manager Not Initialized";

    /// <summary>The first asset of that name and type, in the order in which the bundles were loaded.</summary>
    public T? GetAsset<T>(string assetName, Action<Exception>? onError) where T : Asset
    {
        if (IsBlank(assetName, onError))
            return null;
        // Comes before the check for initialization, so a replacement is found even without
        // bundles. It is returned as it is, without Patched.
        if (_ABTestService?.LoadFromABTest<T>(assetName) is { } replacement)
            return replacement;
        if (_loadedBundles == null)
        {
            onError?.Invoke(new Exception(NotInitialized));
            return null;
        }
        // Load gives null for a missing or damaged asset, so the search goes on to the next
        // bundle.
        foreach (var bundle in _loadedBundles.Values)
            if (Load<T>(bundle, assetName) is { } asset)
                return Patched(asset, assetName);
        onError?.Invoke(new KeyNotFoundException($"[AssetManager]{assetName} could not be found in any loaded bundles"));
        return null;
    }

    /// <summary>As the typed form, but here a test may also change the asset that it puts in the place of another.</summary>
    public Asset? GetAsset(string assetName, Action<Exception>? onError) =>
        !string.IsNullOrEmpty(assetName) && _ABTestService?.LoadFromABTest<Asset>(assetName) is { } replacement
            ? Patched(replacement, assetName)
            : GetAsset<Asset>(assetName, onError);

    /// <summary>
    /// Only the first bundle that contains the name is asked. Unlike GetAsset, this doesn't go on
    /// to a later bundle if the asset there can't be loaded as the wanted type.
    /// </summary>
    public RoutineHandle GetAssetAsync<T>(string assetName, Action<T>? onComplete, Action<Exception>? onError) where T : Asset =>
        TaskManager.CreateTask(LoadRoutine(assetName, () => FindHolder(assetName, onError), () => Unknown(assetName), onComplete, onError))
            .Start();

    /// <summary>An A/B test's replacement comes before the bundle's asset. findBundle reports a missing bundle itself.</summary>
    static IEnumerator LoadRoutine<T>(
        string assetName, Func<Bundle?> findBundle, Func<Exception> describeMissing,
        Action<T>? onComplete, Action<Exception>? onError) where T : Asset
    {
        if (IsBlank(assetName, onError))
            yield break;
        T? asset = null;
        // Without a test service this ends without an answer, and asset stays null.
        yield return AskABTest<T>(assetName, replacement => asset = replacement);
        if (asset == null)
        {
            // Called only after the wait for the test, so it sees the bundles that are loaded by
            // then. It has already reported the error when it returns null.
            if (findBundle() is not { } bundle)
                yield break;
            var loading = bundle.LoadAsync<T>(assetName);
            yield return loading;
            if (loading.asset == null)
            {
                onError?.Invoke(describeMissing());
                yield break;
            }
            // Only an asset from a bundle is patched; a replacement skips this step.
            asset = Patched(loading.asset, assetName);
        }
        onComplete?.Invoke(asset);
    }

    /// <summary>
    /// The bundle name must match its key exactly, which is lower case for bundles opened by
    /// LoadBundle.
    /// </summary>
    public T? GetAssetFromBundle<T>(string bundleName, string assetName, Action<Exception>? onError) where T : Asset
    {
        if (IsBlank(assetName, onError))
            return null;
        // A replacement is returned even if the named bundle isn't loaded.
        if (_ABTestService?.LoadFromABTest<T>(assetName) is { } replacement)
            return replacement;
        if (FindLoaded(bundleName, assetName, onError) is not { } bundle)
            return null;
        if (Load<T>(bundle, assetName) is { } asset)
            return Patched(asset, assetName);
        onError?.Invoke(new KeyNotFoundException($"[AssetManager] Bundle {bundleName} could not find: {assetName}"));
        return null;
    }

    public Asset? GetAssetFromBundle(string bundleName, string assetName, Action<Exception>? onError) =>
        GetAssetFromBundle<Asset>(bundleName, assetName, onError);

    public RoutineHandle GetAssetFromBundleAsync<T>(string bundleName, string assetName,
        Action<T>? onComplete, Action<Exception>? onError) where T : Asset =>
        TaskManager.CreateTask(LoadRoutine(assetName, () => FindLoaded(bundleName, assetName, onError), () =>
            new TypeLoadException($"[AssetManager] An attempt to get asset: {assetName} from a bundle {bundleName} " +
                $"was made but no asset of the same type {typeof(T).Name} was found"), onComplete, onError)).Start();

    /// <summary>An asset with what lies below its path.</summary>
    public T[]? GetAssetWithSubAssetsFromBundle<T>(string bundleName, string assetName, Action<Exception>? onError) where T : Asset
    {
        if (FindLoaded(bundleName, assetName, onError) is not { } bundle)
            return null;
        // The slash keeps neighbours out: "ui/icons" takes in "ui/icons/a" but not "ui/icons2".
        // The asset itself is put first, Distinct drops it if the list names it again, and OfType
        // drops whatever failed to load as T.
        return bundle.assetNames
            .Where(path => path == assetName || path.StartsWith(assetName + "/", StringComparison.Ordinal))
            .Prepend(assetName)
            .Select(path => Load<T>(bundle, path))
            .OfType<T>().Distinct().ToArray();
    }

    /// <summary>
    /// An initialized manager without loaded bundles gives an empty list; null means not
    /// initialized. A/B tests are not consulted here.
    /// </summary>
    public List<T>? GetAssets<T>(Action<Exception>? onError) where T : Asset
    {
        if (_loadedBundles != null)
            return _loadedBundles.Values.SelectMany(bundle => bundle.LoadAll<T>()).ToList();
        onError?.Invoke(new Exception(NotInitialized));
        return null;
    }

    public RoutineHandle GetAssetsAsync<T>(Action<List<T>>? onComplete, Action<Exception>? onError) where T : Asset =>
        TaskManager.CreateTask(GetAssetsRoutine(onComplete, onError)).Start();

    IEnumerator GetAssetsRoutine<T>(Action<List<T>>? onComplete, Action<Exception>? onError) where T : Asset
    {
        if (_loadedBundles == null)
        {
            onError?.Invoke(new Exception(NotInitialized));
            onError?.Invoke(
                new KeyNotFoundException($"[AssetManager] assets of type {typeof(T).Name} could not be found in any loaded bundles"));
            yield break;
        }
        var assets = new List<T>();
        // The copy is needed because bundles may be loaded or unloaded during the yields, and
        // adding to a dictionary breaks a running enumeration. The yield after each bundle spreads
        // the work.
        foreach (var bundle in _loadedBundles.Values.ToArray())
        {
            assets.AddRange(bundle.LoadAll<T>());
            yield return null;
        }
        onComplete?.Invoke(assets);
    }

    /// <summary>
    /// A blank name or a manager that isn't initialized simply gives false, with no error reported.
    /// </summary>
    public bool HasAsset(string assetName) =>
        !string.IsNullOrEmpty(assetName) && _loadedBundles?.Values.Any(bundle => bundle.Contains(assetName)) == true;

    public bool HasAsset(string bundleName, string assetName) =>
        !string.IsNullOrEmpty(assetName) && _loadedBundles?.GetValueOrDefault(bundleName)?.Contains(assetName) == true;

    /// <summary>
    /// Returns a new array, which is empty, after an error, if the bundle isn't loaded.
    /// </summary>
    public string[] GetAllAssetNames(string bundleName, Action<Exception>? onError)
    {
        if (_loadedBundles?.GetValueOrDefault(bundleName) is { } bundle)
            return [.. bundle.assetNames];
        onError?.Invoke(
            new NullReferenceException($"[AssetManager] Attempted to get asset names of a bundle: {bundleName} that is not loaded"));
        return [];
    }

    static bool IsBlank(string? assetName, Action<Exception>? onError)
    {
        if (!string.IsNullOrEmpty(assetName))
            return false;
        onError?.Invoke(new KeyNotFoundException("[AssetManager] assetName was blank"));
        return true;
    }

    Bundle? FindHolder(string assetName, Action<Exception>? onError)
    {
        var holder = _loadedBundles?.Values.FirstOrDefault(bundle => bundle.Contains(assetName));
        // Tells a manager that isn't initialized apart from a name that no bundle contains.
        if (holder == null)
            onError?.Invoke(_loadedBundles == null ? new Exception(NotInitialized) : Unknown(assetName));
        return holder;
    }

    static KeyNotFoundException Unknown(string assetName) => new($"[AssetManager]{assetName}could not be found in any loaded bundles");

    /// <summary>
    /// A manager that isn't initialized gives the same error here as a bundle that isn't loaded.
    /// </summary>
    Bundle? FindLoaded(string bundleName, string assetName, Action<Exception>? onError)
    {
        if (_loadedBundles?.GetValueOrDefault(bundleName) is { } bundle)
            return bundle;
        onError?.Invoke(new KeyNotFoundException($"[AssetManager] An attempt to get asset: {assetName} from a bundle {bundleName} " +
            "was made while the bundle was not loaded"));
        return null;
    }

    // A damaged asset is reported here and counts as missing; callers get no exceptions.
    internal static T? Load<T>(Bundle bundle, string assetName) where T : Asset
    {
        try
        {
            return bundle.Load<T>(assetName);
        }
        catch (Exception damage)
        {
            Log.Exception(damage);
            return null;
        }
    }

    /// <summary>
    /// onAnswer isn't called when there is no service, so the caller's variable must already hold
    /// null.
    /// </summary>
    static IEnumerator AskABTest<T>(string assetName, Action<T?> onAnswer) where T : Asset
    {
        if (_ABTestService != null)
            yield return _ABTestService.LoadFromABTestAsync(assetName, onAnswer);
    }

    /// <summary>
    /// Returns the same object that it was given, after the test service has had the chance to
    /// apply its changes.
    /// </summary>
    static T Patched<T>(T asset, string assetName) where T : Asset
    {
        _ABTestService?.ApplyJSONDiff(asset, assetName);
        return asset;
    }
}
