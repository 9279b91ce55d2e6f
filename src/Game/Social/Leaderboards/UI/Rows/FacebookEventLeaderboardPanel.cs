/*
 * Draws a friend's row in the look that the event's theme has for friends, or in the town's where
 * that is missing.
 */
namespace Gildenrow;

public sealed class FacebookEventLeaderboardPanel : AbstractFacebookLeaderboardPanel
{
    protected override PlayerPanelDisplaySettings GetLookOfOthers() => GetEventLook(static theme => theme.leaderboardFriendsPanel);
}
