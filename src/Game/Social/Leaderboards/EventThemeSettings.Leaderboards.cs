namespace Gildenrow;

// How the rows of others look at this event. What is left out looks as in town.
public sealed partial class EventThemeSettings
{
    public PlayerPanelDisplaySettings? leaderboardGlobalPlayerPanel, leaderboardFriendsPanel;
    public string leaderboardGlobalPlayerRewardPanel = "";
}
