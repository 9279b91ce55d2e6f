/*
 * Turns each call of the interface into a recorded one, named after the method, with its main
 * argument as the subject and the rest as values. Only ResolveLink does more: it raises
 * onLinkResolved at once, so a listener must already be there or the link is lost.
 */
namespace Gildenrow;

/// <summary>The attribution stand-in: records its calls, without the API keys. It resolves the links that open the game.</summary>
public sealed class LocalAttribution : CallRecorder, IAttribution
{
    public event Action<string>? onLinkResolved;

    public void ResolveLink(string deepLink) => onLinkResolved?.Invoke(deepLink);

    public void Initialize(string apiKey, string apiSecret, bool enableLogging) => Record("");

    /// <summary>
    /// Forgetting the id is recorded with an empty subject, since a subject can't be null.
    /// </summary>
    public void SetCustomUserId(string? userId) => Record(userId ?? "");

    public void SetPushDeviceToken(string token) => Record(token);

    public void LimitDataSharing(bool limit) => Record(limit.ToString());

    public void Event(string name, IReadOnlyDictionary<string, object>? attributes) => Record(name, Entries(attributes));

    public void InAppPurchase(TillProduct product, string transactionId, bool isRestored) => Record(product.id,
        [("price", product.localizedPrice), ("currency", product.isoCurrencyCode), ("transaction", transactionId),
            ("isRestored", isRestored)]);

    public void AdRevenue(string adPlatform, string currency, double revenue, AdMediationInfo ad) => Record(adPlatform,
        [("currency", currency), ("revenue", revenue), ("adUnitId", ad.adUnitId), ("network", ad.network), ("placement", ad.placement)]);
}
