/*
 * Asks the player on a sheet whether tracking is allowed and keeps the answer as a number in
 * Preferences, from which status is read each time. Both buttons go through Answer, which stores
 * the answer before it raises onStatus, so a listener that reads status there sees the new value.
 * Once an answer is stored, later requests don't show the sheet but repeat it through the same
 * event.
 */
namespace Gildenrow;

/// <summary>Stands in for the system's tracking question: it asks once, on the sheet, and the device remembers the answer.</summary>
public sealed class TrackingSheet : ITrackingAuthorization
{
    public const string StatusKey = "trackingStatus";

    bool _isAsking;

    public event Action<TrackingStatus>? onStatus;

    public TrackingStatus status => (TrackingStatus)Preferences.GetNumber(StatusKey);

    public void RequestAuthorization()
    {
        if (status != TrackingStatus.NotDetermined)
        {
            // The event and the status are read only when the callback runs, so a listener added
            // right after the call still hears the answer.
            LateAnswer.InNextFrame(() => onStatus?.Invoke(status));
            return;
        }
        // A second request while the sheet is up is dropped, because the one press answers both
        // callers through onStatus.
        if (_isAsking)
            return;
        _isAsking = true;
        var words = Sheet.Words("sheet-tracking");
        Sheet.Show(new((string)words["title"], (string)words["text"], Answer((string)words["deny"], TrackingStatus.Denied))
        {
            picture = Sheet.Picture("app-icon"),
            buttons = [Answer((string)words["allow"], TrackingStatus.Authorized)],
        });
    }

    SheetButton Answer(string label, TrackingStatus answer) => new(label, _ =>
    {
        _isAsking = false;
        Preferences.SetNumber(StatusKey, (int)answer);
        onStatus?.Invoke(answer);
    });
}
