/*
 * Builds one Shard for each kind at start-up and finds it again by type string, data or wallet
 * entry; before Initialize the lookups find nothing. Amounts are read from the current user's
 * wallet at each call, so none are cached here. AwardUnlock checks the price, lets Unlock add the
 * character, take the shards and convert the leftovers, and then passes the result on through
 * onUnlocked. Surplus time-skip shards arrive by way of ShardUtilities, which calls TellOfOverflow
 * once they are in the fallback wallet.
 */
namespace Gildenrow;

/// <summary>Knows every kind of shard, and what enough of them are good for.</summary>
public class ShardService : ServiceBase
{
    readonly List<Shard> _shards = [];
    readonly Dictionary<string, Shard> _byType = [];

    /// <summary>
    /// Hands out the list itself, not a copy, so callers must only read it; a change would put it
    /// out of step with _byType.
    /// </summary>
    public List<Shard> shards => _shards;

    /// <summary>Shards have won somebody over: who it is, what the leftovers became, and what goes on after the reveal.</summary>
    public event Action<IAbstractCharacterUnlockShardData, ConversionResult?, Action?>? onUnlocked;

    /// <summary>Shards that the wallet couldn't hold wait for the player to see what they are exchanged for.</summary>
    public event Action<ITimeSkipShardData, TimeSkipShardFallback>? onOverflow;

    /// <summary>
    /// Null while there is no current user. The amount getters then answer 0, but Unlock needs a
    /// wallet.
    /// </summary>
    static ShardCurrencies? wallet => UserData.current?.shardCurrencies;

    public override void Initialize()
    {
        InitLogBreadCrumb("ShardService");
        var data = DataManager.instance;
        foreach (var shardData in data.allShardDatas.OfType<IShardData>())
        {
            var rarity = data.coreConfigurationData.GetShardRaritySettings(shardData);
            var shard = new Shard(shardData, new ShardViewData(data.GetSkin(shardData), rarity));
            // Type strings must be unique, because wallets store amounts under them. A duplicate
            // throws before the shard joins the list, and base.Initialize is then not reached.
            if (!_byType.TryAdd(shard.GetShardType(), shard))
                throw new ArgumentException("Shard already added to lookups: " + shard.GetShardType());
            _shards.Add(shard);
        }
        base.Initialize();
    }

    public Shard? GetShard(string shardType) => _byType.GetValueOrDefault(shardType);
    public Shard? GetShard(IShardData shardData) => GetShard(shardData.GetShardType());
    public Shard? GetShard(ShardCurrency shardCurrency) => GetShard(shardCurrency.shardType);

    public IShardData? GetShardData(string shardType) => GetShard(shardType)?.shardData;
    public IShardData? GetShardData(ShardCurrency shardCurrency) => GetShardData(shardCurrency.shardType);
    public T? GetShardData<T>(ShardCurrency shardCurrency) where T : class, IShardData => GetShardData<T>(shardCurrency.shardType);

    /// <summary>
    /// An unknown type gives null, but a known type of another sort throws, so ask only for the
    /// interface that the type is expected to have.
    /// </summary>
    public T? GetShardData<T>(string shardType) where T : class, IShardData => GetShardData(shardType) switch
    {
        null => null,
        T data => data,
        _ => throw new ArgumentException($"ShardData of shard type {shardType} does not match type {typeof(T).Name}"),
    };

    public List<Shard> GetShardsByShardDataType<T>() where T : IShardData => _shards.FindAll(shard => shard.shardData is T);

    public ShardCurrency GetShardCurrency(string shardType) => wallet?.GetShardCurrency(shardType) ?? new(shardType, 0);
    public ShardCurrency GetShardCurrency(IShardData shardData) => GetShardCurrency(shardData.GetShardType());
    public int GetShardCurrencyAmount(string shardType) => GetShardCurrency(shardType).amount;
    public int GetShardCurrencyAmount(IShardData shardData) => GetShardCurrency(shardData).amount;
    public static int GetShardCount(IShardData shardData) => wallet?.GetShardCurrency(shardData.GetShardType()).amount ?? 0;

    /// <summary>
    /// Needs a referenced character, progress for its content, a character not yet unlocked, and
    /// enough shards. At a price of 50, 49 shards fail and 50 pass.
    /// </summary>
    public bool CanUnlockAbstractCharacter(IAbstractCharacterUnlockShardData? shardData) =>
        shardData?.unlockAbstractCharacterData is { } target
        && ShardUtilities.ProgressOf(shardData) is { } progress
        && !progress.HasUnlockedAbstractCharacter(target)
        && GetShardCount(shardData) >= ShardUtilities.GetRequiredShards(shardData);

    /// <summary>
    /// Runs onComplete itself when the unlock is refused or nobody listens to onUnlocked. Otherwise
    /// the listener takes it over and must run it, because the offer dialog passes the end of its
    /// queue entry here and the queue waits for it.
    /// </summary>
    public void AwardUnlock(IAbstractCharacterUnlockShardData shardData, Action? onComplete = null)
    {
        if (!CanUnlockAbstractCharacter(shardData))
        {
            onComplete?.Invoke();
            return;
        }

        // The unlock is finished before the event is raised, so listeners already find the
        // character added and the price taken.
        var conversion = Unlock(shardData);
        if (onUnlocked != null)
            onUnlocked(shardData, conversion, onComplete);
        else
            onComplete?.Invoke();
    }

    /// <summary>
    /// Unlocks without the reveal, and returns what became of the leftover shards. Callers check that the shards are enough.
    /// </summary>
    public ConversionResult? Unlock(IAbstractCharacterUnlockShardData shardData)
    {
        const string Source = "Collect Shards";
        // The null-forgiving marks rest on the caller's check: CanUnlockAbstractCharacter has made
        // sure of both the character and the progress.
        var target = shardData.unlockAbstractCharacterData!;
        var progress = ShardUtilities.ProgressOf(shardData)!;
        switch (target.GetAssociatedUpgradeableType())
        {
            case UpgradeableType.Repeater:
                progress.AddRepeater(new Repeater(target), false, Source, shardData.GetShardType());
                break;
            case UpgradeableType.Character:
                progress.AddCharacter(new Character(target), false, Source, shardData.GetShardType());
                break;
            default:
                // Thrown before RemoveShards, so a target of an unsupported type costs the player
                // nothing.
                throw new NotImplementedException($"{target.name} cannot be unlocked with shards");
        }
        // Takes only the price: with 70 held and a price of 50, 20 stay. This must come before the
        // conversion, which would otherwise find the price still among the leftovers.
        wallet!.RemoveShards(shardData, ShardUtilities.GetRequiredShards(shardData), true,
            "Unlock", shardData.GetShardType(), target.GetDataName(), 1);
        return GetShard(shardData) is { } shard ? ConvertShardToFallback(shard) : null;
    }

    internal void TellOfOverflow()
    {
        // Goes through all kinds in the fallback wallet, not just the one added last. Wallets keep
        // entries of 0, hence the check of the amount, and kinds without a card asset are passed
        // over. GetAllShardCurrencies returns a new list, so a listener may change the wallet
        // during the loop.
        foreach (var currency in UserData.current?.fallbackShardCurrencies.GetAllShardCurrencies() ?? [])
            if (currency.amount >= 1 && GetShardData<ITimeSkipShardData>(currency) is { timeSkipCardData: { } card } shardData)
                onOverflow?.Invoke(shardData, DataManager.instance.coreConfigurationData.timeSkipShardFallbackGeneratorAsset
                    .GetFallbackForShardType(card.dataName));
    }

    public ConversionResult? ConvertShardToFallback(Shard shard) => ShardConvertCalculator.ConvertShardToFallback(shard);

    public List<Shard> GetShardsRequiringConversion() => _shards.FindAll(ShardConvertCalculator.CanConvertRemainingShards);
}
