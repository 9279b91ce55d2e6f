namespace Gildenrow;

/// <summary>Remote notifications, which the engagement platform delivers.</summary>
public sealed class PushNotificationService : ServiceBase, ISwrveFeature
{
    public static PushNotificationService instance => InScene<PushNotificationService>.instance;

    [Seam("leaves pushes switched off")]
    public void UpdateSwrveConfig(SwrveConfig config) { }

    public void SendRequestPermissionsEvent() =>
        SwrveService.instance.SendEvent(new SwrveEvent(SwrveEventType.RequestNotificationPermissions, SwrveEventGameMode.AnyMode));
}
