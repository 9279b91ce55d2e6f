namespace Gildenrow;

/// <summary>The frame of a tier. That of the player's own stands out.</summary>
public sealed class RewardTierPanelLayout : Component
{
    Box _background = null!;

    public void Render(bool useAltLayout)
    {
        var settings = LeaderboardConfigurationData.main;
        _background.style = useAltLayout ? settings.leaderboardUserRewardPanel
            : LeaderboardUtils.theme?.leaderboardGlobalPlayerRewardPanel is { Length: > 0 } themed ? themed
            : settings.leaderboardDefaultRewardPanel;
    }
}
