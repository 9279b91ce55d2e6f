namespace Gildenrow;

/// <summary>The player's friends in town, by season.</summary>
public sealed class FacebookFriendsDialog : CoverableDialog
{
    FacebookFriendsLeaderboard _friendsLeaderboard = null!;
    Text _titleText = null!;
    OpacityGroup _view = null!;

    public void Setup(LeaderboardRewardResponseData rewards)
    {
        _titleText.text = FacebookFriendsConfigurationData.main.friendsListEventTitle;
        var connect = FacebookConnectService.instance;
        subscriptions.Add(connect, it => it.onLoggedOut += Close, it => it.onLoggedOut -= Close);
        subscriptions.Add(connect, it => it.onLoggedIn += Appear, it => it.onLoggedIn -= Appear);
        // Whoever has no friends network yet is asked first, and sees the board only afterwards.
        _view.alpha = connect.isLoggedIn ? 1 : 0;
        _friendsLeaderboard.SetEventRewards(rewards);
        _friendsLeaderboard.AddErrorListener(error => ShowFriendsError(error, Close));
        _friendsLeaderboard.ClearLeaderboardCaches();
        _friendsLeaderboard.Load();
    }

    void Appear() => _view.alpha = 1;
}
