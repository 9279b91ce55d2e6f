/*
 * Hands out the settable country and session starts through the shared answer object, falling back
 * to an empty country or false when that reports a failure, while price lookups and purchase
 * reports are handled at once.
 */
namespace Gildenrow;

/// <summary>The pricing partner's stand-in: it has a second price for one bundle, and keeps what it is told.</summary>
public sealed class PlayPricing : IPricing
{
    static readonly Dictionary<string, string> Skus = new() { ["com.gildenrow.coins_500"] = "com.gildenrow.coins_500_b" };

    public string country { get; set; } = "";
    public LateAnswer answer { get; } = new();

    public Dictionary<string, string> sessionAttributes { get; private set; } = [];
    public List<PricingReport> reports { get; } = [];

    public void RetrieveCountryCode(string productSku, Action<string> onRetrieved) =>
        answer.Give(() => onRetrieved(country), _ => onRetrieved(""));

    public void StartSession(string appKey, string userName, IReadOnlyDictionary<string, string> attributes, Action<bool> onStarted)
    {
        sessionAttributes = attributes.ToDictionary();
        answer.Give(() => onStarted(true), _ => onStarted(false));
    }

    /// <summary>
    /// An id without an entry in Skus maps to itself. Repeats are dropped first, because
    /// ToDictionary throws on a duplicate key.
    /// </summary>
    public IReadOnlyDictionary<string, string> GetSkus(IReadOnlyList<string> originalSkus) =>
        originalSkus.Distinct().ToDictionary(id => id, id => Skus.GetValueOrDefault(id, id));

    public void TrackPurchase(PricingReport report) => reports.Add(report);
}
