namespace Gildenrow;

/// <summary>Hears of the engagement platform's pushes.</summary>
public interface IPushListener
{
    void OnNotificationReceived(IReadOnlyDictionary<string, JsonData> payload);
    void OnOpenedFromPushNotification(IReadOnlyDictionary<string, JsonData> payload);
}
