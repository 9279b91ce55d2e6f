namespace Gildenrow;

/// <summary>The platform's in-app purchases. No answer comes inside the call that asks for it.</summary>
public interface ITill
{
    /// <summary>What was registered, in that order, whether the till sells it or not.</summary>
    IReadOnlyList<TillProduct> products { get; }

    /// <summary>After the listener's OnInitialized, every transaction that was never confirmed is reported again.</summary>
    void Initialize(ITillListener listener, IEnumerable<ProductDefinition> definitions);

    void FetchAdditionalProducts(IEnumerable<ProductDefinition> definitions, Action onFetched);
    TillProduct? WithID(string productId);
    SubscriptionInfo GetSubscriptionInfo(string productId);
    void InitiatePurchase(TillProduct product);

    /// <summary>Says that the goods are safely with the player: the transaction is never reported again.</summary>
    void ConfirmPendingPurchase(PurchaseEventArgs purchase);

    /// <summary>Reports what is open or subscribed like a new purchase, then answers whether there was any.</summary>
    void RestoreTransactions(Action<bool> onRestored);

    void ClearTransactionLog();
}
