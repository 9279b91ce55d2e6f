using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>What others see of a player or of one of the townsfolk.</summary>
sealed record Persona(string uid, string name, string avatarUrl)
{
    /// <summary>By this the game marks them, so that townsfolk never pass for players.</summary>
    public const string TownsfolkPrefix = "town-";

    public bool isTownsfolk => uid.StartsWith(TownsfolkPrefix, StringComparison.Ordinal);

    /// <summary>Stands in frozen results for a player who was banned or deleted.</summary>
    public static Persona MovedAway(JsonObject leaderboard) => new("", (string)leaderboard["movedAway"]!, Avatars.UrlOf(Avatars.DefaultId));

    public static Persona OfPlayer(Database database, long uid) => OfPlayers(database, [uid])[0];

    /// <summary>In the order given. One query for all: a full crew would otherwise need two hundred.</summary>
    public static List<Persona> OfPlayers(Database database, IEnumerable<long> uids) => database.Read("""
        SELECT value, name, avatar FROM json_each($uids)
        LEFT JOIN names ON names.uid = value LEFT JOIN chosenAvatars ON chosenAvatars.uid = value ORDER BY json_each.key
        """, static row => new Persona(row.GetString(0), row.IsDBNull(1) ? Names.OfNameless(row.GetInt64(0)) : row.GetString(1),
            Avatars.UrlOf(row.IsDBNull(2) ? Avatars.DefaultId : row.GetString(2))), ("$uids", JsonSerializer.Serialize(uids)));
}
