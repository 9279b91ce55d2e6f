/*
 * Holds an event button's badges by id, and shows either their container or a spacer in its place.
 * Each add or remove refreshes that choice, so exactly one of the two is meant to be active.
 */
namespace Gildenrow;

/// <summary>The badges of an event button, one of each id.</summary>
public sealed class EventButtonNotificationList : Component
{
    SceneObject? _notificationContainer, _notificationDisabledSpacer;
    readonly Dictionary<EventButtonNotificationID, IEventButtonNotification> _notifications = [];

    protected override void OnStarted() => RefreshVisibility();

    public bool TryAddNotification(EventButtonNotificationID id, Template? template)
    {
        // A second badge of the same id is refused, so callers may add repeatedly and still have
        // one.
        var canAdd = _notificationContainer != null && template != null && !_notifications.ContainsKey(id);
        if (canAdd)
            (_notifications[id] = Stage.Create(template!, _notificationContainer).GetInChildren<IEventButtonNotification>(true)!)
                .Initialize();
        RefreshVisibility();
        return canAdd;
    }

    public bool TryRemoveNotification(EventButtonNotificationID id)
    {
        // An unknown id leaves the badge null, and the calls below are skipped.
        var wasThere = _notifications.Remove(id, out var badge);
        badge?.GetNotificationObject().Destroy();
        badge?.CleanUp();
        RefreshVisibility();
        return wasThere;
    }

    public void RemoveAllNotifications()
    {
        // Loops over a copy of the keys, because each pass removes one from the dictionary.
        foreach (var id in _notifications.Keys.ToArray())
            TryRemoveNotification(id);
    }

    void RefreshVisibility()
    {
        _notificationContainer?.SetActive(_notifications.Count > 0);
        _notificationDisabledSpacer?.SetActive(_notifications.Count == 0);
    }
}
