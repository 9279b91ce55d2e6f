namespace Gildenrow;

/// <summary>Announces the event. Its badge counts down to the start, or names the season from which the player may come.</summary>
public sealed class EventComingSoonButton : EventButton
{
    public static readonly EventButtonNotificationID EVENT_NOTIFICATION_ID_COMING_SOON = new("ComingSoon");

    Text? _eventText, _comingSoonText;
    SceneObject? _comingSoonSign;
    EventButtonNotificationList? _eventButtonNotificationList;
    EventTimerDisplay? _countdown;

    // The badge with the countdown, or with the season's name, stands in the same place.
    protected override void OnFrame() => _comingSoonSign?.SetActive(_countdown == null);

    protected override void OnInitialize()
    {
        _eventText?.text = UILocalizationSettings.main.eventString;
        _comingSoonText?.text = UILocalizationSettings.main.comingSoonButtonTitle;
        if (_eventButtonNotificationList is not { } badges)
            return;
        badges.RemoveAllNotifications();
        var events = EventService.instance;
        var hasNothingToTell = DataManager.instance.eventCommonData!.IsAboveSeasonRequirement(UserData.current!)
            && events.GetTimeToStart() < TimeSpan.Zero && events.currentState == EventGameState.Upcoming;
        if (!hasNothingToTell)
            badges.TryAddNotification(EVENT_NOTIFICATION_ID_COMING_SOON, EventUISettings.main.eventCountdownNotification);
        _countdown = GetInChildren<EventTimerDisplay>(includeInactive: true);
    }
}
