namespace Gildenrow;

/// <summary>A receipt of the till.</summary>
public sealed record PurchasedProduct(StorePurchaseData product, GameProductType gameProductType, string transactionID);
