/*
 * Records a won avatar in the save, then reports it to the server, with an event after each.
 * UnlockAvatar does both, while UnlockOnBackend alone serves an avatar that the save has unlocked
 * and the server hasn't.
 */
namespace Gildenrow;

/// <summary>Unlocks an avatar in the save, and keeps reporting it to the server until that confirms.</summary>
public sealed class AvatarUnlocker : Singleton<AvatarUnlocker>
{
    readonly List<AvatarData> _pendingBackendUnlocks = [];

    public event Action<AvatarData>? OnClientUnlockCompleted, OnBackendUnlockCompleted;

    public void UnlockAvatar(AvatarData avatarData, string source, string subsource)
    {
        // A repeated win stops here, so the first date stays and no second event is sent.
        if (AvatarStatusRepository.current is not { } avatars || avatars.HasBeenUnlocked(avatarData.avatarId))
            return;
        Vantry.Instance.SendEvent(new UnlockEvent(source, subsource, avatarData.avatarId, "Avatar"));
        avatars.SetUnlockedDate(avatarData.avatarId, TimerService.instance!.utcNow);
        avatars.SetState(avatarData.avatarId, AvatarRepoState.New);
        UnlockOnBackend(avatarData);
        OnClientUnlockCompleted?.Invoke(avatarData);
    }

    public void UnlockOnBackend(AvatarData avatarData)
    {
        // One call at a time for each avatar object; a failed call only clears this mark, so that
        // a later one may try again.
        if (_pendingBackendUnlocks.Contains(avatarData))
            return;
        _pendingBackendUnlocks.Add(avatarData);
        BackendServiceCallManager.instance.UnlockAvatar(avatarData.avatarId, _ =>
        {
            // Removed before the event, so that a handler finds the avatar no longer pending.
            _pendingBackendUnlocks.Remove(avatarData);
            OnBackendUnlockCompleted?.Invoke(avatarData);
        }, _ => _pendingBackendUnlocks.Remove(avatarData));
    }
}
