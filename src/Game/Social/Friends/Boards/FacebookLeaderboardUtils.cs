/*
 * Joins network profiles with the server's records, which are keyed by app id, into the players of
 * the town board.
 */
namespace Gildenrow;

public static class FacebookLeaderboardUtils
{
    /// <summary>The friends whom the server knows with a season, in the order of their profiles. An unreadable one is skipped.</summary>
    public static List<AbstractPlayer> GenerateFacebookPlayers(IEnumerable<FacebookProfileData> profiles, JsonData friendInfo)
    {
        var players = new List<AbstractPlayer>();
        foreach (var profile in profiles.Where(profile => friendInfo.ContainsKey(profile.appId)))
        {
            // The try is inside the loop so that a bad record costs one friend and not the whole
            // board.
            try
            {
                var record = friendInfo[profile.appId];
                // A missing season gives -1 and drops the friend, "3" gives 3, and text that isn't
                // a whole number gives 0, which keeps the friend on the board.
                var season = !record.ContainsKey("season") ? -1 : int.TryParse(record["season"].ToString(), out var index) ? index : 0;
                if (season >= 0)
                    players.Add(new FacebookPlayer(profile, season, SummaryOf(record)));
            }
            catch (Exception failure)
            {
                Log.Warning($"There was an error parsing user data. Continue parsing. \n {failure}");
            }
        }
        return players;
    }

    /// <summary>
    /// Null, when the record has no summary or it reads as another type, makes the player's event
    /// figures zero.
    /// </summary>
    static EventSummaryState? SummaryOf(JsonData record) =>
        record.ContainsKey("userData") && record["userData"].ContainsKey("eventSummaryState")
        ? new JSONParser().RootDeserialize(record["userData"]["eventSummaryState"]) as EventSummaryState : null;
}
