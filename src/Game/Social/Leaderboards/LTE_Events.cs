namespace Gildenrow;

/// <summary>How buttons and rows ask for the leaderboards' dialogs without knowing who opens them.</summary>
public static class LTE_Events
{
    public static event Action<LeaderboardResults, LeaderboardRewardResponseData>? OnLeaderboardRewardCollected;
    public static event Action? OnLeaderboardHudButtonClicked, OnFacebookFriendsDialogRequested;
    public static event Action<int>? OnLeaderboardRewardDialogRequested;

    public static void LeaderboardsCollected(LeaderboardResults results, LeaderboardRewardResponseData rewards) =>
        OnLeaderboardRewardCollected?.Invoke(results, rewards);

    public static void HudButtonClicked() => OnLeaderboardHudButtonClicked?.Invoke();

    /// <param name="tierPlacement">The tier to scroll to, or -1.</param>
    public static void ShowLeaderboardRewards(int tierPlacement) => OnLeaderboardRewardDialogRequested?.Invoke(tierPlacement);

    public static void FacebookFriendsDialog() => OnFacebookFriendsDialogRequested?.Invoke();
}
