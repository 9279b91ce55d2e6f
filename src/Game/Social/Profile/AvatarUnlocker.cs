namespace Gildenrow;

public sealed class AvatarUnlocker : Singleton<AvatarUnlocker>
{
    public event Action<AvatarData>? OnClientUnlockCompleted;

    [Seam("the server isn't told")]
    public void UnlockAvatar(AvatarData avatarData, string source, string subsource)
    {
        if (UserData.current?.permanentUserDataProgress?.avatarStatus is not { } avatars || avatars.IsUnlocked(avatarData.avatarId))
            return;
        Vantry.Instance.SendEvent(new UnlockEvent(source, subsource, avatarData.avatarId, "Avatar"));
        var status = avatars.GetStatus(avatarData.avatarId);
        status.dateUnlocked = TimerService.instance!.utcNow;
        status.state = AvatarRepoState.New;
        OnClientUnlockCompleted?.Invoke(avatarData);
    }
}
