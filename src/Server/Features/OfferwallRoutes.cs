/*
 * Shows the offers, stores the coins they earn and hands those coins over. A reward enters through
 * Store, called by Complete here or by the provider's callback, and AddRewardsTo repeats it in
 * replies until Consume marks it. Rows are marked and not deleted, because the id of a stored row
 * is what shows an offer as claimed and keeps it from paying twice. List prices the offers, and
 * Complete stores the price that List has worked out.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The offers page and the coins earned there. A reward goes along with every reply until the game says that it has it.</summary>
static class OfferwallRoutes
{
    const int SaleFactor = 2;

    // Saturdays and Sundays.
    static readonly Recurrence Sales = Recurrence.Weekly(new(2025, 1, 4, 0, 0, 0, DateTimeKind.Utc), days: 2);

    /// <summary>
    /// Entrance looks at nothing but the clock and the authored text, so it needs no player; the
    /// other three read call.player.
    /// </summary>
    public static Feature feature => new()
    {
        routes =
        [
            new("offerwall/list", Caller.Player, List),
            new("offerwall/complete", Caller.Session, Complete),
            new("offerwall/consumed", Caller.Session, Consume),
            new("offerwall/entrance", Caller.Anybody, Entrance),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS offerwallRewards (
                id TEXT PRIMARY KEY, uid INTEGER NOT NULL, coins INTEGER NOT NULL, time INTEGER NOT NULL,
                isConsumed INTEGER NOT NULL DEFAULT 0);
            CREATE INDEX IF NOT EXISTS offerwallRewardsOfPlayer ON offerwallRewards (uid, isConsumed);
            """,
        personalTables = ["offerwallRewards"],
    };

    /// <summary>A reward id that is stored already is ignored.</summary>
    public static void Store(Database database, string id, long uid, int coins, DateTime now) => database.Run(
        "INSERT OR IGNORE INTO offerwallRewards (id, uid, coins, time) VALUES ($id, $uid, $coins, $time)",
        ("$id", id), ("$uid", uid), ("$coins", coins), ("$time", Dates.UnixSeconds(now)));

    /// <summary>
    /// Sorted by time and then by id, so that repeated replies keep the same order. Without open
    /// rewards the key is left out.
    /// </summary>
    public static void AddRewardsTo(JsonObject reply, Database database, Player player)
    {
        var rewards = database.Read("SELECT id, coins, time FROM offerwallRewards WHERE uid = $uid AND isConsumed = 0 ORDER BY time, id",
            static row => new JsonObject
            {
                ["id"] = row.GetString(0),
                ["currencyAmount"] = row.GetInt32(1),
                ["timestamp"] = row.GetInt64(2),
            },
            ("$uid", player.uid));
        if (rewards.Count > 0)
            reply["tapJoyRewards"] = new JsonArray([.. rewards]);
    }

    // The authored offers, each with what it pays now, or with what it paid.
    static JsonObject List(Call call)
    {
        // Cloned because the loop below writes this player's prices and claims into the offers,
        // and the authored ones are shared.
        var reply = new JsonObject { ["offers"] = call.authored["offerwall"]["offers"]?.DeepClone() };
        var sale = Sales.Running(call.now);
        foreach (var offer in (reply["offers"] ??= new JsonArray()).AsArray())
        {
            var id = RewardId(call, offer!);
            var paid = call.database.Read("SELECT coins FROM offerwallRewards WHERE id = $id", static row => row.GetInt32(0), ("$id", id));
            offer!["rewardId"] = id;
            offer["isClaimed"] = paid.Count > 0;
            // A claimed offer keeps the stored sum: 10 coins earned as 20 in a sale still show 20
            // when the sale is over.
            offer["coins"] = paid is [var coins] ? coins : (int)offer["coins"]! * (sale == null ? 1 : SaleFactor);
        }
        if (sale is { end: var end })
            reply["saleEnd"] = Dates.Text(end);
        return reply;
    }

    // The server can't check an offer's condition, so it trusts the game.
    static JsonObject Complete(Call call)
    {
        // The sum comes from the server's own list, not from the call. For an offer that was
        // already claimed, the list has the stored sum and Store ignores the second row, so a
        // repeated call gets the same answer.
        var reply = List(call);
        if (reply["offers"]!.AsArray().FirstOrDefault(offer => (string?)offer!["id"] == call["offerId"]) is not { } done)
            return Call.Refuse("MISSING_PARAMETERS");
        Store(call.database, (string)done["rewardId"]!, call.player!.uid, (int)done["coins"]!, call.now);
        // This node is part of the reply, which was built before the reward was stored.
        done["isClaimed"] = true;
        return reply;
    }

    static JsonObject Consume(Call call)
    {
        // The uid in the condition keeps a player from marking another's rewards. Unknown ids
        // change nothing, and marking twice does no harm.
        foreach (var id in call["tapjoyIds"].Split(','))
            call.database.Run("UPDATE offerwallRewards SET isConsumed = 1 WHERE id = $id AND uid = $uid", ("$id", id),
                ("$uid", call.player!.uid));
        return [];
    }

    // A reply without the keys makes the game announce the next sale again.
    static JsonObject Entrance(Call call) => Sales.Running(call.now) is not { } sale ? [] : new()
    {
        ["dateStart"] = Dates.Text(sale.start),
        ["dateEnd"] = Dates.Text(sale.end),
        ["msg"] = (string?)call.authored["offerwall"]["saleMessage"],
    };

    /// <summary>
    /// Player 7 gets "7-survey" for a lasting offer, once for good, and "7-survey-20250104" for a
    /// daily one, which opens again with the next date. An offer's id must hold no comma, since
    /// Consume splits at commas.
    /// </summary>
    static string RewardId(Call call, JsonNode offer) => string.Create(CultureInfo.InvariantCulture, $"{call.player!.uid}-{offer["id"]}")
        + ((bool?)offer["isDaily"] == true ? call.now.ToString("-yyyyMMdd", CultureInfo.InvariantCulture) : "");
}
