namespace Gildenrow;

/// <summary>A character or collector that comes with a subscription.</summary>
public sealed class SubscriptionData : DataAsset
{
    AssetReferenceAbstractCharacterData _abstractCharacterDataForUnlocking = new();
    StorePurchaseData _relatedStorePurchaseData = null!;
    string _productSource = "";
    int _backendUpdateIntervalSeconds = 900;

    public AbstractCharacterData? AbstractCharacterDataForUnlocking => _abstractCharacterDataForUnlocking.asset;
    public StorePurchaseData RelatedStorePurchaseData => _relatedStorePurchaseData;
    public string ProductSource => _productSource;
    public int BackendUpdateIntervalSeconds => _backendUpdateIntervalSeconds;
    public bool IsRepeater => AbstractCharacterDataForUnlocking is RepeaterData;
    public bool IsCharacter => AbstractCharacterDataForUnlocking is CharacterData;
}
