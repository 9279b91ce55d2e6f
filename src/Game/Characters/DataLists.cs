namespace Gildenrow;

// Empty because an authored file can only name a class without type arguments.
public class CharacterAssetReferenceDataList : AssetReferenceDataList<AssetReferenceAbstractCharacterData, AbstractCharacterData>;
public class CostumeAssetReferenceDataList : AssetReferenceDataList<AssetReferenceCostumeData, CostumeData>;
public class ShardsAssetReferenceDataList : AssetReferenceDataList<AssetReferenceShardDataAsset, ShardDataAsset>;
public class ShardViewsAssetReferenceDataList : AssetReferenceDataList<AssetReferenceShardViewData, ShardViewDataAsset>;

public class CharacterDataSortedList : PreloadableDataList<AssetReferenceAbstractCharacterData, AbstractCharacterData>
{
    List<AssetReferenceAbstractCharacterData> _abstractCharacterDatas = [];

    public List<AbstractCharacterData?> abstractCharacterDatas => _abstractCharacterDatas.Select(reference => reference.asset).ToList();

    public override List<AssetReferenceAbstractCharacterData> GetAssetReferenceList() => _abstractCharacterDatas;
    public override int GetSublistCount() => 6;
}

public class CostumeDataSortedList : PreloadableDataList<AssetReferenceCostumeData, CostumeData>
{
    List<AssetReferenceCostumeData> _costumeData = [];

    public List<CostumeData?> costumeData => _costumeData.Select(reference => reference.asset).ToList();

    public override List<AssetReferenceCostumeData> GetAssetReferenceList() => _costumeData;
    public override int GetSublistCount() => 6;
}

public class ShardDataList : PreloadableDataList<AssetReferenceShardDataAsset, ShardDataAsset>
{
    List<AssetReferenceShardDataAsset> _shardData = [];

    public List<ShardDataAsset?> shardData => _shardData.Select(reference => reference.asset).ToList();

    public override List<AssetReferenceShardDataAsset> GetAssetReferenceList() => _shardData;
    public override int GetSublistCount() => 6;
}
