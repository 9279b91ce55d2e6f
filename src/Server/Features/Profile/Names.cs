using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Gildenrow.Server;

/// <summary>What players call themselves: kept as typed, and compared without case.</summary>
static partial class Names
{
    const int Longest = 16;

    public const string Tables = """
        CREATE TABLE IF NOT EXISTS names (uid INTEGER PRIMARY KEY, name TEXT NOT NULL, folded TEXT NOT NULL UNIQUE);
        """;

    /// <summary>The player's name, or the one that nameless players get; never empty.</summary>
    public static string Of(Database database, long uid) => Find(database, uid) ?? OfNameless(uid);

    public static string OfNameless(long uid) => $"Neighbour{uid}";

    // A player without a name gets the one in their save: a lost database or a new server costs no name.
    public static JsonObject Own(Call call)
    {
        var uid = call.player!.uid;
        if (Find(call.database, uid) == null)
            TryTake(call, InSave(call.database, uid), out _);
        return new() { ["username"] = Of(call.database, uid) };
    }

    public static JsonObject Check(Call call)
    {
        var name = call["username"];
        return IsWellFormed(name)
            ? new() { ["hasProfanity"] = IsRude(call, name), ["isDuplicate"] = IsTaken(call, name) }
            : Call.Refuse("MISSING_PARAMETERS");
    }

    public static JsonObject Rename(Call call) => TryTake(call, call["username"], out var refusal) ? [] : Call.Refuse(refusal);

    static bool TryTake(Call call, string name, out string refusal)
    {
        refusal = !IsWellFormed(name) ? "MISSING_PARAMETERS"
            : IsRude(call, name) ? "HAS_PROFANITY"
            : IsTaken(call, name) ? "USERNAME_IN_USE"
            : "";
        if (refusal != "")
            return false;
        call.database.Run("INSERT INTO names VALUES ($uid, $name, $folded) ON CONFLICT (uid) DO UPDATE SET name = $name, folded = $folded",
            ("$uid", call.player!.uid), ("$name", name), ("$folded", Fold(name)));
        return true;
    }

    static bool IsWellFormed(string name) =>
        name.EnumerateRunes().Count() is > 0 and <= Longest && name.EnumerateRunes().All(Rune.IsLetterOrDigit);

    static bool IsRude(Call call, string name) => WordFilter.Refuses(call.authored["words"], name);

    static bool IsTaken(Call call, string name) => Reserved().IsMatch(Fold(name))
        || call.database.Read("SELECT 1 FROM names WHERE folded = $folded AND uid <> $uid", static row => row.GetInt32(0),
            ("$folded", Fold(name)), ("$uid", call.player!.uid)).Count > 0;

    // Upper case first: some capitals have two lower-case forms, as Σ has.
    static string Fold(string name) => name.ToUpperInvariant().ToLowerInvariant();

    static string? Find(Database database, long uid) =>
        database.Read("SELECT name FROM names WHERE uid = $uid", static row => row.GetString(0), ("$uid", uid)).SingleOrDefault();

    static string InSave(Database database, long uid) => database.Read(
        "SELECT ifnull(iif(json_valid(user), user ->> '$.user.userData.playerProfileName', NULL), '') FROM saves WHERE uid = $uid",
        static row => row.GetString(0), ("$uid", uid)).SingleOrDefault("");

    // The names that boards use for the local player and for nameless players.
    [GeneratedRegex(@"^(me|neighbour\d+)\z")]
    private static partial Regex Reserved();
}
