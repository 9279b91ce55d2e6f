/*
 * Shows avatar and name at once from the given player, while the figures follow later through
 * StatPanel's own request by uid.
 */
namespace Gildenrow;

/// <summary>Shows the stats of another player of a leaderboard.</summary>
public sealed class PlayerStatsDialog : DialogBase
{
    Text _playerNameText = null!;
    AvatarIconDisplay _avatarIconDisplay = null!;
    StatPanel _statPanel = null!;

    public void Setup(GlobalPlayer player)
    {
        _avatarIconDisplay.Setup(AvatarService.instance.GetAvatarDataByURL(player.avatarUrl), true, true);
        _playerNameText.text = player.displayName;
        _statPanel.LoadStats(player.uid);
    }
}
