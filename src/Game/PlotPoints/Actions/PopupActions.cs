/*
 * Interrupts a plot point sequence with a dialog. The concrete actions first resolve their asset,
 * and where it yields nothing usable they end without a dialog, so the sequence goes on. Otherwise
 * they pass a dialog key and a fill callback to Show, which requests the dialog, holds the
 * sequence and ignores its taps meanwhile.
 */
namespace Gildenrow;

/// <summary>Opens one of the game's dialogs in the middle of a sequence.</summary>
public abstract class PopupAction : PlotPointAction
{
    /// <summary>The sequence goes on when the dialog closes, or as soon as it is there.</summary>
    protected static IEnumerator Show<T>(IPlotPointDelegate plotPoint, string key, Action<T> fill, bool showOverlay = true, bool waitForClose = true) where T : DialogBase
    {
        // Raised before the dialog is requested, so that the time until it appears is covered too.
        plotPoint.ignoreTaps = true;
        try
        {
            // The wait ends when done is called. Passing done as onNotShown keeps a dialog that
            // never appears from holding up the sequence for good.
            yield return Until.Called(done => ScreenManager.instance.ShowDialogAsync<T>(key, showOverlay, false, dialog =>
            {
                // Subscribed before fill runs, so a dialog that closes while being filled is still
                // noticed.
                dialog.onClosed += _ => done();
                fill(dialog);
                if (!waitForClose)
                    done();
            }, onNotShown: done));
        }
        finally
        {
            // Being in finally, this also runs when the iterator is disposed halfway. It sets
            // false whatever the value was before.
            plotPoint.ignoreTaps = false;
        }
    }
}

public sealed class ShowPopup : PopupAction
{
    LocalizableString _title = new(), _content = new(), _button = new();
    float _buttonShowSeconds = 0;

    /// <summary>
    /// The texts are localized inside the callback, thus when the dialog is filled and not when the
    /// action starts.
    /// </summary>
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => Show<FTUEDialog>(plotPoint, "FTUEDialog",
        dialog => dialog.Initialize(_title.GetLocalized(), _content.GetLocalized(), _button.GetLocalized(), _buttonShowSeconds));
}

public sealed class ShowNewGoal : PopupAction
{
    AssetReferenceGoalTargetData _goalTarget = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (GoalService.instance.GetGoalFromGoalTargetData(_goalTarget.asset) is { } goal)
            yield return Show<NewGoalDialog>(plotPoint, "NewGoalDialog", dialog => dialog.Setup(goal));
    }
}

public sealed class ShowNewCostumeDialog : PopupAction
{
    AssetReferenceCostumeData _costume = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // The sequence goes on once the dialog is filled, while it is still open.
        if (_costume.asset is { } costume)
            yield return Show<NewCostumeDialog>(plotPoint, "NewCostumeDialog", dialog => dialog.Show(costume), waitForClose: false);
    }
}

public sealed class ShowUnlockReadyPopup : PopupAction
{
    AssetReferenceShardDataAsset _shard = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var service = ServiceLocator.instance.GetService<ShardService>();
        // Needs shard data that names a character and a shard known to the service. A missing
        // service also fails here, so service can be used below without a check.
        if (_shard.asset?.data is not IAbstractCharacterUnlockShardData { unlockAbstractCharacterData: not null } data || service?.GetShard(data) is not { } shard)
            yield break;
        var reward = new AbstractCharacterUnlockShardReward(data, shard.shardViewData, service.GetShardCurrencyAmount(data), data.unlockAbstractCharacterDataContentMode);
        yield return Show<UnlockReadyDialog>(plotPoint, "UnlockReadyDialog", dialog => dialog.Setup(reward), showOverlay: false, waitForClose: false);
    }
}

public sealed class ShowUpgradeCharacterDialog : PopupAction
{
    AssetReferenceAbstractCharacterData _abstractCharacter = new();
    AssetReferenceCostumeData _forceEquipCostume = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (_abstractCharacter.asset is not { } person)
            yield break;
        if (_forceEquipCostume.asset is { } costume)
            person.EquipCostume(costume);
        // Set before the dialog is requested, and only once a character has been found.
        ScreenManager.instance.keepOverlayActive = true;
        yield return Show<UpgradeCharacterCardDialog>(plotPoint, "UpgradeCharacterCardDialogScroll", dialog => dialog.Show(person), waitForClose: false);
    }
}

/// <summary>Gives shards and shows them.</summary>
public sealed class RewardShardsAndShowPopup : PopupAction
{
    AssetReferenceCrateItemDataBase _shardCrateItem = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (_shardCrateItem.asset is not ShardCrateItemData { shardData: { } data } item)
            yield break;
        // The quantity is generated once, so the amount credited is the amount shown. The cast
        // drops any fraction.
        var amount = (int)item.GenerateRewardItemQuantity();
        // Credited before the dialog, so the player gets the shards even if there is no card to
        // show.
        UserData.current!.shardCurrencies.AddShards(data, amount, true, "Plot Point", "Give Shards", "", 0);
        if (item.shard is { } shard)
            yield return Show<CardRewardDialog>(plotPoint, "CardRewardDialog", dialog => dialog.Initialize(shard, amount));
    }
}
