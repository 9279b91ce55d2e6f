/*
 * Spreads the references of a derived list over lanes and loads the lanes at the same time, with
 * one entry after the other inside each. Preload starts this, and SublistsAreEmpty shows whether
 * entries are still waiting.
 */
namespace Gildenrow;

/// <summary>An authored list that loads its entries over a few lanes side by side.</summary>
public abstract class PreloadableDataList<AssetReferenceType, DataType> : DataAsset
    where AssetReferenceType : WeakReference<DataType>
    where DataType : Asset
{
    List<List<AssetReferenceType>> _sublists = [];

    public abstract List<AssetReferenceType> GetAssetReferenceList();

    public abstract int GetSublistCount();

    public RoutineHandle Preload() => TaskManager.CreateTask(PreloadRoutine()).Start();

    public bool SublistsAreEmpty() => _sublists.Take(GetSublistCount()).All(lane => lane.Count == 0);

    IEnumerator PreloadRoutine()
    {
        // A list without lanes still loads, one entry after the other.
        var lanes = Math.Max(1, GetSublistCount());
        _sublists = Enumerable.Range(0, lanes).Select(_ => new List<AssetReferenceType>()).ToList();
        var references = GetAssetReferenceList();
        // Entries are dealt in turn: five over two lanes give 0, 2, 4 and 1, 3.
        for (var i = 0; i < references.Count; i++)
            _sublists[i % lanes].Add(references[i]);

        // ConvertAll starts every lane before the first wait; a lazy Select would start each only
        // after the one before it had finished.
        foreach (var load in _sublists.ConvertAll(lane => TaskManager.CreateTask(PreloadSublistRoutine(lane)).Start()))
            yield return load;
    }

    static IEnumerator PreloadSublistRoutine(List<AssetReferenceType> lane)
    {
        foreach (var reference in lane)
            yield return reference.LoadAsyncRoutine();
        // Clearing happens after the whole lane has loaded, and SublistsAreEmpty relies on it.
        lane.Clear();
    }
}
