/*
 * Fetches the town board's players in two steps: first the network's friend list, then the
 * server's records for those ids, which FacebookLeaderboardUtils joins into players. A network
 * failure is wrapped so that the caller can still read its cause; a server failure carries only
 * the general message and its own error. The local player goes to the base class and isn't added
 * to the list here.
 */
namespace Gildenrow;

/// <summary>Every friend who plays: the network knows who they are, the server how far they have come.</summary>
public sealed class FacebookLeaderboardPlayerProvider(ActiveFacebookPlayer player) : AbstractLeaderboardPlayerProvider(player)
{
    const string Failed = "Error Requesting facebook friends.";

    public ActiveFacebookPlayer activeFacebookPlayer => (ActiveFacebookPlayer)activePlayer;

    protected override LeaderboardSortComparer BuildComparer() => new FacebookLeaderboardSortComparer();

    protected override IEnumerator RequestPlayersRoutine(Action<LeaderboardData> onComplete, Action<LeaderboardServiceError> onError)
    {
        Log.Info("[FacebookLeaderboardPlayerProvider] Request players.");
        var friends = new Awaited<List<FacebookProfileData>, FacebookConnectServiceError>(
            FacebookConnectService.instance.RequestFacebookFriends);
        yield return friends.Wait();
        if (friends.error != null)
        {
            onError(new FacebookLeaderboardServiceError(friends.error, Failed));
            yield break;
        }
        Log.Info($"[FacebookLeaderboardPlayerProvider] {friends.value.Count} Facebook friends retrieved.");
        // Having no friends is a success: the board gets an empty list and the stored count
        // becomes 0.
        if (friends.value.Count == 0)
        {
            Log.Warning("No friend appIds found, skipping call to backend.");
            Complete([]);
            yield break;
        }
        var ids = friends.value.Select(static friend => friend.appId);
        BackendServiceCallManager.instance.GetFriendsList(PlayerID.GetPlayerID(), ids, reply =>
        {
            // A reply without this key counts as a failure, not as an empty board.
            if (reply.ContainsKey("friendInfo"))
                Complete(FacebookLeaderboardUtils.GenerateFacebookPlayers(friends.value, reply["friendInfo"]));
            else
                onError(new(Failed));
        }, error => onError(new(error, Failed)));

        // The stored count is that of the listed players, not of all network friends: with 10
        // friends of whom 7 have a season on the server, it is 7.
        void Complete(List<AbstractPlayer> players)
        {
            onComplete(new(players, 0));
            UserData.current!.facebookConnectState.friendsCount = players.Count;
        }
    }
}
