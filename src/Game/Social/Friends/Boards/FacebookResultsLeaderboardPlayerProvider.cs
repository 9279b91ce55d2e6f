/*
 * Builds the friends' results board from two requests, and answers once both have ended. The
 * friends fill the list, while the local player's row reads the figures that the bucket request
 * loads.
 */
namespace Gildenrow;

public sealed class FacebookResultsLeaderboardPlayerProvider(FacebookLeaderboardPlayerProvider friends,
    LatestGlobalLeaderboardPlayerProvider results)
    : AbstractFacebookEventLeaderboardPlayerProvider(new FacebookResultPlayer(results.activeGlobalPlayer, friends.activeFacebookPlayer))
{
    // The bucket's players aren't listed; it is requested because that loads the player's own final figures.
    protected override IEnumerator RequestPlayersRoutine(Action<LeaderboardData> onComplete, Action<LeaderboardServiceError> onError)
    {
        Awaited<LeaderboardData, LeaderboardServiceError> known = new(friends.RequestPlayers), bucket = new(results.RequestPlayers);
        yield return known.Wait();
        yield return bucket.Wait();
        // Either failure fails the board. If both fail, the message of the friends' error is
        // passed on.
        if ((known.error ?? bucket.error) is { } error)
            onError(new(LeaderboardServiceError.LeaderboardError.Service, error.message));
        else
            onComplete(new([.. known.value.players.Where(player => player.name != friends.activePlayer.name)], 0));
    }
}
