/*
 * Checks the contents of trunks in two passes. The first takes each item by itself: its crate,
 * type, weight, currency and rarity. The second takes the items that each season's store sells and
 * asks whether anybody could receive them by then, through SoldIn and AnybodyCanReceive. The
 * faults are yielded as the caller reads them.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Trunks hold only what can come out of them.</summary>
static class TrunkRule
{
    // The kinds of reward that a breakpoint can show on its badge.
    static readonly string[] OnBadges = ["Currency", "Card", "Shard"];
    /// <summary>
    /// Compared as whole type names, while the words in OnBadges need only occur somewhere in one:
    /// "Card" fits RandomCardCrateItemData.
    /// </summary>
    static readonly string[] NeverDrawn = [nameof(AvatarCrateItemData), nameof(SeasonPassPointCrateItemData)];

    public static IEnumerable<ContentException> Check(Balance balance)
    {
        foreach (var item in balance.tables["crate-contents"])
        {
            // Of these three faults an item gets the first that fits, as the later ones need an
            // existing crate. The checks below are separate and can add more for the same row.
            var crate = balance.tables.Find("crates", "dataName", item["crate"]);
            if (crate == null)
                yield return new(item.place, "crate", $"there is no trunk \"{item["crate"]}\".");
            else if (NeverDrawn.Contains(item["type"]))
                yield return new(item.place, "type", "trunks never give this.");
            else if (crate["crateType"] == nameof(CrateType.Breakpoint) && !OnBadges.Any(item["type"].Contains))
                yield return new(item.place, "type", "a milestone can't show this.");
            if (item["weight"] == "")
                yield return new(item.place, "weight", "is missing.");
            if (item["type"] == nameof(CurrencyCrateItemData) && item["data"] == "")
                yield return new(item.place, "data", "names no currency.");
            // Any type with "Currency" in its name counts as money, and an empty rarity is a fault
            // as well.
            if (item["type"].Contains("Currency") && item["rarity"] != nameof(ItemRarity.Common))
                yield return new(item.place, "rarity", "money must be Common, or it uses up the trunk's guarantee.");
        }
        // One item can be reported for several seasons, since what is available depends on the
        // season's number.
        foreach (var (index, season) in balance.tables["seasons"].Index())
            foreach (var item in SoldIn(season, balance.tables).Where(item => !AnybodyCanReceive(item, index + 1, balance)))
                yield return new(item.place, "rarity", $"nobody can receive this in {season["dataName"]}, whose store shows its odds.");
    }

    // The free trunk shows no odds.
    static IEnumerable<Row> SoldIn(Row season, Tables tables) => season.Words("seasonCrates")
        .Select(offer => tables.Find("season-crates", "dataName", offer)?["crateData"]).OfType<string>()
        .Where(crate => tables.Find("crates", "dataName", crate)?["crateType"] != nameof(CrateType.Timer))
        .SelectMany(crate => tables.Group("crate-contents", "crate", crate));

    /// <summary>
    /// One suitable card is enough for a random card. A random costume needs them all: with two
    /// Epic costumes that arrive in seasons 2 and 4, an Epic item is a fault in season 3. Anything
    /// else counts as receivable unless its data names a card that isn't there yet.
    /// </summary>
    static bool AnybodyCanReceive(Row item, int season, Balance balance)
    {
        var ofRarity = balance.cards.Where(card => card.Value.rarity == item["rarity"]);
        return item["type"] switch
        {
            nameof(RandomCardCrateItemData) => ofRarity.Any(card => item.Words("include").Contains(card.Value.kind) && IsThere(card.Key)),
            // The builder lists every costume of that rarity in the crate, so all of them must be available.
            nameof(RandomCharacterCostumeCrateItemData) => ofRarity.All(card => card.Value.kind != "Costume" || IsThere(card.Key)),
            _ => !balance.cards.ContainsKey(item["data"]) || IsThere(item["data"]),
        };

        // A business is there from the first season whose street has it, and stays so later; other
        // cards go by their arrival.
        bool IsThere(string card) => balance.cards[card].kind == "Business"
            ? balance.tables.Group("active-businesses", "businessData", card).Any(shop => shop.Number("season") <= season)
            : balance.Arrival(card) <= season;
    }
}
