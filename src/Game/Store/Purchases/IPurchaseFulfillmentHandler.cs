namespace Gildenrow;

public delegate void PurchaseFulfilledDelegate(IProduct product);

/// <summary>A link of the chain that gives the player what was bought. The first that accepts a purchase grants it.</summary>
public interface IPurchaseFulfillmentHandler : IServiceBase
{
    /// <summary>
    /// True for what this one grants, at once or later. It calls back in the same step as it grants, with no save in between:
    /// the store then notes the transaction, saves and confirms. Until then the till reports the purchase at every start.
    /// </summary>
    bool TryFulfillPurchase(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled);
}
