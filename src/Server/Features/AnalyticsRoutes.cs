using System;
using System.Globalization;
using System.IO;

namespace Gildenrow.Server;

/// <summary>What the games report. The batches have a form of their own and come in through <see cref="EventBatches"/>.</summary>
static class AnalyticsRoutes
{
    const string All = "all";

    public static Feature feature => new()
    {
        commands =
        [
            new("events", "UID|all NAME|all COUNT", "prints the newest events, oldest first", PrintEvents),
            new("event-counts", "", "prints how many events of each name there are", PrintCounts),
        ],
    };

    /// <summary>Whether the text is a player's uid or the id of a player's device.</summary>
    public static bool IsKnown(Database database, string user) => Players.Find(database, user) != null
        || database.Read("SELECT uid FROM players WHERE uid = $uid", static row => row.GetString(0), ("$uid", user)).Contains(user);

    /// <summary>To be called while the player's row still stands.</summary>
    public static void Forget(Database database, long uid) => database.events.Forget(NamesOf(database, uid));

    static string[] NamesOf(Database database, long uid) =>
    [
        uid.ToString(CultureInfo.InvariantCulture),
        .. database.Read("SELECT playerId FROM players WHERE uid = $uid", static row => row.GetString(0), ("$uid", uid)),
    ];

    static void PrintEvents(Database database, string[] words, TextWriter output)
    {
        if (!int.TryParse(words[2], NumberStyles.None, CultureInfo.InvariantCulture, out var count))
            throw new FormatException($"\"{words[2]}\" is no count.");
        var users = words[0] == All ? null
            : long.TryParse(words[0], out var uid) ? NamesOf(database, uid)
            : throw new FormatException($"\"{words[0]}\" is no uid.");
        foreach (var line in database.events.Newest(users, words[1] == All ? null : words[1], count))
            output.WriteLine(line);
    }

    static void PrintCounts(Database database, string[] words, TextWriter output)
    {
        foreach (var (name, count) in database.events.Counts())
            output.WriteLine($"{count,8} {name}");
    }
}
