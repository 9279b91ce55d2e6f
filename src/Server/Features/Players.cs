using System;
using System.Linq;
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow.Server;

/// <param name="hasSaved">Whether the last session has saved anything.</param>
sealed record Player(long uid, bool isBanned, string session, bool hasSaved);

/// <summary>Knows the players by the id that their game made for them.</summary>
static class Players
{
    // A load that is repeated within this time counts as the same load.
    static readonly TimeSpan Repetition = TimeSpan.FromMinutes(1);

    public static Feature feature => new()
    {
        tables = """
            CREATE TABLE IF NOT EXISTS players (
                uid INTEGER PRIMARY KEY AUTOINCREMENT, playerId TEXT NOT NULL UNIQUE, created INTEGER NOT NULL,
                isBanned INTEGER NOT NULL DEFAULT 0,
                session TEXT NOT NULL DEFAULT '', openedBy TEXT NOT NULL DEFAULT '', openedAt INTEGER NOT NULL DEFAULT 0);
            """,
        personalTables = ["players"],
        commands =
        [
            new("ban", "UID", "keeps a player out", static (database, words) => Ban(database, words[0], true)),
            new("pardon", "UID", "lets the player in again", static (database, words) => Ban(database, words[0], false)),
        ],
    };

    public static Player? Find(Database database, string playerId) =>
        database.Read("SELECT uid, isBanned, session, openedBy FROM players WHERE playerId = $playerId",
            static row => new Player(row.GetInt64(0), row.GetBoolean(1), row.GetString(2),
                row.GetString(3).Length == 0), ("$playerId", playerId)).SingleOrDefault();

    /// <summary>Gives the device that asks a street of its own.</summary>
    public static Player Add(Call call)
    {
        Deletions.BeginAnew(call);
        call.database.Run("INSERT INTO players (playerId, created) VALUES ($playerId, $now)",
            ("$playerId", call.asker.device), ("$now", call.now.Ticks));
        return Find(call.database, call.asker.device)!;
    }

    /// <summary>
    /// Opens a session and ends the player's other ones. A repeated call gets the same session while nothing was saved with it,
    /// because after a slow answer the game asks again and then uses the first reply.
    /// </summary>
    public static string OpenSession(Call call, Player player)
    {
        var session = RandomNumberGenerator.GetHexString(32, lowercase: true);
        var wasOpened = call.database.Run(
            "UPDATE players SET session = $session, openedBy = $call, openedAt = $now "
            + "WHERE uid = $uid AND NOT (openedBy = $call AND openedAt > $recently)",
            ("$session", session), ("$call", call["signature"]), ("$now", call.now.Ticks),
            ("$recently", (call.now - Repetition).Ticks), ("$uid", player.uid)) > 0;
        return wasOpened ? session : player.session;
    }

    public static void UseSession(Database database, Player player) =>
        database.Run("UPDATE players SET openedBy = '' WHERE uid = $uid AND openedBy <> ''", ("$uid", player.uid));

    public static bool HasSession(Player player, string session) =>
        player.session.Length > 0
            && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(player.session), Encoding.UTF8.GetBytes(session));

    static void Ban(Database database, string uid, bool isBanned)
    {
        if (database.Run("UPDATE players SET isBanned = $isBanned WHERE uid = $uid",
            ("$isBanned", isBanned), ("$uid", long.Parse(uid))) == 0)
            throw new FormatException($"There is no player {uid}.");
    }
}
