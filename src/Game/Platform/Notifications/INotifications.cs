namespace Gildenrow;

/// <summary>The system's notifications and its permission for them.</summary>
public interface INotifications
{
    event Action<PlatformNotification>? onReceived;

    /// <summary>One with the same id is replaced.</summary>
    void Schedule(PlatformNotification notification, double seconds);
    void Cancel(string id);
    void GetSettings(Action<NotificationPermissionStatus> onAnswer);

    /// <summary>A refusal is no error.</summary>
    void RequestPermission(Action<NotificationError?> onAnswer);
    void RegisterForPushNotifications(Action<NotificationError?> onAnswer);

    /// <summary>The system's page of this game. Tells when the player has switched notifications on there.</summary>
    void OpenSettings(Action onSwitchedOn);
}
