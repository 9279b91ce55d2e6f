/*
 * Reports STATUS_UNKNOWN at each read and does nothing on update or disposal, so callers carry on
 * as if no deletion had been requested.
 */
namespace Gildenrow;

/// <summary>Follows the player's wish to be forgotten.</summary>
public sealed class AccountDeletionController : IDisposable
{
    public enum AccountDeletionStatus { UNDEFINED, STATUS_UNKNOWN, STATUS_IN_PROGRESS, STATUS_DONE, STATUS_ERROR }

    [Seam("no deletion was asked for")]
    public AccountDeletionStatus CurrentAccountDeletionStatus => AccountDeletionStatus.STATUS_UNKNOWN;

    [Seam("no deletion was asked for")]
    public void OnStatusUpdated() { }

    public void Dispose() { }
}
