namespace Gildenrow;

/// <summary>A partner that knows the player's country and may sell a product under another id, at another price.</summary>
public interface IPricing
{
    /// <summary>Answers the country of the store that sells this product to the player; empty if it isn't known.</summary>
    void RetrieveCountryCode(string productSku, Action<string> onRetrieved);

    void StartSession(string appKey, string userName, IReadOnlyDictionary<string, string> attributes, Action<bool> onStarted);

    /// <summary>Under which id each of the catalogue's is sold. Asked once the session has started.</summary>
    IReadOnlyDictionary<string, string> GetSkus(IReadOnlyList<string> originalSkus);

    void TrackPurchase(PricingReport report);
}

/// <summary>A sale, as the pricing partner hears of it.</summary>
public sealed record PricingReport(double revenue, string isoCurrencyCode, string transactionID, string purchasedProductId,
    string transactionToken, string purchaseType, string originalProductId);
