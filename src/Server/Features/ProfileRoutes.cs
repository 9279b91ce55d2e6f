/*
 * Joins the methods of Names and Avatars to their routes and tables, and answers the stats itself.
 * Stats describes the player whose uid the call names, who needn't be the one asking. Townsfolk
 * have no row among the players and are answered by their own class; for players, the database
 * gives the figures and CrewResults the best rank.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Names, avatars and stats.</summary>
static class ProfileRoutes
{
    const string NoPlacement = "–";

    public static Feature feature => new()
    {
        routes =
        [
            new("avatars", Caller.Player, Avatars.List),
            new("avatars/choose", Caller.Player, Avatars.Choose),
            new("avatars/unlock", Caller.Player, Avatars.Unlock),
            new("names/allowed", Caller.Player, Names.Check),
            new("profile/name", Caller.Player, Names.Own),
            new("profile/rename", Caller.Player, Names.Rename),
            new("profile/stats", Caller.Player, Stats),
        ],
        tables = Names.Tables + Avatars.Tables,
        personalTables = ["names", "wonAvatars", "chosenAvatars"],
    };

    static JsonObject Stats(Call call)
    {
        if (call["uid"].StartsWith(Persona.TownsfolkPrefix, StringComparison.Ordinal))
            return Townsfolk.Stats(call["uid"], CrewResults.BestRank(call.database, call["uid"]));
        // No signs or blanks are allowed, so "-3", " 3" and an empty uid are all refused.
        if (!long.TryParse(call["uid"], NumberStyles.None, CultureInfo.InvariantCulture, out var uid))
            return Call.Refuse("INVALID_USER");

        // A save counts its seasons from 0, so its season is the number of finished ones.
        var stats = call.database.Read("""
            SELECT created, ifnull(season, 0), ifnull(iif(json_valid(progress), json_array_length(progress, '$.progress.characters'), 0), 0)
            FROM players LEFT JOIN saves USING (uid) WHERE uid = $uid
            """, static row => new JsonObject
        {
            ["playingSince"] = Dates.UnixSeconds(new(row.GetInt64(0))),
            ["seasonsPlayed"] = row.GetInt32(1),
            ["charactersOwned"] = row.GetInt32(2),
        }, ("$uid", uid)).SingleOrDefault();
        // The left join keeps a player without a save, with zeros for seasons and characters, so
        // no row means no such player.
        if (stats == null)
            return Call.Refuse("INVALID_USER");
        // The value is a number when there is a rank and a text when there is none.
        stats["bestPlacement"] = CrewResults.BestRank(call.database, call["uid"]) is { } rank ? (JsonNode)rank : NoPlacement;
        return stats;
    }
}
