/*
 * Answers whether a loaded test replaces an asset and supplies the replacement. AddBundle records
 * each bundle with its reduced asset names, and look-ups reduce the requested path in the same
 * way. GetABTestDiffType then decides between a whole file, which the LoadFromABTest methods
 * return, and a JSON difference, which ApplyJSONDiff writes into the game's own asset. Neither
 * happens before initialized is set.
 */
using System.IO;
using System.Text;
using System.Text.Json;

namespace Gildenrow;

public partial class ABTestManager
{
    const string DELTA_EXTENSION = ".diff";

    public enum DiffType { INVALID = 0, FILE = 1, JSON = 2 }

    readonly List<Bundle> _abTests = [];
    /// <summary>
    /// Lower-case file names by bundle name. Holds indexes it without a check, so each bundle in
    /// _abTests needs an entry here.
    /// </summary>
    readonly Dictionary<string, HashSet<string>> _allAssetNames = [];

    /// <summary>
    /// ApplyJSONDiff loads differences as TextAsset, which needs this loader for their extension.
    /// </summary>
    static ABTestManager() =>
        AssetLoaders.Register(DELTA_EXTENSION, typeof(TextAsset), (_, content) => new TextAsset(Encoding.UTF8.GetString(content.Span)));

    public void AddBundle(Bundle? bundle)
    {
        if (bundle == null || _abTests.Contains(bundle))
            return;
        _allAssetNames.Add(bundle.name, [.. bundle.assetNames.Select(Reduce)]);
        _abTests.Add(bundle);
    }

    public RoutineHandle LoadLocalAB(string path) => TaskManager.CreateTask(LoadLocal(path)).Start();

    IEnumerator LoadLocal(string path)
    {
        var reading = Bundle.ReadAsync(path);
        yield return reading;
        AddBundle(reading.Open());
    }

    /// <summary>
    /// The first bundle that holds either form decides, and within a bundle the whole file wins.
    /// For example "UI/Shop.png" becomes "shop.png"; a bundle with only "shop.png.diff" gives JSON,
    /// even if a later one has "shop.png".
    /// </summary>
    public DiffType GetABTestDiffType(string asset)
    {
        var name = Reduce(asset);
        foreach (var bundle in _abTests)
        {
            if (Holds(bundle, name))
                return DiffType.FILE;
            if (Holds(bundle, name + DELTA_EXTENSION))
                return DiffType.JSON;
        }
        return DiffType.INVALID;
    }

    public T? LoadFromABTest<T>(string asset) where T : Asset =>
        FindOverride(asset) is { } bundle ? AssetManager.Load<T>(bundle, Reduce(asset)) : null;

    public RoutineHandle LoadFromABTestAsync<T>(string asset, Action<T?> onComplete) where T : Asset =>
        TaskManager.CreateTask(LoadOverride(asset, onComplete)).Start();

    IEnumerator LoadOverride<T>(string asset, Action<T?> onComplete) where T : Asset
    {
        var loading = FindOverride(asset)?.LoadAsync<T>(Reduce(asset));
        if (loading != null)
            yield return loading;
        // Without an override the callback still runs, with null.
        onComplete(loading?.asset);
    }

    /// <summary>
    /// Bundles before the deciding one hold neither form, so Find stops at the same bundle that
    /// gave FILE.
    /// </summary>
    Bundle? FindOverride(string asset) =>
        initialized && GetABTestDiffType(asset) == DiffType.FILE ? _abTests.Find(bundle => Holds(bundle, Reduce(asset))) : null;

    /// <summary>Overwrites the fields that the tests name; several tests apply in their order.</summary>
    public bool ApplyJSONDiff(Asset original, string assetLoadPath)
    {
        if (!initialized || GetABTestDiffType(assetLoadPath) != DiffType.JSON)
            return false;
        var isChanged = false;
        var name = Reduce(assetLoadPath) + DELTA_EXTENSION;
        foreach (var bundle in _abTests.Where(bundle => Holds(bundle, name)))
        {
            if (bundle.Load<TextAsset>(name) is not { } difference)
                continue;
            try
            {
                using var json = JsonDocument.Parse(difference.text);
                new FieldFiller(name, Bundle.LoadFromAny).Fill(original, json.RootElement);
                // Reached only when Fill has returned, so a difference that fails doesn't count as
                // a change.
                isChanged = true;
            }
            catch (Exception damage) when (damage is JsonException or ContentException)
            {
                // A broken test must not keep the game from its own asset.
                Log.Exception(damage);
            }
        }
        return isChanged;
    }

    public IEnumerator LoadAllAssets()
    {
        // The copy lets AddBundle extend the list while this routine rests between bundles.
        foreach (var bundle in _abTests.ToArray())
        {
            bundle.LoadAll<Asset>();
            yield return null;
        }
    }

    public IEnumerator LoadAllAssetsAsync() => LoadAllAssets();

    bool Holds(Bundle bundle, string name) => _allAssetNames[bundle.name].Contains(name);

    static string Reduce(string asset) => Path.GetFileName(asset).ToLowerInvariant();
}
