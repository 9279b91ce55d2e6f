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
    public void OnGameServicesAuthResponseReceivedHandler(bool success, string error, Action? onCompleted, SilentBootRaceHandler silentBoot)
    {
        silentBoot.StopWaitingForGameServices();
        onCompleted?.Invoke();
    }
}

/// <summary>Follows the player's wish to be forgotten.</summary>
public sealed class AccountDeletionController
{
    public enum AccountDeletionStatus { UNDEFINED, STATUS_UNKNOWN, STATUS_IN_PROGRESS, STATUS_DONE, STATUS_ERROR }

    [Seam("no deletion was asked for")]
    public AccountDeletionStatus CurrentAccountDeletionStatus => AccountDeletionStatus.STATUS_UNKNOWN;

    [Seam("no deletion was asked for")]
    public void OnStatusUpdated() { }
}

public sealed class TOSDialog : DialogBase
{
    /// <summary>Runs when the player agrees.</summary>
    public Action? onAccept;

    [Seam("the player agrees at once")]
    public void Setup(CharacterData? charDataLeft, CharacterData? charDataRight, Func<bool>? waitUntil) => onAccept?.Invoke();
}

/// <summary>Two saves of one player: which one goes on?</summary>
public sealed class SaveSelectionDialog : DialogBase
{
#pragma warning disable CS0067 // raised by the two buttons
    public event Action? onRemoteSelected, onLocalSelected;
#pragma warning restore CS0067

    [Seam("shows nothing")]
    public void SetRemoteContentDetails(string seasonLabel, string lastSave, int dazecoinAmount, int liquorAmount) { }

    [Seam("shows nothing")]
    public void SetLocalContentDetails(string seasonLabel, string lastSave, int dazecoinAmount, int liquorAmount) { }
}
