using static Gildenrow.PromoParserUtility;

namespace Gildenrow;

public sealed class GlobalPromoResponse(JsonData data) : PromoResponse(data)
{
    public DateTime startDate { get; } = GetDate(data, "dateStart");
    public DateTime endDate { get; } = GetDate(data, "dateEnd");

    /// <summary>Only kept: a campaign is told by its unique id and its dates.</summary>
    public int promoId { get; } = GetInteger(data, "promoId", int.MinValue);
}
