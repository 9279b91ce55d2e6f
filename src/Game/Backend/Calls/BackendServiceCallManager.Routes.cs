/*
 * Turns each request the game can make into a configured route, an identity and text fields.
 * AskAsPlayer sends the full authentication data, AskAsConnector the connector id, advertising id
 * and platform, and AskInTurn starts a routine on the main thread with the ids it is given, while
 * the MakeServiceCall routes get a platform only. Where the callback is wrapped in Then, the
 * caller gets the reply first and the auxiliary handlers after it; where it is passed bare,
 * nothing here hands the reply to those handlers.
 */
using System.Globalization;
using Done = System.Action<Quenmark.Core.JsonData>;
using Failed = System.Action<Gildenrow.BackendError>;

namespace Gildenrow;

// What can be asked of the server. "Then" hands the reply to the handlers of its other keys, after the caller.
public sealed partial class BackendServiceCallManager
{
    // Start, time
    public void GetAssetVersion(string platformId, Done? onComplete, Failed? onError) =>
        AskInTurn(settings.getAssetVersionRoute, platformId, "", Then(onComplete), onError);
    public void GetServerMetadata(Done? onComplete, Failed? onError) =>
        MakeServiceCall(settings.getServerMetadata, GetPlatform(), Then(onComplete), onError);
    public void GetFeatureSettings(Done? onComplete, Failed? onError) =>
        MakeServiceCall(settings.getFeatureSettings, GetPlatform(), Then(onComplete), onError);
    /// <summary>
    /// The callback goes in bare, so the time in this reply isn't passed on to the auxiliary
    /// handlers from here.
    /// </summary>
    public void GetUnixTimeStamp(Done? onComplete, Failed? onError) => AskAsPlayer(settings.getUnixServerTime, onComplete, onError);

    // The game's clock takes the server's time before the caller compares them.
    public void GetServerTime(string platformId, Done? onComplete, Failed? onError) =>
        AskInTurn(settings.getServerTimeRoute, platformId, "", reply =>
        {
            // The reverse of the order in Then. A handler that throws is caught inside
            // HandleAuxiliaryData, so the caller still gets the reply.
            HandleAuxiliaryData(reply);
            onComplete?.Invoke(reply);
        }, onError);

    /// <summary>
    /// Wraps the callback version in a task, which fails with InvalidOperationException when the
    /// call fails or the reply holds no readable time. The time has the kind Unspecified. Await it
    /// and don't block the main thread on it, because the answer arrives on that thread.
    /// </summary>
    public System.Threading.Tasks.Task<DateTime> GetServerTime(string platformId)
    {
        var answer = new System.Threading.Tasks.TaskCompletionSource<DateTime>();
        // A missing key gives default, and text that can't be parsed gives DateTime.MinValue,
        // which is the same value. Both therefore end like a failed call.
        GetServerTime(platformId,
            reply => Answer(reply.TryGetString(out var text, SERVER_TIME_KEY) ? ParseServerDateLocal(text) : default),
            _ => Answer(default));
        return answer.Task;

        // Relies on being called once: a second SetResult or SetException on the same source
        // throws.
        void Answer(DateTime time)
        {
            // The comparison looks at the ticks only, so the kind that ParseServerDateLocal sets
            // doesn't disturb it.
            if (time == default)
                answer.SetException(new InvalidOperationException("Failed to get server time"));
            else
                answer.SetResult(time);
        }
    }

    // Events
    public void GetEventData(string platformId, Done? onComplete, Failed? onError) =>
        AskInTurn(settings.getEventDataRoute, platformId, "", Then(onComplete), onError);
    public void GetEventTeaserData(string platformId, Done? onComplete, Failed? onError) =>
        AskInTurn(settings.getEventTeaserRoute, platformId, "", Then(onComplete), onError);
    public void GetEventMilestoneList(string eventId, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getEventMilestoneList, Then(onComplete), onError, ("eventId", eventId));
    /// <summary>
    /// The rewards go to the caller alone, unlike the replies to the other event calls, which pass
    /// through Then.
    /// </summary>
    public void GetLTERewards(string eventId, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getLTERewardsRoute, onComplete, onError, ("eventId", eventId));

    // Leaderboards, profile
    public void UpdateLeaderboardData(EventSummaryState eventSummary, int timeSkipped, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.updateLeaderboardDataRoute, Then(onComplete), onError,
            ("eventId", eventSummary.eventID),
            (IDLE_CURRENCY_PER_SECOND, Number(eventSummary.idleCurrencyPerSecond)),
            (LIFE_TIME_IDLE_CURRENCY_EARNED, Number(eventSummary.progress)),
            ("adBonusValue", Number(eventSummary.adBonusValue)),
            ("adBonusEndTime", Number(eventSummary.adBonusEndTime.Ticks)),
            ("updatedAt", Number(eventSummary.updatedAt.Ticks)),
            ("timeskip", Number(timeSkipped)));

    /// <summary>
    /// Identified by the connector id, which follows the place the save was loaded from, and not by
    /// the authentication data with its cached uid.
    /// </summary>
    public void GetGlobalLeaderboard(Done? onComplete, Failed? onError) =>
        AskAsConnector(settings.getNonFriendsLeaderboardRoute, Then(onComplete), onError);
    public void GetLatestGlobalLeaderboard(Done? onComplete, Failed? onError) =>
        AskAsConnector(settings.getLatestLeaderboardRoute, Then(onComplete), onError);
    public void GetEndOfEventLeaderboard(string eventId, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getEndOfEventLeaderboardRoute, Then(onComplete), onError, ("eventId", eventId));
    /// <summary>
    /// The ids are joined without quotes or escapes: "a" and "b" give [a,b], and no ids give [].
    /// FRIEND_LIST is one of the fields that GetForm leaves without the extra encoding.
    /// </summary>
    public void GetFriendsList(string platformId, IEnumerable<string> appIds, Done? onComplete, Failed? onError) =>
        AskInTurn(settings.getFriendsListRoute, platformId, "", Then(onComplete), onError, (FRIEND_LIST, $"[{string.Join(',', appIds)}]"));
    public void GetGlobalLeaderboardAvatarList(Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getLeaderboardAvatarListRoute, onComplete, onError);
    public void SetGlobalLeaderboardAvatarId(string avatarId, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.setLeaderboardAvatarIdRoute, onComplete, onError, ("avatarId", avatarId));
    public void UnlockAvatar(string avatarId, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.unlockAvatar, onComplete, onError, ("avatarId", avatarId));
    public void GetUsername(Done? onComplete, Failed? onError) => AskAsConnector(settings.getUsername, Then(onComplete), onError);
    public void CheckIfNameAllowed(string name, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.checkUsernameAllowed, onComplete, onError, ("username", name));
    public void SetProfileUsername(string newName, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.setProfileUsername, onComplete, onError, ("username", newName));
    /// <summary>
    /// The uid names the player asked about; the asker is described by the authentication data that
    /// AskAsPlayer adds.
    /// </summary>
    public void GetPlayerStatsData(string uid, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getLeaderboardDataByUID, onComplete, onError, (UID_KEY, uid));
    public void CheckForProfanity(string text, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.profanityCheck, onComplete, onError, ("text", text));

    // Store, rewards, season pass, news
    public void GetGlobalPromo(Done? onComplete, Failed? onError) =>
        AskAsConnector(settings.getGlobalPromoRoute, Then(onComplete), onError);
    public void GetSeasonPromo(string contentId, int seasonIndex, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getSeasonPromoRoute, onComplete, onError, ("contentId", contentId), ("seasonIndex", Number(seasonIndex)));
    public void GetRemoteStoreProductSettings(Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getRemoteStoreProductSettings, Then(onComplete), onError);
    public void GetUserRepeaterDetails(Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getUserRepeaterDetails, onComplete, onError);
    public void GetCreatedTimestamp(string uid, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getCreatedTimestamp, onComplete, onError, (UID_KEY, uid));
    public void GetOfferWallMapScreenEntranceData(string platformId, Done? onComplete, Failed? onError) =>
        AskInTurn(settings.getOfferWallMapScreenRoute, platformId, "", Then(onComplete), onError);
    /// <summary>
    /// The text goes out just as the caller composed it, so the caller answers for its format.
    /// </summary>
    public void ConsumeRewards(string rewards, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.updateConsumedRewards, onComplete, onError, ("tapjoyIds", rewards));
    /// <summary>
    /// Both ids are read at the moment of the call, before AskInTurn goes to the main thread.
    /// </summary>
    public void GetSeasonPass(Done? onComplete, Failed? onError) =>
        AskInTurn(settings.getSeasonPassConfig, GetConnectorID(), GetAdvertisingID(), Then(onComplete), onError);
    public void GetSeasonPassById(string seasonPassId, Done? onComplete, Failed? onError) => AskInTurn(
        settings.getSeasonPassByIdConfig, GetConnectorID(), GetAdvertisingID(), Then(onComplete), onError, ("seasonPassId", seasonPassId));
    /// <summary>
    /// This signature is an ordinary field about the reward list and has its own name, apart from
    /// the "signature" that GetForm computes over the whole form.
    /// </summary>
    public void GetUserLoginRewardList(string signature, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.getUserLoginRewardList, onComplete, onError, ("loginRewardListSignature", signature));
    /// <summary>
    /// Asks with the game service's name as platform when the save is loaded through it, else with
    /// the device's platform.
    /// </summary>
    public void GetNews(Done? onComplete, Failed? onError) => MakeServiceCall(settings.getNews, GetPlatform(), Then(onComplete), onError);

    // Accounts
    public void GetGameServiceDetails(string gameServiceId, string gameServiceName, string platformId, Done? onComplete, Failed? onError) =>
        AskAboutAccount(settings.getGameServiceDetails, gameServiceId, gameServiceName, platformId, onComplete, onError);
    public void AddGameServicesID(string gameServiceId, string gameServiceName, string platformId, Done? onComplete, Failed? onError) =>
        AskAboutAccount(settings.addGameServicesID, gameServiceId, gameServiceName, platformId, onComplete, onError);
    /// <summary>
    /// The service's name isn't a parameter but is read from the preferences now, so call this
    /// before that preference is cleared or changed.
    /// </summary>
    public void RemoveGameServicesID(string gameServiceId, string platformId, Done? onComplete, Failed? onError) =>
        AskAboutAccount(settings.removeGameServicesID, gameServiceId, UserDataPrefs.gameServiceConnection, platformId, onComplete, onError);
    public void UpdateGameServiceIDUser(string gameServiceId, string gameServiceName, string platformId, Done? onComplete,
        Failed? onError) =>
            AskAboutAccount(settings.updateGameServiceIdUser, gameServiceId, gameServiceName, platformId, onComplete, onError);
    public void RequestAccountDeletion(Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.requestAccountDeletion, onComplete, onError);
    public void RequestAccountDeletionStatus(Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.requestAccountDeletionStatus, onComplete, onError);
    public void SaveSwrveIdentification(string swrveId, Done? onComplete, Failed? onError) =>
        AskAsPlayer(settings.saveSwrveIdentification, onComplete, onError, ("swrveId", swrveId));

    // Desktop store
    public void GetSteamUserInfo(string steamId, Done? onComplete, Failed? onError) => MakeServiceCall(settings.steamGetUserInfo,
        platformIdentifier, onComplete, onError, new() { ["steamId"] = steamId, ["platformId"] = GetDeviceID() });
    public void GetSteamAssetPrices(string appId, string currencyCode, Done? onComplete, Failed? onError) =>
        MakeServiceCall(settings.steamGetAssetPrices, platformIdentifier, onComplete, onError, new()
        {
            ["steamId"] = appId,
            ["platformId"] = GetDeviceID(),
            ["currencyCode"] = currencyCode
        });

    /// <summary>
    /// The fields are made anew for this call, since BuyOnDesktop may add one to them.
    /// </summary>
    public void SteamInitTxn(string itemId, string steamId, string languageCode,
        string currencyCode, string description, bool sandbox, Done? onComplete, Failed? onError) =>
        BuyOnDesktop(settings.steamInitTxn, sandbox, onComplete, onError,
            new()
            {
                ["itemId"] = itemId,
                ["steamId"] = steamId,
                ["languageCode"] = languageCode,
                ["currencyCode"] = currencyCode,
                ["description"] = description
            });

    /// <summary>
    /// The payload travels as JSON text inside a single field.
    /// </summary>
    public void SteamFinalizeTxn(string orderId, string steamId, JsonData payload, bool sandbox, Done? onComplete, Failed? onError) =>
        BuyOnDesktop(settings.steamFinalizeTxn, sandbox, onComplete, onError,
            new() { ["orderId"] = orderId, ["steamId"] = steamId, ["payload"] = payload.ToJson() });

    /// <summary>
    /// Wraps a callback, which may be null, so that the auxiliary handlers also get the reply.
    /// HandleAuxiliaryData lists its handlers only after the caller has run, so a handler that the
    /// caller registers in its callback still gets this same reply.
    /// </summary>
    Action<JsonData> Then(Done? onComplete) => reply =>
    {
        // Guarded, so that a caller that throws doesn't keep the reply from the handlers.
        Safely(() => onComplete?.Invoke(reply));
        HandleAuxiliaryData(reply);
    };

    /// <summary>
    /// Hands onComplete on as it is; wrap it in Then where the reply may hold keys for other parts
    /// of the game. Two fields of the same name make ToDictionary throw before anything is sent.
    /// </summary>
    public void AskAsPlayer(string route, Done? onComplete, Failed? onError, params (string name, string value)[] fields) =>
        MakeUserServiceCall(route, GenerateDefaultUserAuthenticationData(), onComplete,
            onError, fields.ToDictionary(field => field.name, field => field.value));

    /// <summary>
    /// Takes no extra fields. Id and platform depend on the same switch in the store, so they
    /// always describe the same account.
    /// </summary>
    void AskAsConnector(string route, Done? onComplete, Failed? onError) =>
        MakeUserServiceCall(route, GetConnectorID(), GetAdvertisingID(), GetPlatform(), onComplete, onError);

    /// <summary>
    /// The Task here takes a routine and isn't the one from System.Threading.Tasks, which
    /// GetServerTime therefore writes out in full. The fields are gathered inside the lambda, so a
    /// duplicate name throws there and not while the arguments are being prepared.
    /// </summary>
    void AskInTurn(
        string route, string platformId, string adId, Done? onComplete, Failed? onError, params (string name, string value)[] fields) =>
        ThreadUtility.RunOnMainThread(() =>
            new Task(MakeUserServiceCallRoutine(route, platformId, adId, onComplete,
                onError, fields.ToDictionary(field => field.name, field => field.value))));

    /// <summary>
    /// The game service id and name are those of the account in question, given by the caller, and
    /// may differ from what the store holds. No advertising id is sent, and the reply goes through
    /// Then, so callers pass their callback bare.
    /// </summary>
    void AskAboutAccount(
        string route, string gameServiceId, string gameServiceName, string platformId, Done? onComplete, Failed? onError) =>
        MakeUserServiceCall(route, platformId, null, Then(onComplete), onError, new()
        {
            ["gameServiceName"] = gameServiceName,
            [GAME_SERVICE_ID] = gameServiceId
        });

    /// <summary>
    /// Changes the dictionary it is given.
    /// </summary>
    void BuyOnDesktop(string route, bool sandbox, Done? onComplete, Failed? onError, Dictionary<string, string> fields)
    {
        // In production a wish for the sandbox is dropped. The field is then left out, not sent as
        // "False", just as when sandbox is false.
        if (sandbox && !PlatformUtility.isProd)
            fields["useSandbox"] = bool.TrueString;
        // Falls back to the device id while there is no game, no user or no player id yet.
        MakeUserServiceCall(route, BaseGameController.current?.user?.playerId ?? GetDeviceID(), null, onComplete, onError, fields);
    }

    /// <summary>
    /// Whole numbers, int included, come here, because C# prefers the conversion to long over the
    /// one to double. Ticks thus keep every digit.
    /// </summary>
    static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// Keeps 15 significant digits and turns to exponents for large values: 1234567890123456789.0
    /// becomes "1.23456789012346E+18", and 0.1 + 0.2 becomes "0.3".
    /// </summary>
    static string Number(double value) => value.ToString("G15", CultureInfo.InvariantCulture);
}
