/*
 * Gives the player what a crate contains, without showing it. Each drawn item is turned into a
 * reward and a quantity, filtered by IsGranted and then handed over. The opening is reported and
 * counted even if no item is granted.
 */
namespace Gildenrow;

public static class SimulatedCrate
{
    /// <summary>Grants currencies, characters and cards only. The drawn list begins with the crate's cash.</summary>
    public static void SimulateCrateOpened(CrateData crate, string reason)
    {
        ReportBuilder.instance.AddEntry("CRATE opened from: " + reason);
        foreach (var item in crate.GetCrateWeightedContents(false))
        {
            // A random item may find nothing left to give.
            if (item.GenerateReward() is not { } reward)
                continue;
            var quantity = reward.GenerateRewardItemQuantity();
            if (IsGranted(reward, quantity))
                reward.RewardPlayer(quantity, "", "");
        }
        UserDataService.instance.AddCrate(crate.crateType, 1);
    }

    /// <summary>
    /// Currency is told by its class, before the content type is looked at, and needs a positive
    /// amount. A card counts only if its owner is found and has a name; other content is dropped.
    /// </summary>
    static bool IsGranted(CrateItemDataBase reward, double quantity) => reward.GetCrateContentType() switch
    {
        _ when reward is CurrencyCrateItemData => quantity > 0,
        CrateContentType.Character => true,
        CrateContentType.Card => !string.IsNullOrEmpty(OwnerOf((reward as CardCrateItemData)?.asset)?.GetDisplayName()),
        _ => false,
    };

    /// <summary>
    /// Characters are searched first, then businesses; null means that the player has neither for
    /// this card.
    /// </summary>
    static IUpgradeable? OwnerOf(IProgressData? card) =>
        UserData.current!.GetUpgradeableFromData(UpgradeableType.Character, card)
        ?? UserData.current.GetUpgradeableFromData(UpgradeableType.Business, card);
}
