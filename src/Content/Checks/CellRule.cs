/*
 * Checks each table cell by cell, without looking at other tables. The dictionary of identities
 * serves two ends: it lists the tables that may exist, and it names the columns whose joined
 * values must differ from row to row. A new table therefore needs an entry there, even an empty
 * one, before it passes. Faults are yielded one by one, so a single row can yield several.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Names are plain, rows don't repeat an earlier one, and no number is below what its column allows.</summary>
static partial class CellRule
{
    // The columns that tell a row from the others; none where rows may be alike.
    static readonly Dictionary<string, string[]> Identities = new()
    {
        ["active-businesses"] = ["season", "businessData"],
        ["breakpoints"] = ["breakpoints", "level"],
        ["businesses"] = ["dataName"],
        ["characters"] = ["dataName"],
        ["cider-packs"] = ["dataName"],
        ["coin-packs"] = ["dataName"],
        ["costumes"] = ["dataName"],
        ["first-pack"] = ["dataName"],
        ["till"] = ["referenceName"],
        ["crate-contents"] = [],
        ["crates"] = ["dataName"],
        ["goal-fields"] = ["goalTargetType"],
        ["goals"] = ["season", "list", "goalTargetType", "of", "amount"],
        ["repeater-bonuses"] = ["upgradeBonuses", "level"],
        ["repeaters"] = ["dataName"],
        ["reward-bars"] = [],
        ["season-crates"] = ["dataName"],
        ["seasons"] = ["dataName"],
        ["shards"] = ["dataName"],
        ["time-skips"] = ["dataName"],
        ["trade-rules"] = ["dataName"],
        ["trades"] = ["dataName"],
        ["upgrade-bonuses"] = ["upgradeBonuses", "level"],
        ["upgrade-costs"] = ["type", "rarity", "level"],
    };

    // Columns that are multipliers, where a 0 would wipe out the whole product.
    static readonly HashSet<string> Factors =
        ["payout", "speed", "rampingCoefficient", "payoutMultiplier", "speedMultiplier", "discountMultiplier", "tapPowerMultiplier"];

    /// <summary>
    /// A table without an entry yields a single fault, and its rows aren't looked at.
    /// </summary>
    public static IEnumerable<ContentException> Check(Balance balance) => balance.tables.names.SelectMany(table =>
        Identities.TryGetValue(table, out var identity)
            ? Check(balance.tables[table], identity)
            : [new(table + ".csv", "", "nobody reads this table.")]);

    static IEnumerable<ContentException> Check(Row[] rows, string[] identity)
    {
        // Holds the joined identities of the rows so far, so it is the later row of a pair that
        // gets reported. In upgrade-costs, two rows may share type and rarity as long as their
        // level differs.
        var seen = new HashSet<string>();
        foreach (var row in rows)
        {
            if (identity.Length > 0 && !seen.Add(string.Join(' ', identity.Select(column => row[column]))))
                yield return new(row.place, identity[0], $"is there twice: {string.Join(' ', identity.Select(column => row[column]))}.");
            foreach (var column in row.columns)
            {
                if (column == "dataName" && !Name().IsMatch(row[column]))
                    yield return new(row.place, column, $"\"{row[column]}\" isn't made of small letters, digits and dashes.");
                // Cells that don't parse as numbers, empty ones included, are passed over. The
                // lower bound is 1 for factors and 0 for the rest: 0.5 is a fault under speed but
                // fine under amount, and -1 is a fault in both.
                if (double.TryParse(row[column], CultureInfo.InvariantCulture, out var number)
                    && number < (Factors.Contains(column) ? 1 : 0))
                    yield return new(row.place, column, $"{row[column]} is too little.");
            }
        }
    }

    /// <summary>
    /// Runs of letters and digits joined by one or two dashes. So "shop-1" and "shop--night" pass,
    /// while "Shop", "-shop", "shop---1" and an empty name don't.
    /// </summary>
    [GeneratedRegex("^[a-z0-9]+(--?[a-z0-9]+)*$")]
    private static partial Regex Name();
}
