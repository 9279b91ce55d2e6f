using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Forgets the players who ask for it. Their id alone is kept until they begin anew, so that their game learns of it.</summary>
static class Deletions
{
    public static Feature feature => new()
    {
        routes =
        [
            new("account/deletion", Caller.Session, Request),
            new("account/deletion/status", Caller.Anybody, Status),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS forgotten (playerId TEXT PRIMARY KEY) WITHOUT ROWID;
            """,
    };

    public static JsonObject Request(Call call)
    {
        AnalyticsRoutes.Forget(call.database, call.player!.uid);
        // Backwards, so that the row that the others refer to goes last.
        foreach (var table in Feature.All.SelectMany(static feature => feature.personalTables).Reverse())
            call.database.Run($"DELETE FROM {table} WHERE uid = $uid", ("$uid", call.player!.uid));
        call.database.Run("INSERT OR REPLACE INTO forgotten VALUES ($playerId)", ("$playerId", call["platformId"]));
        return [];
    }

    public static JsonObject Status(Call call) => new() { ["status"] = IsForgotten(call) ? "STATUS_DONE" : "STATUS_UNKNOWN" };

    static bool IsForgotten(Call call) =>
        call.database.Read("SELECT 1 FROM forgotten WHERE playerId = $playerId", static row => row.GetInt32(0), ("$playerId", call["platformId"])).Count > 0;

    public static void BeginAnew(Call call) => call.database.Run("DELETE FROM forgotten WHERE playerId = $playerId", ("$playerId", call["platformId"]));
}
