namespace Gildenrow;

/// <summary>An offer as it was ordered at the till. The purchase may be reported when the server has long withdrawn it.</summary>
public sealed record PromoOrder(string json, bool isGlobal, UserData.Content contentMode)
{
    public static PromoOrder Of(Promo promo) =>
        new(promo.response.json.ToJson(), promo is GlobalPromo, UserDataService.instance.contentMode);

    public Promo ToPromo(UserProgressData progress) => isGlobal
        ? new GlobalPromo(new(JsonData.Parse(json)), progress.globalPromoStatus)
        : new SeasonPromo(new(JsonData.Parse(json)), progress.userPromoStatus);
}
