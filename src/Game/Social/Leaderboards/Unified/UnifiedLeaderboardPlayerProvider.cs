/*
 * Merges the players of the global bucket with Facebook friends into one list. The global provider
 * is asked first, and the friends provider, if there is one, only after that has answered. The
 * active player is the global one, so the friends' copy of the player is left out of the merge by
 * name.
 */
namespace Gildenrow;

/// <summary>Only the bucket's players are ranked; friends stand among them by their progress.</summary>
public sealed class UnifiedLeaderboardPlayerProvider(GlobalLeaderboardPlayerProvider global,
    FacebookEventLeaderboardPlayerProvider? friends)
    : AbstractLeaderboardPlayerProvider(global.activePlayer)
{
    protected override bool IsPlayerRanked(AbstractPlayer player) => player is GlobalPlayer or ActiveGlobalPlayer;

    /// <summary>
    /// Both sources are cleared too, or the next merge could be built from their old players.
    /// </summary>
    public override void ClearCachedData()
    {
        global.ClearCachedData();
        friends?.ClearCachedData();
        base.ClearCachedData();
    }

    protected override IEnumerator RequestPlayersRoutine(Action<LeaderboardData> onComplete, Action<LeaderboardServiceError> onError)
    {
        // An error from either provider fails the whole request; a bucket without its friends
        // isn't delivered.
        global.RequestPlayers(bucket =>
        {
            if (friends == null)
                onComplete(new(bucket.players, 0));
            else
                friends.RequestPlayers(known => onComplete(new(UnifyPlayerLists(bucket.players, known.players, friends), 0)), onError);
        }, onError);
        // The callbacks deliver the result, so the end of this routine doesn't mean that the
        // players are there.
        yield break;
    }

    /// <summary>A friend who is in the bucket too appears twice; the player only once.</summary>
    static List<AbstractPlayer> UnifyPlayerLists(IEnumerable<AbstractPlayer> globalPlayers, IEnumerable<AbstractPlayer> facebookPlayers,
        AbstractLeaderboardPlayerProvider facebookProvider) =>
        [.. facebookPlayers.Where(player => player.name != facebookProvider.activePlayer.name), .. globalPlayers];
}
