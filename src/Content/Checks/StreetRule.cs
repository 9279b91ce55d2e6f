/*
 * Reads the businesses in table order and yields a fault where a shop doesn't outdo the one above
 * it, where a default shop has a price, or where no shop is owned from the start. The order of the
 * rows is therefore part of the rule.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Each shop costs and pays more than the one before; the first is free, since there is no cash yet.</summary>
static class StreetRule
{
    public static IEnumerable<ContentException> Check(Balance balance)
    {
        var shops = balance.tables["businesses"];
        // Both values must rise strictly. 60 in 3 seconds and 100 in 5 seconds are both 20 per
        // second, so the second shop is a fault even if it costs more.
        foreach (var (low, high) in shops.Zip(shops.Skip(1)))
            if (low.Number("buyingCost") >= high.Number("buyingCost") || PerSecond(low) >= PerSecond(high))
                yield return new(high.place, "buyingCost", $"{high["dataName"]} must cost and pay more than {low["dataName"]}.");
        foreach (var shop in shops)
            if (shop["isPurchasedByDefault"] == "true" && shop.Number("buyingCost") > 0)
                yield return new(shop.place, "buyingCost", "a shop that everybody has must be free.");
        // No single row is to blame here, so the fault points to the first.
        if (!shops.Any(static shop => shop["isPurchasedByDefault"] == "true"))
            yield return new(shops[0].place, "isPurchasedByDefault", "nobody could begin.");
    }

    static double PerSecond(Row shop) => shop.Number("basePayout") / shop.Number("baseTimerDuration");
}
