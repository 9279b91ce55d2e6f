using System.Collections.Generic;
using System.Linq;

namespace Gildenrow.Content;

/// <summary>The poorest player of a season: owns its first business and the default characters, and nothing else.</summary>
sealed class Newcomer
{
    readonly Balance _balance;
    readonly HashSet<string> _owned;
    readonly int _season;

    public Newcomer(Balance balance, int season)
    {
        (_balance, _season) = (balance, season);
        _owned = [.. balance.cards.Where(static card => card.Value.kind == "Character" && card.Value.row["ownedByDefault"] == "true")
            .Select(static card => card.Key)];
        _owned.Add(balance.tables.Group("active-businesses", "season", season.ToString())[0]["businessData"]);
    }

    public bool CanWin(string person) => !_owned.Contains(person) && _balance.cards[person].row.Number("unlockSeason") <= _season;

    public void Win(string person) => _owned.Add(person);

    /// <summary>The game gives nothing at all from a trunk with too little inside.</summary>
    public bool FindsTooLittleIn(string trunk)
    {
        var crate = _balance.tables.Find("crates", "dataName", trunk)!;
        var sure = _balance.tables.Group("crate-contents", "crate", trunk).Where(CanReceive).ToArray();
        var fine = sure.Count(item =>
            System.Array.IndexOf(Balance.Rarities, item["rarity"]) >= System.Array.IndexOf(Balance.Rarities, crate["guaranteedRarity"]));
        return sure.Length < crate.Number("numberOfRewards") || fine < crate.Number("numberOfGuaranteedRarityRewards");
    }

    // Unlock items don't count: the player may own that character or costume already.
    bool CanReceive(Row item) => item["type"] switch
    {
        var type when Balance.IsUnlock(type) => false,
        nameof(CardCrateItemData) => _owned.Contains(item["data"]),
        nameof(RandomCardCrateItemData) => _owned.Select(name => _balance.cards[name])
            .Any(card => card.rarity == item["rarity"] && item.Words("include").Contains(card.kind)),
        nameof(RandomTimeSkipShardCrateItemData) =>
            _balance.tables["shards"].Any(shard => shard["timeSkipCardData"] != "" && shard["rarity"] == item["rarity"]),
        _ => true,
    };
}
