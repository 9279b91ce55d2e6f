/*
 * Draws a shard reward with the item's own icon and the backing for permanent content, and lets
 * the shard decide which HUD button it flies to and lights up.
 */
namespace Gildenrow;

public sealed class BreakpointShardReward : BreakpointItemReward
{
    protected override Sprite? IconOf(CrateItemDataBase item) => item.GetRewardIcon();

    protected override Sprite? BackingOf(CrateItemDataBase item) =>
        DataManager.instance.coreConfigurationData.GetCardBackingMiniForCrateItemData(item, UserData.Content.Permanent);

    protected override (Placement? goal, Action glow) TargetOf(CrateItemDataBase item)
    {
        // The item must be a ShardCrateItemData that has its shard; otherwise no goal can be
        // found.
        var shard = ((ShardCrateItemData)item).shardData!;
        return (HudManager.instance.GetScreenButtonTransformForShard(shard), HudManager.instance.GetScreenButtonGlowActionForShard(shard));
    }
}
