namespace Gildenrow;

/// <summary>An event whose texts tell about the player and so stand in "user", each cut to its size.</summary>
public abstract class UserTableEvent(string eventName, params (string key, string? text, int size)[] details) : VantryEvent(eventName)
{
    public override void AddEventData(Dictionary<string, object> data)
    {
        base.AddEventData(data);
        var user = (Dictionary<string, object?>)data["user"];
        foreach (var (key, text, size) in details)
            user[key] = FormatString(text, size);
    }
}
