namespace Gildenrow;

/// <summary>An avatar among the cards of a trunk.</summary>
public sealed class AvatarCardDisplay : CardDisplayBase
{
    Text _avatarName = null!;
    AvatarIconDisplay _avatarIconDisplay = null!;

    public void Setup(IProgressData? data)
    {
        if (data is not AvatarData avatar)
        {
            Log.Warning("#Avatars#Data is null");
            return;
        }
        progressData = avatar;
        _avatarIconDisplay.Setup(avatar, true, true);
        _avatarName.text = avatar.displayName;
    }

    /// <summary>An avatar can't be upgraded, so it has no badge for that.</summary>
    public static void SetAffordableNotificationState(bool state) => Log.Warning("#Avatars#AffordableNotificationState not implemented");

    /// <summary>The argument is ignored: the icon reads its own "seen" status.</summary>
    public void SetNewNotificationState(bool state) => _avatarIconDisplay.UpdateSeenStatusBadge();
}
