namespace Gildenrow;

// Empty because an authored file can only name a class without type arguments.
public class CharacterAssetReferenceDataList : AssetReferenceDataList<AssetReferenceAbstractCharacterData, AbstractCharacterData>;
public class CostumeAssetReferenceDataList : AssetReferenceDataList<AssetReferenceCostumeData, CostumeData>;
public class ShardsAssetReferenceDataList : AssetReferenceDataList<AssetReferenceShardDataAsset, ShardDataAsset>;
public class ShardViewsAssetReferenceDataList : AssetReferenceDataList<AssetReferenceShardViewData, ShardViewDataAsset>;
