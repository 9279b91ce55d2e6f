namespace Gildenrow;

/// <summary>The card of a shard reward. Unlock shards open their info dialog when pressed.</summary>
public sealed class EventShardRewardCard : EventRewardCard
{
    protected override void OnInitialize(CrateItemDataBase item)
    {
        if (item is not ShardCrateItemData)
            return;
        tile.Show(item, (int)item.GenerateRewardItemQuantity(), IsLocked);
        tile.SetInfoIconVisibility(tile.hasInfo);
        tile.onClick += _ => HandleCardPressed();
    }

    public void HandleCardPressed()
    {
        if (tile.progressData is Shard shard)
            DialogUtility.ShowShardInfoDialog(shard, UserData.Content.Permanent);
    }
}
