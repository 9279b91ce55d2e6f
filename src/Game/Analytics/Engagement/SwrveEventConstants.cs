/*
 * Keeps payload keys, name formats and fixed sub-types in one place for SwrveEventController and
 * SwrveEventUtility. The two name formats are joined end to end: "ZRW.WatchAd" followed by ".Main"
 * gives "ZRW.WatchAd.Main".
 */
namespace Gildenrow;

/// <summary>The words of the engagement events. Campaigns are written against them.</summary>
public static class SwrveEventConstants
{
    public const string PAYLOAD_KEY_GAME_MODE = "GameMode";
    public const string PAYLOAD_KEY_EVENT_ID = "EventID";
    public const string PAYLOAD_KEY_DATA_ID = "DataID";
    public const string PAYLOAD_KEY_MILESTONE = "Milestone";
    public const string PAYLOAD_KEY_REWARD_TIER = "RewardTier";
    public const string PAYLOAD_KEY_PLACEMENT = "Placement";
    public const string PAYLOAD_KEY_AD_PLACEMENT_NAME = "PlacementName";
    /// <summary>
    /// The text sent is "Source", and its value is one of the AD_REWARD words below.
    /// </summary>
    public const string PAYLOAD_KEY_AD_REWARD_TYPE = "Source";
    public const string EVENT_NAME_FORMAT = "ZRW.{0}";
    public const string ADDITIONAL_EVENT_SUBTYPE_FORMAT = ".{0}";
    /// <summary>
    /// With the invariant culture, 1.5 becomes "1.5" and 4 becomes "4", without padding zeros.
    /// </summary>
    public const string DOUBLE_STRING_FORMAT = "G";
    public const string AD_REWARD_SOFT_CURRENCY = "Liquor_Ad";
    public const string AD_REWARD_MULTIPLIER = "TV_Multiplier";
    public const string AD_REWARD_FLOATING_AD = "Floating_Ad";
    public const string PROMO_SEASONAL = "Seasonal";
    public const string SOFT_CURRENCY_CARD_DISPLAY_SLOT_NAME_FORMAT = "Slot_{0}";
    public const string SWRVE_SESSION_START = "Swrve.session.start";
}
