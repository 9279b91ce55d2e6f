/*
 * Gives shards of one kind, known by its data, its Shard or both. The two cached fields follow
 * each other: setting either property replaces both, and reading fills a gap from the asset
 * reference or the ShardService. The private data property serves members that can't work without
 * a shard, and RewardPlayer settles the amount before adding it to the user's shard currencies.
 */
namespace Gildenrow;

/// <summary>Shards of one kind.</summary>
public class ShardCrateItemData : CrateItemDataBase
{
    /// <summary>The item type of bought packs, whose time-skip shards may exceed the wallet's limit.</summary>
    public const string BoughtPack = "Seasonal Pack";

    AssetReferenceShardDataAsset? _dataAssetReference;
    IShardData? _shardDataCache;
    Shard? _shardCache;

    public IShardData? shardData
    {
        get => _shardDataCache ??= _dataAssetReference?.asset?.data;
        // Drops the old Shard, so that the next read of shard looks up the one for the new data.
        set => (_shardDataCache, _shardCache) = (value, null);
    }

    public Shard? shard
    {
        // A failed lookup isn't kept and is tried again at the next read.
        get => _shardCache ??= shardData is { } data ? ServiceLocator.instance.GetService<ShardService>()?.GetShard(data) : null;
        set => (_shardDataCache, _shardCache) = (value?.shardData, value);
    }

    /// <summary>
    /// Throws where shardData would be null; test shardData first when a shard may be missing.
    /// </summary>
    IShardData data => shardData ?? throw new InvalidOperationException($"{name} names no shard");

    public override ItemRarity GetRarity() => data.GetRarity();
    public override CrateContentType GetCrateContentType() => CrateContentType.Shard;
    public override IProgressData? GetProgressData() => shard;
    public override string GetRewardId() => Constants.SHARD_CRATE_ITEM_PREFIX + data.GetDataName();
    public override string GetRewardName() => data.GetDisplayName();
    public override Sprite? GetRewardIcon() => shard?.GetDisplayIcon();
    public override string GetDataName() => data.GetDataName();
    public override bool CanReward(UserData.Content contentMode) =>
        data.CanGiveShard(UserData.current?.GetUserProgressDataFromContent(contentMode));

    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None)
    {
        // Cuts fractions: 0.9 becomes 0.
        var amount = (int)quantity;
        // Time-skip shards that aren't from a bought pack go through ShardUtilities, and only the
        // amount it returns is added.
        if (data is ITimeSkipShardData timeSkip && !(itemType ?? "").Contains(BoughtPack))
            amount = ShardUtilities.ProcessTimeSkipShardsForFallbacks(timeSkip, amount, source);
        if (amount >= 1)
            UserData.current!.shardCurrencies.AddShards(data, amount, true, source, subsource, itemName, itemAmount);
    }
}

// The shard's data decides what both do; they exist because authored crates name them by these classes.
public class TimeSkipShardCrateItemData : ShardCrateItemData;

public class AbstractCharacterUnlockShardCrateItemData : ShardCrateItemData;
