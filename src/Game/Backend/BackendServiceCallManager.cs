/*
 * Answers the game's server calls without a server: each load, save or query goes straight to
 * Fail, which hands the caller an UNKNOWN BackendError through onError. The manager is a lazily
 * made singleton that Reset drops, and its handlers and custom save entries go with it.
 * GenerateDefaultUserAuthenticationData gathers the player's ids from GenericStore and PlayerID
 * for such calls. The date parsers stand apart from that state, and ServerSyncChecker runs its
 * callback straight away.
 */
namespace Gildenrow;

/// <summary>A call that the server refused or never answered.</summary>
public sealed class BackendError(BackendError.BackendErrorTypeKey type, string errorDescription = "", string? serverTime = null)
{
    /// <summary>
    /// The values have gaps, so a new member needs its own number: one added after USER_BANNED
    /// without it would become 20. UNKNOWN is 0 and therefore also what default gives.
    /// </summary>
    public enum BackendErrorTypeKey
    {
        UNKNOWN = 0,
        MAINTENANCE_MODE = 8,
        INVALID_USER = 11,
        USER_BANNED = 19,
        NO_LAST_LEADERBOARD = 24,
    }

    public BackendErrorTypeKey type { get; } = type;
    public string errorDescription { get; } = errorDescription;
    /// <summary>
    /// Kept as the raw text, or null when no time was given; ParseServerDateLocal and
    /// ParseServerDateUTC accept both.
    /// </summary>
    public string? serverTime { get; } = serverTime;
}

/// <summary>Who asks.</summary>
public sealed class UserAuthenticationData
{
    /// <summary>
    /// The ids start as empty strings and not as null, so a call can put them among its fields
    /// unchecked.
    /// </summary>
    public string gameServiceName = "", gameServiceId = "", adId = "", platform = "android", platformId = "", cachedUid = "";
}

/// <summary>How often and how long a route is tried.</summary>
public sealed class BackendServiceCallTimeTuple
{
    public int _maxRetries;
    public List<float> _timeoutSeconds = [];
    public float _secondsBetweenRetries;
}

/// <summary>Talks to the game's server.</summary>
public sealed class BackendServiceCallManager : IResettable
{
    const string Offline = "every call fails";

    static BackendServiceCallManager? _instance;

    readonly Dictionary<string, Action<JsonData>> _auxiliaryDataHandlers = [];
    readonly Dictionary<string, string> _customSaveUserEntries = [];

    public static BackendServiceCallManager instance
    {
        get
        {
            _instance ??= new();
            // Registration happens on each read, not only when the instance is made.
            _instance.RegisterForReset();
            return _instance;
        }
    }

    /// <summary>
    /// Only the static reference is cleared. Whoever still holds the old object keeps its handlers
    /// and entries, while the next read of instance makes an empty one, so handlers have to be
    /// added again after a reset.
    /// </summary>
    public void Reset() => _instance = null;

    /// <summary>The value of a reply's own key goes to its handler. The first one stays.</summary>
    public void AddAuxiliaryDataHandler(string key, Action<JsonData> handleJson) => _auxiliaryDataHandlers.TryAdd(key, handleJson);

    /// <summary>
    /// Needed before a key can get a different handler, since adding never replaces one. An unknown
    /// key is ignored.
    /// </summary>
    public void RemoveAuxiliaryDataHandler(string key) => _auxiliaryDataHandlers.Remove(key);

    /// <summary>
    /// The game service's id is sent only when the store says that data is loaded by it; otherwise
    /// it stays empty. gameServiceName, adId and platform keep their defaults, so a caller that
    /// needs them sets them afterwards.
    /// </summary>
    public UserAuthenticationData GenerateDefaultUserAuthenticationData() => new()
    {
        gameServiceId = GenericStore.instance.loadDataUsingGameServiceID ? GenericStore.instance.gameServicesID : "",
        platformId = PlayerID.GetPlayerID(),
        cachedUid = GenericStore.instance.uid,
    };

    public IEnumerable<string> GetCustomSaveUserEntryKeys() => _customSaveUserEntries.Keys;
    /// <summary>
    /// A missing key and an entry with an empty value look the same here;
    /// GetCustomSaveUserEntryKeys tells them apart.
    /// </summary>
    public string GetCustomSaveUserEntryValue(string key) => _customSaveUserEntries.GetValueOrDefault(key, "");

    [Seam("no save overrides another")]
    public void SendServerOverrideOnNextSave() { }

    /// <summary>
    /// The error arrives before the call returns, so a caller must have its own state ready before
    /// it asks. A null listener is allowed.
    /// </summary>
    static void Fail(Action<BackendError>? onError) => onError?.Invoke(new(BackendError.BackendErrorTypeKey.UNKNOWN, "The server isn't there yet."));

    /// <summary>
    /// Neither the identity nor the local save's time and season affects the result, and onComplete
    /// never runs.
    /// </summary>
    [Seam(Offline)]
    public void LoadUserData(UserAuthenticationData userAuthenticationData, string lastSavedTimeFromLocalData, int lastSeasonFromLocalData, Action<JsonData> onComplete, Action<BackendError> onError) => Fail(onError);

    [Seam(Offline)]
    public void SaveUserData(UserAuthenticationData userAuthenticationData, Dictionary<string, string> keysValuesDict, Action<JsonData> onComplete, Action<BackendError> onError) => Fail(onError);

    [Seam(Offline)]
    public void LoadLegacyUserData(string platformID, string advertisingID, Action<JsonData> onComplete, Action<BackendError> onError) => Fail(onError);

    [Seam(Offline)]
    public void GetServerTime(string playerId, Action<JsonData> onComplete, Action<BackendError> onError) => Fail(onError);

    [Seam(Offline)]
    public void GetUnixTimeStamp(Action<JsonData> onComplete, Action<BackendError> onError) => Fail(onError);

    [Seam(Offline)]
    public void GetFeatureSettings(Action<JsonData> onComplete, Action<BackendError> onError) => Fail(onError);

    [Seam(Offline)]
    public void GetServerMetadata(Action<JsonData> onComplete, Action<BackendError> onError) => Fail(onError);

    [Seam(Offline)]
    public void GetAssetVersion(string platformID, Action<JsonData> onComplete, Action<BackendError> onError) => Fail(onError);

    /// <summary>
    /// The kind is Unspecified, not Local, and the time isn't converted.
    /// </summary>
    public static DateTime ParseServerDateLocal(string? text) => ParseServerDate(text, DateTimeKind.Unspecified);
    public static DateTime ParseServerDateUTC(string? text) => ParseServerDate(text, DateTimeKind.Utc);

    /// <summary>
    /// Day comes first and each part needs all its digits: "01/02/2020 03:04:05" is the first of
    /// February, while "1/2/2020 03:04:05" fails. Null or unreadable text gives DateTime.MinValue.
    /// SpecifyKind only labels the result and never shifts the hours.
    /// </summary>
    static DateTime ParseServerDate(string? text, DateTimeKind kind) => DateTime.SpecifyKind(
        DateTime.TryParseExact(text, "dd/MM/yyyy HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture, System.Globalization.DateTimeStyles.None, out var date) ? date : DateTime.MinValue, kind);
}

public enum ServerSyncResult { ClockError, ConnectionError }

/// <summary>Lets something happen only while the player's clock agrees with the server's.</summary>
public static class ServerSyncChecker
{
    /// <summary>
    /// The callback runs inside this call; onError and showErrorDialogs have no effect.
    /// </summary>
    [Seam("the clocks agree")]
    public static void DoCallbackIfSynced(Action callback, Action<ServerSyncResult>? onError = null, bool showErrorDialogs = true) => callback();
}

public sealed class MassRebootTracker
{
#pragma warning disable CS0067 // raised by the server's replies
    public event Action? onMassRebootRequired;
#pragma warning restore CS0067
}
