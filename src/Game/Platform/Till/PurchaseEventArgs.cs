namespace Gildenrow;

/// <summary>The till's report of a purchase that is paid.</summary>
public sealed record PurchaseEventArgs(TillProduct purchasedProduct, string transactionID, string transactionToken);
