/*
 * Looks for rows in which two columns that exclude each other are both filled or both empty, first
 * among the shards and then on each side of the trades.
 */
using System.Collections.Generic;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Every exchange has two sides, and a shard is good for one thing.</summary>
static class ExchangeRule
{
    public static IEnumerable<ContentException> Check(Balance balance)
    {
        // Comparing the two tests for equality catches both faults at once: neither column filled,
        // or both.
        foreach (var shard in balance.tables["shards"])
            if (shard["unlockAbstractCharacterData"] == "" == (shard["timeSkipCardData"] == ""))
                yield return new(shard.place, "timeSkipCardData", "makes either a card or a time skip.");
        // An empty asset and the currency "None" mean that nothing is set. A side with cards and
        // no currency passes, but only if its quantity isn't 0.
        foreach (var trade in balance.tables["trades"])
            foreach (var side in (string[])["takes", "gives"])
                if (trade[side + "Asset"] != "" == (trade[side + "Currency"] != "None") || trade.Number(side + "Quantity") == 0)
                    yield return new(trade.place, side + "Quantity", $"it {side} either cards or money.");
    }
}
