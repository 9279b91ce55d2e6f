/*
 * Checks how many customers can be bought at once and for how much. `Price` works the sum out one
 * customer at a time, and the service has to agree with it.
 */
namespace Gildenrow.Tests;

public class MultiBuyTests : StreetTest
{
    [Fact]
    public void MaxBuysWhatBruteForceFinds()
    {
        // The powers of 1.7 spread the cash widely, and the exact price of two customers tests the
        // edge where the money just suffices.
        for (var level = 1; level < 40; level += 3)
            foreach (var money in Enumerable.Range(0, 27).Select(step => Math.Pow(1.7, step)).Append(Price(level, 2)))
            {
                Noodles.level = level;
                Noodles.UpdateBreakpoints();
                Cash = money;
                var cost = MultiBuyService.GetMultipleLevelUpCost(MultiBuyState.Max, Noodles, false, out var quantity);

                // Max stops at the next milestone. Zero means that none is left.
                var limit = Noodles.nextBreakpointLevel == 0 ? 1000 : Noodles.nextBreakpointLevel - level;
                var best = Enumerable.Range(1, limit).TakeWhile(count => Price(level, count) <= money).LastOrDefault();
                // The quoted quantity is at least one, even when that one can't be paid. The
                // number available is then zero.
                Assert.Equal((Math.Max(best, 1), Price(level, Math.Max(best, 1))), (quantity, cost));
                Assert.Equal(best, MultiBuyService.GetNumberAvailableLevelUps(MultiBuyState.Max, Noodles, false));
            }
    }

    /// <summary>
    /// Prices grow by a tenth per level until a double overflows, so even endless cash has to end
    /// at a finite count.
    /// </summary>
    [Fact]
    public void EndlessCashBuysWhoeverHasAPrice()
    {
        Noodles.level = 1000;
        Noodles.UpdateBreakpoints();
        Cash = double.PositiveInfinity;
        Assert.InRange(MultiBuyService.GetNumberAvailableLevelUps(MultiBuyState.Max, Noodles, false), 1000, 10000);
    }

    // Each customer's price is rounded up before they are added.
    static double Price(int level, int count) =>
        Enumerable.Range(level + 1, count).Sum(reached => Math.Ceiling(10 * Math.Pow(1.1, reached - 2)));

    /// <summary>
    /// The price is asked for again after each change, so an old result must not be reused. A price
    /// of zero counts as failed and not as a gift.
    /// </summary>
    [Fact]
    public void ADiscountIsNoticedAndAFailedPriceSellsNothing()
    {
        Cash = 1000;
        Assert.Equal(10, MultiBuyService.GetLevelUpTotalCost(Noodles, 1));
        noodles.baseUpgradeDiscount!.baseValue.SetStoredValue(0.5);
        Assert.Equal(5, MultiBuyService.GetLevelUpTotalCost(Noodles, 1));
        noodles.baseUpgradeDiscount.baseValue.SetStoredValue(0);
        Assert.Equal(0, MultiBuyService.GetNumberAvailableLevelUps(MultiBuyState.x1, Noodles, false));
    }
}
