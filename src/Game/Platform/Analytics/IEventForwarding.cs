namespace Gildenrow;

/// <summary>The analytics platform that gets the events beside the game's own server.</summary>
public interface IEventForwarding
{
    void SetCollectionEnabled(bool isEnabled);
    void LogEvent(string name, (string name, object value)[] parameters);
    void SetUserId(string userId);
    void SetUserProperty(string name, string value);
}
