/*
 * Gives the player a lasting id and answers the sign-in calls of a game service that nobody can
 * use. Where an answer is given, the callback runs at once, before the method returns, and reports
 * failure.
 */
namespace Gildenrow;

/// <summary>Under which id the player's machine is known.</summary>
public static class PlayerID
{
    const string Key = "playerId";

    /// <summary>Made once and kept: nothing of the machine itself is told.</summary>
    public static string GetPlayerID()
    {
        // The id lives only in Preferences. After they are cleared, the next call makes a new one.
        if (!Preferences.Has(Key))
        {
            // The N format gives 32 hex digits without hyphens.
            Preferences.SetText(Key, Guid.NewGuid().ToString("N"));
            // Saved right away, so the same id is found after a sudden end.
            Preferences.Save();
        }
        return Preferences.GetText(Key);
    }

    [Seam("there is none")]
    public static string GetAdvertisingID() => "";

    [Seam("there is none; the caller goes on")]
    public static void CacheAdvertisingID(Action<bool>? isCached) => isCached?.Invoke(false);
}

public static class ManifestInfoHelper
{
    public static int stageServerIndex => 0;
}

/// <summary>Signs in to a game service and links its account.</summary>
public sealed class PlatformSyncService : Singleton<PlatformSyncService>
{
    const string NobodySignsIn = "nobody can sign in; the caller goes on";

    [Seam(NobodySignsIn)]
    public bool IsPlayerAuthenticated() => false;

    [Seam(NobodySignsIn)]
    public void Authenticate(Action<bool, string>? callback = null) => callback?.Invoke(false, "");

    [Seam(NobodySignsIn)]
    public void AuthenticateWithGameServices(Action<bool, string>? onCompletion) => onCompletion?.Invoke(false, "");

    /// <summary>
    /// Calls neither callback, so no caller may wait for one.
    /// </summary>
    [Seam(NobodySignsIn)]
    public void RequestGameServicesConnection(Action? onSuccess = null, Action<BackendError>? onError = null) { }

    [Seam(NobodySignsIn)]
    public void SetConnectionStatus(bool loadDataUsingGameServiceID) { }

    [Seam(NobodySignsIn)]
    public void SignOut() { }

    [Seam(NobodySignsIn)]
    public void OnGameServicesAuthResponseReceivedHandler(bool success, string error, Action? onCompleted, SilentBootRaceHandler silentBoot)
    {
        // Ends the wait before onCompleted runs, whatever success and error say.
        silentBoot.StopWaitingForGameServices();
        onCompleted?.Invoke();
    }
}
