/*
 * Fills the event board by handing the request to the town board's friends provider, which answers
 * both callbacks itself.
 */
namespace Gildenrow;

public sealed class FacebookEventLeaderboardPlayerProvider(FacebookLeaderboardPlayerProvider friends)
    : AbstractFacebookEventLeaderboardPlayerProvider(friends.activeFacebookPlayer)
{
    protected override IEnumerator RequestPlayersRoutine(Action<LeaderboardData> onComplete, Action<LeaderboardServiceError> onError)
    {
        friends.RequestPlayers(onComplete, onError);
        yield break;
    }
}
