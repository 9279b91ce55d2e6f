using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The parts of a stored save that the boards may use.</summary>
sealed record StoredSummary(int season, JsonObject? eventSummary)
{
    public static StoredSummary? Of(Database database, long uid) => database.Read(
        "SELECT season, iif(json_valid(user), user -> '$.user.userData.eventSummaryState', NULL) FROM saves WHERE uid = $uid",
        static row => new StoredSummary(row.GetInt32(0), row.IsDBNull(1) ? null : JsonNode.Parse(row.GetString(1)) as JsonObject),
        ("$uid", uid)).SingleOrDefault();
}
