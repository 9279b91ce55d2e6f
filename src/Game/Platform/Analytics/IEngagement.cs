namespace Gildenrow;

/// <summary>The platform for campaigns: it hears what a player does, and knows the player's values of things under test.</summary>
public interface IEngagement
{
    SwrveLogLevel logLevel { get; set; }

    /// <summary>The platform's own id of the player.</summary>
    string userId { get; }

    void Initialize(int appId, string apiKey, SwrveConfig config);
    void SwitchUser(string userId, bool identifiedOnAnotherDevice);

    /// <summary>Answers with a status and the platform's own id, or with an HTTP code and a message.</summary>
    void Identify(string userId, Action<string, string> onSuccess, Action<long, string> onError);
    void NamedEvent(string name, IReadOnlyDictionary<string, string>? payload);
    void UserUpdate(IReadOnlyDictionary<string, string> properties);
    T GetAttribute<T>(string resourceId, string attributeName, T defaultValue);
}
