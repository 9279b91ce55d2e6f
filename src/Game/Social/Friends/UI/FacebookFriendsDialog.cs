namespace Gildenrow;

/// <summary>The player's friends in town, by season.</summary>
public sealed class FacebookFriendsDialog : CoverableDialog
{
    FacebookFriendsLeaderboard _friendsLeaderboard = null!;
    Text _titleText = null!;

    FacebookConnectService? _connect;

    public void Setup(LeaderboardRewardResponseData rewards)
    {
        _titleText.text = FacebookFriendsConfigurationData.main.friendsListEventTitle;
        _connect = FacebookConnectService.instance;
        _connect.onLoggedOut += Close;
        _friendsLeaderboard.SetEventRewards(rewards);
        _friendsLeaderboard.AddErrorListener(error => ShowFriendsError(error, Close));
        _friendsLeaderboard.ClearLeaderboardCaches();
        _friendsLeaderboard.Load();
    }

    protected override void OnDestroyed() => _connect?.onLoggedOut -= Close;
}
