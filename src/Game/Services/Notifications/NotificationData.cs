/*
 * Describes one configured notification and builds the platform's form of it.
 */
namespace Gildenrow;

public sealed class NotificationData
{
    string _referenceName = "", _soundName = "";
    SerializableTimeSpan _notificationDuration;
    LocalizableString _title = new(), _body = new();

    public string referenceName => _referenceName;
    public TimeSpan notificationDuration => _notificationDuration;

    /// <summary>
    /// Texts are localized at this call, so a notification already built keeps its language.
    /// </summary>
    public PlatformNotification ToCrossPlatformNotification() =>
        new(_referenceName, _title.GetLocalized(), _body.GetLocalized(), _soundName);
}
