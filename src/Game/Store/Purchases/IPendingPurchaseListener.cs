namespace Gildenrow;

/// <summary>Hears how the purchase that it started has ended. After a restart there is no listener.</summary>
public interface IPendingPurchaseListener
{
    void OnPurchaseFulfilled(IProduct product);

    /// <summary>Also called when the player cancelled. The store has shown any message already.</summary>
    void OnError(StoreServiceException error);
}
