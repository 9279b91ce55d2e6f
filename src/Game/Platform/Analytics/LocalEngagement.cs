/*
 * Answers the engagement calls from the player's ID and from LocalExperiments, which holds the
 * values under test. Initialize, SwitchUser and Identify each open the values kept for a player,
 * and Identify also fetches new ones. GetAttribute then reads whatever is in memory, without
 * waiting for a server.
 */
namespace Gildenrow;

/// <summary>The engagement stand-in: records its calls, and gets the values of A/B tests from the game's own server.</summary>
public sealed class LocalEngagement : CallRecorder, IEngagement
{
    readonly LocalExperiments _experiments = new();

    public LateAnswer answer { get; } = new();
    public SwrveLogLevel logLevel { get; set; }
    public string userId => PlayerID.GetMd5Hash("engagement " + PlayerID.GetPlayerID());

    public void Initialize(int appId, string apiKey, SwrveConfig config)
    {
        Record(appId.ToString());
        _experiments.Open(GenericStore.instance.uid);
        if (config.pushNotificationEnabled)
            InScene<LocalPushes>.instance?.listener = config.pushNotificationListener;
    }

    public void SwitchUser(string userId, bool identifiedOnAnotherDevice)
    {
        Record(userId);
        _experiments.Open(userId);
    }

    public void Identify(string userId, Action<string, string> onSuccess, Action<long, string> onError)
    {
        Record(userId);
        _experiments.Open(userId);
        answer.Give(() =>
        {
            // onSuccess doesn't wait for the server's reply, so an attribute read there may still
            // have its kept value.
            _experiments.Fetch();
            onSuccess("identified", this.userId);
        }, how => onError(503, how.ToString()));
    }

    public void NamedEvent(string name, IReadOnlyDictionary<string, string>? payload) => Record(name, Entries(payload));

    public void UserUpdate(IReadOnlyDictionary<string, string> properties) => Record("", Entries(properties));

    /// <summary>
    /// A missing value and a text that doesn't fit the type both give the default: "abc" read as an
    /// int does so.
    /// </summary>
    public T GetAttribute<T>(string resourceId, string attributeName, T defaultValue) =>
        _experiments.Find(resourceId, attributeName) is { } text && AttributeText.TryRead(text, typeof(T), out var value)
            ? (T)value : defaultValue;
}
