/*
 * Shows a generated quantity cut to a whole number, and turns on the info icon that Initialize had
 * hidden.
 */
namespace Gildenrow;

/// <summary>The card of a shard reward.</summary>
public sealed class EventShardRewardCard : EventRewardCard
{
    protected override void OnInitialize(CrateItemDataBase item)
    {
        if (item is not ShardCrateItemData)
            return;
        tile.Show(item, (int)item.GenerateRewardItemQuantity(), IsLocked);
        tile.SetInfoIconVisibility(tile.hasInfo);
    }
}
