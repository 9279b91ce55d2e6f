namespace Gildenrow;

/// <summary>A countdown that asks its owner each second, so it is right after a sleep, a change of clocks or being hidden.</summary>
public sealed class TimerWidget : TimerDisplay
{
    Func<TimeSpan>? _remaining;
    Action? _onExpired;

    public string finishedText { get; set; } = "FINISHED!";

    /// <param name="onExpired">Called once; at once when no time is left.</param>
    public void Setup(Func<TimeSpan> remaining, Action? onExpired = null)
    {
        (_remaining, _onExpired) = (remaining, onExpired);
        UpdateTimerText();
    }

    /// <summary>Stops the countdown at the text that it shows, without the call at its end.</summary>
    public void ForceExpiryVisual() => _remaining = null;

    protected override TimeSpan GetRemainingTime() => _remaining?.Invoke() ?? TimeSpan.Zero;
    protected override string GetCompletedMessage() => finishedText;

    protected override string GetRemainingTimeFormatted(TimeSpan remainingTime) =>
        FormattingUtilities.GetFriendlyTimeInTwoUnits(remainingTime);

    protected override void UpdateTimerText()
    {
        if (_remaining == null || UserData.current == null)
            return;
        base.UpdateTimerText();
        if (_onExpired is not { } onExpired || !isComplete)
            return;
        _onExpired = null;
        onExpired();
    }
}
