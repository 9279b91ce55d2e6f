namespace Gildenrow;

/// <summary>Asks the game's clock each second, so it is right after a sleep and after being hidden.</summary>
public sealed class SeasonPassCountdown : TimerDisplay
{
    Func<TimeSpan>? _remaining;

    public void Show(Func<TimeSpan> remaining)
    {
        _remaining = remaining;
        UpdateTimerText();
    }

    protected override TimeSpan GetRemainingTime() => _remaining?.Invoke() ?? TimeSpan.Zero;
    protected override string GetCompletedMessage() => "FINISHED";

    protected override string GetRemainingTimeFormatted(TimeSpan remainingTime) => remainingTime.TotalDays > 1
        ? FormattingUtilities.GetShortFormattedFriendlyTimeWithDaysAndHours(remainingTime)
        : FormattingUtilities.GetMediumFormattedFriendlyTime(remainingTime);

    protected override void UpdateTimerText()
    {
        if (_remaining != null && UserData.current != null)
            base.UpdateTimerText();
    }
}
