/*
 * Reads and writes shard amounts as properties of a GSObject, with one ShardEntry per stored item
 * in the collection.
 */
namespace Gildenrow;

/// <summary>The shards of older saves; the wallet takes them over.</summary>
public class Shards : GSObject
{
    const string Collection = "collection";

    public List<ShardEntry> collection => GetListProperty<ShardEntry>(Collection);

    /// <summary>
    /// Gives the first match, or null if the type isn't there.
    /// </summary>
    public ShardEntry? GetShard(string shardType) => collection.Find(entry => entry.shardType == shardType);

    public void Clear() => ClearListProperty(Collection);
}

public class ShardEntry : GSObject
{
    public string? shardType
    {
        get => GetProperty<string?>("shardType");
        set => SetProperty(value, "shardType");
    }

    /// <summary>
    /// Reads as 0 if nothing is stored.
    /// </summary>
    public int amount
    {
        get => GetProperty(0, "amount");
        set => SetProperty(value, "amount");
    }
}
