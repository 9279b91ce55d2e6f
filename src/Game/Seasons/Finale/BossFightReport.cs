/*
 * Sends one event for the fight, then a summary event, then one event for each unlocked
 * upgradeable and each kind of shard the player holds. Send drives it all; Upgradeables and Shards
 * bring their data into the same tuple shape so that one loop can send both.
 */
namespace Gildenrow;

/// <summary>Reports the fight, and with it everything that the player went into it with.</summary>
static class BossFightReport
{
    public static void Send(FinaleBossData boss, int barsCleared, int rewardIndex)
    {
        // An index outside the list, such as -1, gives no crate and an empty reward name.
        var crate = boss.rewardBars.ElementAtOrDefault(rewardIndex)?.rewardCrate;
        // One cleared bar is enough for a win; 0 is a loss.
        Vantry.Instance.SendEvent(new BossFightCompleteEvent(
            barsCleared < 1 ? BossFightCompleteEvent.Result.Lose : BossFightCompleteEvent.Result.Win,
            DataManager.instance.bossConfigurationData.GetPlayerTapPower(), crate?.name ?? ""));

        var source = UserDataService.instance.GetContentID();
        // The same ID goes into the summary and every item, which ties them together.
        var summaryID = ContentSummaryEvent.NewSummaryID();
        Vantry.Instance.SendEvent(new ContentSummaryEvent("seasonSummary", source, rewardIndex, summaryID, ""));
        foreach (var (name, type, count, level) in Upgradeables().Concat(Shards()))
            Vantry.Instance.SendEvent(new ContentSummaryItemsEvent(name, type, count, level, source, "", rewardIndex, summaryID));
    }

    /// <summary>
    /// Needs a current user with permanent progress.
    /// </summary>
    static IEnumerable<(string name, string type, int count, int level)> Upgradeables()
    {
        var user = UserData.current!;
        var progress = user.permanentUserDataProgress!;
        return progress.GetUpgradeables(owned => user.IsUnlocked(owned.GetDataAsset(), progress)).Select(owned =>
            (owned.GetDataAsset()!.GetDataName(), owned.GetUpgradeableType().ToString().ToLowerInvariant(), owned.GetNumberOfOwnedCards(),
                owned.GetUpgradeLevel()));
    }

    /// <summary>
    /// Shards without an amount, a type or known data are left out. They have no level, so 1 is
    /// sent.
    /// </summary>
    static IEnumerable<(string name, string type, int count, int level)> Shards() =>
        from shard in UserData.current!.shards.collection
        where shard.amount >= 1 && shard.shardType != null
        let data = ServiceLocator.instance.GetService<ShardService>()?.GetShardData(shard.shardType!)
        where data != null
        select (data.GetDataName(), "shard", shard.amount, 1);
}
