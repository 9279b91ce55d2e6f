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
            new("account/deletion", Caller.Anybody, Request),
            new("account/deletion/status", Caller.Anybody, Status),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS forgotten (playerId TEXT PRIMARY KEY) WITHOUT ROWID;
            """,
    };

    // Open to any caller, because a request whose answer was lost is repeated by a device that has no street any more.
    public static JsonObject Request(Call call)
    {
        if (IsForgotten(call) && call.asker.street == null)
            return [];
        if (call.asker.Refusal(Caller.Session, call) is { } refusal)
            return Call.Refuse(refusal);

        AccountRoutes.Forget(call, call.asker.street!);
        foreach (var street in new[] { call.asker.linked, call.asker.own }.OfType<Player>().Distinct())
            Forget(call.database, street);
        call.database.Run("INSERT OR REPLACE INTO forgotten VALUES ($playerId)", ("$playerId", call.asker.device));
        return [];
    }

    static void Forget(Database database, Player street)
    {
        AnalyticsRoutes.Forget(database, street.uid);
        // Backwards, so that the row that the others refer to goes last.
        foreach (var table in Feature.All.SelectMany(static feature => feature.personalTables).Reverse())
            database.Run($"DELETE FROM {table} WHERE uid = $uid", ("$uid", street.uid));
    }

    public static JsonObject Status(Call call) => new() { ["status"] = IsForgotten(call) ? "STATUS_DONE" : "STATUS_UNKNOWN" };

    static bool IsForgotten(Call call) =>
        call.database.Read("SELECT 1 FROM forgotten WHERE playerId = $playerId", static row => row.GetInt32(0),
            ("$playerId", call.asker.device)).Count > 0;

    public static void BeginAnew(Call call) =>
        call.database.Run("DELETE FROM forgotten WHERE playerId = $playerId", ("$playerId", call.asker.device));
}
