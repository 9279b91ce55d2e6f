/*
 * Fixed names, keys and paths, with one culture for American number and date formats. Apart from
 * that culture, which is built once when the class is first used, the values are compile-time
 * constants. Other assemblies copy such constants when they are built, so these must be rebuilt
 * after a change.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Names that several parts of the game share.</summary>
public static class Constants
{
    /// <summary>
    /// Shared by its users and therefore read-only; clone it to get a variant.
    /// </summary>
    public static readonly CultureInfo AmericanLocale = CreateAmericanLocale();

    /// <summary>
    /// Integers, not booleans: C# does not convert between the two by itself, so compare against
    /// these.
    /// </summary>
    public const int TRUE = 1;
    public const int FALSE = 0;

    public const string DEV = "DEV";
    public const string STAGE = "STAGE";
    public const string PROD = "PROD";

    /// <summary>
    /// The values are lower case without separators, unlike the names:
    /// EVENT_COSTUMES_ASSET_BUNDLE_NAME is "eventcostumes". Use the constant instead of deriving
    /// the text from its name.
    /// </summary>
    public const string INTRO_ASSET_BUNDLE_NAME = "intro";
    public const string TEMPLATES_ASSET_BUNDLE_NAME = "templates";
    public const string MATERIALS_ASSET_BUNDLE_NAME = "materials";
    public const string COSTUMES_ASSET_BUNDLE_NAME = "costumes";
    public const string EVENT_COSTUMES_ASSET_BUNDLE_NAME = "eventcostumes";
    public const string EVENT_COMMON_BUNDLE_NAME = "eventcommon";
    public const string EVENT_BALANCE_BUNDLE_NAME = "eventbalance";
    public const string EVENT_CONTENT_BUNDLE_NAME = "eventcontent";
    public const string ART_ASSET_BUNDLE_NAME = "art";
    public const string FACEBOOK_BACKGROUD_ASSET_BUNDLE_NAME = "fbbackground";

    /// <summary>
    /// Despite the prefix, this group holds bare file names with their extension and no folder. The
    /// file can't be guessed from the constant either: PATH_LEADERBOARD_SETTINGS is
    /// "LeaderboardConfigurationData.asset".
    /// </summary>
    public const string PATH_UI_LOCALIZATION_SETTINGS = "UILocalizationSettings.asset";
    public const string PATH_CORE_SETTINGS = "CoreSettings.asset";
    public const string PATH_STORE_SETTINGS = "StoreSettings.asset";
    public const string PATH_NOTIFICATION_SETTINGS = "NotificationSettings.asset";
    public const string PATH_BOSS_SETTINGS = "BossSettings.asset";
    public const string PATH_AUDIO_SETTINGS = "AudioSettings.asset";
    public const string PATH_AD_MEDIATION_SETTINGS = "AdMediationSettings.asset";
    public const string PATH_OFFERWALL_SETTINGS = "OfferwallSettings.asset";
    public const string PATH_ADBONUS_DATA = "DefaultAdBonus.asset";
    public const string PATH_SHARE_SETTINGS = "ShareSettings.asset";
    public const string PATH_FACEBOOK_FRIENDS_SETTINGS = "FacebookFriendsSettings.asset";
    public const string PATH_LEADERBOARD_SETTINGS = "LeaderboardConfigurationData.asset";
    public const string PATH_DEEPLINK_CONFIG = "DeeplinkConfigurationData.asset";
    public const string PATH_APPLE_SIGNIN_SETTINGS = "AppleSignInSettings.asset";
    public const string PERMANENT_ECONOMY_ASSET_NAME = "Main.asset";

    /// <summary>
    /// From here the paths are complete, from "Assets/" to the extension, and need no folder put
    /// before them.
    /// </summary>
    public const string PATH_PROMO_SETTINGS = "Assets/AssetBundles/Data/Settings/PromoSettings.asset";
    public const string PATH_MAP_SETTINGS = "Assets/AssetBundles/Data/Settings/MapSettings.asset";
    public const string FULL_PATH_PURCHASE_SETTINGS = "Assets/AssetBundles/Data/Settings/PurchaseSettings.asset";
    public const string PATH_SHARD_DATA_LIST = "Assets/AssetBundles/Data/Shards/ShardDataList.asset";
    public const string PATH_SHARD_VIEW_DATA_LIST = "Assets/AssetBundles/Data/Shards/ShardViewDataList.asset";
    public const string EVENT_MANAGER_ASSET_PATH = "Assets/AssetBundles/Events/Common/EventManager.asset";
    public const string EVENT_COMMON_ASSET_PATH = "Assets/AssetBundles/Events/Common/EventCommonSettings.asset";
    /// <summary>
    /// The exception in this group: a folder, not a file. Its closing slash is part of the value,
    /// so a file name can follow directly.
    /// </summary>
    public const string PATH_CHARACTER_COSTUMES_DATA = "Assets/AssetBundles/Data/Costumes/";

    /// <summary>
    /// These three start at "Data/" and carry no extension, so they can't be swapped with the full
    /// paths above.
    /// </summary>
    public const string PATH_COSTUME_FOLDER_BUNDLE_DATA = "Data/Settings/CostumeFolderBundleSettings";
    public const string PATH_DATA_FOLDER_BUNDLE_DATA = "Data/Settings/DataFolderBundleSettings";
    public const string PATH_LOOT_SETTINGS = "Data/Settings/LootSettings";

    /// <summary>
    /// Names alone, with neither folder nor extension.
    /// </summary>
    public const string ASSET_NAME_BUSINESS_DATA_LIST = "BusinessDataList";
    public const string ASSET_NAME_SEASON_DATA_LIST = "SeasonDataList";
    public const string ASSET_NAME_CHARACTERS_DATA_LIST = "CharacterDataList";
    public const string ASSET_NAME_AVATAR_BACKGROUND_LIST = "AvatarBackgroundDataList";

    /// <summary>
    /// The spelling of these keys follows no single rule: APPLE_USERID is "appleUserIDKey",
    /// GAME_SERVICE_NAME is "gameServiceConnection". A value stored under one of them is no longer
    /// found once its text changes.
    /// </summary>
    public const string CLIENT_VERSION_OF_LAST_MINIMUM_SPEC_CHECK = "clientVersionOfLastMinimumSpecCheck";
    public const string FORCE_FAIL_RAM_CHECK = "forceFailRamCheck";
    public const string FORCE_FAIL_GRAPHICS_DEVICE_CHECK = "forceFailGraphicsDeviceCheck";
    public const string FORCE_FAIL_ANDROID_OS_VERSION_CHECK = "forceFailAndroidOSVersionCheck";
    public const string SHOW_FPS_COUNTER = "showFpsCounter";
    public const string SHOW_MEMORY_COUNTER = "showMemoryCounter";
    public const string ACCOUNT_DELETION_STATUS = "accountDeletionStatus";
    public const string HAS_AUTHENTICATED = "hasAuthenticated";
    public const string GAME_SERVICE_NAME = "gameServiceConnection";
    public const string APPLE_USERID = "appleUserIDKey";

    /// <summary>
    /// The underscore belongs to the prefix. Code that joins or cuts names must neither add another
    /// nor leave it behind.
    /// </summary>
    public const string CARD_CRATE_ITEM_PREFIX = "Card_";
    public const string UNLOCK_CRATE_ITEM_PREFIX = "Unlock_";
    public const string SHARD_CRATE_ITEM_PREFIX = "Shard_";
    public const string CURRENCY_CRATE_ITEM_PREFIX = "Currency_";
    public const string AVATAR_CRATE_ITEM_PREFIX = "Avatar_";

    public const string ELWIN_MAP_SCREEN_KEY = "Elwin";
    /// <summary>
    /// The value says "cart", with a hyphen and in lower case, unlike the capitalised key above it.
    /// </summary>
    public const string ORRIN_CAR_OLD_CHARACTER_DATA_KEY = "orrins-cart";
    public const string LEGACY_PROMO_DIALOG_TEMPLATE = "SeasonalPromoDialog";
    /// <summary>
    /// The three defaults differ only in the digit after "Tier".
    /// </summary>
    public const string DEFAULT_AVATAR_BACKGROUND_T1 = "Tier1Default_AvatarBackgroundData";
    public const string DEFAULT_AVATAR_BACKGROUND_T2 = "Tier2Default_AvatarBackgroundData";
    public const string DEFAULT_AVATAR_BACKGROUND_T3 = "Tier3Default_AvatarBackgroundData";

    public const string ANDROID_STORE_URL = "https://gildenrow.example/get";
    public const string IOS_STORE_URL = "https://gildenrow.example/get";

    public const double BACKUP_HACK_ADD_CASH_IF_0_CASH = 550000;

    // Written out, because a machine without language data knows no culture by name.
    static CultureInfo CreateAmericanLocale()
    {
        // The invariant culture itself is read-only and would throw on the assignments below; its
        // clone can be written to. What is not set here keeps the invariant format.
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        // In place of the invariant culture's general currency sign: 1234.5 as currency becomes
        // $1,234.50.
        culture.NumberFormat.CurrencySymbol = "$";
        // No leading zeros, month first: the third of July 2000 is 7/3/2000.
        culture.DateTimeFormat.ShortDatePattern = "M/d/yyyy";
        // Five past one in the afternoon reads 1:05:00 PM. The short time pattern is not set, so
        // that form stays 13:05.
        culture.DateTimeFormat.LongTimePattern = "h:mm:ss tt";
        // Later attempts to change the shared culture throw instead of altering the format for all
        // its users.
        return CultureInfo.ReadOnly(culture);
    }
}
