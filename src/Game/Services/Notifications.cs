/*
 * Keeps what was announced as property-backed state and gives the game its calls for notices,
 * permission and deep links. The service, the manager and the dialog have empty bodies:
 * scheduling, cancelling and asking return at once and touch neither the stored list nor the
 * permission flag. Callers can therefore use them in any order.
 */
namespace Gildenrow;

/// <summary>What was announced and isn't due yet.</summary>
public sealed class NotificationState : GSObject
{
    public bool permissionRequested { get => GetProperty(false, "permissionRequested"); set => SetProperty(value, "permissionRequested"); }
    public bool NotificationDialogAfterFTUEDisplayed { get => GetProperty(false, "notificationDialogAfterFTUEDisplayed"); set => SetProperty(value, "notificationDialogAfterFTUEDisplayed"); }
    public List<StoredNotification> storedNotifications => GetListProperty<StoredNotification>("storedNotifications");

    public sealed class StoredNotification : GSObject
    {
        public string notificationId { get => GetProperty("", "notificationId"); set => SetProperty(value, "notificationId"); }
        public string notificationName { get => GetProperty("", "notificationName"); set => SetProperty(value, "notificationName"); }
        /// <summary>
        /// An entry without a saved time reads as DateTime.MinValue, which is earlier than any real
        /// moment and so counts as past.
        /// </summary>
        public DateTime notificationFireTime { get => GetProperty(DateTime.MinValue, "notificationFireTime"); set => SetProperty(value, "notificationFireTime"); }
    }
}

/// <summary>Tells the player outside the game that something is ready.</summary>
public sealed class LocalNotificationService : ServiceBase
{
    const string Quiet = "announces nothing";

    public static LocalNotificationService instance => InScene<LocalNotificationService>.instance;

    [Seam(Quiet)]
    public void ScheduleNotification(string notificationName, double seconds) { }

    [Seam(Quiet)]
    public void CancelNotification(string notificationName) { }

    [Seam(Quiet)]
    public void ScheduleNotificationForWelcomeBackOnClosed() { }

    [Seam("permission is never asked for")]
    public void RequestNotificationPermission() { }
}

public sealed class NotificationManager : Singleton<NotificationManager>
{
    [Seam("announces nothing")]
    public void Initialize() { }
}

public sealed class NotificationConfigurationData : DataAsset
{
    /// <summary>
    /// The name is ignored and the returned function gives 0 for each one, so whoever waits by it
    /// doesn't wait.
    /// </summary>
    [Seam("at once")]
    public Func<double> GetNotificationTimeFunc(string notificationName) => () => 0;
}

public sealed class DeeplinkConfigurationData : DataAsset;

public sealed class NotificationPermissionsDialog : DialogBase
{
    /// <summary>
    /// The time function is accepted but not called, so nothing it would read has to be ready yet.
    /// </summary>
    [Seam("shows nothing")]
    public void Initialize(string content, string notificationName, Func<double> notificationTimeFunc) { }
}
