/*
 * Compares the ladders of levels in the balance tables and yields a fault for each row or card
 * that breaks one. Check first looks at the numbering inside each group of rows, then at each card
 * against its prices, then at the breakpoints. It is an iterator, so nothing is compared until the
 * caller reads the faults.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Levels count 1, 2, 3; all but the last have a price; the first one of a house changes nothing.</summary>
static class LevelRule
{
    public static IEnumerable<ContentException> Check(Balance balance)
    {
        // Costs have no group column of their own, so the empty name stands for type and rarity
        // together. The index begins at 0 in each group and follows the order of the rows: levels
        // 1, 3 give a fault at the second row, where 2 is expected.
        foreach (var (table, group) in
            new[] { ("upgrade-bonuses", "upgradeBonuses"), ("repeater-bonuses", "upgradeBonuses"), ("upgrade-costs", "") })
            foreach (var levels in balance.tables[table].GroupBy(row => group == "" ? row["type"] + row["rarity"] : row[group]))
                foreach (var (index, row) in levels.Index())
                    if (row.Number("level") != index + 1)
                        yield return new(row.place, "level", $"the levels of {levels.Key} don't count 1, 2, 3.");

        foreach (var (name, card) in balance.cards)
        {
            // The first level needs no price, so a card with 5 levels needs at least 4 rows of
            // costs for its kind and rarity. More rows than that pass.
            var costs = balance.tables["upgrade-costs"].Count(row => row["type"] == card.kind && row["rarity"] == card.rarity);
            var levels = balance.Levels(card);
            if (levels.Length == 0)
                yield return new(card.row.place, "upgradeBonuses", $"{name} has no levels.");
            else if (costs < levels.Length - 1)
                yield return new(card.row.place, "upgradeBonuses", $"the last levels of {name} have no price.");
            // A business has its first level as soon as it is built, so that level may add no bonus.
            else if (card.kind == "Business"
                && levels[0].columns.Where(static column => column.EndsWith("Multiplier")).Any(column => levels[0].Number(column) != 1))
                yield return new(levels[0].place, "upgradeBonuses", "the first level of a house must be 1 in everything.");
        }

        // Each row is paired with the next one of its group. Levels 10, 25, 25 give one fault, at
        // the third row.
        foreach (var steps in balance.tables["breakpoints"].GroupBy(static row => row["breakpoints"]))
            foreach (var (low, high) in steps.Zip(steps.Skip(1)))
                if (low.Number("level") >= high.Number("level"))
                    yield return new(high.place, "level", $"the milestones of {steps.Key} don't rise.");
    }
}
