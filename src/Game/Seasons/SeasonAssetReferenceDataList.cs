namespace Gildenrow;

/// <summary>Gives the list of seasons a class name that an authored file can use.</summary>
public class SeasonAssetReferenceDataList : AssetReferenceDataList<AssetReferenceSeasonData, SeasonData>;
