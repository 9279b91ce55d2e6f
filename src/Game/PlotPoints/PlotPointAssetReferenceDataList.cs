namespace Gildenrow;

/// <summary>Gives the list of plot point sequences a class name that an authored file can use.</summary>
public sealed class PlotPointAssetReferenceDataList : AssetReferenceDataList<AssetReferencePlotPointSequenceData, PlotPointSequenceData>;
