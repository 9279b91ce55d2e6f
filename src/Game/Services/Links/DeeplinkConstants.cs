/*
 * Holds the query values that DeeplinkController compares, with case counting. The store, business
 * and character names are also parsed as ScreenID, so they must match its members.
 */
namespace Gildenrow;

public static class DeeplinkConstants
{
    public const string STORE_SCREEN = "Store", LEADERBOARD_SCREEN = "Leaderboard", EVENT_SCREEN = "Event",
        BUSINESS_SCREEN = "BusinessUpgrade", CHARACTER_SCREEN = "Character", OFFERWALL_SCREEN = "Offerwall", TRADE_SCREEN = "Trade";
    public const string TRUNKS_ACTION = "Trunks", BOSSFIGHT_ACTION = "Bossfight", PROMO_ACTION = "Promo";
    public const string MULTIPLIER_ADTYPE = "Multiplier", SOFTCURRENCY_ADTYPE = "SoftCurrency";
}
