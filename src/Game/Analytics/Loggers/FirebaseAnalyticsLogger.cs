using System.Globalization;

namespace Gildenrow;

/// <summary>Forwards every event at once, and of the player's stats those that changed.</summary>
public sealed class FirebaseAnalyticsLogger : Logger
{
    const string AssetVersion = "assetVersion";

    static readonly HashSet<string> IgnoredParameters = ["event", "user", "appId", "appVersion", "timestamp", "platform", AssetVersion];
    static readonly HashSet<string> IgnoredEvents = ["error"];

    // The stats that were sent last. Static, because the platform also keeps them over a reset.
    static readonly Dictionary<string, string> _userStats = [];

    /// <summary>Makes the next event send all stats again, for a platform that has just been replaced.</summary>
    internal static void ForgetUserStats() => _userStats.Clear();

    public override void LogEvent(VantryEvent vantryEvent)
    {
        try
        {
            Forward(vantryEvent.GetEventData());
        }
        catch (Exception failure)
        {
            // Not logged as an error: VantryLogger builds the same data and reports the same failure.
            LogInternal(failure.Message);
        }
    }

    public override void LogBatchEvents(List<VantryEvent>? events) => base.LogBatchEvents(events ?? []);

    static void Forward(Dictionary<string, object> data)
    {
        var name = data.GetValueOrDefault("event") as string;
        if (!HandleSpecialEventTypes(ref name, data) || name == null)
            return;
        SetUserProperties(data);
        FirebaseAnalytics.LogEvent(name.Replace(' ', '_').Trim().ToLowerInvariant(),
            [.. data.Select(TagToParameterOrNull).OfType<(string, object)>()]);
    }

    static bool HandleSpecialEventTypes(ref string? name, Dictionary<string, object> data)
    {
        if (string.IsNullOrEmpty(name) || IgnoredEvents.Contains(name))
            return false;
        if (name == "action" && data.GetValueOrDefault("name") is { } action && TextOf(action).Length > 0)
            name = action as string;
        return true;
    }

    static void SetUserProperties(Dictionary<string, object> data)
    {
        if (data.GetValueOrDefault("user") is not Dictionary<string, object?> user)
            return;
        foreach (var (key, value) in user)
        {
            if (value != null)
                SetUserProperty(key, TextOf(value));
        }
        if (data.GetValueOrDefault(AssetVersion) is string version && !_userStats.ContainsKey(AssetVersion))
            SetUserProperty(AssetVersion, version);
    }

    static void SetUserProperty(string key, string text)
    {
        if (_userStats.GetValueOrDefault(key) == text)
            return;
        _userStats[key] = text;
        if (key is "android_id" or "appleId" or "id")
            FirebaseAnalytics.platform.SetUserId(text);
        else
            FirebaseAnalytics.platform.SetUserProperty(key, text);
    }

    // The lists of what came and went have no text that the receiver could use.
    static (string, object)? TagToParameterOrNull(KeyValuePair<string, object> entry) => entry.Value switch
    {
        _ when entry.Key.Length == 0 || IgnoredParameters.Contains(entry.Key) => null,
        null or IList => null,
        sbyte or byte or short or ushort or int or uint or long or ulong =>
            (entry.Key, Convert.ToInt64(entry.Value, CultureInfo.InvariantCulture)),
        float or double or decimal => (entry.Key, Convert.ToDouble(entry.Value, CultureInfo.InvariantCulture)),
        _ => (entry.Key, TextOf(entry.Value)),
    };

    static string TextOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
