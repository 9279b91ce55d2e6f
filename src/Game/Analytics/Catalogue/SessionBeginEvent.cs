namespace Gildenrow;

/// <summary>The session begins when a logger builds this event's data.</summary>
public sealed class SessionBeginEvent() : VantryEvent("sessionBegin")
{
    public override void AddEventData(Dictionary<string, object> data)
    {
        base.AddEventData(data);
        Vantry.Instance.sessionStartTime = TimeUtils.GetUnixTimeStampInSeconds();
    }
}
