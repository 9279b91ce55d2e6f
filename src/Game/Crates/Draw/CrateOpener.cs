namespace Gildenrow;

/// <summary>Every crate of the game is drawn here. What is shown of it comes later.</summary>
public static class CrateOpener
{
    /// <summary>The store has sold a crate: its cash amount for the report, and what it gave.</summary>
    public static event Action<CrateData, double, List<CrateItemDataBase>>? onSold;

    /// <summary>One opening's rewards, resolved and with their quantities rolled. Grants nothing; empty when the draw fails.</summary>
    public static List<CrateItemDataBase> Draw(ICrate crate) => crate.GetRewardItems(crate.GetCrateWeightedContents(false));

    public static void Grant(List<CrateItemDataBase> rewards, string source, string subsource, string itemType = "", string itemName = "",
        UserData.Content contentMode = UserData.Content.None)
    {
        foreach (var reward in rewards)
            reward.RewardPlayer(reward.generatedQuantity, source, subsource, itemType, itemName, 0, contentMode);
    }

    /// <summary>Draws, grants and counts the crate for the goals.</summary>
    /// <param name="drawn">The draw, if the caller has made it already.</param>
    public static List<CrateItemDataBase> Open(ICrate crate, string source, string subsource, string itemType, string itemName,
        UserData.Content contentMode = UserData.Content.None, List<CrateItemDataBase>? drawn = null)
    {
        var rewards = drawn ?? Draw(crate);
        Grant(rewards, source, subsource, itemType, itemName, contentMode);
        // Counting the timer crate restarts its wait, so an empty one isn't counted.
        if (rewards.Count > 0 || !CrateData.IsTimedCrate(crate))
            UserDataService.instance.AddCrate(crate.crateType, 1);
        return rewards;
    }

    /// <summary>Draws, takes the price and grants a crate of the store. An empty draw and a closed event cost nothing: false.</summary>
    public static bool TrySell(CrateData crate, Action takePrice)
    {
        if (!Delivery.isStillSelling)
            return false;
        var rewards = Draw(crate);
        if (rewards.Count == 0)
            return false;
        takePrice();
        var idleCurrency = crate.GetCrateRewardIdleCurrency();
        Open(crate, "Crate Reward", "Store", crate.crateType.ToString(), crate.name, UserDataService.instance.contentMode, rewards);
        onSold?.Invoke(crate, idleCurrency, rewards);
        return true;
    }
}
