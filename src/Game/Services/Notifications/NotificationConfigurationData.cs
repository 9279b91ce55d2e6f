/*
 * Looks up notifications by their reference name and gives their text, name format and delay. The
 * lookups share Find, and GetNotificationTimeFunc falls back on the configured duration for names
 * without a rule of their own.
 */
namespace Gildenrow;

/// <summary>What is said when something is ready.</summary>
public sealed class NotificationConfigurationData : DataAsset
{
    string _collectorReadyKeyFormat = "";
    List<NotificationData> _notifications = [];

    public string collectorReadyKeyFormat => _collectorReadyKeyFormat;

    public int GetNumNotificationNames() => _notifications.Count;
    /// <summary>
    /// An index outside the list gives an empty name instead of throwing.
    /// </summary>
    public string GetNthNotificationName(int index) => _notifications.ElementAtOrDefault(index)?.referenceName ?? "";
    public PlatformNotification? GetNotification(string name) => Find(name)?.ToCrossPlatformNotification();
    /// <summary>
    /// The cast cuts fractions, so 90.7 seconds become 90; an unknown name gives 0.
    /// </summary>
    public long GetDefaultNotificationTime(string? name) => (long)(Find(name)?.notificationDuration.TotalSeconds ?? 0);

    /// <summary>A function that computes the notification's delay in seconds at the moment it is called.</summary>
    public Func<long> GetNotificationTimeFunc(string? name) => name switch
    {
        "TimerTrunk" or "EventTimerTrunk" => static () => (long)UserDataService.instance.timerCrateInSeconds,
        "VideoAd" => static () => (long)DataManager.instance.adBonusData.GetBonusDuration(),
        _ => () => GetDefaultNotificationTime(name),
    };

    /// <summary>
    /// With a duplicate name the first entry wins.
    /// </summary>
    NotificationData? Find(string? name) => _notifications.Find(notification => notification.referenceName == name);
}
