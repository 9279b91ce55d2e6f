/*
 * Credits the shards of a crate item, then shows them in a dialog and waits until it closes.
 */
namespace Gildenrow;

/// <summary>Gives shards and shows them.</summary>
public sealed class RewardShardsAndShowPopup : PopupAction
{
    AssetReferenceCrateItemDataBase _shardCrateItem = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (_shardCrateItem.asset is not ShardCrateItemData { shardData: { } data } item)
            yield break;
        var amount = (int)item.GenerateRewardItemQuantity();
        // Credited first, so the shards are given even when the item has no shard to show.
        UserData.current!.shardCurrencies.AddShards(data, amount, true, "Plot Point", "Give Shards", "", 0);
        if (item.shard is { } shard)
            yield return Open<CardRewardDialog>("CardRewardDialog", dialog => dialog.Initialize(shard, amount));
    }
}
