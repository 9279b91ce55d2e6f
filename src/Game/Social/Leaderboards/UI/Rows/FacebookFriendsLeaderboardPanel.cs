/*
 * Fits the shared friend's row to the town by hiding the rank and writing the season where the
 * progress would stand.
 */
namespace Gildenrow;

/// <summary>A friend in town: a season in place of rank and progress.</summary>
public sealed class FacebookFriendsLeaderboardPanel : AbstractFacebookLeaderboardPanel
{
    protected override bool showsRank => false;

    /// <summary>
    /// Seasons are stored from 0 and shown from 1, so index 4 is written as 5.
    /// </summary>
    public static string GetSeasonLocalization(int seasonIndex) =>
        FacebookFriendsConfigurationData.main.friendsListSeasonFormat.FormatLocalized(seasonIndex + 1);

    protected override PlayerPanelDisplaySettings GetLookOfOthers() => settings.leaderboardFriendsPanel;

    /// <summary>
    /// The cast throws for any other kind of player, so only Facebook players may be rendered with
    /// this panel.
    /// </summary>
    protected override string GetProgressText(LeaderboardEntry entry) =>
        GetSeasonLocalization(((AbstractFacebookPlayer)entry.player).seasonIndex);
}
