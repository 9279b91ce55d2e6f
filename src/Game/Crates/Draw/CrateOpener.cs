namespace Gildenrow;

public static class CrateOpener
{
    /// <summary>Draws, grants and counts; what is shown of it comes later.</summary>
    public static List<CrateItemDataBase> Open(ICrate crate, string source, string subsource, string itemType, string itemName,
        UserData.Content contentMode = UserData.Content.None)
    {
        var rewards = crate.GetRewardItems(crate.GetCrateWeightedContents(false));
        foreach (var reward in rewards)
            reward.RewardPlayer(reward.generatedQuantity, source, subsource, itemType, itemName, 0, contentMode);
        UserDataService.instance.AddCrate(crate.crateType, 1);
        return rewards;
    }
}
