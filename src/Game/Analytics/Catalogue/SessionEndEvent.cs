/*
 * Closes a session with its length and the reason or error that ended it. The length is measured
 * when a logger builds the data, against the start time that SessionBeginEvent stored in Vantry.
 */
namespace Gildenrow;

public sealed class SessionEndEvent(string? stackTrace, string? exception, string? reason) : VantryEvent("sessionEnd")
{
    public override void AddEventData(Dictionary<string, object> data)
    {
        base.AddEventData(data);
        var vantry = Vantry.Instance;
        // In seconds: a start at 1000 and a build at 1090 give 90. Without a started session there
        // is no start time to subtract, hence 0.
        data["duration"] = vantry.isSessionStarted ? TimeUtils.GetUnixTimeStampInSeconds() - vantry.sessionStartTime : 0;
        data["callStack"] = stackTrace ?? "";
        data["exception"] = exception ?? "";
        data["reason"] = reason ?? "";
    }
}
