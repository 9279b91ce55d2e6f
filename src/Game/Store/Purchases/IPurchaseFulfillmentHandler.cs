namespace Gildenrow;

/// <summary>Gives the player what was bought.</summary>
public interface IPurchaseFulfillmentHandler : IServiceBase
{
    /// <summary>True for what this one hands over. It then says so, at once or when it has.</summary>
    [Seam("has nothing to hand over")]
    bool TryFulfillPurchase(PurchasedProduct purchase, Action onPurchaseFulfilled) => false;
}
