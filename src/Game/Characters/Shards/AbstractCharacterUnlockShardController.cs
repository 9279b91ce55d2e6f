namespace Gildenrow;

/// <summary>Offers to unlock a character as soon as the player holds enough of its shards.</summary>
public class AbstractCharacterUnlockShardController : IViewController
{
    ShardCurrencies? _wallet;
    SeasonService? _seasons;

    public void Initialize()
    {
        _seasons = SeasonService.instance;
        _seasons.OnRepeaterFTUEStarted += Pause;
        _seasons.OnRepeaterFTUEComplete += Listen;
        Listen();
    }

    public void Reset()
    {
        Pause();
        if (_seasons == null)
            return;
        _seasons.OnRepeaterFTUEStarted -= Pause;
        _seasons.OnRepeaterFTUEComplete -= Listen;
        _seasons = null;
    }

    void Listen()
    {
        Pause();
        _wallet = UserData.current?.shardCurrencies;
        if (_wallet != null)
            _wallet.onShardCurrencyAdded += HandleShardsAdded;
    }

    // No offers during the repeater tutorial.
    void Pause()
    {
        if (_wallet != null)
            _wallet.onShardCurrencyAdded -= HandleShardsAdded;
        _wallet = null;
    }

    void HandleShardsAdded(ShardCurrency currency, int amount, bool isNew)
    {
        var service = ServiceLocator.instance.GetService<ShardService>();
        if (service?.GetShard(currency) is not { shardData: IAbstractCharacterUnlockShardData data } shard)
            return;
        var required = ShardUtilities.GetRequiredShards(data);
        if (currency.amount < required || currency.amount - amount >= required)
            return;

        var content = data.unlockAbstractCharacterDataContentMode;
        var reward = new AbstractCharacterUnlockShardReward(data, shard.shardViewData, currency.amount, content);
        SafeForDialogSequenceService.instance.QueueSequence(
            new SafeForDialogSequenceData(content, null, end => Offer(service, reward, end)));
    }

    // The queue goes on when the offer is closed, whether or not the player accepted it.
    static void Offer(ShardService service, AbstractCharacterUnlockShardReward reward, Action end)
    {
        // While the offer waited, the player may have pressed the card on the character screen.
        if (!service.CanUnlockAbstractCharacter(reward.shardData))
        {
            end();
            return;
        }
        ScreenManager.instance.ShowDialogAsync<UnlockReadyDialog>("UnlockReadyDialog", true, false, dialog =>
        {
            var accepted = false;
            dialog.OnUnlock += () =>
            {
                accepted = true;
                dialog.Close();
                service.AwardUnlock(reward.shardData, end);
            };
            dialog.onClosed += _ =>
            {
                if (!accepted)
                    end();
            };
            dialog.Setup(reward);
        }, onNotShown: end);
    }
}
