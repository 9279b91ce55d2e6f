/*
 * Supplies the base timer with the time left, its wording and the message at zero, for either the
 * start or the end of the event. It also serves as a badge, so a notification list can hold and
 * destroy it; the timer itself needs no setup or cleanup for that.
 */
namespace Gildenrow;

/// <summary>Counts down to the start or the end of the event, and pulses in the last hour.</summary>
public sealed class EventTimerDisplay : TimerDisplay, IEventButtonNotification
{
    public enum EventTimerType { ToEventEnd, ToEventStart }

    /// <summary>"Medium" has the two largest units.</summary>
    public enum LayoutType { Long, Short, Medium }

    EventTimerType _countdownType;
    LayoutType _layoutType;
    SceneObject? _badge;

    public void Initialize() { }
    public void CleanUp() { }
    /// <summary>
    /// When the timer is only a part of the badge, _badge names the whole object to destroy;
    /// otherwise it is the timer's own.
    /// </summary>
    public SceneObject GetNotificationObject() => _badge ?? sceneObject;

    protected override TimeSpan GetRemainingTime() => _countdownType == EventTimerType.ToEventEnd
        ? EventService.instance.GetTimeRemaining(false)
        : EventService.instance.GetTimeToStart();

    /// <summary>
    /// The cases are tried from the largest unit down. In Medium, 26 hours is over one day and
    /// takes days and hours, 45 minutes takes the minutes form, and 30 seconds falls through to the
    /// same form as Short.
    /// </summary>
    protected override string GetRemainingTimeFormatted(TimeSpan remainingTime) => _layoutType switch
    {
        LayoutType.Long => FormattingUtilities.GetFormattedFriendlyTimeWithSpaces(remainingTime),
        LayoutType.Medium when remainingTime.TotalDays >= 1 =>
            FormattingUtilities.GetShortFormattedFriendlyTimeWithDaysAndHours(remainingTime),
        LayoutType.Medium when remainingTime.TotalMinutes >= 1 =>
            FormattingUtilities.GetShortFormattedFriendlyTimeWithMinutes(remainingTime),
        _ => FormattingUtilities.GetShortFormattedFriendlyTime(remainingTime),
    };

    protected override string GetCompletedMessage()
    {
        if (_countdownType == EventTimerType.ToEventEnd)
            return EventCommonLocalizationSettings.main.complete;
        // The player must be above the minimum season, so the first admitted one is a season
        // later: a minimum of 4 is shown as 5.
        return DataManager.instance.eventCommonData!.IsAboveSeasonRequirement(UserData.current!)
            ? ""
            : UILocalizationSettings.main.comingSoonSeasonRequirementFormat.FormatLocalized(EventService.minimumRequiredSeason + 1);
    }

    protected override void UpdateTimerText()
    {
        // The remaining time is read from the service, so the text is left alone until that is
        // initialized.
        if (EventService.current is not { isInitialized: true })
            return;
        base.UpdateTimerText();
        PulseInLastHour();
    }
}
