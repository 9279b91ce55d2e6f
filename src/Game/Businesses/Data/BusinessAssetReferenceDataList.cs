namespace Gildenrow;

public class BusinessAssetReferenceDataList : AssetReferenceDataList<AssetReferenceBusinessData, BusinessData>;
