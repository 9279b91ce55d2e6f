namespace Gildenrow;

/// <summary>What a controller sees of the service that fetches its offers.</summary>
public interface IPromoDataProvider
{
    event Action<List<Promo>>? onPromosUpdated;

    bool HasAvailablePromos();
    Promo? GetActivePromo();
    List<Promo> GetActivePromos();
    Promo? GetPromoByID(string productId);
    bool HasPromo(string productId);
}
