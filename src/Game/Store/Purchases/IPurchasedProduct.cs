namespace Gildenrow;

/// <summary>A purchase that is paid, under the catalogue's id whatever id the till sold it by.</summary>
public interface IPurchasedProduct : IPlatformProduct
{
    PurchaseEventArgs purchaseEventArgs { get; }
    string transactionID { get; }

    /// <summary>What it was ordered as. Handlers decide by this: another purchase may have been started since.</summary>
    GameProductType gameProductType { get; }
    string itemType { get; }
}
