/*
 * Tells the player that a character can be unlocked, without an overlay and without waiting for
 * the dialog to close.
 */
namespace Gildenrow;

public sealed class ShowUnlockReadyPopup : PopupAction
{
    AssetReferenceShardDataAsset _shard = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var service = ServiceLocator.instance.GetService<ShardService>();
        // A missing service fails this test too, which is why service needs no check below.
        if (_shard.asset?.data is not IAbstractCharacterUnlockShardData { unlockAbstractCharacterData: not null } data
            || service?.GetShard(data) is not { } shard)
            yield break;
        var reward = new AbstractCharacterUnlockShardReward(data, shard.shardViewData, service.GetShardCurrencyAmount(data),
            data.unlockAbstractCharacterDataContentMode);
        yield return Show<UnlockReadyDialog>(plotPoint, "UnlockReadyDialog", dialog => dialog.Setup(reward),
            showOverlay: false, waitForClose: false);
    }
}
