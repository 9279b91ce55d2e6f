/*
 * Holds the texts under which values under test are looked up through ABTestingService.GetValue;
 * the debug widget also lists them by reflection. Constants whose names end in ID_FORMAT are
 * templates, filled as in AbstractABResourceData to give a resource id, while attribute names are
 * used as they stand. A text changed here no longer matches a test written against the old one,
 * and the lookup then quietly answers with the caller's default.
 */
namespace Gildenrow;

/// <summary>The ids and attributes that a test may name. Tests are written against these texts, misspelt or not.</summary>
public static class ABTestingConstants
{
    public const string DEBUG_SQUARE_RESOURCE_NAME = "Square";
    public const string DEBUG_CIRCLE_RESOURCE_NAME = "Circle";
    /// <summary>
    /// DebugABResourceData fills this in through its base class: "Square" gives "debugSquare" and
    /// "Circle" gives "debugCircle".
    /// </summary>
    public const string DEBUG_RESOURCE_ID_FORMAT = "debug{0}";
    public const string DEBUG_COLOUR_ATTRIBUTE = "colour";

    /// <summary>
    /// The bare placeholder makes the argument itself the resource id.
    /// </summary>
    public const string SOFT_CURRENCY_PACK_RESOURCE_ID_FORMAT = "{0}";
    public const string SOFT_CURRENCY_PACK_DISPLAY_ATTRIBUTE = "display";
    public const string SOFT_CURRENCY_PACK_REWARD_QUANTITY_ATTRIBUTE = "rewardQuantity";
    public const string SOFT_CURRENCY_PACK_PURCHASE_PRICE_ATTRIBUTE = "purchasePrice";

    public const string DAZECOIN_STORE_CARD_SHOW_ATTRIBUTE = "ShowCard";
    /// <summary>
    /// Has the same text as the first-time buyer pack's attribute, so the attribute name alone
    /// doesn't tell the two apart.
    /// </summary>
    public const string DAZECOIN_STORE_CARD_STORE_PRODUCT_NAME_ATTRIBUTE = "StoreProductName";
    public const string DAZECOIN_STORE_CARD_REWARD_AMOUNT_ATTRIBUTE = "RewardAmount";

    public const string FIRST_TIME_BUYER_PACK_SHOW_ATTRIBUTE = "ShowPack";
    public const string FIRST_TIME_BUYER_PACK_STORE_PRODUCT_NAME_ATTRIBUTE = "StoreProductName";
    public const string FIRST_TIME_BUYER_PACK_REWARD_AMOUNT_ATTRIBUTE = "RewardAmount";

    /// <summary>
    /// An argument of 3 gives "TimerCrate3".
    /// </summary>
    public const string TIMER_CRATE_RESOURCE_ID_FORMAT = "TimerCrate{0}";
    public const string TIMER_CRATE_COOLDOWN_ATTRIBUTE = "CooldownTimer";

    public const string PROMO_SHOW_ATTRIBUTE = "ShowPromo";
    public const string PROMO_CURRENCY_TYPE_ATTRIBUTE = "CurrencyType";
    public const string PROMO_PURCHASE_REFERENCE_NAME_ATTRIBUTE = "PurchaseReferenceName";
    /// <summary>
    /// The text is spelt differently from the constant's name, and it is the text that a test has
    /// to match.
    /// </summary>
    public const string PROMO_PURCHASE_VALUE_MULTIPLIER_ATTRIBUTE = "PurchaseValueMutliplier";
    public const string PROMO_CURRENCY_COST_ATTRIBUTE = "CurrencyCost";
    public const string PROMO_CURRENCY_USD_VALUE_ATTRIBUTE = "CurrencyUSDValue";

    /// <summary>
    /// The placeholder comes first here, so an argument "A" gives "ACardUpgrade".
    /// </summary>
    public const string CARD_UPGRADE_RESOURCE_ID_FORMAT = "{0}CardUpgrade";
    /// <summary>
    /// The rarity is part of the attribute name, so one resource id can carry a separate value for
    /// each of the four rarities.
    /// </summary>
    public const string CARD_UPGRADE_COMMON_CAN_BUY_CARDS = "CommonCanBuyCards";
    public const string CARD_UPGRADE_RARE_CAN_BUY_CARDS = "RareCanBuyCards";
    public const string CARD_UPGRADE_EPIC_CAN_BUY_CARDS = "EpicCanBuyCards";
    public const string CARD_UPGRADE_LEGENDARY_CAN_BUY_CARDS = "LegendaryCanBuyCards";

    /// <summary>
    /// As with the soft currency pack, the argument alone is the id. A crate and a pack given the
    /// same argument would share an id, and their price attributes have the same text too.
    /// </summary>
    public const string SEASON_CRATE_RESOURCE_ID_FORMAT = "{0}";
    public const string SEASON_CRATE_IS_EVENT_ATTRIBUTE = "isEvent";
    public const string SEASON_CRATE_PURCHASE_PRICE_ATTRIBUTE = "purchasePrice";

    public const string VIDEO_CREW_RESOURCE_ID_FORMAT = "VideoCrew{0}";
    public const string VIDEO_CREW_AD_CAN_APPEAR_ATTRIBUTE = "canVideoCrewAppear";
    public const string VIDEO_CREW_AD_TIMER_MAX_INTERVAL_IN_SECONDS_ATTRIBUTE = "softCurrencyVideoAdMaxIntervalInSeconds";
    public const string VIDEO_CREW_AD_TIMER_MIN_INTERVAL_IN_SECONDS_ATTRIBUTE = "softCurrencyVideoAdMinIntervalInSeconds";
    /// <summary>
    /// Can't be built by putting "alternate" before the plain key: the S of "Soft" is upper case
    /// here and lower case there.
    /// </summary>
    public const string VIDEO_CREW_ALTERNATE_AD_TIMER_MAX_INTERVAL_IN_SECONDS_ATTRIBUTE =
        "alternateSoftCurrencyVideoAdMaxIntervalInSeconds";
    public const string VIDEO_CREW_ALTERNATE_AD_TIMER_MIN_INTERVAL_IN_SECONDS_ATTRIBUTE =
        "alternateSoftCurrencyVideoAdMinIntervalInSeconds";
    public const string VIDEO_CREW_SOFT_CURRENCY_REWARD_AMOUNT = "softCurrencyRewardAmount";

    public const string FREE_DAZECOIN_BUNDLE_SHOW_ATTRIBUTE = "ShowFreeDazecoinBundle";

    public const string BANNER_AD_ELIGIBILITY = "BannerAdEligibility";
    public const string BANNER_AD_IS_ELIGIBLE_ATTRIBUTE = "isEligible";
    public const string BANNER_AD_MINIMUM_SEASON_REQUIRED_ATTRIBUTE = "minimumSeasonRequired";
    public const string BANNER_AD_SHOW_PROMO_MESSAGING_ATTRIBUTE = "showPromoMessaging";
    public const string BANNER_AD_REMOVAL_MESSAGE_ATTRIBUTE = "adRemovalMessage";

    /// <summary>
    /// Complete as it stands, with no placeholder to fill.
    /// </summary>
    public const string OFF_DISCOUNT_SETTING_RESOURCE_ID = "OffDiscountSetting";
    public const string OFF_DISCOUNT_SHOULD_DISPLAY_DISCOUNT_ATTRIBUTE = "ShouldDisplayDiscount";
}
