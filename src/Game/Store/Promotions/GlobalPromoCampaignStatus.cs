/*
 * Remembers one campaign as three values, its id and its two dates, so that a later offer can be
 * compared with it. SetStatus copies them from an offer, and Matches wants all three to agree: the
 * same id with a moved end date counts as another campaign.
 */
namespace Gildenrow;

/// <summary>The offer that everybody gets at the same time.</summary>
public sealed class GlobalPromoCampaignStatus : GSObject
{
    public const int DEFAULT_PROMO_ID = -1;

    public int promoId { get => GetProperty(DEFAULT_PROMO_ID, "promoId"); set => SetProperty(value, "promoId"); }
    public DateTime dateStart { get => GetProperty(DateTime.MinValue, "dateStart"); set => SetProperty(value, "dateStart"); }
    public DateTime dateEnd { get => GetProperty(DateTime.MinValue, "dateEnd"); set => SetProperty(value, "dateEnd"); }

    public bool Matches(GlobalPromoResponse offer) =>
        (promoId, dateStart, dateEnd) == (offer.promoUniqueId, offer.startDate, offer.endDate);

    public void SetStatus(GlobalPromoResponse offer) =>
        (promoId, dateStart, dateEnd) = (offer.promoUniqueId, offer.startDate, offer.endDate);

    public override void Clean() => (promoId, dateStart, dateEnd) = (DEFAULT_PROMO_ID, DateTime.MinValue, DateTime.MinValue);
}
