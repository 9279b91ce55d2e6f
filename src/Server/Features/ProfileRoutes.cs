using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Names, avatars and stats.</summary>
static class ProfileRoutes
{
    public static Feature feature => new()
    {
        routes = [new("profile/name", Caller.Player, static call =>
            new JsonObject { ["username"] = NameOf(call.database, call.player!.uid) })],
    };

    /// <summary>The name in the stored save. Never empty.</summary>
    public static string NameOf(Database database, long uid) => database.Read(
        "SELECT iif(json_valid(user), user ->> '$.user.userData.playerProfileName', NULL) FROM saves WHERE uid = $uid",
        static row =>
            row.IsDBNull(0) ? "" : row.GetString(0), ("$uid", uid)).SingleOrDefault() is { Length: > 0 } name ? name : $"Neighbour{uid}";
}
