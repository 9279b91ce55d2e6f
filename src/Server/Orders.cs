/*
 * Holds the table of orders and runs one from a list of words. TryRun finds the entry by name and
 * number of arguments and hands the rest of the words to its action, which writes a flag, a ban or
 * a gift to the database. Bad arguments show as exceptions from the actions, not as a false
 * result.
 */
using System;
using System.Linq;
using System.Text.Json;

namespace Gildenrow.Server;

/// <summary>What the studio can tell a server, also while it runs.</summary>
static class Orders
{
    /// <summary>
    /// The text in arguments is both shown in the help and counted to match a call, so it needs
    /// exactly one space between arguments.
    /// </summary>
    sealed record Order(string name, string arguments, string effect, Action<Database, string[]> run)
    {
        /// <summary>
        /// "UID|all ID JSON" gives 3 and "on|off" gives 1. The empty text is handled apart because
        /// Split would return one empty piece for it.
        /// </summary>
        public int argumentCount => arguments.Length == 0 ? 0 : arguments.Split(' ').Length;
    }

    /// <summary>
    /// Version.Parse throws on a malformed version and stores the normal form, so 1.02 becomes 1.2.
    /// The reboot flag is a counter: 4 becomes 5, and a missing or unreadable value becomes 1.
    /// </summary>
    static readonly Order[] All =
    [
        new("maintenance", "on|off", "closes the server for work", static (database, words) => database.SetFlag(Flags.Maintenance, words[0])),
        new("oldest-game", "VERSION", "asks older games to update", static (database, words) => database.SetFlag(Flags.OldestGame, Version.Parse(words[0]).ToString())),
        new("reboot", "", "asks every running game to start afresh",
            static (database, _) => database.SetFlag(Flags.Reboots, (int.TryParse(database.Flag(Flags.Reboots), out var reboots) ? reboots + 1 : 1).ToString())),
        new("ban", "UID", "keeps a player out", static (database, words) => Ban(database, words[0], true)),
        new("pardon", "UID", "lets the player in again", static (database, words) => Ban(database, words[0], false)),
        new("gift", "UID|all ID JSON", "gives {\"message\", \"source\", \"creditItems\"}", Give),
    ];

    public static string help => string.Join('\n', All.Select(static order => $"  {order.name + " " + order.arguments,-27} {order.effect}"));

    /// <summary>False when there is no such order.</summary>
    public static bool TryRun(Database database, string[] words)
    {
        // A known name with the wrong number of words is also no order. The JSON of a gift must
        // therefore arrive as one word.
        if (All.FirstOrDefault(order => order.name == words.FirstOrDefault() && order.argumentCount == words.Length - 1) is not { } order)
            return false;
        // The name is cut off, so an action finds its first argument at index 0.
        order.run(database, words[1..]);
        return true;
    }

    static void Ban(Database database, string uid, bool isBanned)
    {
        // No changed row means that the uid is unknown. Banning twice is no error, since SQLite
        // counts the matched row even when its value stays the same.
        if (database.Run("UPDATE players SET isBanned = $isBanned WHERE uid = $uid", ("$isBanned", isBanned), ("$uid", long.Parse(uid))) == 0)
            throw new FormatException($"There is no player {uid}.");
    }

    static void Give(Database database, string[] words)
    {
        // Parsed only to check it before it is stored; the text goes into the table as it was
        // given.
        using var content = JsonDocument.Parse(words[2]);
        if (content.RootElement.ValueKind != JsonValueKind.Object || !content.RootElement.TryGetProperty("creditItems", out _))
            throw new FormatException("A gift needs \"creditItems\".");
        // A gift for "all" is stored with a null uid. The columns have the id first, while the
        // order has the uid first.
        database.Run("INSERT INTO gifts VALUES ($id, $uid, $content)",
            ("$id", words[1]), ("$uid", words[0] == "all" ? null : long.Parse(words[0])), ("$content", words[2]));
    }
}
