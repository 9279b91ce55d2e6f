/*
 * Keeps a list of references that can be searched by name without loading anything. Reading an
 * asset through it loads just that entry, while Preload starts a task that loads them all and
 * waits until their own preloading is done.
 */
using System.IO;

namespace Gildenrow;

/// <summary>An authored list that names its entries, so that loading the list loads none of them.</summary>
public abstract class AssetReferenceDataList<TAssetReference, TData> : DataAsset, IEnumerable<TAssetReference>
    where TAssetReference : WeakReference<TData>
    where TData : Asset
{
    List<TAssetReference> _dataList = [];

    public List<TAssetReference> dataReferenceList => _dataList;

    /// <summary>Loads what isn't loaded yet, on every read: keep the result.</summary>
    public List<TData?> dataList => _dataList.Select(reference => reference.asset).ToList();

    public RoutineHandle Preload() => TaskManager.CreateTask(PreloadRoutine()).Start();

    public TData? GetAssetByName(string assetName) => Find(assetName)?.asset;

    public bool HasAssetWithName(string assetName) => Find(assetName) != null;

    public virtual IEnumerator<TAssetReference> GetEnumerator() => _dataList.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Compares the file name without folder or extension and minds upper and lower case. The first
    /// match wins, and no match gives null.
    /// </summary>
    TAssetReference? Find(string assetName) =>
        _dataList.Find(reference => Path.GetFileNameWithoutExtension(reference.path) == assetName);

    IEnumerator PreloadRoutine()
    {
        var stillPreloading = 0;
        // ConvertAll starts every load at once; the loop below only waits for them.
        var loads = _dataList.ConvertAll(reference => reference.LoadAsync(loaded =>
        {
            if (loaded.asset is not IPreloadable preloadable)
                return;
            stillPreloading++;
            preloadable.Preload(() => stillPreloading--);
        }));
        foreach (var load in loads)
            yield return load;
        // An asset whose Preload doesn't call back keeps this loop waiting, so it must always
        // report, even with nothing to load.
        while (stillPreloading > 0)
            yield return null;
    }
}
