/*
 * Keeps test settings for server calls: canned answers, extra fields and a switch that makes calls
 * fail. Lookups go by the exact route text, and the key-value lists become dictionaries when asked
 * for. The two switches read as false in a production build, but the lookups don't check them.
 */
namespace Gildenrow;

/// <summary>A canned answer of one route.</summary>
public sealed class SpoofedServiceCall
{
    public string serviceRouteKey = "";
    public bool success = true;
    public List<KeyValue> response = [];
    public Error error = new();

    public Dictionary<string, string> GetResponse() => KeyValue.ToDictionary(response);

    public sealed class Error
    {
        public BackendError.BackendErrorTypeKey type;
        public string message = "";
    }
}

/// <summary>More fields for one route.</summary>
public sealed class SpoofedAdditionalParameters
{
    public string serviceRouteKey = "";
    public List<KeyValue> arguments = [];

    public Dictionary<string, string> GetResponse() => KeyValue.ToDictionary(arguments);
}

public sealed class KeyValue
{
    public string key = "", value = "";

    /// <summary>
    /// A key that occurs twice in the list throws here, when the answer is fetched.
    /// </summary>
    public static Dictionary<string, string> ToDictionary(List<KeyValue> pairs) => pairs.ToDictionary(pair => pair.key, pair => pair.value);
}

// Switches for trying things out. A build for players ignores them.
public sealed partial class BackendServiceCallConfiguration
{
    const string ForceFailKey = "FORCE_FAIL_SERVICE_CALLS";

    bool _spoofServiceCalls, _forceFailServiceCalls;
    List<SpoofedServiceCall> _spoofedServiceCalls = [];
    List<SpoofedAdditionalParameters> _spoofedAdditionalArguments = [];

    public bool spoofServiceCalls => !PlatformUtility.isProd && _spoofServiceCalls;

    public bool forceFailServiceCalls
    {
        // The editor keeps the switch in this object; other non-production builds keep it in the
        // preferences, where only 1 means on. In production the setter does nothing.
        get => PlatformUtility.isEditor ? _forceFailServiceCalls : !PlatformUtility.isProd && Preferences.GetNumber(ForceFailKey) == 1;
        set
        {
            if (PlatformUtility.isEditor)
                _forceFailServiceCalls = value;
            else if (!PlatformUtility.isProd)
                Preferences.SetNumber(ForceFailKey, value ? 1 : 0);
        }
    }

    /// <summary>
    /// The first match wins, and null means that the route has no canned answer.
    /// </summary>
    public SpoofedServiceCall? GetSpoofedResponse(string route) => _spoofedServiceCalls.Find(call => call.serviceRouteKey == route);

    public Dictionary<string, string> GetSpoofedAdditionalParameters(string route) =>
        _spoofedAdditionalArguments.Find(call => call.serviceRouteKey == route)?.GetResponse() ?? [];
}
