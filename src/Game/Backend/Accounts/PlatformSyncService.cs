namespace Gildenrow;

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

    [Seam(NobodySignsIn)]
    public void RequestGameServicesConnection(Action? onSuccess = null, Action<BackendError>? onError = null) { }

    [Seam(NobodySignsIn)]
    public void SetConnectionStatus(bool loadDataUsingGameServiceID) { }

    [Seam(NobodySignsIn)]
    public void SignOut() { }

    [Seam(NobodySignsIn)]
    public void OnGameServicesAuthResponseReceivedHandler(bool success, string error, Action? onCompleted, SilentBootRaceHandler silentBoot)
    {
        silentBoot.StopWaitingForGameServices();
        onCompleted?.Invoke();
    }
}
