/*
 * Saves the permission flags and a list of announced notifications, each with id, name and due
 * time. LocalNotificationService adds an entry after scheduling it, removes it on cancelling, and
 * reads the list to schedule again after a restart. Changes to the list go through
 * AddStoredNotification and RemoveStoredNotification, which also mark the state dirty in the
 * store.
 */
namespace Gildenrow;

/// <summary>What was announced and isn't due yet.</summary>
public sealed class NotificationState : GSObject
{
    const string Stored = "storedNotifications";

    /// <summary>The game has asked for the permission, whatever the answer.</summary>
    public bool permissionRequested { get => GetProperty(false, "permissionRequested"); set => SetProperty(value, "permissionRequested"); }

    /// <summary>Set only in old saves, whose player was asked after a trunk.</summary>
    public bool NotificationDialogAfterFTUEDisplayed
    {
        get => GetProperty(false, "notificationDialogAfterFTUEDisplayed");
        set => SetProperty(value, "notificationDialogAfterFTUEDisplayed");
    }

    public List<StoredNotification> storedNotifications => GetListProperty<StoredNotification>(Stored);

    public int GetNumStoredNotifications() => storedNotifications.Count;
    public string GetNthStoredNotificationName(int index) => storedNotifications.ElementAtOrDefault(index)?.notificationName ?? "";
    public string GetNthStoredNotificationId(int index) => storedNotifications.ElementAtOrDefault(index)?.notificationId ?? "";

    /// <summary>
    /// An index outside the list gives MinValue, as an entry without a saved time does.
    /// </summary>
    public DateTime GetNthStoredNotificationFireTime(int index) =>
        storedNotifications.ElementAtOrDefault(index)?.notificationFireTime ?? DateTime.MinValue;

    /// <summary>
    /// CancelNotification takes the empty result as "nothing announced" and stops there.
    /// </summary>
    public string GetIdForStoredNotification(string name) =>
        storedNotifications.Find(stored => stored.notificationName == name)?.notificationId ?? "";

    /// <summary>
    /// Works only while the entry is stored, so the launch event reads the name before the arrived
    /// entry is forgotten.
    /// </summary>
    public string GetNameForStoredNotification(string id) =>
        storedNotifications.Find(stored => stored.notificationId == id)?.notificationName ?? "";

    /// <summary>
    /// Doesn't look for an entry of the same name. ScheduleNotification keeps names unique by
    /// cancelling the old one first.
    /// </summary>
    public void AddStoredNotification(string id, string name, DateTime fireTime)
    {
        var stored = new StoredNotification { notificationId = id, notificationName = name, notificationFireTime = fireTime };
        AddItemToListProperty(stored, Stored);
        GenericStore.instance.SetDirty(this);
    }

    public void RemoveStoredNotification(string name)
    {
        // Takes the first match only: of two entries with one name, the second would stay. An
        // unknown name changes nothing and leaves the store clean.
        if (storedNotifications.Find(notification => notification.notificationName == name) is not { } found)
            return;
        // This alters the list, so whoever removes entries in a loop has to run over a copy, as
        // RemindAgain does.
        RemoveItemFromListProperty(found, Stored);
        GenericStore.instance.SetDirty(this);
    }

    public sealed class StoredNotification : GSObject
    {
        public string notificationId { get => GetProperty("", "notificationId"); set => SetProperty(value, "notificationId"); }
        public string notificationName { get => GetProperty("", "notificationName"); set => SetProperty(value, "notificationName"); }

        public DateTime notificationFireTime
        {
            get => GetProperty(DateTime.MinValue, "notificationFireTime");
            set => SetProperty(value, "notificationFireTime");
        }
    }
}
