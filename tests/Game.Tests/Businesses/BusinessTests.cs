/*
 * Checks a single business while the game runs: cycles by hand and automated, milestones, prices,
 * cycle length and upgrades. `Noodles` starts with one customer, a cycle of three seconds and a
 * payout of 2, and most of the sums follow from these. The automated bakery has cycles of a minute
 * that pay 80. Where the length of a cycle changes, the start time has to be recalculated before
 * the next step.
 */
namespace Gildenrow.Tests;

public class BusinessTests : StreetTest
{
    /// <summary>
    /// Thirty seconds would hold ten cycles, but the first one waits and blocks the rest, so only 2
    /// cash are collected.
    /// </summary>
    [Fact]
    public void ByHandACycleWaitsToBeCollected()
    {
        Cash = 0;
        Wait(30);
        Assert.True(Noodles.IsIdleCurrencyWaiting());
        Noodles.CollectProduction(true);
        Noodles.StartProduction();
        Assert.Equal(2, Cash);
        Assert.Equal(1, Noodles.numberOfCollect);
        Wait(2.9);
        Assert.False(Noodles.IsIdleCurrencyWaiting());
        Wait(0.1);
        Assert.True(Noodles.IsIdleCurrencyWaiting());
    }

    /// <summary>
    /// The purchase uses up the 100 and collects the waiting 2. The hour after it holds 1200 cycles
    /// of three seconds.
    /// </summary>
    [Fact]
    public void AutomationCollectsWhatWaitsAndGoesOn()
    {
        Cash = 100;
        Wait(4);
        Noodles.PurchaseAutoCollect();
        Assert.Equal(2, Cash);
        Wait(3600);
        Assert.Equal(2 + 1200 * 2, Cash);
    }

    /// <summary>
    /// Payout is 2 per customer, doubled for each milestone passed. Nine more customers make ten,
    /// so 2 * 10 * 2. Fifty more pass 25 and make 60, so 2 * 60 * 4. A restart keeps this, while an
    /// ascension goes back to one customer and no doubling.
    /// </summary>
    [Fact]
    public void MilestonesDoubleThePayoutOnceAndAreLostWithTheSeason()
    {
        var reached = new List<int>();
        Noodles.onBreakpointReached += breakpoint => reached.Add(breakpoint.level);
        Cash = 1e6;
        Noodles.AddCustomers(9, 100);
        Assert.Equal([10], reached);
        Assert.Equal(2, Noodles.breakpointModifier);
        Assert.Equal(2 * 10 * 2, Noodles.GetCurrentPayout());
        Assert.Equal(25, Noodles.nextBreakpointLevel);

        Noodles.AddCustomers(50, 100);
        Assert.Equal([10, 25], reached);
        Assert.Equal(2 * 60 * 4, Noodles.GetCurrentPayout());
        Assert.True(Noodles.hasReachedMaxCustomers);

        Restart(0);
        Assert.Equal(2 * 60 * 4, Noodles.GetCurrentPayout());

        UserDataService.instance.ResetOnAscension();
        Assert.False(Noodles.isBuilt);
        Assert.Equal(2, Noodles.GetCurrentPayout());
        Noodles.Build(true);
        Wait(3);
        Assert.True(Noodles.IsIdleCurrencyWaiting());
    }

    [Fact]
    public void ACustomerTooExpensiveIsRefused()
    {
        Cash = 10;
        Noodles.AddCustomers(1, 10.5);
        // Each comparison with NaN is false, so a plain test for a price above the cash would let
        // this one through.
        Noodles.AddCustomers(1, double.NaN);
        Assert.Equal(1, Noodles.level);
        Noodles.AddCustomers(1, 10);
        Assert.Equal((2, 0.0), (Noodles.level, Cash));
    }

    /// <summary>
    /// Halving the cycle to 30 seconds keeps its start, so the 40 seconds that have run already
    /// finish it. The 300 seconds after that add ten more.
    /// </summary>
    [Fact]
    public void AFasterCycleCountsFromItsStartAndStaysFast()
    {
        var business = Automated(bakery);
        Cash = 0;
        Wait(40);
        bakery.baseTimerReduction!.baseValue.SetStoredValue(2);
        business.RecalculateProductionStartTime();
        Stage.Step(0);
        Assert.Equal(80, Cash);
        Wait(300);
        Assert.Equal(80 * 11, Cash);
    }

    /// <summary>
    /// A reduction of zero would make the cycle endlessly long or short, so the plain 60 seconds
    /// are used.
    /// </summary>
    [Fact]
    public void ABrokenFormulaMakesNoEndlessCash()
    {
        var business = Automated(bakery);
        bakery.baseTimerReduction!.baseValue.SetStoredValue(0);
        Assert.Equal(60, business.GetTimerDuration());
        Assert.True(double.IsFinite(business.GetCurrentIdleCurrencyPerSecond()));
    }

    [Fact]
    public void RenovationsMultiplyUpToTheirLevel()
    {
        Noodles.cardUpgradeLevel = 3;
        Noodles.UpdateUpgradeMultipliers();
        Assert.Equal((3.0, 1.25), (Noodles.payoutMultiplier, Noodles.timerReductionMultiplier));
        Noodles.cardUpgradeLevel = 4;
        Assert.True(Noodles.isFullyUpgraded);
        Assert.Null(Noodles.GetUpgradeCosts());
    }

    /// <summary>
    /// What each perk has above one is added, not multiplied: 0.5 and 0.2 make 0.7, or 1.7 when the
    /// sum starts at one.
    /// </summary>
    [Theory]
    [InlineData(true, 1.7)]
    [InlineData(false, 0.7)]
    public void CostumeBonusesAddUp(bool startAt1x, double sum) =>
        Assert.Equal(
            sum, UpgradePerkUtilities.CombineAdditivePerks([new UpgradePerk(1.5f), new UpgradePerk(1.2f)], startAt1x).payoutMultiplier, 5);
}
