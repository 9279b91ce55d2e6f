/*
 * Ties what a subscription unlocks to the store product that sells it, along with a product source
 * and an update interval. The getters pass on the private fields, while IsRepeater and IsCharacter
 * judge by the runtime type of the unlocked asset. CheckDataForNull puts both assets through Has
 * and so decides whether the data can be used.
 */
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
    /// <summary>
    /// With no asset set, both this and IsCharacter are false.
    /// </summary>
    public bool IsRepeater => AbstractCharacterDataForUnlocking is RepeaterData;
    public bool IsCharacter => AbstractCharacterDataForUnlocking is CharacterData;

    /// <summary>False without something to unlock or a product to sell; the log names all that is missing.</summary>
    public bool CheckDataForNull()
    {
        if (ProductSource.Length == 0)
            Log.Warning($"#SubscriptionData# {nameof(ProductSource)} is empty string for asset: {name}.");
        // The single & runs both checks even if the first fails. An empty ProductSource only warns
        // and doesn't change the result.
        return Has(AbstractCharacterDataForUnlocking, nameof(AbstractCharacterDataForUnlocking))
            & Has(RelatedStorePurchaseData, nameof(RelatedStorePurchaseData));
    }

    bool Has(DataAsset? asset, string field)
    {
        if (asset == null)
            Log.Error($"#SubscriptionData# {field} is null for asset: {name}.");
        return asset != null;
    }
}
