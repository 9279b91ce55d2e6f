/*
 * Checks the season pass's server table against the town's tables, the stories and the authored
 * pictures, then drafts the pass's texts for the game. Construction merges two JSON files into one
 * tree, with the texts under "texts", and the checks and the draft both work from it. Make runs
 * its checks first and a failed one throws a ContentException, so its asset is drafted only from a
 * table that passed them. Served builds the same merged tree anew and returns it as UTF-8 JSON,
 * without running the checks.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Checks what the server's tables of the pass name, and brings the pass's texts to the server and the game.</summary>
sealed class SeasonPassTables(string content, Tables town, Stories stories, IReadOnlyCollection<Piece> authored)
{
    public const string FileName = "season-pass.json";
    const string TextsFile = "interface.json";

    // By "rewardType" and "cardType": the table of what the item names.
    static readonly Dictionary<string, string?> Kinds = new()
    {
        ["SoftCurrency"] = null,
        ["HardCurrency"] = null,
        ["Shard"] = "shards",
        ["Character"] = "characters",
        ["Repeater"] = "repeaters",
        ["Costume"] = "costumes",
        ["Card Character"] = "characters",
        ["Card Repeater"] = "repeaters",
        ["Card Costume"] = "costumes",
    };

    readonly JsonNode _pass = Read(content);

    public static byte[] Served(string content) => Encoding.UTF8.GetBytes(Read(content).ToJsonString());

    public void Make(AssetDrafts drafts)
    {
        CheckLooks();
        CheckTasks();
        // Both tracks of a tier are checked. Places count from 1 in messages, so a bad item at
        // index 0 is reported under "tier 1".
        foreach (var (index, tier) in List("tiers").Index())
            foreach (var track in new[] { "Free", "Paid" })
                CheckItem(tier.At(FileName, track), $"tier {index + 1}");
        // MonthNames has thirteen entries, the last one empty, hence the cut at twelve. The
        // invariant names "January" to "December" are the keys of the titles, so the array runs in
        // calendar order whatever the machine's language.
        var titles = CultureInfo.InvariantCulture.DateTimeFormat.MonthNames[..12]
            .Select(month => _pass.At(TextsFile, "texts", "titles", month).DeepClone());
        drafts.Asset(nameof(SeasonPassTexts), nameof(SeasonPassTexts), TextsFile).Set("titles", new JsonArray([.. titles]))
            .Set("unclaimedRewardsText", _pass.At(TextsFile, "texts", "unclaimedRewardsText").DeepClone());
    }

    static JsonNode Read(string content)
    {
        var pass = JsonFile.Read(Path.Combine(content, "server", FileName));
        // A JsonNode can have only one parent, so the texts are cloned out of their own file's
        // tree before they are hung into this one.
        pass["texts"] = JsonFile.Read(Path.Combine(content, "texts", TextsFile)).At(TextsFile, "SeasonPassChallengeSettings").DeepClone();
        return pass;
    }

    void CheckLooks()
    {
        Require(List("months").Length == 12, "months", "must be twelve.");
        var costumes = List("months").Select(month => month.At(FileName, "costume").ToString()).ToArray();
        foreach (var costume in costumes)
            Require(town.Find("costumes", "dataName", costume) != null, "months", $"costumes has no \"{costume}\".");
        // A month's costume name doubles as a picture name. Text with "://" passes as an address
        // and isn't looked up; any other name must match an authored file exactly, its folder
        // ignored: "lantern" needs "lantern.picture".
        foreach (var picture in costumes.Append(Word("pattern")).Append(Word("backdrop")))
            Require(picture.Contains("://") || authored.Any(piece => Path.GetFileName(piece.path) == picture + ".picture"), picture,
                "is no picture of the game.");
        // Being a known sequence isn't enough: the story must also start from the field
        // _seasonPassPlotPoints.
        foreach (var story in new[] { Word("story"), Word("reminderStory") })
            Require(stories.starts.Any(row => row["sequence"] == story && row["field"] == "_seasonPassPlotPoints"), story,
                "is no story of the pass.");
    }

    void CheckTasks()
    {
        foreach (var task in List("daily", "pool").Concat(List("quests", "lanes")).Append(_pass.At(FileName, "repeating")))
        {
            var target = task.At(FileName, "target").ToString();
            // A target must pass twice: as a name in the game's enum and as a key of the
            // descriptions. A new enum member therefore needs its text before a task can use it.
            Require(Enum.TryParse<ChallengeGoalTargetType>(target, out _) && _pass["texts"]!["goalDescriptions"]?[target] != null, target,
                "is no target with a description.");
        }
    }

    void CheckItem(JsonNode item, string place)
    {
        // The two fields join into one key: "Card" and "Costume" give "Card Costume". Trim removes
        // the space left when "cardType" is missing, so "Shard" still matches.
        var kind = $"{item["rewardType"]} {item["cardType"]}".Trim();
        Require(Kinds.TryGetValue(kind, out var table), place, $"\"{kind}\" is no kind of reward.");
        // Only a plain "Costume" may leave out "dataId"; it then stands for the month's costume,
        // which CheckLooks has already looked up. "Card Costume" has no such exemption.
        var (name, isOfTheMonth) = ((string?)item["dataId"] ?? "", kind == "Costume" && item["dataId"] == null);
        Require(table == null || isOfTheMonth || town.Find(table, "dataName", name) != null, place, $"{table} has no \"{name}\".");
        // A missing count, text, a fraction such as 1.5, zero and a negative number all fail here.
        Require(item["count"] is JsonValue value && value.TryGetValue(out int count) && count > 0, place, "needs a \"count\" from 1.");
    }

    string Word(string key) => _pass.At(FileName, key).ToString();
    /// <summary>
    /// OfType drops JSON nulls, so an empty entry is neither checked nor counted in a tier's
    /// number.
    /// </summary>
    JsonNode[] List(params string[] path) => [.. _pass.At(FileName, path).AsArray().OfType<JsonNode>()];

    static void Require(bool holds, string place, string problem)
    {
        if (!holds)
            throw new ContentException(FileName, place, problem);
    }
}
