/*
 * Supplies the TimerDisplay base class with a repeater's times, either a live countdown or the
 * fixed length of its cycle, as _displayType says.
 */
namespace Gildenrow;

/// <summary>Counts down to a repeater's next delivery, or tells how long its whole cycle takes.</summary>
public sealed class RepeaterTimerDisplay : TimerDisplay
{
    public enum DisplayType { TotalTime, RemainingTime }

    DisplayType _displayType = DisplayType.RemainingTime;
    RepeaterData? _repeaterData;

    public void Setup(RepeaterData repeaterData)
    {
        _repeaterData = repeaterData;
        UpdateTimerText();
    }

    /// <summary>
    /// For TotalTime nothing is left to count down, so this gives zero and the cycle length comes
    /// from GetCompletedMessage.
    /// </summary>
    protected override TimeSpan GetRemainingTime() =>
        _repeaterData == null || _displayType == DisplayType.TotalTime ? TimeSpan.Zero
        : RepeaterUtilities.GetRepeaterRemainingTime(_repeaterData, UserDataService.instance.contentMode);

    protected override string GetRemainingTimeFormatted(TimeSpan remainingTime) =>
        FormattingUtilities.GetFormattedFriendlyTimeWithSpacesAndLeadingZeros(remainingTime);

    /// <summary>
    /// A level of 0 is raised to 1, so the time asked for is that of the first level.
    /// </summary>
    protected override string GetCompletedMessage() => GetRemainingTimeFormatted(
        _repeaterData != null && _displayType == DisplayType.TotalTime
            ? RepeaterUtilities.GetRepeaterTotalTime(_repeaterData, Math.Max(1, _repeaterData.level))
            : TimeSpan.Zero);
}
