/*
 * Requests the player's event data and turns the outcome into an AdTimerData, whose success flag
 * tells whether the dates may be used. Both the reply and the error path end in the same callback.
 * The last result stays in a field, so a partial reply or a failure builds on the dates read
 * before.
 */
namespace Gildenrow;

/// <summary>Asks the server for the window of the alternate waits. A date that a reply leaves out stays as it was.</summary>
public sealed class AdTimerParser
{
    const string Tag = "#Ad Timer# ", EventKey = "eventUrls";
    const string ALTERNATE_AD_TIMER_START = "alternateAdTimerStart", ALTERNATE_AD_TIMER_END = "alternateAdTimerEnd";

    AdTimerData _adTimerData;

    public void HandleBackendRequest(Action<AdTimerData> callback) =>
        BackendServiceCallManager.instance.GetEventData(PlayerID.GetPlayerID(),
            reply => callback(Read(reply)),
            error => callback(Fail($"Alternate Soft Currency Ad Timer error: {error.type} {error.errorDescription}")));

    internal AdTimerData Read(JsonData? reply)
    {
        if (reply == null)
            return Fail("Json Data is null");
        try
        {
            // Reads into local copies: if a conversion throws, the field still holds both old
            // dates for Fail to keep.
            var (start, end, _) = _adTimerData;
            var isRead = reply.ContainsKey(EventKey) && reply[EventKey] is { isObject: true, Count: > 0 } window
                && TryReadDate(window, ALTERNATE_AD_TIMER_START, ref start) && TryReadDate(window, ALTERNATE_AD_TIMER_END, ref end);
            return _adTimerData = new(start, end, isRead);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return Fail("");
        }
    }

    static bool TryReadDate(JsonData window, string key, ref DateTime date)
    {
        // A missing key counts as read and leaves the date alone, while a key whose text can't be
        // read makes the whole window unsuccessful.
        if (!window.ContainsKey(key))
            return true;
        if (!window.TryGetString(out var text, key))
            return false;
        date = BackendServiceCallManager.ParseServerDateUTC(text!);
        return true;
    }

    AdTimerData Fail(string reason)
    {
        Log.Error(Tag + reason);
        return _adTimerData = _adTimerData with { success = false };
    }
}
