namespace Gildenrow;

/// <summary>What was announced and isn't due yet.</summary>
public sealed class NotificationState : GSObject
{
    const string Stored = "storedNotifications";

    /// <summary>The player wants to be told.</summary>
    public bool permissionRequested { get => GetProperty(false, "permissionRequested"); set => SetProperty(value, "permissionRequested"); }

    /// <summary>The player was asked, whatever the answer.</summary>
    public bool NotificationDialogAfterFTUEDisplayed { get => GetProperty(false, "notificationDialogAfterFTUEDisplayed"); set => SetProperty(value, "notificationDialogAfterFTUEDisplayed"); }

    public List<StoredNotification> storedNotifications => GetListProperty<StoredNotification>(Stored);

    public void AddStoredNotification(string name, DateTime fireTime)
    {
        AddItemToListProperty(new StoredNotification { notificationId = name, notificationName = name, notificationFireTime = fireTime }, Stored);
        GenericStore.instance.SetDirty(this);
    }

    public void RemoveStoredNotification(string name)
    {
        if (storedNotifications.Find(notification => notification.notificationName == name) is not { } found)
            return;
        RemoveItemFromListProperty(found, Stored);
        GenericStore.instance.SetDirty(this);
    }

    public sealed class StoredNotification : GSObject
    {
        public string notificationId { get => GetProperty("", "notificationId"); set => SetProperty(value, "notificationId"); }
        public string notificationName { get => GetProperty("", "notificationName"); set => SetProperty(value, "notificationName"); }
        public DateTime notificationFireTime { get => GetProperty(DateTime.MinValue, "notificationFireTime"); set => SetProperty(value, "notificationFireTime"); }
    }
}
