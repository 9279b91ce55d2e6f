/*
 * Opens the crate that the current season gives for a business's breakpoints; a business without
 * one gets nothing.
 */
namespace Gildenrow;

public static class SimulatedBreakpoint
{
    public static void CollectCrate(Business business)
    {
        if (SeasonService.instance.currentSeasonData?.GetActiveBusinessData(business.businessData)?.breakpointCrateData is { } crate)
            SimulatedCrate.SimulateCrateOpened(crate, $"business {business.dataName} reached breakpoint level {business.level}");
    }
}
