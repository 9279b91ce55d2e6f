/*
 * The button shown inside the event, with a badge while a login reward can be collected. The
 * service's event only prompts a new query; the badge follows the query's answer, and a failed
 * query counts as nothing due.
 */
namespace Gildenrow;

/// <summary>Leads back to town, and tells when the daily present waits there.</summary>
public sealed class EventLeaveButton : EventButton
{
    public static readonly EventButtonNotificationID EVENT_NOTIFICATION_ID_LOGIN_REWARD = new("LoginReward");

    Text _backToTownText = null!;
    EventButtonNotificationList _eventButtonNotificationList = null!;
    LoginRewardService? _presents;

    protected override void OnInitialize()
    {
        _backToTownText.text = EventCommonLocalizationSettings.main.backToMainTown;
        _eventButtonNotificationList.RemoveAllNotifications();
        _presents = LoginRewardService.current;
        // Removing before adding keeps a single subscription when Initialize runs again on the
        // same service.
        _presents?.onCanCollectLoginReward -= RefreshBadge;
        _presents?.onCanCollectLoginReward += RefreshBadge;
        RefreshBadge();
    }

    protected override void OnDestroyed() => _presents?.onCanCollectLoginReward -= RefreshBadge;

    void RefreshBadge() => _presents?.GetLoginRewards(rewards => ShowBadge(rewards.CanCollect()), _ => ShowBadge(false));

    void ShowBadge(bool isDue)
    {
        // The answer comes through a callback that may run after the button was destroyed, when
        // its badge list must not be touched.
        if (!isAlive)
            return;
        if (isDue)
            _eventButtonNotificationList.TryAddNotification(EVENT_NOTIFICATION_ID_LOGIN_REWARD,
                EventUISettings.main.loginRewardNotification);
        else
            _eventButtonNotificationList.TryRemoveNotification(EVENT_NOTIFICATION_ID_LOGIN_REWARD);
    }
}
