namespace Gildenrow;

/// <summary>
/// The event forwarding stand-in: records its calls. It takes events only once collection is switched on, which it remembers.
/// </summary>
public sealed class LocalEventForwarding : CallRecorder, IEventForwarding
{
    const string Preference = "event_forwarding";

    public void SetCollectionEnabled(bool isEnabled)
    {
        Record(isEnabled.ToString());
        Preferences.SetNumber(Preference, isEnabled ? 1 : 0);
    }

    public void LogEvent(string name, (string name, object value)[] parameters)
    {
        if (Preferences.GetNumber(Preference) == 1)
            Record(name, parameters!);
    }

    public void SetUserId(string userId) => Record(userId);

    public void SetUserProperty(string name, string value) => Record(name, [(name, value)]);
}
