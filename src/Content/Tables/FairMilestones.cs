/*
 * Translates the fair's milestones from the server's events.json into linked assets whose names
 * begin with the event's. Make walks the milestones in order: Amount checks the threshold,
 * Milestone and Item create the presents, and KindOf checks each reward against Kinds and the
 * town's tables. The finished list, the plain amounts and the story indexes then go to separate
 * assets. Served is a path of its own, which only adds the fair's texts to the server's file.
 */
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Makes the game's own list of milestones from the server's, so that a fair can be played and paid without it.</summary>
sealed partial class FairMilestones(JsonNode events, Tables town, AssetDrafts drafts)
{
    public const string FileName = "events.json";

    // By "rewardType" and "cardType": the class of the item, and the table and field of what it names.
    static readonly Dictionary<string, (string type, string? table, string? field)> Kinds = new()
    {
        ["softCurrency"] = (nameof(SoftCurrencyCrateItemData), null, null),
        ["hardCurrency"] = (nameof(HardCurrencyCrateItemData), null, null),
        ["shard"] = (nameof(ShardCrateItemData), "shards", "data"),
        ["character"] = (nameof(CharacterCrateItemData), "characters", "character"),
        ["costume"] = (nameof(CostumeCrateItemData), "costumes", "costume"),
        ["card character"] = (nameof(CardCrateItemData), "characters", "data"),
        ["card repeater"] = (nameof(CardCrateItemData), "repeaters", "data"),
        ["card costume"] = (nameof(CardCrateItemData), "costumes", "data"),
        ["card business"] = (nameof(CardCrateItemData), "businesses", "data"),
    };

    /// <summary>
    /// The event's name begins the name of each asset made here and is how they refer to each
    /// other.
    /// </summary>
    readonly string _fair = (string)events.At(FileName, "event")!;

    public static JsonNode Read(string content) => JsonFile.Read(Path.Combine(content, "server", FileName));

    /// <summary>The file as the server gets it: with the fair's texts, which stand with all the others.</summary>
    public static byte[] Served(string content)
    {
        var served = Read(content);
        var texts = JsonFile.Read(Path.Combine(content, "texts", "interface.json")).At("interface.json", "EventService");
        // A text replaces a field of the same name in the events file; it is cloned because it
        // still belongs to the texts.
        foreach (var (key, text) in texts.AsObject())
            served[key] = text!.DeepClone();
        return Encoding.UTF8.GetBytes(served.ToJsonString());
    }

    /// <summary>After the stories: a milestone knows its own by the place in the fair's list.</summary>
    public void Make()
    {
        // These are the fair's stories in the order in which they were added, or null if none was.
        // Their positions are what the mapping below stores.
        var told = Asset("EventSkin", "-skin").Get("storyDataList")![0]!["plotpointList"]?.AsArray().Select(static story => (string?)story)
            .ToList();
        // The three lists run in step: entry n of each belongs to milestone n, so every milestone
        // adds one entry to each, even without a story.
        JsonArray milestones = [], amounts = [], stories = [];
        var last = 0.0;
        foreach (var (index, authored) in events.At(FileName, "milestones").AsArray().Index())
        {
            var place = $"milestone {index + 1}";
            // Starting from 0, each amount must exceed the last, so the first has to be above
            // zero.
            last = Amount(authored!, last, place);
            var story = (string?)authored!["plotpointId"];
            if (story != null && told?.Contains(story) != true)
                throw new ContentException(FileName, place, $"the fair has no story \"{story}\".");
            amounts.Add(last);
            // The story was found in the list above, so IndexOf can't give -1 here; a milestone
            // without one gets the game's own mark for that.
            stories.Add(story == null ? EventSkinMappings.NULL_MAPPING : told!.IndexOf(story));
            milestones.Add(Milestone(authored, $"-present-{index + 1}", place).Set("requiredAmount", last)
                .Set("plotPointSequence", story ?? "").fields);
        }
        Asset("EventMilestoneListAsset", "-milestones").Set("milestoneThresholds", milestones);
        Asset("EventMilestoneSettings", "-rewards").Set("milestones", _fair + "-milestones");
        Asset("EventBalanceData", "-balance").Set("milestoneThresholds", amounts);
        Asset("ScheduledEventData", "").Set("rewards", _fair + "-rewards").Get("mappings")!["milestoneListStoryMapping"] = stories;
    }

    Draft Asset(string type, string ending) => drafts.Asset(type, _fair + ending, FileName, Setting.Fair.bundle);

    static double Amount(JsonNode milestone, double before, string place)
    {
        // The threshold must be a JSON string: "1e5" gives 100000, but the same number without
        // quotes is refused. The invariant culture keeps the point as decimal sign on any machine,
        // and infinite values or NaN are refused too.
        if (milestone["threshold"] is not JsonValue value || !value.TryGetValue(out string? text)
            || !double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var amount) || !double.IsFinite(amount))
            throw new ContentException(FileName, place, "\"threshold\" must be a number written as text, like \"1e5\".");
        return amount > before ? amount : throw new ContentException(FileName, place, $"{text} is no more than the amount before it.");
    }

    Draft Milestone(JsonNode authored, string ending, string place)
    {
        if (authored["rewards"] is not JsonArray { Count: > 0 } rewards)
            throw new ContentException(FileName, place, "has no \"rewards\".");
        // Every reward is checked, although only the first becomes the game's present.
        foreach (var reward in rewards)
            KindOf(reward!, place);
        var milestone = new Draft("EventMilestoneThreshold", FileName).Set("isFeatured", (bool?)authored["isFeatured"] ?? false)
            .Set("reward", Item(rewards[0]!, ending, place));
        // The fallback gets an asset of its own: for the third milestone "-present-3-instead"
        // beside "-present-3".
        return authored["fallback"] is { } fallback ? milestone.Set("altReward", Item(fallback, ending + "-instead", place)) : milestone;
    }

    /// <summary>
    /// Creates or completes the asset of one present and returns its name, which is how the
    /// milestone or tier refers to it.
    /// </summary>
    string Item(JsonNode reward, string ending, string place)
    {
        var (type, _, field) = KindOf(reward, place);
        // Minimum and maximum get the same count, so the amount is fixed.
        var count = reward["count"]!.ToJsonString();
        var item = Asset(type, ending).Set("rewardQuantityMin", count).Set("rewardQuantityMax", count);
        if (field != null)
            item.Set(field, (string?)reward["dataId"]);
        return _fair + ending;
    }

    (string type, string? table, string? field) KindOf(JsonNode reward, string place)
    {
        // The two types are joined into the key of Kinds: "card" and "costume" give "card
        // costume", while "shard" without a card type loses the trailing blank.
        var name = $"{reward["rewardType"]} {reward["cardType"]}".Trim();
        if (!Kinds.TryGetValue(name, out var kind))
            throw new ContentException(FileName, place, $"\"{name}\" is no kind of present.");
        // Currencies have no table, so a dataId isn't looked up for them; for the other kinds it
        // must be a dataName in the table.
        if (kind.table != null && town.Find(kind.table, "dataName", (string?)reward["dataId"] ?? "") == null)
            throw new ContentException(FileName, place, $"{kind.table} has no \"{reward["dataId"]}\".");
        if (reward["count"] is not JsonValue value || !value.TryGetValue(out int count) || count < 1)
            throw new ContentException(FileName, place, "\"count\" must be a whole number from 1.");
        return kind;
    }
}
