namespace Gildenrow;

/// <summary>Says which source serves the bundles of which generator.</summary>
public class AssetManagerData : DataAsset
{
    public AssetSourceChecklist checklist = new();
    List<AssetBundleGeneratorBase> _generators = [];
    List<AssetSourceBase> _sources = [];

    public List<AssetBundleGeneratorBase> generators => _generators;
    public List<AssetSourceBase> sources => _sources;
}

public class AssetSourceChecklist : EngineSerializableDictionary<AssetBundleGeneratorBase, AssetSourceBase>
{
    public static implicit operator Dictionary<AssetBundleGeneratorBase, AssetSourceBase>(AssetSourceChecklist checklist) =>
        checklist.dictionary;

    public static implicit operator AssetSourceChecklist(Dictionary<AssetBundleGeneratorBase, AssetSourceBase> sources)
    {
        var checklist = New<AssetSourceChecklist>();
        foreach (var (generator, source) in sources)
            checklist.dictionary.Add(generator, source);
        return checklist;
    }
}

/// <summary>Groups the bundles of one kind; while the game runs it is only a key.</summary>
public abstract class AssetBundleGeneratorBase : DataAsset
{
    public bool isEnabled = true;
}

// The kinds of generator have no members: the asset manager only uses a generator as the key of its source.
public class FolderBundleGenerator : AssetBundleGeneratorBase;
public class EventGenerator : FolderBundleGenerator;
