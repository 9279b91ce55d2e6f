namespace Gildenrow;

/// <summary>The shards of older saves; the wallet takes them over.</summary>
public class Shards : GSObject
{
    const string Collection = "collection";

    public List<ShardEntry> collection => GetListProperty<ShardEntry>(Collection);

    public ShardEntry? GetShard(string shardType) => collection.Find(entry => entry.shardType == shardType);

    public void Clear() => ClearListProperty(Collection);
}
