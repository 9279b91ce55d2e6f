/*
 * Keeps shard references in order and resolves them on request.
 */
namespace Gildenrow;

public class ShardDataList : PreloadableDataList<AssetReferenceShardDataAsset, ShardDataAsset>
{
    List<AssetReferenceShardDataAsset> _shardData = [];

    /// <summary>
    /// A missing asset stays as null, so positions match the references.
    /// </summary>
    public List<ShardDataAsset?> shardData => _shardData.Select(reference => reference.asset).ToList();

    public override List<AssetReferenceShardDataAsset> GetAssetReferenceList() => _shardData;
    public override int GetSublistCount() => 6;
}
