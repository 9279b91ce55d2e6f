namespace Gildenrow;

/// <summary>Trades and crates to try things with. Each is loaded when it is asked for.</summary>
public sealed class DebugConfigurationData : DataAsset
{
    AssetReferenceDynamicTradeData[] _dynamicTradeDataAssetReference = [];
    AssetReferenceCrateData[] _crateDataAssetReference = [];

    public List<DynamicTradeData?> dynamicTradeData => [.. _dynamicTradeDataAssetReference.Select(static trade => trade.asset)];
    public List<CrateData?> crateData => [.. _crateDataAssetReference.Select(static crate => crate.asset)];
}
