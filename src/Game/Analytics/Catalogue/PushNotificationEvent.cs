/*
 * Reports a notification with its channel, its name cut to 128, where it was met and the asset
 * version. Both enums are sent as lower-case member names, InGame as "ingame".
 */
namespace Gildenrow;

public sealed class PushNotificationEvent(
    PushNotificationEvent.NotificationType notificationType, string? name, PushNotificationEvent.Source source)
    : VantryEvent("pushNotification",
        ("type", notificationType.ToString().ToLowerInvariant()),
        ("name", FormatString(name, 128)),
        ("source", source.ToString().ToLowerInvariant()),
        ("asset_version", BaseGameController.assetVersion))
{
    public enum NotificationType { Local, Firebase, Swrve }

    public enum Source { Return, InGame }
}
