/*
 * Passes its data on to the panel and concludes the panel in OnClosed, so that any way of closing
 * that ends there applies the pick.
 */
namespace Gildenrow;

/// <summary>The profile, above a leaderboard.</summary>
public sealed class PlayerProfilePanelDialog : DialogBase
{
    PlayerProfilePanel _playerProfilePanel = null!;

    public void Setup(AvatarData? equippedAvatar, List<AvatarData> allAvatarData) =>
        _playerProfilePanel.Setup(equippedAvatar, allAvatarData);

    public override void OnClosed(DialogBase dialog)
    {
        _playerProfilePanel.Conclude();
        base.OnClosed(dialog);
    }
}
