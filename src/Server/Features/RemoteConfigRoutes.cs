/*
 * Serves the authored remote settings as they stand, keeps one engagement id per player, and works
 * out which experiment attributes a player gets. Experiments stores nothing: the group follows
 * from the uid and the authored tests alone.
 */
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Remote settings and experiments.</summary>
static class RemoteConfigRoutes
{
    const int LongestEngagementId = 64;

    public static Feature feature => new()
    {
        routes =
        [
            new("remote-config", Caller.Anybody, static call => call.authored["remote-config"]),
            new("player/engagement-id", Caller.Player, KeepEngagementId),
            new("player/experiments", Caller.Player, Experiments),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS engagementIds (uid INTEGER PRIMARY KEY, id TEXT NOT NULL);
            """,
        personalTables = ["engagementIds"],
    };

    static JsonObject KeepEngagementId(Call call)
    {
        // An empty id is refused, and so is one of 65 characters; 64 still passes.
        if (call["swrveId"] is not { Length: > 0 and <= LongestEngagementId } id)
            return Call.Refuse("MISSING_PARAMETERS");
        // The uid is the primary key, so a new id replaces the player's old one.
        call.database.Run("INSERT OR REPLACE INTO engagementIds VALUES ($uid, $id)", ("$uid", call.player!.uid), ("$id", id));
        return [];
    }

    // Two tests may set different attributes of one resource.
    static JsonObject Experiments(Call call)
    {
        var resources = new JsonObject();
        foreach (var test in call.authored["experiments"]["tests"]?.AsArray() ?? [])
        {
            // A test without groups is skipped, which also keeps the remainder below from dividing
            // by zero.
            if (test?["groups"] is not JsonArray { Count: > 0 } groups)
                continue;
            // With 3 groups, uid 1 gets group 0 and uid 5 gets (5 - 1) % 3 = 1. Changing the
            // number of groups moves players between them.
            var group = groups[(int)((call.player!.uid - 1) % groups.Count)];
            foreach (var (id, attributes) in group?["resources"]?.AsObject() ?? [])
            {
                foreach (var (name, value) in attributes?.AsObject() ?? [])
                    (resources[id] ??= new JsonObject())[name] = value?.DeepClone();
            }
        }
        return new() { ["resources"] = resources };
    }
}
