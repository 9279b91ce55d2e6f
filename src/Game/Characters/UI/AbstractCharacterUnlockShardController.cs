namespace Gildenrow;

/// <summary>Offers to unlock a character as soon as the player holds enough of its shards, and shows what shards became.</summary>
public class AbstractCharacterUnlockShardController : IViewController
{
    ShardCurrencies? _wallet;
    readonly EventSubscriptions _subscriptions = new();

    public void Initialize()
    {
        _subscriptions.Add(SeasonService.instance, it => it.OnRepeaterFTUEStarted += Pause, it => it.OnRepeaterFTUEStarted -= Pause);
        _subscriptions.Add(SeasonService.instance, it => it.OnRepeaterFTUEComplete += Listen, it => it.OnRepeaterFTUEComplete -= Listen);
        var service = ServiceLocator.instance.GetService<ShardService>();
        _subscriptions.Add(service, static it => it.onUnlocked += Reveal, static it => it.onUnlocked -= Reveal);
        _subscriptions.Add(service, static it => it.onOverflow += QueueExchange, static it => it.onOverflow -= QueueExchange);
        Listen();
    }

    public void Reset()
    {
        Pause();
        _subscriptions.EndAll();
    }

    static void Reveal(IAbstractCharacterUnlockShardData shardData, ConversionResult? conversion, Action? onComplete)
    {
        // The reveal belongs to this unlock, so it doesn't wait in the queue that led here.
        var screens = ScreenManager.instance;
        screens.PlayAtOnce(() =>
            screens.StartAbstractCharacterRevealSequence(shardData.unlockAbstractCharacterData!, onComplete, conversion));
        BadgeNotificationService.instance.ResetNewShardFlag(UserData.current!.shardCurrencies.GetShardCurrency(shardData.GetShardType()));
    }

    static void QueueExchange(ITimeSkipShardData shardData, TimeSkipShardFallback fallback) =>
        SafeForDialogSequenceService.current?.QueueSequence(new SafeForDialogSequenceData(UserData.Content.Permanent, ScreenID.Map,
            end => ScreenManager.instance.ShowTimeSkipShardCoversionDialog(shardData, fallback, _ => end())));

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
        var goOn = end;
        ScreenManager.instance.ShowDialogThen<UnlockReadyDialog>("UnlockReadyDialog", dialog =>
        {
            dialog.OnUnlock += () =>
            {
                goOn = () => service.AwardUnlock(reward.shardData, end);
                dialog.Close();
            };
            dialog.Setup(reward);
        }, () => goOn());
    }
}
