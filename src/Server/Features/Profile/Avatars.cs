/*
 * Lists the authored avatars for a player and stores which ones the player has won and which one
 * is chosen. Asked looks up the avatar that a call names and IsLocked compares it with the
 * player's wins; Choose needs both, Unlock only the first. Both then write through Keep, each into
 * its own table.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The catalogue of avatars, and who has won and chosen which.</summary>
static class Avatars
{
    public const string DefaultId = "Vossler";

    /// <summary>
    /// The renaming comes last because it needs both tables. A player may have won the avatar under
    /// both names, which would break the primary key, hence OR REPLACE there; chosenAvatars has one
    /// row for each player and can't clash.
    /// </summary>
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS wonAvatars (uid INTEGER NOT NULL, avatar TEXT NOT NULL, PRIMARY KEY (uid, avatar)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS chosenAvatars (uid INTEGER PRIMARY KEY, avatar TEXT NOT NULL);
        """ + Renamed;

    // She has another name since the first databases were written.
    const string Renamed = """

        UPDATE OR REPLACE wonAvatars SET avatar = 'madame-tariff' WHERE avatar = 'madame-levy';
        UPDATE chosenAvatars SET avatar = 'madame-tariff' WHERE avatar = 'madame-levy';
        """;

    /// <summary>Relative, since the port of the game's own server changes at every start.</summary>
    public static string UrlOf(string avatarId) => $"avatars/{avatarId}.png";

    /// <summary>Whether that is the address of one of the catalogue's pictures.</summary>
    public static bool HasPicture(AuthoredReplies authored, string path) => Catalogue(authored).Any(avatar => UrlOf(IdOf(avatar)) == path);

    /// <summary>
    /// A player who has chosen nothing has no row and gets the default.
    /// </summary>
    public static string ChosenBy(Database database, long uid) =>
        database.Read("SELECT avatar FROM chosenAvatars WHERE uid = $uid", static row => row.GetString(0), ("$uid", uid))
            .SingleOrDefault(DefaultId);

    public static JsonObject List(Call call)
    {
        // Read once here, so that the entries don't each ask the database.
        var won = Won(call);
        var entries = Catalogue(call.authored).Select(avatar => new JsonObject
        {
            ["avatarId"] = IdOf(avatar),
            ["displayName"] = (string?)avatar["displayName"] ?? IdOf(avatar),
            ["url"] = UrlOf(IdOf(avatar)),
            ["background"] = avatar["background"] is { } background ? $"{background}_AvatarBackgroundData" : "DEFAULT",
            ["tier"] = (int)avatar["tier"]!,
            ["locked"] = IsLocked(avatar, won),
            ["showInList"] = true,
        });
        return new() { ["avatarList"] = new JsonArray([.. entries]), ["selectedAvatarId"] = ChosenBy(call.database, call.player!.uid) };
    }

    /// <summary>
    /// The default avatar passes the same test, so it can be chosen again only while the catalogue
    /// has it unlocked.
    /// </summary>
    public static JsonObject Choose(Call call) =>
        Asked(call) is { } avatar && !IsLocked(avatar, Won(call)) ? Keep(call, "chosenAvatars") : Call.Refuse("AVATAR_UNAVAILABLE");

    public static JsonObject Unlock(Call call) => Asked(call) != null ? Keep(call, "wonAvatars") : Call.Refuse("AVATAR_UNAVAILABLE");

    /// <summary>
    /// One statement serves both tables because their columns have the same order. Their keys make
    /// the difference: wonAvatars gathers a row for each avatar, while chosenAvatars replaces the
    /// player's only row. The table's name goes into the SQL as text, so pass constants only.
    /// </summary>
    static JsonObject Keep(Call call, string table)
    {
        call.database.Run($"INSERT OR REPLACE INTO {table} VALUES ($uid, $avatar)",
            ("$uid", call.player!.uid), ("$avatar", call["avatarId"]));
        return [];
    }

    static IEnumerable<JsonNode> Catalogue(AuthoredReplies authored) =>
        (authored["avatars"]["avatars"]?.AsArray() ?? []).OfType<JsonNode>();

    static JsonNode? Asked(Call call) => Catalogue(call.authored).FirstOrDefault(avatar => IdOf(avatar) == call["avatarId"]);

    static string IdOf(JsonNode avatar) => (string)avatar["id"]!;

    /// <summary>
    /// Only entries marked as locked need a win; the others are open to everybody.
    /// </summary>
    static bool IsLocked(JsonNode avatar, List<string> won) => (bool?)avatar["locked"] == true && !won.Contains(IdOf(avatar));

    static List<string> Won(Call call) =>
        call.database.Read("SELECT avatar FROM wonAvatars WHERE uid = $uid", static row => row.GetString(0), ("$uid", call.player!.uid));
}
