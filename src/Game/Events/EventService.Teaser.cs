/*
 * Fetches the teaser alongside each schedule request and on entering Idle, and keeps it in
 * activeTeaser. EventService.GatherInput passes its dates and season on to the state evaluation.
 */
using System.Globalization;

namespace Gildenrow;

// The announcement of the next event.
public sealed partial class EventService
{
    /// <param name="seasonIndex">The first season in which the teaser is shown.</param>
    public sealed record EventTeaserManifest(DateTime utcStartTime, DateTime utcEndTime, string message, int seasonIndex);

    /// <summary>
    /// Its season is out of reach, whereas a null teaser counts as season 0 in GatherInput.
    /// </summary>
    static readonly EventTeaserManifest NoTeaser = new(DateTime.MinValue, DateTime.MinValue, "", int.MaxValue);
    static readonly string[] TeaserKeys = ["msg", "season", "dateStart", "dateEnd"];

    bool _isUpdatingTeaserData;

    public EventTeaserManifest? activeTeaser { get; private set; }
    public string activeTeaserMessage => activeTeaser?.message ?? "";

    public void SetEventTeaserData(string message, DateTime utcStartDate, DateTime utcEndDate, int minSeason) =>
        activeTeaser = new(utcStartDate, utcEndDate, message, minSeason);

    public void ClearActiveTeaser() => activeTeaser = null;

    /// <summary>
    /// Two seasons before the event's own: 3 gives 1, and 1 gives 0.
    /// </summary>
    public int GetDebugTeaserSeasonRequirement() => Math.Max(0, minimumRequiredSeason - 2);

    void UpdateTeaserData()
    {
        if (_isUpdatingTeaserData)
            return;
        _isUpdatingTeaserData = true;
        backend.GetEventTeaserData(PlayerID.GetPlayerID(), WhileAlive<JsonData>(HandleTeaser),
            WhileAlive<BackendError>(_ => HandleTeaser(new())));
    }

    /// <summary>
    /// A failed request arrives here as an empty reply and ends in NoTeaser.
    /// </summary>
    void HandleTeaser(JsonData reply)
    {
        // Cleared before parsing, so that an unreadable date or season can't block later requests.
        _isUpdatingTeaserData = false;
        DateTime Date(string key) => BackendServiceCallManager.ParseServerDateUTC(reply[key].ToString());
        activeTeaser = TeaserKeys.All(key => reply.ContainsKey(key) && reply[key].IsInitialized())
            ? new(Date("dateStart"), Date("dateEnd"), reply["msg"].ToString(),
                int.Parse(reply["season"].ToString(), CultureInfo.InvariantCulture))
            : NoTeaser;
        DelayedEvaluateState();
    }
}
