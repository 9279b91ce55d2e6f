namespace Gildenrow;

/// <summary>The grid, and a large preview of what was picked in it. Nothing is sent before Apply.</summary>
public sealed class AvatarPicker : Component
{
    AvatarIconDisplay _equippedAvatarDisplay = null!;
    AvatarSelector _avatarSelector = null!;

    AvatarData? _shown;

    public int avatarViewsCounter { get; private set; }

    public void Setup(AvatarData? equippedAvatar, List<AvatarData> allAvatarData)
    {
        Preview(equippedAvatar);
        _avatarSelector.Setup(equippedAvatar, allAvatarData, avatar =>
        {
            Preview(avatar);
            avatarViewsCounter++;
            UserData.current!.openAvatar = avatar.avatarId;
        });
    }

    /// <returns>The avatar that the server was asked for; none when the player wears it already.</returns>
    public AvatarData? Apply()
    {
        if (_shown == null || AvatarService.current is not { } service)
            return null;
        var isWorn = _shown.avatarId == service.GetEquippedAvatarId();
        service.SetEquippedAvatar(_shown.avatarId);
        return isWorn ? null : _shown;
    }

    protected override void OnEnabled() => avatarViewsCounter = 0;

    void Preview(AvatarData? avatar)
    {
        var isFirst = _shown == null;
        _shown = avatar;
        if (isFirst)
        {
            _equippedAvatarDisplay.Setup(avatar, true, false);
            return;
        }
        var place = _equippedAvatarDisplay.placement;
        Tween.Stop(place.sceneObject);
        Tween.Scale(place, 0, 0.1f).OnDone(() =>
        {
            _equippedAvatarDisplay.Setup(avatar, true, false);
            Tween.Scale(place, 1, 0.2f).Ease(Easing.BackOut);
        });
    }
}
