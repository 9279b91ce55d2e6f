/*
 * Takes the price of a crate and opens it, if the season sells it. The balance isn't checked here;
 * the action's refresh does that.
 */
namespace Gildenrow;

public static class SimulatedStore
{
    public static void PurchaseTrunk(CrateData crate)
    {
        if (SeasonService.instance.currentSeasonData?.seasonCrates.Find(sold => sold.crateData == crate) is not { } offer)
            return;
        UserDataService.instance.RemoveCurrency(offer.purchaseCurrency, offer.purchasePrice);
        SimulatedCrate.SimulateCrateOpened(crate, $"purchased trunk {crate.displayName} from store");
    }
}
