/*
 * Fills one row with a timer trigger's id, start and end, and offers the start calculation to the
 * dialog that sorts the rows.
 */
namespace Gildenrow;

/// <summary>One trigger on the timers' debug panel.</summary>
public sealed class TimerEventRequestDisplay : Component
{
    Text _idText = null!, _startTimeText = null!, _endTimeText = null!;

    public DateTime startTime { get; private set; }
    public string id { get; private set; } = "";

    /// <summary>
    /// A trigger due at 12:10 with an initial duration of ten minutes started at 12:00.
    /// </summary>
    public static DateTime StartOf(TimerService.TimerEventRequest request) => request.scheduledTime - request.initialTimerDuration;

    public void Setup(TimerService.TimerEventRequest request)
    {
        (id, startTime) = (request.id, StartOf(request));
        _idText.text = id;
        _startTimeText.text = startTime.ToString();
        _endTimeText.text = request.scheduledTime.ToString();
    }
}
