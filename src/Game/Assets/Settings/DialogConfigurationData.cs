namespace Gildenrow;

/// <summary>Names the template of every dialog.</summary>
public class DialogConfigurationData : DataAsset
{
    AssetReferenceTemplate[] _assetReferenceDialogs = [];

    public AssetReferenceTemplate[] assetReferenceDialogs => _assetReferenceDialogs;
}
