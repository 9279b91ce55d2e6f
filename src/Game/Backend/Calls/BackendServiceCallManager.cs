using System.Globalization;

namespace Gildenrow;

/// <summary>
/// Talks to the game's server. Any thread may call; every answer arrives on the main thread,
/// and keys of a reply that belong to another part of the game go to that part's handler.
/// </summary>
public sealed partial class BackendServiceCallManager : IResettable
{
    public const string SERVER_TIME_KEY = "serverTime";
    public const string UNIX_TIME_KEY = "unixTime";
    public const string SERVER_DATE_FORMAT = "dd/MM/yyyy HH:mm:ss";
    public const string SERVER_OVERRIDE_KEY = "backendDataOverride";
    public const string OVERRIDE_REQUIRED = "required";
    public const string OVERRIDE_COMPLETED = "completed";
    public const string SESSION_KEY_KEY = "sessionKey";
    public const string PURCHASED_KEY = "purchased";
    public const string USER_KEY = "user";
    public const string UID_KEY = "uid";
    public const string FRIEND_LIST = "friendList";
    public const string IDLE_CURRENCY_PER_SECOND = "cashPerSecond";
    public const string LIFE_TIME_IDLE_CURRENCY_EARNED = "lifeTimeCashEarned";
    public const string GAME_SERVICE_ID = "gameServiceId";
    public const string EMAIL = "email";
    public const string SERVICES = "services";
    public const string MASS_REBOOT_COUNT = "massRebootCount";
    public const string BANNER_AD_KEY = "showBannerAds";
    public const string Interstitial_AD_KEY_Main = "showInterstitialAdsMain";
    public const string Interstitial_AD_KEY_Event = "showInterstitialAdsEvent";

    const string Tag = "#Backend# ";

    static readonly System.Threading.Lock Gate = new();
    static BackendServiceCallManager? _instance;

    readonly Dictionary<string, Action<JsonData>> _auxiliaryDataHandlers = [];
    readonly Dictionary<string, string> _customSaveUserKeyValueEntries = [];
    readonly Dictionary<string, BackendServiceCallTimeTuple> _serviceCallTimes = [];
    bool _sendServerOverrideOnNextSave;

    BackendServiceCallManager() => AddAuxiliaryDataHandler(SERVICES, OnServiceDataReceived);

    public event Action<bool>? onMaintenanceModeChanged;

    /// <summary>The last answered call found the server closed for work.</summary>
    public bool IsInMaintenanceMode { get; private set; }

    // The save's worker may be the first to ask.
    public static BackendServiceCallManager instance
    {
        get
        {
            lock (Gate)
            {
                if (_instance == null)
                {
                    _instance = new();
                    _instance.RegisterForReset();
                }
                return _instance;
            }
        }
    }

    static BackendServiceCallConfiguration settings => BackendServiceCallConfiguration.main;

    public void Reset() => _instance = null;

    /// <summary>Registers the handler for one key of any reply. A key keeps its first handler.</summary>
    public void AddAuxiliaryDataHandler(string key, Action<JsonData> handleJson) => _auxiliaryDataHandlers.TryAdd(key, handleJson);

    public void RemoveAuxiliaryDataHandler(string key) => _auxiliaryDataHandlers.Remove(key);

    // Handlers may register others, which wait for the next reply.
    public void HandleAuxiliaryData(JsonData reply)
    {
        foreach (var (key, handle) in _auxiliaryDataHandlers.ToArray())
        {
            if (reply.ContainsKey(key))
                Safely(() => handle(reply[key]));
        }
    }

    public void SetCustomSaveUserKeyValueEntry(string key, string value) => _customSaveUserKeyValueEntries[key] = value;
    public void ClearCustomSaveUserKeyValueEntry(string key) => _customSaveUserKeyValueEntries.Remove(key);
    public IEnumerable<string> GetCustomSaveUserEntryKeys() => _customSaveUserKeyValueEntries.Keys;
    public string GetCustomSaveUserEntryValue(string key) => _customSaveUserKeyValueEntries.GetValueOrDefault(key, "");

    /// <summary>The next save tells the server that its copy was taken over.</summary>
    public void SendServerOverrideOnNextSave() => _sendServerOverrideOnNextSave = true;

    /// <summary>The times that the server set for the route, else the core configuration's, else the backend settings'.</summary>
    public (int maxRetries, float timeoutSeconds, float secondsBetweenRetries) GetServiceCallTimes(string route)
    {
        // A core configuration that names no time limit leaves it to the backend's settings.
        var core = DataManager.instance.coreConfigurationData?.serviceCallTimeTuple;
        var times = _serviceCallTimes.GetValueOrDefault(route)
            ?? (core is { timeoutSeconds.Count: > 0 } ? core : settings.serviceCallTimeTuple);
        return (times.maxRetries, times.timeoutSeconds.Count > 0 ? times.timeoutSeconds[0] : 1, times.secondsBetweenRetries);
    }

    public void OnServiceDataReceived(JsonData services)
    {
        foreach (var route in services.Keys)
        {
            try
            {
                var attempts = services[route]["timeOut"].elements.Select(Seconds).ToList();
                _serviceCallTimes.Add(route, new(Math.Max(0, attempts.Count - 1), attempts, Seconds(services[route]["delay"])));
            }
            catch (Exception exception)
            {
                Log.Error(Tag + "The service call time configuration failed with the following exception: " + exception);
            }
        }

        static float Seconds(JsonData milliseconds) =>
            float.TryParse(milliseconds.ToString(), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value / 1000 : 0;
    }

    // A handler that throws must not keep the others from getting the reply.
    static void Safely(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
