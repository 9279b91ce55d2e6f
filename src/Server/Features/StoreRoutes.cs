/*
 * Answers two questions of the store: which products the authored promotions name, and when the
 * player was created. ProductIds walks the promotions recursively, and Products sorts what it
 * finds; Created reads the player's row.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>What the store asks at its start. Purchases never pass through the server.</summary>
static class StoreRoutes
{
    public static Feature feature => new()
    {
        routes = [new("store/products", Caller.Player, Products), new("player/created", Caller.Player, Created)],
    };

    /// <summary>
    /// Several promotions may name one product, so repeats are dropped. Ordinal sorting makes the
    /// list independent of the file's order and of the machine's culture.
    /// </summary>
    static JsonObject Products(Call call) => new()
    {
        ["productIdList"] = new JsonArray([.. ProductIds(call.authored["promotions"]).Distinct().Order(StringComparer.Ordinal)]),
        ["enabledWappierCountries"] = new JsonArray("CA"),
    };

    // Wherever a promotion stands in the file, it names its product under this key.
    static IEnumerable<string> ProductIds(JsonNode? node) => node switch
    {
        JsonArray list => list.SelectMany(ProductIds),
        JsonObject record => record.SelectMany(static field =>
            field.Key == "productId" && field.Value?.ToString() is { Length: > 0 } id ? [id] : ProductIds(field.Value)),
        _ => [],
    };

    static JsonObject Created(Call call)
    {
        var uid = call.player!.uid;
        // The uid is optional, but one that is sent must match the caller's exactly as text: "07"
        // is refused for player 7.
        if (call["uid"] is { Length: > 0 } asked && asked != uid.ToString(CultureInfo.InvariantCulture))
            return Call.Refuse("INVALID_USER");
        // Single throws unless there is exactly one row, so the caller must stand in the table
        // "players".
        var ticks = call.database.Read("SELECT created FROM players WHERE uid = $uid", static row => row.GetInt64(0), ("$uid", uid));
        return new() { ["createdTS"] = Dates.UnixSeconds(new(ticks.Single())) };
    }
}
