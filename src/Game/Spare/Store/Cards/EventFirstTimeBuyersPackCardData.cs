/*
 * Forwards each card property to the first-time buyer pack in the current event balance's promo
 * configuration and holds no price or reward itself.
 */
namespace Gildenrow;

/// <summary>Stands for the first-time pack of the event, where data must name it without knowing the event.</summary>
public sealed class EventFirstTimeBuyersPackCardData : DataAsset, IStoreCurrencyCardData
{
    FirstTimeBuyerPackCardData? _pack;

    /// <summary>
    /// Looked up on first use and then kept; the event balance must be loaded by then, or the read
    /// throws.
    /// </summary>
    FirstTimeBuyerPackCardData pack => _pack ??= DataManager.instance.eventBalance!.promoConfiguration!.firstTimeBuyerPackData!;

    public string displayName => pack.displayName;
    public string storeProductName => pack.storeProductName;
    public UserData.Currency purchaseCurrency => pack.purchaseCurrency;
    public UserData.Currency rewardCurrency => pack.rewardCurrency;
    public double rewardQuantity => pack.liquorRewardQuantity;
    public double purchasePrice => pack.purchasePrice;
    public string dataName => pack.dataName;

    /// <summary>
    /// The requested mode is ignored, so the event's picture shows in any content.
    /// </summary>
    public Sprite? GetDisplaySprite(UserData.Content contentMode) => pack.GetDisplaySprite(UserData.Content.TimeLimitedEvent);
}
