/*
 * Keeps one on/off flag per feature and the settings of two return ads, all filled from a single
 * server reply. LoadFeatureSettings sends the request, TryRead copies what the reply contains, and
 * Finish notes the outcome, runs one callback and then completes FetchCompletionSource. A flag
 * that the reply leaves out keeps the value set before, or its default if it was never set, so
 * GetFeature has an answer before, during and after the fetch.
 */
namespace Gildenrow;

/// <summary>The feature flags. Until the server says otherwise all are on, except the season pass and the days challenge.</summary>
public sealed class FeatureSettings : ResettableSingleton<FeatureSettings>
{
    public enum Feature
    {
        NonFriendLeaderboardEnabled, NonFriendLeaderboardShow,
        dailyLoginRewardMonthlyListEnabled, MainReturnAdEnabled, EventReturnAdEnabled,
        NonFriendLeaderboardAvatar, SubscriptionEnabled, fanEnabled, discountCallout,
        xsollaIntegration, wappier, seasonPassEnabled, daysChallengeEnabled,
    }

    const string MAIN_RETURN_AD_SETTINGS_KEY = "mainReturnAdSettings";
    const string EVENT_RETURN_AD_SETTINGS_KEY = "eventReturnAdSettings";

    /// <summary>
    /// Holds only the flags that were set. A missing key means that the default applies.
    /// </summary>
    readonly Dictionary<Feature, bool> _features = [];

    public ReturnAdSettings mainReturnAdSettings { get; private set; } = new();
    public EventReturnAdSettings eventReturnAdSettings { get; private set; } = new();
    public bool hasFetchedSettings { get; private set; }

    public bool GetFeature(Feature feature) => _features.TryGetValue(feature, out var isOn) ? isOn : IsOnByDefault(feature);

    public void SetFeature(Feature feature, bool value) => _features[feature] = value;

    /// <summary>What holds for a feature while nothing is known of it. Two have no such value and leave the given one as it is.</summary>
    public static bool TryGetFeatureDefault(Feature feature, ref bool value)
    {
        // IsDefined turns away a number cast to Feature that names no member; IsOnByDefault would
        // call such a value on.
        if (feature is Feature.dailyLoginRewardMonthlyListEnabled or Feature.SubscriptionEnabled || !Enum.IsDefined(feature))
            return false;
        value = IsOnByDefault(feature);
        return true;
    }

    static bool IsOnByDefault(Feature feature) => feature is not (Feature.seasonPassEnabled or Feature.daysChallengeEnabled);

    /// <summary>Ends with the first answer of the process: true when the flags were read.</summary>
    public System.Threading.Tasks.TaskCompletionSource<bool> FetchCompletionSource { get; } = new();

    /// <summary>Calls exactly one of the two, whatever happens.</summary>
    public void LoadFeatureSettings(Action? onComplete, Action? onError) => BackendServiceCallManager.instance.GetFeatureSettings(
        reply => Finish(TryRead(reply), onComplete, onError),
        error =>
        {
            Log.Error("Error loading feature settings. \n" + error.type + " " + error.errorDescription);
            Finish(false, onComplete, onError);
        });

    void Finish(bool isRead, Action? onComplete, Action? onError)
    {
        // Once true it stays true: a later failed fetch doesn't take back an earlier success.
        hasFetchedSettings |= isRead;
        (isRead ? onComplete : onError)?.Invoke();
        // Whoever awaits the task resumes after the callback has run. TrySetResult ignores a
        // second answer, where SetResult would throw.
        FetchCompletionSource.TrySetResult(isRead);
    }

    /// <summary>
    /// A key is the member's name with its first letter lowered, so NonFriendLeaderboardShow is
    /// read from "nonFriendLeaderboardShow". Values are applied one by one: when a later one
    /// throws, the result is false but the flags read before it stay changed.
    /// </summary>
    internal bool TryRead(JsonData reply)
    {
        try
        {
            foreach (var feature in Enum.GetValues<Feature>())
                if (FeatureSettingsUtils.FirstCharToLower(feature.ToString()) is var key && reply.ContainsKey(key))
                    SetFeature(feature, IsOn(reply[key]));
            mainReturnAdSettings = Read(reply, MAIN_RETURN_AD_SETTINGS_KEY, "ReturnAdSetting", mainReturnAdSettings);
            eventReturnAdSettings = Read(reply, EVENT_RETURN_AD_SETTINGS_KEY, "eventReturnAdSetting", eventReturnAdSettings);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error("There was an error parsing Feature Settings \n" + exception);
            return false;
        }
    }

    /// <summary>
    /// Text is compared exactly: "1" and "true" are on, while "True" or "yes" is off.
    /// </summary>
    static bool IsOn(JsonData value) => value.kind == JsonKind.Boolean ? (bool)value : value.ToString() is "1" or "true";

    /// <summary>
    /// Falls back to the present settings when the key is missing or its JSON maps to null, so the
    /// properties never become null.
    /// </summary>
    static T Read<T>(JsonData reply, string key, string name, T present) where T : ReturnAdSettings
    {
        if (reply.ContainsKey(key))
            return JsonMapper.ToObject<T>(reply[key].ToJson()) ?? present;
        Log.Warning($"FeatureSettings: couldn't find {name}(False)");
        return present;
    }
}

public static class FeatureSettingsUtils
{
    public static string FirstCharToLower(string? input) =>
        string.IsNullOrEmpty(input) ? "" : char.ToLowerInvariant(input[0]) + input[1..];
}
