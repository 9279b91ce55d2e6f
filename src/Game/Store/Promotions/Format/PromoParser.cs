/*
 * Turns a reply into response objects in two steps: IsValid checks that the required keys are
 * there, then the constructors read the fields. Both steps run inside Guarded, so an unreadable
 * reply comes back as null and not as an exception.
 */
namespace Gildenrow;

/// <summary>Reads the two replies that bring offers. One offer that is invalid or unreadable spoils its whole reply.</summary>
public static class PromoParser
{
    /// <summary>
    /// An empty "promos" list passes the check and gives an empty list; null stands for a reply
    /// that was refused.
    /// </summary>
    public static List<SeasonPromoResponse>? ParseSeason(JsonData? reply) => Guarded(() =>
        IsValid("Season", () => reply != null && reply["promos"].elements.All(promo => Has(promo, "title", "promoUniqueId")))
            ? reply!["promos"].elements.ConvertAll(promo => new SeasonPromoResponse(promo)) : null);

    public static GlobalPromoResponse? ParseGlobal(JsonData reply, UserData.Content contentMode) => Guarded(() =>
    {
        // Both keys are read whichever content is asked for, so a reply without "event" is refused
        // for permanent content too.
        var (main, fair) = (reply["main"], reply["event"]);
        var promo = contentMode == UserData.Content.Permanent ? main : fair;
        return IsValid("Global", () => promo.IsInitialized() && Has(promo, "title", "dateStart", "dateEnd", "promoId"))
            ? new GlobalPromoResponse(promo) : null;
    });

    static bool Has(JsonData promo, params string[] keys) => keys.All(key => promo[key].IsInitialized());

    /// <summary>
    /// A missing key is logged as a warning here and ends as false; other failures pass on to
    /// Guarded.
    /// </summary>
    static bool IsValid(string kind, Func<bool> check)
    {
        try
        {
            return check();
        }
        catch (KeyNotFoundException missing)
        {
            Log.Warning($"{kind} Promo data is not valid: {missing.Message}");
            return false;
        }
    }

    /// <summary>
    /// Catches only what IsUnreadable names, so unrelated exceptions still reach the caller.
    /// </summary>
    static T? Guarded<T>(Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception failure) when (PromoParserUtility.IsUnreadable(failure))
        {
            Log.Error(failure.Message);
            return null;
        }
    }
}
