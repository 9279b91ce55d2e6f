/*
 * Logs pushes as they come in, and hands the link of an opened one to PushNotificationService.
 */
namespace Gildenrow;

/// <summary>Turns a push that the player opened into its link.</summary>
public sealed class CustomPushNotificationListener : IPushListener
{
    public const string URL_KEY = "url";

    public void OnNotificationReceived(IReadOnlyDictionary<string, JsonData> payload) => Log.Info("#DEEPLINK# A push was received.");

    public void OnOpenedFromPushNotification(IReadOnlyDictionary<string, JsonData> payload)
    {
        Log.Info("#DEEPLINK# A push was opened.");
        // Without the key nothing is passed on, while a value that isn't a string goes on as empty
        // text.
        if (payload.TryGetValue(URL_KEY, out var value))
            PushNotificationService.instance.ProcessDeeplinkURLFromNotification(value.TryGetString(out var url) ? url! : "");
    }
}
