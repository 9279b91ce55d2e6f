using System;
using System.Globalization;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>A present a day. The list is the same for everybody and begins anew each month, but for a few presents, which change.</summary>
static class LoginRewardRoutes
{
    const string TokenKey = "monthlyLoginRewardToken";

    sealed record Progress(string month, int taken, DateTime lastTaken, string token);

    public static Feature feature => new()
    {
        routes =
        [
            new("login-rewards", Caller.Player, List),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS presents (
                uid INTEGER PRIMARY KEY, month TEXT NOT NULL, taken INTEGER NOT NULL, lastTaken INTEGER NOT NULL, token TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS presents_of_other_months (
                uid INTEGER, month TEXT, taken INTEGER NOT NULL, lastTaken INTEGER NOT NULL, token TEXT NOT NULL, PRIMARY KEY (uid, month));
            CREATE TABLE IF NOT EXISTS used_present_tokens (uid INTEGER PRIMARY KEY, token TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS offered_presents (uid INTEGER PRIMARY KEY, offered INTEGER NOT NULL);
            """,
        personalTables = ["presents", "presents_of_other_months", "used_present_tokens", "offered_presents"],
    };

    public static JsonObject List(Call call)
    {
        var list = ListOf(call);
        var signature = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(list.ToJsonString())))[..16];
        var isKnown = call["loginRewardListSignature"] == signature;
        var progress = Find(call);
        var month = call.now.ToString("yyyy-MM", CultureInfo.InvariantCulture);
        if (progress.month != month)
            progress = TurnTo(call, month);
        var isWaiting = progress.taken < list.Count && progress.lastTaken.Date != call.now.Date;
        // The token stays the same until it is used, so that a repeated call doesn't invalidate the first answer.
        if (isWaiting && progress.token == "")
            progress = progress with { token = RandomNumberGenerator.GetHexString(32, lowercase: true) };
        Keep(call, progress);
        if (isWaiting)
            call.database.Run("INSERT OR REPLACE INTO offered_presents VALUES ($uid, $now)",
                ("$uid", call.player!.uid), ("$now", call.now.Ticks));

        var nextMonth = Dates.StartOfMonth(call.now).AddMonths(1);
        var isLast = progress.taken + (isWaiting ? 1 : 0) >= list.Count;
        var reply = new JsonObject
        {
            ["listName"] = call.now.ToString("MMMM", CultureInfo.InvariantCulture),
            ["listSignature"] = signature,
            ["listStatus"] = isKnown ? "NO_UPDATE" : "UPDATE_AVAILABLE",
            ["currentRewardList"] = isKnown ? [] : list,
            ["listResetTime"] = nextMonth.Ticks,
            ["currentIndex"] = progress.taken,
            ["canCollect"] = isWaiting,
            ["nextCollectTime"] = (isLast ? nextMonth : (isWaiting ? call.now : progress.lastTaken).Date.AddDays(1)).Ticks,
        };
        if (isWaiting)
            reply["collectToken"] = progress.token;
        return reply;
    }

    /// <summary>False for a save with a token that was never issued. The last used token passes: that save was sent twice.</summary>
    public static bool MayStore(Call call) => call[TokenKey] is not { Length: > 0 } token || token == Find(call).token
        || call.database.Read("SELECT token FROM used_present_tokens WHERE uid = $uid", static row => row.GetString(0),
            ("$uid", call.player!.uid)).Contains(token);

    /// <summary>
    /// Marks the reward of a stored save as taken. It counts for the day on which it was last offered: taken just after midnight, it
    /// doesn't use up the new day's.
    /// </summary>
    public static void Take(Call call, JsonObject reply)
    {
        if (call[TokenKey] is not { Length: > 0 } token)
            return;
        var progress = Find(call);
        var isOpen = progress.token == token;
        reply["monthlyLoginRewardStatus"] = isOpen ? "TOKEN_CONSUME_SUCCESSFUL" : "TOKEN_UNAVAILABLE";
        if (!isOpen)
            return;
        Keep(call, progress with { taken = progress.taken + 1, lastTaken = LastOffered(call), token = "" });
        call.database.Run("INSERT OR REPLACE INTO used_present_tokens VALUES ($uid, $token)",
            ("$uid", call.player!.uid), ("$token", token));
    }

    static DateTime LastOffered(Call call) => call.database.Read("SELECT offered FROM offered_presents WHERE uid = $uid",
        static row => new DateTime(row.GetInt64(0)), ("$uid", call.player!.uid)) is [var offered] ? offered : call.now;

    static JsonArray ListOf(Call call)
    {
        var authored = call.authored["login-rewards"];
        var last = authored["lastPresents"]!.AsArray();
        return [.. authored["presents"]!.AsArray().Append(OfThisMonth(last)).Select(present => Settled(present!.DeepClone()))];

        JsonNode OfThisMonth(JsonArray choice) => choice[Recurrence.PlaceOf(call.now.Month, choice.Count)]!;

        JsonNode Settled(JsonNode present)
        {
            if (present["dataId"] is JsonArray ids)
                present["dataId"] = OfThisMonth(ids).DeepClone();
            return present;
        }
    }

    static Progress Find(Call call) => Read(call, "presents", "") ?? new("", 0, default, "");

    // A clock that is wrong for a while shows another month. When it is right again, this one goes on where it was.
    static Progress TurnTo(Call call, string month)
    {
        call.database.Run("INSERT OR REPLACE INTO presents_of_other_months SELECT * FROM presents WHERE uid = $uid",
            ("$uid", call.player!.uid));
        return Read(call, "presents_of_other_months", month) ?? new(month, 0, default, "");
    }

    /// <param name="month">Empty for any.</param>
    static Progress? Read(Call call, string table, string month) => call.database.Read(
        $"SELECT month, taken, lastTaken, token FROM {table} WHERE uid = $uid AND $month IN ('', month)",
        static row => new Progress(row.GetString(0), row.GetInt32(1), new(row.GetInt64(2)), row.GetString(3)),
        ("$uid", call.player!.uid), ("$month", month)).SingleOrDefault();

    static void Keep(Call call, Progress progress) => call.database.Run(
        "INSERT OR REPLACE INTO presents VALUES ($uid, $month, $taken, $lastTaken, $token)",
        ("$uid", call.player!.uid), ("$month", progress.month), ("$taken", progress.taken),
        ("$lastTaken", progress.lastTaken.Ticks), ("$token", progress.token));
}
