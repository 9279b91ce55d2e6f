/*
 * Carries out operations on a business and reports them. Most are a call to the business followed
 * by a row. Buying customers also listens for breakpoints during the purchase and hands a reached
 * one to SimulatedBreakpoint, using a static flag that must be false between purchases.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>What the map would do for a player, without dialogs and loot. Each operation writes a row of the report.</summary>
public static class SimulatedBusiness
{
    /// <summary>
    /// Set by the handler during AddCustomers; a flag, not a count, which is why three breakpoints
    /// in one purchase still give one crate.
    /// </summary>
    static bool _breakpointed;

    static ReportBuilder report => ReportBuilder.instance;

    /// <summary>Opens one crate, however many breakpoints the purchase passes.</summary>
    public static void BuyCustomers(Business business)
    {
        var cost = MultiBuyService.instance.GetCost(business, false, out var quantity);
        business.onBreakpointReached += Breakpointed;
        try
        {
            business.AddCustomers(quantity, cost);
            report.AddEntry($"{quantity} CUSTOMERS bought for {business.GetDisplayName()}");
            if (_breakpointed)
                SimulatedBreakpoint.CollectCrate(business);
        }
        finally
        {
            // Runs even if the purchase throws. A flag left set would give the next business a
            // crate, and a handler left behind would pile up.
            _breakpointed = false;
            business.onBreakpointReached -= Breakpointed;
        }
    }

    public static void Breakpointed(BusinessData.Breakpoint breakpoint) => _breakpointed = true;

    public static void Automate(Business business)
    {
        business.PurchaseAutoCollect();
        report.AddEntry("AUTOMATED business " + business.GetDisplayName());
    }

    public static void Purchase(Business business)
    {
        business.Purchase();
        report.AddEntry("PURCHASED business " + business.GetDisplayName());
    }

    public static void Build(Business business)
    {
        business.Build(true);
        report.AddEntry("BUILT business " + business.GetDisplayName());
    }

    public static void CollectProduction(Business business)
    {
        // Checked again for callers that come without a refresh; nothing waiting means no row and
        // no restart.
        if (!business.IsIdleCurrencyWaiting())
            return;
        business.CollectProduction(true);
        // The payout is read before production starts again.
        report.AddEntry(string.Create(CultureInfo.InvariantCulture,
            $"COLLECTED {business.GetCurrentPayout()} cash manually from {business.GetDisplayName()}"));
        business.StartProduction();
    }

    public static void Upgrade(Business business)
    {
        // Written before the upgrade, so that level 3 is reported as going to 4; afterwards the
        // sum would be one too high.
        report.AddEntry($"UPGRADE business {business.GetDisplayName()} to {business.GetUpgradeLevel() + 1}");
        business.Upgrade(false);
    }
}
