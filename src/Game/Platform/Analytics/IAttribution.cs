namespace Gildenrow;

/// <summary>The platform that tells where players come from and what they are worth.</summary>
public interface IAttribution
{
    /// <summary>Raised with the deep link of the link that brought the player to the game.</summary>
    event Action<string>? onLinkResolved;

    void Initialize(string apiKey, string apiSecret, bool enableLogging);

    /// <summary>Null forgets the id.</summary>
    void SetCustomUserId(string? userId);
    void SetPushDeviceToken(string token);
    void LimitDataSharing(bool limit);
    void Event(string name, IReadOnlyDictionary<string, object>? attributes);
    void InAppPurchase(TillProduct product, string transactionId, bool isRestored);
    void AdRevenue(string adPlatform, string currency, double revenue, AdMediationInfo ad);
}
