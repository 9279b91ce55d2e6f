/*
 * Serves authored replies such as the news and the feature list as they stand, tells the time, and
 * gives the studio commands that set flags in the database. The commands only store a value
 * through SetFlag; whatever acts on a flag has to read it from there.
 */
using System;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>What the server tells everybody, and the switches with which the studio runs it.</summary>
static class Operations
{
    /// <summary>
    /// The words are checked while the argument of SetFlag is being worked out, so a wrong one
    /// throws before anything is stored. A version needs at least two numbers and is stored in
    /// plain form: "1.02" becomes "1.2", and "1" is refused.
    /// </summary>
    public static Feature feature => new()
    {
        routes =
        [
            new("features", Caller.Anybody, static call => call.authored["features"]),
            new("server", Caller.Anybody, static call => call.authored["server"]),
            new("assets/version", Caller.Anybody, static call => call.authored["assets"]),
            new("news", Caller.Anybody, static call => call.authored["news"]),
            new("time", Caller.Anybody, static _ => []),
            new("time/unix", Caller.Anybody, static call => new JsonObject { ["unixTime"] = Dates.UnixSeconds(call.now) }),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS flags (name TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID;
            """,
        commands =
        [
            new("maintenance", "on|off", "closes the server for work",
                static (database, words) => database.SetFlag(Flags.Maintenance, words[0] is "on" or "off"
                    ? words[0]
                    : throw new FormatException($"Maintenance is \"on\" or \"off\", not \"{words[0]}\"."))),
            new("oldest-game", "VERSION", "asks older games to update",
                static (database, words) => database.SetFlag(Flags.OldestGame, Version.TryParse(words[0], out var version)
                    ? version.ToString()
                    : throw new FormatException($"\"{words[0]}\" is no version like 1.2.0."))),
            new("reboot", "", "asks every running game to start afresh", static (database, _) => Reboot(database)),
        ],
    };

    /// <summary>
    /// The flag is a counter: "4" becomes "5", and a missing or unreadable value starts at 1.
    /// </summary>
    static void Reboot(Database database) =>
        database.SetFlag(Flags.Reboots, (int.TryParse(database.Flag(Flags.Reboots), out var reboots) ? reboots + 1 : 1).ToString());
}
