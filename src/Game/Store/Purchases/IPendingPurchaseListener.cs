namespace Gildenrow;

/// <summary>Who started a purchase and wants to know how it ended. After a restart nobody is told.</summary>
public interface IPendingPurchaseListener
{
    void OnPurchaseFulfilled(IProduct product);

    /// <summary>Also when the player cancelled. Whatever there was to tell the player has been told.</summary>
    void OnError(StoreServiceException error);
}
