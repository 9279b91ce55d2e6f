/*
 * Answers the account calls and keeps the tables behind them: which account a device holds, which
 * street an account is linked to, and what an account has achieved. Signing in writes the device's
 * row in holds, and adding or moving writes the account's row in links, so the way from a device
 * to a linked street leads through both. Apart from the code at sign-in, the handlers take the
 * account from the call's asker and not from a field of the request. A refusal is an ordinary
 * answer made by Call.Refuse, not an exception.
 */
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Accounts lead from several devices to one street. A device holds one account, and an account is linked to one street.</summary>
static class AccountRoutes
{
    /// <summary>
    /// Deletions clears each personal table by its uid column, which holds and achievements don't
    /// have. Their rows go through Forget instead.
    /// </summary>
    public static Feature feature => new()
    {
        routes =
        [
            new("account/sign-in", Caller.Anybody, SignIn),
            new("account/sign-out", Caller.Anybody, SignOut),
            new("account", Caller.Holder, Describe),
            new("account/add", Caller.HolderInSession, Add),
            new("account/move", Caller.HolderInSession, Link),
            new("account/remove", Caller.Holder, Remove),
            new("account/achievements", Caller.Holder, ListAchievements),
            new("account/achieve", Caller.Holder, Achieve),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS holds (playerId TEXT PRIMARY KEY, account TEXT NOT NULL) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS links (account TEXT PRIMARY KEY, uid INTEGER NOT NULL UNIQUE REFERENCES players) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS achievements (account TEXT NOT NULL, id TEXT NOT NULL, PRIMARY KEY (account, id)) WITHOUT ROWID;
            """,
        personalTables = ["links"],
    };

    /// <summary>
    /// An empty account is held by nobody, and is answered without a query.
    /// </summary>
    public static bool Holds(Database database, string device, string account) => account.Length > 0 && database.Read(
        "SELECT 1 FROM holds WHERE playerId = $device AND account = $account",
        static _ => true, ("$device", device), ("$account", account)).Count > 0;

    /// <summary>
    /// The account is the primary key of links, so there is one row or none, and none gives null.
    /// </summary>
    public static Player? StreetOf(Database database, string account) => database.Read(
        "SELECT playerId FROM links JOIN players USING (uid) WHERE account = $account",
        static row => row.GetString(0), ("$account", account)) is [var owner] ? Players.Find(database, owner) : null;

    /// <summary>Forgets the account that the call names and the one that its street is linked to.</summary>
    public static void Forget(Call call, Player street)
    {
        // The order matters: the inner SELECT finds the street's account in links, so links must
        // be emptied last. Otherwise the devices and achievements of an account other than the
        // named one would stay behind.
        foreach (var table in (string[])["holds", "achievements", "links"])
            call.database.Run($"DELETE FROM {table} WHERE account = $named OR account IN (SELECT account FROM links WHERE uid = $uid)",
                ("$named", call.asker.account), ("$uid", street.uid));
    }

    static JsonObject SignIn(Call call)
    {
        // Comes before the check, so that a device which sends its first key with this very call
        // passes it. One that sends none and has none kept is refused.
        DeviceKeys.Keep(call);
        if (!DeviceKeys.HasKey(call.database, call.asker.device))
            return Call.Refuse("INVALID_USER");
        if (AccountCode.IdOf(call["code"]) is not { } account)
            return Call.Refuse("MISSING_PARAMETERS");
        // Compares with the exact text "True"; "true" or a missing field doesn't ask for a street.
        if (call["mustHaveStreet"] == bool.TrueString && StreetOf(call.database, account) == null)
            return Call.Refuse("INVALID_GAME_SERVICE_ID");
        // The device is the primary key, so signing in to a second account replaces the first.
        // Other devices keep their hold on either.
        call.database.Run("INSERT OR REPLACE INTO holds VALUES ($device, $account)", ("$device", call.asker.device), ("$account", account));
        return new() { ["gameServiceId"] = account };
    }

    static JsonObject SignOut(Call call)
    {
        // Only this device lets go. The link and the achievements stay for the account's other
        // devices, and signing out twice succeeds too.
        call.database.Run("DELETE FROM holds WHERE playerId = $device", ("$device", call.asker.device));
        return [];
    }

    static JsonObject Describe(Call call)
    {
        if (call.asker.linked is not { } street)
            return Call.Refuse("INVALID_GAME_SERVICE_ID");
        // A street without a summary is still described, as last played now and with zeros.
        var summary = SaveSummary.Of(call.database, street) ?? new(call.now, 0, 0, 0);
        return new()
        {
            ["gameServiceUID"] = street.uid.ToString(CultureInfo.InvariantCulture),
            ["gameServiceSeason"] = summary.season,
            ["gameServiceLastPlayed"] = Dates.Text(summary.lastPlayed),
            ["gameServiceDazevodaz"] = summary.hardCurrency,
            ["gameServiceLiquor"] = summary.softCurrency,
        };
    }

    /// <summary>
    /// Never overwrites a link: the same street gives LINK_EXISTS, another one USE_LINK_FAILED.
    /// account/move goes straight to Link and does replace.
    /// </summary>
    static JsonObject Add(Call call) => call.asker.linked is { } street
        ? Call.Refuse(street.uid == call.player!.uid ? "LINK_EXISTS" : "USE_LINK_FAILED")
        : Link(call);

    // Both columns are unique, so REPLACE removes the account's and the street's older links.
    static JsonObject Link(Call call)
    {
        // If A is linked to 7 and B to 9, moving A to 9 removes both rows and leaves only A with
        // 9.
        call.database.Run("INSERT OR REPLACE INTO links VALUES ($account, $uid)",
            ("$account", call.asker.account), ("$uid", call.player!.uid));
        return [];
    }

    static JsonObject Remove(Call call)
    {
        // Cuts the account from its street only; devices go on holding it and can link it again.
        call.database.Run("DELETE FROM links WHERE account = $account", ("$account", call.asker.account));
        return [];
    }

    static JsonObject ListAchievements(Call call) => new()
    {
        ["achievements"] = new JsonArray([.. call.database.Read("SELECT id FROM achievements WHERE account = $account ORDER BY id",
            static row => (JsonNode)row.GetString(0), ("$account", call.asker.account))]),
    };

    static JsonObject Achieve(Call call)
    {
        var id = call["achievementId"];
        // Without an authored list the left side is null, which isn't true either, so the call is
        // refused like one with an unknown id.
        if (call.authored["achievements"]["ids"]?.AsArray().Any(known => (string?)known == id) != true)
            return Call.Refuse("MISSING_PARAMETERS");
        // Achieving the same thing again changes nothing and is answered as a success.
        call.database.Run("INSERT OR IGNORE INTO achievements VALUES ($account, $id)", ("$account", call.asker.account), ("$id", id));
        return [];
    }
}
