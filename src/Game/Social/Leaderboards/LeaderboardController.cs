namespace Gildenrow;

/// <summary>What the fair asks of its leaderboard.</summary>
public sealed class LeaderboardController
{
    const string NoBoard = "the fair has no leaderboard";

    /// <summary>The best of what the ranks win, for the invitation.</summary>
    [Seam(NoBoard)]
    public ICrateContent? featuredRewardCrate => null;

    [Seam(NoBoard)]
    public void LoadCurrentEventRewards() { }

    [Seam(NoBoard)]
    public void CollectLeaderboardRewards() { }

    [Seam(NoBoard)]
    public void RemoveListeners() { }

    /// <summary>Ends when one of the two was called.</summary>
    [Seam(NoBoard)]
    public static IEnumerator RequestFinalResults(Action<LeaderboardResults> onResults, Action<string, BackendError?> onError)
    {
        yield break;
    }

    [Seam(NoBoard)]
    public static void ClearFinalResults() { }

    /// <summary>The player's rank, and the placement of the tier that it wins, from 1.</summary>
    [Seam(NoBoard)]
    public static (int rank, int placement)? FindStanding(LeaderboardResults results, RewardsTiersData? tiers) => null;

    /// <summary>What that rank wins, as the tiers have it.</summary>
    [Seam(NoBoard)]
    public static IEnumerable<CrateItemDataBase> RewardsOf(RewardsTiersData tiers, int totalPlayers, int rank) => [];
}
