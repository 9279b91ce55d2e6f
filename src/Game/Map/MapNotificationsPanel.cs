using System.Numerics;

namespace Gildenrow;

/// <summary>Shows arrows towards the notifications above and below the visible part of the street.</summary>
public sealed class MapNotificationsPanel : Component
{
    /// <param name="scrollTo">Where the arrow leads.</param>
    /// <param name="pinTo">The object that the notification is about.</param>
    public sealed record MapNotification(object notificationData, SceneObject scrollTo, Placement pinTo);

    MapScreen _mapScreen = null!;
    SceneObject _upArrow = null!;
    bool _hidden;
    // In the order of their arrival, so that of two equally near ones the first keeps the arrow.
    readonly List<MapNotification> _mapNotifications = [];
    MapNotification? _closestAbove, _closestBelow;

    Button? downArrow => _mapScreen.goalDisplay?.downArrow;

    protected override void OnStarted()
    {
        _mapScreen.onScrollMap += Refresh;
        downArrow?.onClick.Add(() => GoTo(_closestBelow));
        Refresh();
    }

    protected override void OnDestroyed() => _mapScreen.onScrollMap -= Refresh;

    /// <summary>Adds or removes a notification so that it matches isWanted. Does nothing without a map.</summary>
    public static void Set(object key, bool isWanted, SceneObject scrollTo, Placement? pinTo)
    {
        if (ScreenManager.current?.mapScreen?.notificationsPanel is not { isAlive: true } panel
            || panel.IsNotificationRegistered(key) == isWanted)
            return;
        if (isWanted)
            panel.AddNotification(key, scrollTo, pinTo);
        else
            panel.RemoveNotification(key);
    }

    public void AddNotification(object key, SceneObject scrollTo, Placement? pinTo = null)
    {
        if (IsNotificationRegistered(key))
            throw new ArgumentException("Its notification is registered already.", nameof(key));
        _mapNotifications.Add(new(key, scrollTo, pinTo ?? scrollTo.placement));
        Refresh();
    }

    public bool IsNotificationRegistered(object key) => _mapNotifications.Exists(notification => notification.notificationData == key);

    public void RemoveNotification(object key)
    {
        if (_mapNotifications.RemoveAll(notification => notification.notificationData == key) == 0)
            throw new KeyNotFoundException("Nobody registered this notification.");
        Refresh();
    }

    public void RemoveAllNotifications()
    {
        _mapNotifications.Clear();
        Refresh();
    }

    /// <summary>Presentations hide the arrows while they play.</summary>
    public void ShowArrows(bool show)
    {
        _hidden = !show;
        Refresh();
    }

    public void Refresh()
    {
        _closestAbove = _closestBelow = null;
        _mapNotifications.RemoveAll(static notification => !notification.scrollTo.isAlive);
        var view = placement.worldRect;
        var (bestAbove, bestBelow) = (float.MaxValue, float.MaxValue);
        foreach (var notification in _mapNotifications)
        {
            // 0 at the lower edge of the view, 1 at the upper one.
            var y = new Vector2(0, notification.scrollTo.placement.worldPosition.Y).NormalizeWithin(view, false).Y;
            if (y - 1 > 0 && y - 1 < bestAbove)
                (_closestAbove, bestAbove) = (notification, y - 1);
            if (-y > 0 && -y < bestBelow)
                (_closestBelow, bestBelow) = (notification, -y);
        }
        _upArrow.SetActive(!_hidden && _closestAbove != null);
        downArrow?.sceneObject.SetActive(!_hidden && _closestBelow != null);
    }

    public void HandlePressUpArrow() => GoTo(_closestAbove);

    void GoTo(MapNotification? notification)
    {
        if (notification == null)
            return;
        AudioController.instance.PlaySound(DataManager.instance.audioConfigurationData.redArrow, 1);
        _mapScreen.ScrollToFrame(notification.scrollTo, null);
    }
}
