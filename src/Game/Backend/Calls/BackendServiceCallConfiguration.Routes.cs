/*
 * Holds the route of each kind of server call as text and hands it out read-only. A caller passes
 * one of these to the manager's call methods, where Resolve in this class joins it to the root
 * address of the running platform and environment. The same text also identifies the call later:
 * Judge compares it when a reply asks for a data override, and the canned answers are looked up by
 * it. Changing a route therefore changes more than the address.
 */
namespace Gildenrow;

// The address of each call, below the server's own.
public sealed partial class BackendServiceCallConfiguration
{
    /// <summary>
    /// Each starts empty, and stays so in the object that main creates when the asset can't be
    /// loaded. An empty route isn't an error to Resolve: it yields the root address itself.
    /// Relative routes follow the usual URI rules, so one that begins with a slash replaces the
    /// root's path, and a root that doesn't end in a slash loses its last segment.
    /// </summary>
    string _getUnixServerTime = "", _loadUserDataRoute = "", _saveUserDataRoute = "", _loadGameSettingsRoute = "",
        _saveSwrveIdentification = "", _getAssetVersionRoute = "", _getCreatedTimestamp = "", _getEventDataRoute = "",
        _getEventTeaserRoute = "", _getLTERewardsRoute = "", _getServerTimeRoute = "", _getFriendsListRoute = "",
        _updateLeaderboardDataRoute = "", _getLeaderboardAvatarListRoute = "", _setLeaderboardAvatarIdRoute = "",
        _getNonFriendsLeaderboardRoute = "", _getLatestLeaderboardRoute = "", _getEventMilestoneList = "",
        _getEndOfEventLeaderboardRoute = "", _addGameServicesID = "", _removeGameServicesID = "", _getServerMetadata = "",
        _updateGameServiceIdUser = "", _getGameServiceDetails = "", _getOfferWallMapScreenRoute = "", _updateConsumedRewards = "",
        _getGlobalPromoRoute = "", _getSeasonPromoRoute = "", _getUsername = "", _getFeatureSettings = "",
        _getRemoteStoreProductSettings = "", _getNews = "", _getUserLoginRewardList = "", _getUserRepeaterDetails = "",
        _requestAccountDeletion = "", _requestAccountDeletionStatus = "", _steamGetUserInfo = "", _steamGetAssetPrices = "",
        _steamInitTxn = "", _steamFinalizeTxn = "", _profanityCheck = "", _checkUsernameAllowed = "", _setProfileUsername = "",
        _getLeaderboardDataByUID = "", _unlockAvatar = "", _getSeasonPassConfig = "", _getSeasonPassByIdConfig = "",
        _getDaysChallengeConfig = "";

    /// <summary>
    /// A reply that is read too long after its request was sent reaches the caller without its time
    /// keys, so a successful answer may still hold no time.
    /// </summary>
    public string getUnixServerTime => _getUnixServerTime;
    /// <summary>
    /// Judge passes a DATA_OVERRIDE_REQUIRED reply to onComplete only for this route and
    /// saveUserDataRoute. The comparison is by exact text, so another route with the same value
    /// would be treated likewise.
    /// </summary>
    public string loadUserDataRoute => _loadUserDataRoute;
    public string saveUserDataRoute => _saveUserDataRoute;
    public string loadGameSettingsRoute => _loadGameSettingsRoute;
    public string saveSwrveIdentification => _saveSwrveIdentification;
    public string getAssetVersionRoute => _getAssetVersionRoute;
    public string getCreatedTimestamp => _getCreatedTimestamp;
    public string getEventDataRoute => _getEventDataRoute;
    public string getEventTeaserRoute => _getEventTeaserRoute;
    public string getLTERewardsRoute => _getLTERewardsRoute;
    public string getServerTimeRoute => _getServerTimeRoute;
    public string getFriendsListRoute => _getFriendsListRoute;
    public string updateLeaderboardDataRoute => _updateLeaderboardDataRoute;
    public string getLeaderboardAvatarListRoute => _getLeaderboardAvatarListRoute;
    public string setLeaderboardAvatarIdRoute => _setLeaderboardAvatarIdRoute;
    public string getNonFriendsLeaderboardRoute => _getNonFriendsLeaderboardRoute;
    public string getLatestLeaderboardRoute => _getLatestLeaderboardRoute;
    public string getEventMilestoneList => _getEventMilestoneList;
    public string getEndOfEventLeaderboardRoute => _getEndOfEventLeaderboardRoute;
    public string addGameServicesID => _addGameServicesID;
    public string removeGameServicesID => _removeGameServicesID;
    public string getServerMetadata => _getServerMetadata;
    public string updateGameServiceIdUser => _updateGameServiceIdUser;
    public string getGameServiceDetails => _getGameServiceDetails;
    public string getOfferWallMapScreenRoute => _getOfferWallMapScreenRoute;
    public string updateConsumedRewards => _updateConsumedRewards;
    public string getGlobalPromoRoute => _getGlobalPromoRoute;
    public string getSeasonPromoRoute => _getSeasonPromoRoute;
    public string getUsername => _getUsername;
    public string getFeatureSettings => _getFeatureSettings;
    public string getRemoteStoreProductSettings => _getRemoteStoreProductSettings;
    public string getNews => _getNews;
    public string getUserLoginRewardList => _getUserLoginRewardList;
    public string getUserRepeaterDetails => _getUserRepeaterDetails;
    public string requestAccountDeletion => _requestAccountDeletion;
    public string requestAccountDeletionStatus => _requestAccountDeletionStatus;
    /// <summary>
    /// Nothing ties this to a Steam build: like the others it is resolved against whichever root
    /// rootUri picks for the running platform.
    /// </summary>
    public string steamGetUserInfo => _steamGetUserInfo;
    public string steamGetAssetPrices => _steamGetAssetPrices;
    public string steamInitTxn => _steamInitTxn;
    public string steamFinalizeTxn => _steamFinalizeTxn;
    /// <summary>
    /// A refusal such as HAS_PROFANITY or USERNAME_IN_USE has no case of its own in Judge and comes
    /// to the caller's onError with that type.
    /// </summary>
    public string profanityCheck => _profanityCheck;
    public string checkUsernameAllowed => _checkUsernameAllowed;
    public string setProfileUsername => _setProfileUsername;
    public string getLeaderboardDataByUID => _getLeaderboardDataByUID;
    public string unlockAvatar => _unlockAvatar;
    public string getSeasonPassConfig => _getSeasonPassConfig;
    /// <summary>
    /// The text comes back as it stands; neither this property nor Resolve puts an id into it.
    /// </summary>
    public string getSeasonPassByIdConfig => _getSeasonPassByIdConfig;
    public string getDaysChallengeConfig => _getDaysChallengeConfig;
}
