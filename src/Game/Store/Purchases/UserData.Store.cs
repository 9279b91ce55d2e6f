namespace Gildenrow;

// The save remembers what it was granted, so that a transaction which the till reports again pays nothing.
public sealed partial class UserData
{
    const string GrantedPurchases = "grantedPurchases";
    const int GrantedPurchasesKept = 200;

    /// <summary>Oldest first.</summary>
    public IEnumerable<GrantedPurchase> grantedPurchases => GetEnumerableForListProperty<GrantedPurchase>(GrantedPurchases);

    public bool WasPurchaseGranted(string transactionID) => grantedPurchases.Any(purchase => purchase.transactionID == transactionID);

    public void AddGrantedPurchase(string transactionID, string productId)
    {
        if (WasPurchaseGranted(transactionID))
            return;
        Append(new GrantedPurchase { transactionID = transactionID, productId = productId, timeUtc = Clock.utcNow }, GrantedPurchases);
        if (grantedPurchases.Count() > GrantedPurchasesKept)
            RemoveItemAtIndexFromListProperty(0, GrantedPurchases);
    }
}
