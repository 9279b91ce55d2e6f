using static Gildenrow.PromoParserUtility;

namespace Gildenrow;

public sealed class GlobalPromoResponse(JsonData data) : PromoResponse(data)
{
    public DateTime startDate { get; } = GetDate(data, "dateStart");
    public DateTime endDate { get; } = GetDate(data, "dateEnd");

    /// <summary>Not used to identify the campaign: its unique id and dates do that.</summary>
    public int promoId { get; } = GetInteger(data, "promoId", int.MinValue);
}
