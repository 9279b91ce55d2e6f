/*
 * A request with a due time, a callback and a measure of its progress. A subclass fills it through
 * SetInternalData; Evaluate then recomputes the remaining time and readiness from the time it is
 * given, and Call runs the callback. Nothing here reads a clock or fires by itself.
 */
namespace Gildenrow;

/// <summary>Something that is due at a time, and how far it has come. Its due time is also its place in the schedule.</summary>
public abstract class TimedRequest
{
    public bool eventReady { get; private set; }
    public DateTime scheduledTime { get; private set; }
    public TimeSpan initialTimerDuration { get; private set; }
    public TimeSpan remainingTime { get; private set; }
    public float progressionPercent { get; private set; }
    public Action? callback { get; private set; }
    public bool isRepetitive { get; private set; }

    protected void SetInternalData(DateTime initialTime, DateTime scheduledTime, Action? callback, bool repetitive)
    {
        eventReady = false;
        this.scheduledTime = scheduledTime;
        // From 12:00:00 to 12:00:10 both become ten seconds. Evaluate later changes only the
        // remaining time.
        initialTimerDuration = remainingTime = scheduledTime - initialTime;
        progressionPercent = 0;
        this.callback = callback;
        isRepetitive = repetitive;
    }

    public void SetRepetitiveness(bool repetitive) => isRepetitive = repetitive;

    public void Evaluate(DateTime now)
    {
        remainingTime = scheduledTime - now;
        eventReady = remainingTime <= TimeSpan.Zero;
        // Overdue requests show zero, not a negative wait.
        if (eventReady)
            remainingTime = TimeSpan.Zero;
        progressionPercent = eventReady ? 1 : Progress();
    }

    public void Call()
    {
        // An exception ends up in the log, so the caller can go on to the next due request.
        try
        {
            callback?.Invoke();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    float Progress()
    {
        var seconds = (float)initialTimerDuration.TotalSeconds;
        // With 10 seconds in all and 4 left this gives 0.6. A zero duration would divide by zero,
        // so it counts as 0 until the request is due.
        return seconds == 0 ? 0 : Math.Clamp((seconds - (float)remainingTime.TotalSeconds) / seconds, 0, 1);
    }
}
