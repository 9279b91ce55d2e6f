namespace Gildenrow;

public static class NotificationUtils
{
    /// <summary>No platform of this build can tell.</summary>
    public static bool IsRegisteredForRemoteNotifications() => false;
}
