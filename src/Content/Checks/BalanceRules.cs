using System;
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>What must hold between the tables so that the game can be played. What single cells may hold, the game's classes say.</summary>
static class BalanceRules
{
    static readonly Func<Balance, IEnumerable<ContentException>>[] All =
    [
        CellRule.Check, LevelRule.Check, StreetRule.Check, CollectionRule.Check,
        ExchangeRule.Check, TrunkRule.Check, SeasonRule.Check, GoalRule.Check,
        TillRule.Check,
    ];

    /// <summary>The faults of the first broken rule only: later rules rely on what the earlier ones check.</summary>
    public static IEnumerable<ContentException> Broken(Tables tables)
    {
        var balance = new Balance(tables);
        return All.Select(rule => rule(balance).ToArray()).FirstOrDefault(static faults => faults.Length > 0) ?? [];
    }
}
