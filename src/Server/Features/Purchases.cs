using System;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>What a stored save tells of the player's purchases. The server keeps nothing else about them.</summary>
static class Purchases
{
    /// <summary>When the last transaction was granted; none if the player never bought.</summary>
    /// <param name="user">The column of that name in the table "saves", parsed.</param>
    public static DateTime? Newest(JsonNode? user) => (At(user, "user", "userData", "grantedPurchases") as JsonArray)?
        .Max(static purchase => At(purchase, "timeUtc", "~dateTicks") is JsonValue time && time.TryGetValue(out long ticks)
            && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks ? new DateTime(ticks, DateTimeKind.Utc) : (DateTime?)null);

    static JsonNode? At(JsonNode? node, params string[] path) => path.Aggregate(node, static (at, key) => (at as JsonObject)?[key]);
}
