namespace Gildenrow;

/// <summary>Gives the list of businesses a class name that an authored file can use.</summary>
public class BusinessAssetReferenceDataList : AssetReferenceDataList<AssetReferenceBusinessData, BusinessData>;
