namespace Gildenrow;

public class SeasonAssetReferenceDataList : AssetReferenceDataList<AssetReferenceSeasonData, SeasonData>;
