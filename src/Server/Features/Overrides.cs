using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>
/// Makes a player's game take the server's copy of its street, after the studio has mended or moved it: a game that runs is asked to
/// start anew, and what it would still save is refused.
/// </summary>
static class Overrides
{
    const string Key = "backendDataOverride", Completed = "completed";

    public static Feature feature => new()
    {
        tables = "CREATE TABLE IF NOT EXISTS overrides (uid INTEGER PRIMARY KEY);",
        personalTables = ["overrides"],
        commands =
        [
            new("override", "UID", "makes a player's game take the server's copy of its street", static (database, words) =>
                database.Run("INSERT OR IGNORE INTO overrides VALUES ($uid)", ("$uid", long.Parse(words[0])))),
        ],
    };

    public static void AddTo(JsonObject reply, Call call, Player player)
    {
        if (IsDue(call, player))
            reply[Key] = "required";
    }

    /// <summary>The refusal of a save that still comes from the old copy. The first one from the server's copy says so, and ends the matter.</summary>
    public static JsonObject? Refusal(Call call, Player player)
    {
        if (!IsDue(call, player))
            return null;
        if (call[Key] == Completed)
        {
            call.database.Run("DELETE FROM overrides WHERE uid = $uid", ("$uid", player.uid));
            return null;
        }
        var refusal = Call.Refuse("DATA_OVERRIDE_REQUIRED");
        AddTo(refusal, call, player);
        return refusal;
    }

    public static bool IsDue(Call call, Player player) =>
        call.database.Read("SELECT 1 FROM overrides WHERE uid = $uid", static _ => true, ("$uid", player.uid)).Count > 0;
}
