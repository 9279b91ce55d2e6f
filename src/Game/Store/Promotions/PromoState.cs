namespace Gildenrow;

/// <summary>The offer of an old save.</summary>
public sealed class PromoState : GSObject
{
    const string Name = "currentPromoReferenceName", Expiration = "promoExpirationTime";

    public string currentPromoReferenceName { get => GetProperty("", Name); private set => SetProperty(value, Name); }
    public DateTime promoExpirationTime { get => GetProperty(DateTime.MinValue, Expiration); private set => SetProperty(value, Expiration); }

    public void SetPromoData(PromoData promoData) => (currentPromoReferenceName, promoExpirationTime) =
        (promoData.referenceName,
            promoData is TimedPromoData timed ? (TimerService.instance?.now ?? Clock.now) + timed.duration : DateTime.MinValue);

    public void CancelPromo() => (currentPromoReferenceName, promoExpirationTime) = ("", DateTime.MinValue);
}
