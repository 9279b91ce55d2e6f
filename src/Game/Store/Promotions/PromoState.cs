/*
 * Saves the reference name and end time of one promo. SetPromoData and CancelPromo change both
 * values together, so that a name never keeps another promo's end.
 */
namespace Gildenrow;

/// <summary>The offer of an old save.</summary>
public sealed class PromoState : GSObject
{
    const string Name = "currentPromoReferenceName", End = "promoExpirationTime";

    public string currentPromoReferenceName { get => GetProperty("", Name); private set => SetProperty(value, Name); }
    public DateTime promoExpirationTime { get => GetProperty(DateTime.MinValue, End); private set => SetProperty(value, End); }

    /// <summary>
    /// At 12:00, a duration of two hours gives 14:00; a promo that isn't timed gets MinValue.
    /// </summary>
    public void SetPromoData(PromoData promoData) => (currentPromoReferenceName, promoExpirationTime) =
        (promoData.referenceName,
            promoData is TimedPromoData timed ? (TimerService.instance?.now ?? Clock.utcNow) + timed.duration : DateTime.MinValue);

    public void CancelPromo() => (currentPromoReferenceName, promoExpirationTime) = ("", DateTime.MinValue);
}
