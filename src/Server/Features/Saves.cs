/*
 * Loads and stores a player's save, one row per uid with the three parts kept as the JSON text
 * that arrived. Load finds or creates the player, reads the row through Find and lets Choose tell
 * the game whether its own copy or the server's counts. It then lays overrides, authored fields
 * and gifts over the reply, in an order that decides which value wins. Save checks the parts,
 * writes them through Store unless a newer save is there, and only then handles claims, session
 * and rewards. The modified ticks of the row are what both paths compare.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Gildenrow.Server;

/// <summary>Keeps each player's last save, in the three parts that the game sends.</summary>
static partial class Saves
{
    /// <summary>
    /// Load pairs these names with the stored parts by position, so the columns that Find selects
    /// must keep this order.
    /// </summary>
    static readonly string[] Parts = ["user", "progress", "event"];
    static readonly TimeSpan BannerFreeAfterPurchase = TimeSpan.FromDays(30);
    /// <summary>
    /// The parser's default limit is 64 levels. Past 256 it throws a JsonException, which Parse
    /// turns into null and Save into a refusal.
    /// </summary>
    static readonly JsonDocumentOptions Deep = new() { MaxDepth = 256 };

    /// <summary>
    /// A part is null when its text could not be read as a JSON object; Find lets no such record
    /// out.
    /// </summary>
    sealed record Stored(long modified, JsonObject?[] parts);

    public static Feature feature => new()
    {
        routes =
        [
            new("player/load", Caller.Anybody, Load),
            new("player/save", Caller.Session, Save),
        ],
        tables = """
            CREATE TABLE IF NOT EXISTS saves (
                uid INTEGER PRIMARY KEY REFERENCES players, modified INTEGER NOT NULL, season INTEGER NOT NULL,
                user TEXT NOT NULL, progress TEXT NOT NULL, event TEXT NOT NULL);
            """,
        personalTables = ["saves"],
    };

    /// <summary>Counted from 1, while a save holds the season's index; 0 for a street that was never saved.</summary>
    public static int SeasonNumber(Database database, Player? street) => street == null ? 0
        : database.Read("SELECT season + 1 FROM saves WHERE uid = $uid", static row => row.GetInt32(0), ("$uid", street.uid))
            .SingleOrDefault();

    public static JsonObject Load(Call call)
    {
        if (call.asker.device.Length == 0)
            return Call.Refuse("MISSING_PARAMETERS");
        if (call.asker.isBanned)
            return Call.Refuse("USER_BANNED");
        // Both refusals come first, so a call without a device or from a banned player neither
        // reaches this nor adds a player.
        DeviceKeys.Keep(call);
        var player = call.asker.street ?? Players.Add(call);

        var stored = Find(call.database, player.uid);
        var reply = new JsonObject
        {
            ["sessionKey"] = Players.OpenSession(call, player),
            ["loadedFrom"] = call.asker.linked != null ? "GAME_SERVICE" : "DEVICE",
            ["dataSource"] = Choose(stored, player, call),
        };
        // Without a stored save the three parts are left out here, and the reply's "dataSource" is
        // "LOCAL".
        if (stored != null)
        {
            foreach (var (name, part) in Parts.Zip(stored.parts))
                reply[name] = part;
        }
        Overrides.AddTo(reply, call, player);
        // Read from the reply after Overrides.AddTo, so that what stands there now is what counts.
        var newestPurchase = Purchases.Newest(reply["user"]);
        reply["purchased"] = newestPurchase == null ? "false" : "true";
        // A player without a save still needs an object to carry the uid. The uid is written over
        // whatever the save holds.
        reply["user"] ??= new JsonObject();
        reply["user"]!["uid"] = player.uid;
        // These come after the save's parts, so an authored field of the same name wins. They are
        // cloned because a JsonNode can have only one parent.
        foreach (var (name, value) in call.authored["player"].ToArray())
            reply[name] = value?.DeepClone();
        // Stands after the authored fields so that it can overrule them. A purchase on 1 March at
        // 12:00 turns banners off until 31 March at 12:00. Without a purchase the sum is null, the
        // comparison is false and nothing changes.
        if (call.now < newestPurchase + BannerFreeAfterPurchase)
            reply["showBannerAds"] = false;
        return Gifts.AddTo(reply, call, player);
    }

    // A save that can't be read counts as none, and makes room for the next one.
    static Stored? Find(Database database, long uid)
    {
        var stored = database.Read("SELECT modified, user, progress, event FROM saves WHERE uid = $uid",
            static row => new Stored(row.GetInt64(0), [Parse(row.GetString(1)), Parse(row.GetString(2)), Parse(row.GetString(3))]),
            ("$uid", uid)).SingleOrDefault();
        // One unreadable part condemns the whole row. If the row stayed, its modified time could
        // make Store turn down the next save.
        if (stored == null || stored.parts.All(static part => part != null))
            return stored;
        database.Run("DELETE FROM saves WHERE uid = $uid", ("$uid", uid));
        return null;
    }

    // Half a surrogate pair, as in a name that was cut through an emoji, can't be written into a reply.
    static JsonObject? Parse(string text)
    {
        try
        {
            // Only a match in the group "half" is replaced, by the escape of the replacement
            // character; whole pairs and other escapes go back unchanged.
            var whole = Escapes().Replace(text, static escape => escape.Groups["half"].Success ? @"\uFFFD" : escape.Value);
            // Valid JSON that is no object, such as a list or a number, becomes null as well.
            return JsonNode.Parse(whole, documentOptions: Deep) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    [GeneratedRegex(@"\\uD[89AB]..\\uD[C-F]..|(?<half>\\uD[89A-F]..)|\\.", RegexOptions.IgnoreCase)]
    private static partial Regex Escapes();

    // "UNDECIDED" when two devices went on from one save: only the player can say which game to keep.
    static string Choose(Stored? stored, Player player, Call call)
    {
        if (stored == null)
            return "LOCAL";
        if (Overrides.IsDue(call, player))
            return "REMOTE";
        // The device's save is of another street, so their times say nothing.
        if (Asker.ExpectsAnother(call, player) && call["lastUpdatedTimeStampFromDevice"].Length > 0)
            return "UNDECIDED";
        // A time that is missing, signed or too large for a long doesn't parse and counts as older
        // than the stored save.
        if (!long.TryParse(call["lastUpdatedTimeStampFromDevice"], NumberStyles.None, CultureInfo.InvariantCulture, out var ticks)
            || ticks < stored.modified)
            return "REMOTE";
        // With 100 stored, a device at 90 has already got "REMOTE" and one at 100 gets "LOCAL". At
        // 120 it gets "LOCAL" if it shows a session that the player has or the player has not
        // saved, otherwise "UNDECIDED".
        return ticks > stored.modified && player.hasSaved && !Players.HasSession(player, call["sessionKey"]) ? "UNDECIDED" : "LOCAL";
    }

    public static JsonObject Save(Call call)
    {
        var player = call.player!;
        if (Overrides.Refusal(call, player) is { } refusal)
            return refusal;
        try
        {
            // The documents serve only for checking and for reading a few values; Store writes the
            // texts of the call.
            using var user = JsonDocument.Parse(call["user"], Deep);
            using var progress = JsonDocument.Parse(call["progress"], Deep);
            using var @event = JsonDocument.Parse(call["event"], Deep);
            // Each text must wrap its part in an object under the part's own name. A missing name
            // or another kind of root throws, and the catch below answers "MISSING_DATA".
            JsonElement[] roots =
            [
                user.RootElement.GetProperty("user"),
                progress.RootElement.GetProperty("progress"),
                @event.RootElement.GetProperty("event")
            ];
            // No season, or a number that is no int, counts as index 0, which SeasonNumber reports
            // as 1. A season that is not a number at all throws and the save is refused.
            var season = roots[1].ValueKind == JsonValueKind.Object && roots[1].TryGetProperty("season",
                out var number) && number.TryGetInt32(out var index) ? index : 0;
            // The latest time of the three parts stands for the save. With 100 stored, a save of
            // 90 changes no row and is refused, while another of 100 is written.
            if (!LoginRewardRoutes.MayStore(call) || !Store(call, player, roots.Max(Modified), season))
                return Call.Refuse("SAVE_ERROR");
            Gifts.TakeClaims(call, player, roots[0]);
        }
        catch (Exception unfit)
            when (unfit is JsonException or InvalidOperationException or System.Collections.Generic.KeyNotFoundException or FormatException)
        {
            return Call.Refuse("MISSING_DATA");
        }
        // Only a stored save gets this far, so the rewards and the friend bonus below are not
        // handled for a refused one.
        Players.UseSession(call.database, player);
        var reply = new JsonObject();
        LoginRewardRoutes.Take(call, reply);
        FriendRoutes.PayBonus(call, player);
        return Gifts.AddTo(reply, call, player);
    }

    // A save that was overtaken on its way must not take the newer one's place.
    static bool Store(Call call, Player player, long modified, int season) => call.database.Run("""
        INSERT INTO saves VALUES ($uid, $modified, $season, $user, $progress, $event)
        ON CONFLICT DO UPDATE SET modified = $modified, season = $season, user = $user, progress = $progress, event = $event
        WHERE modified <= $modified
        """,
        ("$uid", player.uid), ("$modified", modified), ("$season", season),
        ("$user", call["user"]), ("$progress", call["progress"]), ("$event", call["event"])) > 0;

    /// <summary>
    /// A part without a date counts as 0, so it never raises the maximum. A date of the wrong shape
    /// throws and ends in "MISSING_DATA".
    /// </summary>
    static long Modified(JsonElement part) =>
        part.ValueKind == JsonValueKind.Object && part.TryGetProperty("lastModified",
            out var date) && date.TryGetProperty("~dateTicks", out var ticks) ? ticks.GetInt64() : 0;
}
