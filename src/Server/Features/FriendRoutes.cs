/*
 * Runs a friends network without friend requests: connecting writes a row in friends, and the
 * condition in Listed decides who is shown to others. A fixed number of townsfolk sit beside the
 * players on the first page, in the progress answer and in the bonus. The row is needed first,
 * since pages and the bonus depend on it, and progress takes either the player's own or that of
 * the device's account. One flag steers the network: off refuses the routes wrapped in WhileOn and
 * stops the bonus, while broken fails only the pages.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The friends network: everybody who has connected is everybody's friend, and so are a few townsfolk.</summary>
static class FriendRoutes
{
    /// <summary>
    /// PageSize counts the townsfolk too, so the first page has room for 195 players. MostIds
    /// limits how many lookups one call can cause.
    /// </summary>
    const int PageSize = 200, MostIds = 1000, Neighbours = 5;
    /// <summary>
    /// Listed ends inside a WHERE clause, so a query that uses it goes on with AND.
    /// </summary>
    const string Switch = "social", Listed = "friends JOIN players USING (uid) WHERE isListed AND NOT isBanned";

    /// <summary>
    /// Leaving isn't wrapped in WhileOn, so a player can withdraw while the network is off.
    /// </summary>
    public static Feature feature => new()
    {
        routes =
        [
            new("social/connect", Caller.Player, WhileOn(Connect)),
            new("social/leave", Caller.Player, Leave),
            new("social/me", Caller.Anybody, WhileOn(Me)),
            new("social/friends", Caller.Player, WhileOn(Page)),
            new("friends", Caller.Player, Progress),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS friends (uid INTEGER PRIMARY KEY REFERENCES players, isListed INTEGER NOT NULL);
            """,
        personalTables = ["friends"],
        commands =
        [
            new("social", "on|off|broken", "switches the friends network off, or fails its pages of friends", static (database, words) =>
                database.SetFlag(Switch, words[0] is "on" or "off" or "broken"
                    ? words[0] : throw new FormatException("Say on, off or broken."))),
        ],
    };

    /// <summary>
    /// The flag is read at each call and not when the routes are made, so the switch works without
    /// a restart.
    /// </summary>
    static Func<Call, JsonObject> WhileOn(Func<Call, JsonObject> answer) =>
        call => call.database.Flag(Switch) == "off" ? Call.Refuse("FEATURE_KILLED") : answer(call);

    // A player who doesn't grant "public_profile" isn't listed as anyone's friend.
    static JsonObject Connect(Call call)
    {
        // The row is written even without the permission, with isListed false: such a player is
        // connected and sees friends, but isn't shown. Connecting again replaces the earlier
        // choice.
        call.database.Run("INSERT OR REPLACE INTO friends VALUES ($uid, $isListed)",
            ("$uid", call.player!.uid), ("$isListed", call["permissions"].Split(',').Contains("public_profile")));
        // Takes over a name that only the save has; otherwise the player would be listed as nameless.
        Names.Own(call);
        return [];
    }

    static JsonObject Leave(Call call)
    {
        // One row stands for being connected and being listed, so both end here.
        call.database.Run("DELETE FROM friends WHERE uid = $uid", ("$uid", call.player!.uid));
        return [];
    }

    // A game asks this at its start too, to learn whether the network is on.
    static JsonObject Me(Call call) => call.asker.street is { isBanned: false } player
        ? Profile(Persona.OfPlayer(call.database, player.uid)) : [];

    // The townsfolk come first, so that a full page ends with a player whose uid is the cursor for the next.
    static JsonObject Page(Call call)
    {
        // A network set to broken answers just as it does to a player who hasn't connected.
        if (call.database.Flag(Switch) == "broken" || !IsConnected(call.database, call.player!.uid))
            return Call.Refuse("MISSING_DATA");
        // A missing or unreadable cursor means the first page, and leaves after at 0 for the query
        // below.
        var isFirst = !long.TryParse(call["after"], CultureInfo.InvariantCulture, out var after);
        List<Persona> page = isFirst ? [.. Enumerable.Range(0, Neighbours).Select(TownFriends(call).PersonaOf)] : [];
        // Going on from the last uid, rather than skipping a number of rows, keeps players from
        // being repeated or missed when others join or leave between pages.
        var players = call.database.Read($"SELECT uid FROM {Listed} AND uid > $after AND uid <> $uid ORDER BY uid LIMIT $room",
            static row => row.GetInt64(0), ("$after", after), ("$uid", call.player.uid), ("$room", PageSize - page.Count));
        page.AddRange(Persona.OfPlayers(call.database, players));
        var reply = new JsonObject { ["data"] = new JsonArray([.. page.Select(Profile)]) };
        // Only a full page carries a cursor. If it was also the last, the next page comes back
        // empty and without one, which ends the paging.
        if (page.Count == PageSize)
            reply["after"] = page[^1].uid;
        return reply;
    }

    static JsonObject Profile(Persona persona) => new()
    {
        ["id"] = persona.uid,
        ["name"] = persona.name,
        ["first_name"] = persona.name,
        ["last_name"] = "",
        ["picture"] = new JsonObject { ["data"] = new JsonObject { ["url"] = persona.avatarUrl, ["is_silhouette"] = false } },
    };

    // The game names only its device here, and not the account whose street it may be playing.
    static JsonObject Progress(Call call)
    {
        // The device's own street may be unconnected while the one linked to its account is
        // connected; either is enough.
        if (!IsConnected(call.database, call.player!.uid) && !IsAccountConnected(call.database, call.asker.device))
            return Call.Refuse("MISSING_DATA");
        var (known, townsfolk) = (new JsonObject(), TownFriends(call));
        // Maps each town friend's uid to its seat, so that ids can be recognised below.
        var seats = Enumerable.Range(0, Neighbours).ToDictionary(seat => townsfolk.PersonaOf(seat).uid);
        // The list comes as "[12,34]" or without brackets. Ids after the first 1000 are ignored.
        foreach (var id in call["friendList"].Trim('[', ']').Split(',').Take(MostIds))
        {
            // Townsfolk are looked up first, as they have no row among the players. Others must be
            // listed, so the progress of an unlisted or banned player isn't told.
            var stored = seats.TryGetValue(id, out var seat) ? SummaryOf(call, townsfolk, seat)
                : long.TryParse(id, CultureInfo.InvariantCulture, out var uid) && IsListed(call.database, uid)
                    ? StoredSummary.Of(call.database, uid)
                : null;
            // An id for which nothing is found is left out, and the rest are still answered.
            if (stored == null)
                continue;
            var userData = stored.eventSummary == null ? [] : new JsonObject { ["eventSummaryState"] = stored.eventSummary };
            // The key is the id as the game wrote it, and a repeated id just overwrites its entry.
            known[id] = new JsonObject { ["season"] = stored.season, ["userData"] = userData };
        }
        return new JsonObject { ["friendInfo"] = known };
    }

    /// <summary>
    /// Town friends have no save, so theirs is worked out from the run and the time, in the type
    /// that stored ones have. Progress can then treat both alike.
    /// </summary>
    static StoredSummary SummaryOf(Call call, Townsfolk townsfolk, int seat)
    {
        var calendar = FairCalendar.Of(call);
        // Between two fairs the figures are those of the run that closed last.
        var run = calendar.Running(call.now) ?? calendar.LastClosed(call.now);
        var figures = townsfolk.FiguresOf(seat, Neighbours, run, call.now, comesAtOpening: true);
        return new(townsfolk.SeasonOf(seat), new JsonObject
        {
            ["~type"] = "EventSummaryState",
            ["~guid"] = Guid.Empty.ToString(),
            ["eventID"] = run.id,
            ["progress"] = figures.score,
            ["cashPerSecond"] = figures.rate,
            ["updatedAt"] = Dates.Ticks(figures.updated),
            ["eventEndTime"] = Dates.Ticks(run.closes),
        });
    }

    /// <summary>The friends bonus, as gifts: once a run in town, and once at the fair for who has a seat there.</summary>
    public static void PayBonus(Call call, Player player)
    {
        // Pays nothing to the unconnected, while the network is off or without an authored rule.
        // The broken setting doesn't stop it.
        if (!IsConnected(call.database, player.uid) || call.database.Flag(Switch) == "off"
            || call.authored["leaderboard"]["friendsBonus"] is not { } rule)
            return;
        var most = (int)rule["maxFriendCount"]!;
        // Stops counting at the most that can be paid for.
        var others = call.database.Read($"SELECT uid FROM {Listed} AND uid <> $uid LIMIT $most", static row => row.GetInt64(0),
            ("$uid", player.uid), ("$most", most)).Count;
        // With 0.5 for each friend, at most 20 friends and 8 others listed, it is 0.5 × min(20, 8
        // + 5) = 6.5, rounded up to 7.
        var amount = (int)Math.Ceiling((double)rule["perFriend"]! * Math.Min(most, others + Neighbours));
        var calendar = FairCalendar.Of(call);
        // The run is part of the gift's id, so between fairs the town's gift still belongs to the
        // last one, and a new gift falls due when the next opens.
        var run = calendar.Running(call.now) ?? calendar.LastClosed(call.now);
        Give("liquor");
        // The run may be one that has closed, so it must be open as well as have a seat for the
        // player.
        if (run.IsOpenAt(call.now) && Crew.Find(call, run) != null)
            Give("eventLiquor");

        // Run, currency and player make up the id, which keeps the two gifts apart and lets a
        // repeated call be recognised.
        void Give(string currency) => Gifts.GiveOnce(call.database, player.uid, $"friends-{run.id}-{currency}-{player.uid}", new JsonObject
        {
            ["message"] = (string?)rule["message"],
            ["source"] = "friends",
            ["creditItems"] = new JsonObject { [currency] = amount },
        });
    }

    /// <summary>
    /// Page and Progress must build the townsfolk alike, or the uids handed out by one wouldn't be
    /// known to the other.
    /// </summary>
    static Townsfolk TownFriends(Call call) => new(call.authored["leaderboard"], "friend");

    /// <summary>
    /// Asks only for the row: an unlisted player counts as connected, but not for IsListed.
    /// </summary>
    static bool IsConnected(Database database, long uid) =>
        database.Read("SELECT 1 FROM friends WHERE uid = $uid", static row => row.GetInt32(0), ("$uid", uid)).Count > 0;

    /// <summary>
    /// Goes from the device to its account, on to the linked street and to that street's row in
    /// friends. A gap anywhere gives false.
    /// </summary>
    static bool IsAccountConnected(Database database, string device) => database.Read(
        "SELECT 1 FROM holds JOIN links USING (account) JOIN friends USING (uid) WHERE playerId = $device",
        static _ => true, ("$device", device)).Count > 0;

    static bool IsListed(Database database, long uid) =>
        database.Read($"SELECT 1 FROM {Listed} AND uid = $uid", static row => row.GetInt32(0), ("$uid", uid)).Count > 0;
}
