/*
 * Wraps an avatar's icon as a tile that can be selected and locked. Taps go to the owner together
 * with the tile, whatever _isInteractable says; the owner can ask IsInteractable and calls
 * SetSelected itself.
 */
namespace Gildenrow;

/// <summary>One tile of the grid of avatars.</summary>
public sealed class SelectableAvatarContainer : Component
{
    const float TickSeconds = 0.2f, TickScale = 3;

    AvatarIconDisplay _avatarIconDisplay = null!;
    SceneObject _selectedBorder = null!, _checkmark = null!, _shadow = null!;

    bool _isInteractable = true;

    /// <summary>What grows and shrinks. The tile itself keeps its size, by which the grid places it.</summary>
    public SceneObject face { get; private set; } = null!;

    public void Setup(AvatarData avatarData, Action<SelectableAvatarContainer> onPressed)
    {
        _avatarIconDisplay.sceneObject.name = "avatar-" + avatarData.avatarId;
        _avatarIconDisplay.Setup(avatarData, false, false);
        // Each Setup adds another handler, so a tile set up twice would report one tap twice.
        _avatarIconDisplay.OnDisplayTapped += _ => onPressed(this);
    }

    public AvatarData? GetAvatarData() => _avatarIconDisplay.GetAvatarData();
    public void UpdateSeenStatusBadge() => _avatarIconDisplay.UpdateSeenStatusBadge();
    public bool IsInteractable() => _isInteractable;
    public void SetInteractable(bool isInteractable) => _shadow.SetActive(_isInteractable = isInteractable);

    public void SetSelected(bool isSelected)
    {
        _selectedBorder.SetActive(isSelected);
        // A tick still waiting for its delay would otherwise appear on a tile that has just been
        // deselected.
        Tween.Stop(_checkmark);
        _checkmark.SetActive(false);
        // The tick waits 0.2 seconds, then shrinks from three times its size to normal in another
        // 0.2, so it rests after 0.4.
        if (isSelected)
            Tween.Value(TickScale, 1, TickSeconds, ShowTick, _checkmark).After(TickSeconds).Ease(Easing.CubicOut);
    }

    void ShowTick(float scale)
    {
        _checkmark.SetActive(true);
        _checkmark.placement.scale = new(scale);
    }
}
