/*
 * Joins the four tables of cards into one dictionary by name, and works out from default
 * ownership, goals, shards and crates when each card can first be had. All of this happens in the
 * constructor, so the rules that get this object only look things up. The cards have to be
 * complete before the arrivals are sought, because an arrival for an unknown name is dropped.
 */
using System;
using System.Collections.Generic;

namespace Gildenrow.Content;

/// <summary>The tables as the rules read them: what has cards, and the first season in which each can be unlocked.</summary>
sealed class Balance
{
    public static readonly string[] Rarities = ["Common", "Rare", "Epic", "Legendary"];

    // By the class of a crate item: the kind of thing that it unlocks.
    static readonly Dictionary<string, string> Unlocks = new()
    {
        ["CharacterCrateItemData"] = "Character",
        ["RandomCharacterCrateItemData"] = "Character",
        ["RepeaterCrateItemData"] = "Repeater",
        ["RandomCharacterCostumeCrateItemData"] = "Costume",
        ["CostumeCrateItemData"] = "Costume",
    };

    readonly Dictionary<string, int> _arrivals = [];

    public Balance(Tables tables)
    {
        this.tables = tables;
        // The first row of a name wins. A repeated name doesn't throw here, which leaves it to
        // CellRule to report repeats within a table.
        foreach (var (table, kind) in
            new[] { ("businesses", "Business"), ("characters", "Character"), ("repeaters", "Repeater"), ("costumes", "Costume") })
            foreach (var row in tables[table])
                cards.TryAdd(row["dataName"], new Card(row, kind, row[kind == "Business" ? "businessRarity" : "rarity"]));
        FindArrivals();
    }

    public sealed record Card(Row row, string kind, string rarity);

    public Tables tables { get; }
    public Dictionary<string, Card> cards { get; } = [];

    public Row[] Levels(Card card) =>
        tables.Group(card.kind == "Repeater" ? "repeater-bonuses" : "upgrade-bonuses", "upgradeBonuses", card.row["upgradeBonuses"]);

    public static bool IsUnlock(string item) => Unlocks.ContainsKey(item) || item.Contains("UnlockShard", StringComparison.Ordinal);

    /// <summary>The first season in which the card's owner can be unlocked; null if never.</summary>
    public int? Arrival(string card) => _arrivals.TryGetValue(card, out var season) ? season : null;

    /// <summary>
    /// Goes through each source of cards and reports it to Arrive, which keeps the earliest. The
    /// order of the sources doesn't matter.
    /// </summary>
    void FindArrivals()
    {
        foreach (var (name, card) in cards)
            if (card.kind == "Business" || card.kind == "Character" && card.row["ownedByDefault"] == "true"
                || card.kind == "Repeater" && card.row["IsSubscriptionProduct"] == "true")
                Arrive(name, 1);
        foreach (var goal in tables["goals"])
            Arrive(goal["rewardCharacter"], (int)goal.Number("season"));
        foreach (var shard in tables["shards"])
            Arrive(shard["unlockAbstractCharacterData"], 1);
        // An item with data unlocks just that card, whatever its rarity. Without data it stands
        // for every card of its kind and rarity: a CostumeCrateItemData with no data and rarity
        // Epic makes all Epic costumes arrive.
        foreach (var item in tables["crate-contents"])
            if (Unlocks.TryGetValue(item["type"], out var kind))
                foreach (var (name, card) in cards)
                    if (item["data"] == name || item["data"] == "" && card.kind == kind && card.rarity == item["rarity"])
                        Arrive(name, 1);
    }

    /// <summary>
    /// Names that are empty or unknown are ignored, so callers may pass optional cells as they are.
    /// A source can't beat the card's own unlockSeason, except for businesses, where that column
    /// isn't read. With unlockSeason 3, a goal in season 5 gives 5; a crate reported as season 1 is
    /// then raised to 3, and the smaller of 5 and 3 stays.
    /// </summary>
    void Arrive(string name, int season)
    {
        if (!cards.TryGetValue(name, out var card))
            return;
        if (card.kind != "Business")
            season = Math.Max(season, (int)card.row.Number("unlockSeason"));
        _arrivals[name] = Math.Min(season, _arrivals.GetValueOrDefault(name, int.MaxValue));
    }
}
