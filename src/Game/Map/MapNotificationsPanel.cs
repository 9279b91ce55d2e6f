namespace Gildenrow;

/// <summary>Tells what wants attention above and below the visible part of the street.</summary>
public sealed class MapNotificationsPanel : Component
{
    readonly Dictionary<object, SceneObject> _mapNotifications = [];

    public void AddNotification(object key, SceneObject scrollTo, Placement? pinTo = null)
    {
        _mapNotifications.Add(key, scrollTo);
        Refresh();
    }

    public bool IsNotificationRegistered(object key) => _mapNotifications.ContainsKey(key);

    public void RemoveNotification(object key)
    {
        _mapNotifications.Remove(key);
        Refresh();
    }

    public void RemoveAllNotifications()
    {
        _mapNotifications.Clear();
        Refresh();
    }

    [Seam("shows no arrows")]
    public void ShowArrows(bool show) { }

    [Seam("shows no arrows")]
    public void Refresh() { }
}
