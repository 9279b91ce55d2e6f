/*
 * Goes through the seasons in table order and yields a fault for each condition that one of them
 * fails. The other tables are joined to a season by its number, counted from 1, or by its name.
 * The last part lets a Newcomer of that season try each trunk that the season can hand out. Faults
 * come lazily, as the caller reads them.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>A season has a first business, enough goals, a growing boss and full crates. The last season has no goals.</summary>
static class SeasonRule
{
    public static IEnumerable<ContentException> Check(Balance balance)
    {
        var tables = balance.tables;
        foreach (var (index, season) in tables["seasons"].Index())
        {
            // The tables hold text, so the number is compared as text. The first row is season
            // "1".
            var number = (index + 1).ToString();
            var street = tables.Group("active-businesses", "season", number);
            // The checks below and Newcomer take the first shop of the street, so a season without
            // one is left after this fault.
            if (street.Length == 0)
            {
                yield return new(season.place, "dataName", "has no shops.");
                continue;
            }
            var goals = tables.Group("goals", "season", number).Length;
            var isLast = index == tables["seasons"].Length - 1;
            // The last season must have no goals and still name at least 1 as needed, so that it
            // can't count as complete. Any other needs enough: 12 goals with goalsUntilComplete 15
            // are a fault, 15 or more pass.
            if (isLast ? goals > 0 || season.Number("goalsUntilComplete") < 1 : goals < season.Number("goalsUntilComplete"))
                yield return new(season.place, "goalsUntilComplete", $"{goals} goals, {season["goalsUntilComplete"]} needed.");
            // The cash at the start must reach the price of the street's first shop; an equal sum
            // is enough.
            if (season.Number("startingIdleCurrency") < tables.Find("businesses",
                "dataName", street[0]["businessData"])!.Number("buyingCost"))
                yield return new(season.place, "startingIdleCurrency", "the first shop is too dear.");
            if (season.Number("tradeSpawnIntervalMin") >= season.Number("tradeSpawnIntervalMax"))
                yield return new(season.place, "tradeSpawnIntervalMax", "must be the longer one.");

            // Bars are joined by the season's name, unlike shops and goals.
            var bars = tables.Group("reward-bars", "season", season["dataName"]);
            // Neighbours may be equal: 100, 100, 250 pass, and 100, 90 don't. As none is lower
            // than the one before, a first bar above 0 means that all are.
            if (bars.Zip(bars.Skip(1)).Any(static pair => pair.First.Number("barHealth") > pair.Second.Number("barHealth"))
                || bars[0].Number("barHealth") <= 0)
                yield return new(season.place, "rewardBars", "the boss's bars don't grow.");

            var offers = season.Words("seasonCrates")
                .Select(offer => tables.Find("season-crates", "dataName", offer)).OfType<Row>().ToArray();
            // The free trunk is the one whose crate has the type Timer.
            if (!offers.Any(offer => tables.Find("crates", "dataName", offer["crateData"])?["crateType"] == nameof(CrateType.Timer)))
                yield return new(season.place, "seasonCrates", "the free trunk is missing.");
            // Wins nothing here, so each trunk is judged by the same few belongings.
            var newcomer = new Newcomer(balance, index + 1);
            // Trunks come from the boss's bars, the shops' milestones and the store; Distinct
            // keeps one that is used twice from being reported twice.
            foreach (var trunk in bars.Select(static bar => bar["rewardCrate"])
                .Concat(street.Select(static shop => shop["breakpointCrateData"]))
                .Concat(offers.Select(static offer => offer["crateData"])).Distinct())
                if (newcomer.FindsTooLittleIn(trunk))
                    yield return new(season.place, "", $"{trunk} can be too empty.");
        }
    }
}
