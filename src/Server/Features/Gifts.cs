/*
 * Keeps gifts in one table and each player's claims in another, since a gift with a null uid is
 * for everybody and can't be marked as taken itself. Give and GiveOnce store gifts, AddTo puts the
 * player's unclaimed ones into a reply, and TakeClaims records what a save reports. When a call
 * does both, claims must be taken first, or the reply offers again what that save has just
 * claimed.
 */
using System;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Gifts for one player or for all. Each is added to replies until a save reports it as claimed.</summary>
static class Gifts
{
    public static Feature feature => new()
    {
        tables = """
            CREATE TABLE IF NOT EXISTS gifts (id TEXT PRIMARY KEY, uid INTEGER, content TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS claims (uid INTEGER NOT NULL, gift TEXT NOT NULL, PRIMARY KEY (uid, gift)) WITHOUT ROWID;
            UPDATE gifts SET content = replace(content, '"madame-levy"', '"madame-tariff"') WHERE instr(content, '"madame-levy"');
            """,
        personalTables = ["claims", "gifts"],
        commands =
        [
            new("gift", "UID|all ID JSON", "gives {\"message\", \"source\", \"creditItems\"}", Give),
        ],
    };

    public static JsonObject AddTo(JsonObject reply, Call call, Player player)
    {
        var gifts = call.database.Read(
            "SELECT id, content FROM gifts WHERE (uid = $uid OR uid IS NULL) "
            + "AND id NOT IN (SELECT gift FROM claims WHERE uid = $uid) ORDER BY id",
            static row => (id: row.GetString(0), content: row.GetString(1)), ("$uid", player.uid));
        // With nothing to offer, the reply gets no "credits" at all.
        if (gifts.Count > 0)
            reply["credits"] = new JsonObject(gifts.Select(static gift =>
                new System.Collections.Generic.KeyValuePair<string, JsonNode?>(gift.id, JsonNode.Parse(gift.content))));
        return reply;
    }

    /// <summary>
    /// The id alone decides: a second gift with the same id is ignored, even for another uid, and
    /// the first content stays. A gift meant once for each of several players needs a different id
    /// for each.
    /// </summary>
    public static void GiveOnce(Database database, long uid, string id, JsonObject content) =>
        database.Run("INSERT OR IGNORE INTO gifts VALUES ($id, $uid, $content)", ("$id", id), ("$uid", uid), ("$content",
            content.ToJsonString()));

    public static void TakeClaims(Call call, Player player, JsonElement user)
    {
        if (Member(Member(user, "userData"), "claimedCreditIDs") is not { ValueKind: JsonValueKind.Array } claimed)
            return;
        // Selecting from gifts drops ids that name no gift, and a claim reported again by later
        // saves is ignored.
        foreach (var id in claimed.EnumerateArray())
            call.database.Run("INSERT OR IGNORE INTO claims SELECT $uid, id FROM gifts WHERE id = $id",
                ("$uid", player.uid), ("$id", id.ToString()));
    }

    /// <summary>
    /// Null for a missing parent, a parent that is no object or an absent name, so lookups can be
    /// nested without checks between them.
    /// </summary>
    static JsonElement? Member(JsonElement? parent, string name) =>
        parent is { ValueKind: JsonValueKind.Object } known && known.TryGetProperty(name, out var member) ? member : null;

    static void Give(Database database, string[] words)
    {
        // Parsed only to check it before anything is written; the text itself is stored as given.
        using var content = JsonDocument.Parse(words[2]);
        if (content.RootElement.ValueKind != JsonValueKind.Object || !content.RootElement.TryGetProperty("creditItems", out _))
            throw new FormatException("A gift needs \"creditItems\".");
        // Unlike GiveOnce, a repeated id fails here.
        database.Run("INSERT INTO gifts VALUES ($id, $uid, $content)",
            ("$id", words[1]), ("$uid", words[0] == "all" ? null : long.Parse(words[0])), ("$content", words[2]));
    }
}
