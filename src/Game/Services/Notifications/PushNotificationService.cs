/*
 * Configures remote pushes for Swrve and carries their links to the deep link service. The
 * listener set in UpdateSwrveConfig calls ProcessDeeplinkURLFromNotification when the player opens
 * a push.
 */
namespace Gildenrow;

/// <summary>Remote notifications, which the engagement platform delivers.</summary>
public sealed class PushNotificationService : ServiceBase, ISwrveFeature
{
    public const string ANDROID_PUSH_NOTIFICATION_ICON_ID = "app_icon_custom_white";

    public static PushNotificationService instance => InScene<PushNotificationService>.instance;
    public static PushNotificationService? current => InScene<PushNotificationService>.current;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(PushNotificationService));
        base.Initialize();
    }

    public void UpdateSwrveConfig(SwrveConfig config)
    {
        config.pushNotificationEnabled = true;
        config.pushNotificationListener = new CustomPushNotificationListener();
        config.provisionalPushNotificationEvents = ["Swrve.session.start"];
        // The same event that SendRequestPermissionsEvent sends, so both have to keep using one
        // event type.
        config.pushNotificationPermissionEvents = [SwrveEventUtility.GetBaseEventName(SwrveEventType.RequestNotificationPermissions)];
        config.androidIconId = config.androidMaterialIconId = config.androidLargeIconId = ANDROID_PUSH_NOTIFICATION_ICON_ID;
    }

    public void ProcessDeeplinkURLFromNotification(string url) => StartRoutine(HandOver(url));

    static IEnumerator HandOver(string url)
    {
        // A push can be opened before the deep link service is ready, so the link waits, one frame
        // at a time and without a limit. Each link has its own routine.
        while (DeeplinkService.current is not { isInitialized: true })
            yield return null;
        DeeplinkService.instance.platform.Deliver(url);
    }

    public void SendRequestPermissionsEvent() =>
        SwrveService.instance.SendEvent(new SwrveEvent(SwrveEventType.RequestNotificationPermissions, SwrveEventGameMode.AnyMode));
}
