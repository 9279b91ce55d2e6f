/*
 * Refreshes a text about once a second from the time that a subclass says is left, and raises an
 * event when that time runs out. Subclasses supply the time and both wordings; UpdateTimerText
 * picks between them and compares with the time it saw before. Nothing is counted down here, so a
 * jump in the owner's time shows at the next refresh.
 */
namespace Gildenrow;

/// <summary>A text that counts down what its owner says is left.</summary>
public abstract class TimerDisplay : Component
{
    /// <summary>
    /// Seconds since the last refresh by OnFrame. It starts at 0 again after each one, so what goes
    /// beyond a second is dropped.
    /// </summary>
    float _timer;
    double _previousTimeRemaining;

    public event Action? onTimerComplete;

    /// <summary>
    /// Asks the owner anew, so it can turn true before the text or the event has caught up.
    /// </summary>
    public bool isComplete => !(GetRemainingTime().TotalSeconds > 0);

    protected abstract TimeSpan GetRemainingTime();
    protected abstract string GetRemainingTimeFormatted(TimeSpan remainingTime);
    protected abstract string GetCompletedMessage();

    protected override void OnEnabled() => UpdateTimerText();

    protected override void OnFrame()
    {
        _timer += FrameTime.delta;
        if (_timer < 1)
            return;
        _timer = 0;
        UpdateTimerText();
    }

    protected virtual void UpdateTimerText()
    {
        var remaining = GetRemainingTime();
        var seconds = remaining.TotalSeconds;
        var text = seconds > 0 ? GetRemainingTimeFormatted(remaining) : GetCompletedMessage();
        if (Get<Text>() is { } label)
            label.text = text;

        // Only the step from some time left to none counts. With 0.4 seconds seen before and -0.6
        // now it is true; at the next refresh the stored value is 0 and it is false. A timer that
        // has no time left from the start never raises the event.
        var hasEnded = _previousTimeRemaining > 0 && !(seconds > 0);
        // Stored before the event, so a handler that refreshes the text again doesn't raise it
        // twice.
        _previousTimeRemaining = Math.Max(0, seconds);
        if (hasEnded)
            onTimerComplete?.Invoke();
    }

    /// <summary>
    /// Both bounds are exclusive: 59 minutes pulse, while exactly one hour and no time left don't.
    /// A subclass has to call this itself, as the refresh above doesn't.
    /// </summary>
    protected void PulseInLastHour() => Get<Animator>()?.SetBool("Pulse", GetRemainingTime().TotalHours is > 0 and < 1);
}
