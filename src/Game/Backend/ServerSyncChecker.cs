/*
 * Fetches the server's time and runs a callback only if the device's clock is close enough to it.
 * DoCallbackIfSynced starts the call, Check sorts out answers without a time, and
 * CalculateServerSyncStatus compares the clocks. Both kinds of failure end in Report, which can
 * show a dialog and hands the result to onError.
 */
namespace Gildenrow;

public enum ServerSyncResult { ClockError, ConnectionError }

/// <summary>Lets something happen only while the player's clock agrees with the server's.</summary>
public static class ServerSyncChecker
{
    public static float GetMaxServerTimeDifferenceSeconds() => DataManager.instance.coreConfigurationData.maxServerTimeDifferenceSeconds;

    /// <summary>
    /// A reply without the time key is passed on as default, which Check takes for no contact. A
    /// failed call may still carry a server time, and then the clocks are compared as after a
    /// success.
    /// </summary>
    public static void DoCallbackIfSynced(Action? callback, Action<ServerSyncResult>? onError = null, bool showErrorDialogs = true) =>
        BackendServiceCallManager.instance.GetServerTime(PlayerID.GetPlayerID(),
            reply => Check(reply.TryGetString(out var text,
                BackendServiceCallManager.SERVER_TIME_KEY) ? BackendServiceCallManager.ParseServerDateLocal(text) : default,
                callback, onError, showErrorDialogs),
            error =>
            {
                // When the built-in server doesn't answer, the action is allowed: the player isn't to blame.
                if (error.isUnanswered && BackendServiceCallConfiguration.main.isOwnServer)
                    callback?.Invoke();
                else
                    Check(error.serverTime, callback, onError, showErrorDialogs);
            });

    static void Check(DateTime serverTime, Action? callback, Action<ServerSyncResult>? onError, bool showErrorDialogs)
    {
        if (serverTime == default)
            InvokeConnectionError(onError, showErrorDialogs);
        else
            CalculateServerSyncStatus(serverTime, callback, onError, showErrorDialogs);
    }

    public static void CalculateServerSyncStatus(
        DateTime serverTime, Action? callback, Action<ServerSyncResult>? onError, bool showErrorDialogs)
    {
        // The difference counts in both directions and the limit itself still passes: with a limit
        // of 60, a clock 60 seconds ahead or behind is accepted and one 61 seconds off is not.
        if (Math.Abs((Clock.utcNow - serverTime).TotalSeconds) > GetMaxServerTimeDifferenceSeconds())
            InvokeClockError(onError, showErrorDialogs);
        else
            callback?.Invoke();
    }

    public static void InvokeClockError(Action<ServerSyncResult>? onError, bool showErrorDialogs) =>
        Report(ServerSyncResult.ClockError, static texts => texts.clockOutOfSync, onError, showErrorDialogs);

    public static void InvokeConnectionError(Action<ServerSyncResult>? onError, bool showErrorDialogs) =>
        Report(ServerSyncResult.ConnectionError, static texts => texts.cannotContactServer, onError, showErrorDialogs);

    static void Report(ServerSyncResult result, Func<UILocalizationSettings, LocalizableString> message,
        Action<ServerSyncResult>? onError, bool showErrorDialogs)
    {
        if (showErrorDialogs)
        {
            var texts = UILocalizationSettings.main;
            ScreenManager.instance.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
                dialog.Initialize(texts.error, message(texts), texts.okButton, hideCancel: true));
        }
        // Runs whether or not a dialog was asked for, and doesn't wait for the player to dismiss
        // it.
        onError?.Invoke(result);
    }
}
