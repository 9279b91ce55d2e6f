namespace Gildenrow;

public sealed class FacebookEventLeaderboardPanel : AbstractFacebookLeaderboardPanel
{
    protected override PlayerPanelDisplaySettings? GetEventLook(EventThemeSettings theme) => theme.leaderboardFriendsPanel;
}
