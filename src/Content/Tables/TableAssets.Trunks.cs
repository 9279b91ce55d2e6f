/*
 * Turns the crate tables into trunk assets whose drop rates are worked out in advance. For each
 * crate MakeTrunks gathers the rows of its contents, Spread replaces a random outfit with the
 * outfits of that rarity, CrateItem fills in each item, and Odds computes the rates from the
 * weights. Contents and odds are tied only by position, so both have to come from the same entries
 * in the same order.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Trunks and what may be in them.</summary>
sealed partial class TableAssets
{
    /// <summary>
    /// The keys are the words allowed in the include column, the values the fields that CrateItem
    /// switches on for them. Any other word makes the lookup throw.
    /// </summary>
    static readonly Dictionary<string, string> Included = new()
    {
        ["Character"] = "includeCharacterCards",
        ["Business"] = "includeBusinessCards",
        ["Repeater"] = "includeRepeaterCards",
        ["Costume"] = "includeCharacterCostumeCards",
    };

    // The fields in which the classes of crate items name what they give.
    static readonly string[] NamedThings = ["data", "character", "repeater", "costume", "currency"];

    void MakeTrunks()
    {
        foreach (var row in _tables["crates"])
        {
            // Kept as an array because it is read twice, for the contents and for the weights.
            // Group throws if the trunk has no contents.
            var entries = Group("crate-contents", "crate", row["dataName"], row).SelectMany(Spread).ToArray();
            // These names count from 1, but the items in the odds count from 0: the entry ending
            // in -1 is item 0 there.
            var contents = entries.Select((entry, index) => new Draft("WeightedCrateContents", entry.row.place).Set("weight", entry.weight)
                    .Set("item", CrateItem(new Draft(entry.type, entry.row.place), entry.row, entry.data)
                    .Set("name", $"{row["dataName"]}-{index + 1}").fields));
            // A trunk without an entry in the names gets null here and no error.
            Asset("CrateData", row).Take(row, "dataName").Set("obsoleteDisplayName", (string?)_names["trunks"]?[row["dataName"]]?["name"])
                .Set("crateDisplayDataType", Looks(row["crateType"])).Set("contents", Array(contents))
                .Set("weightedItemDropOdds", Odds(row, [.. entries.Select(static entry => entry.weight)]));
        }
        // At the fair a missing season-crates table counts as empty and nothing is made; in the
        // town it throws.
        foreach (var row in _tables["season-crates"])
            Asset("SeasonCrateData", row).Take(row, "dataName");
    }

    // The drop rates are computed here because the game would take too long to do it when the player asks.
    static JsonArray Odds(Row row, string[] weights)
    {
        var draws = int.Parse(row["numberOfRewards"], CultureInfo.InvariantCulture);
        // Tested before any rate is generated, so that a trunk that is too large stops at once
        // with its row named. A count equal to the limit still passes.
        if (GachaUtilities.NumberOfPermutations(weights.Length, draws) > CrateGachaUtilities.PERMUTATIONS_BEFORE_WARNING)
            throw new ContentException(row.place, "numberOfRewards",
                "there are too many ways to fill this trunk: its odds can't be reckoned.");
        // The item is just the index of the weight, which is also the place of the entry in
        // contents.
        var entries = weights.Select(static (weight, index) =>
            new IntWeightedDropItem(float.Parse(weight, CultureInfo.InvariantCulture), index)).ToArray();
        return Array(CrateGachaUtilities.GenerateCrateDropRateCache(entries, draws)
            .Select(odds => new Draft("IntWeightedItemDropRate", row.place)
            .Set("chance", odds.chance).Set("weightedDropItem",
                new Draft("IntWeightedDropItem", row.place).Set("weight", odds.weight).Set("item", odds.item).fields)));
    }

    static JsonObject Looks(string crateType) => new() { ["_crateDisplayType"] = crateType };

    // The game draws no outfit at random outside events, so each one stands in the trunk by its own name.
    IEnumerable<(Row row, string type, string weight, string data)> Spread(Row row)
    {
        if (row["type"] != nameof(RandomCharacterCostumeCrateItemData))
            return [(row, row["type"], row["weight"], row["data"])];
        // Asks the tables directly and not the stricter Group of this class, so a rarity without
        // outfits adds no entries and doesn't throw.
        var outfits = _tables.Group("costumes", "rarity", row["rarity"]);
        // The outfits split the weight evenly, so together they are as likely as the one row was:
        // 10 over 4 outfits gives 2.5 each, 10 over 3 gives 3.3333. The invariant culture writes
        // the decimal point that Odds expects when it parses the weight.
        var share = (double.Parse(row["weight"], CultureInfo.InvariantCulture) / outfits.Length).ToString(
            "0.####", CultureInfo.InvariantCulture);
        return outfits.Select(outfit => (row, nameof(CostumeCrateItemData), share, outfit["dataName"]));
    }

    static Draft CrateItem(Draft item, Row row, string? data = null)
    {
        // Spread passes the name of a single outfit; without one, the row's own data column
        // counts.
        data ??= row["data"];
        item.Set("rewardQuantityMin", row["rewardQuantityMin"]).Set("rewardQuantityMax", row["rewardQuantityMax"]);
        if (item.Has("rarity"))
            item.Set("rarity", row["rarity"]);
        // The first of NamedThings that the class has takes the name, so their order decides.
        // System.Array is written out because this class has methods called Array that hide the
        // type. Empty data means that the item names nothing.
        if (data != "")
            item.Set(System.Array.Find(NamedThings, item.Has)
                ?? throw new ContentException(row.place, "data", $"a {row["type"]} can't name {data}."), data);
        foreach (var kind in row["include"].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            item.Set(Included[kind], true);
        return item;
    }
}
