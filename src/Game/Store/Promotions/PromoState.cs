namespace Gildenrow;

/// <summary>The offer of an old save.</summary>
public sealed class PromoState : GSObject
{
    public string currentPromoReferenceName => GetProperty("", "currentPromoReferenceName");
    public DateTime promoExpirationTime => GetProperty(DateTime.MinValue, "promoExpirationTime");
}
