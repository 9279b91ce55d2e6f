/*
 * Describes kinds of shard as data: a type string that keys the wallets and lookups, a rarity,
 * names, and a rule for whether the kind may still be given out. ShardData holds the common
 * fields, and its subclasses add either a character to unlock or a time-skip card with a limit.
 * The asset classes each wrap one such object, so code that reads assets gets an IShardData
 * through ShardDataAsset.data.
 */
namespace Gildenrow;

/// <summary>One kind of shard.</summary>
public interface IShardData
{
    string GetShardType();
    string GetDataName();
    ItemRarity GetRarity();
    string GetDisplayName();
    string GetItemDisplayName();
    bool CanGiveShard(UserProgressData? userProgressData = null);
    string GetVantryCurrencyName();
}

/// <summary>Shards that unlock a character or a repeater.</summary>
public interface IAbstractCharacterUnlockShardData : IShardData
{
    AbstractCharacterData? unlockAbstractCharacterData { get; }
    UserData.Content unlockAbstractCharacterDataContentMode { get; }
}

/// <summary>Shards that pay for a jump in time.</summary>
public interface ITimeSkipShardData : IShardData
{
    TimeSkipCardData? timeSkipCardData { get; }
    /// <summary>
    /// How many the main wallet may hold. ShardUtilities.ProcessTimeSkipShardsForFallbacks compares
    /// against it and sends the surplus to the fallback wallet.
    /// </summary>
    int maxShards { get; }
}

public abstract class ShardData : IShardData
{
    string _shardType = "";
    [DataNameString] string _dataName = "";
    ItemRarity _rarity = ItemRarity.Legendary;

    public virtual string GetShardType() => _shardType;
    /// <summary>
    /// With no data name set, the type string stands in, and
    /// ShardUtilities.GetExpectedShardViewDataName then builds the view's name from that.
    /// </summary>
    public virtual string GetDataName() => _dataName.Length > 0 ? _dataName : _shardType;
    public virtual ItemRarity GetRarity() => _rarity;
    public abstract string GetDisplayName();
    public abstract string GetItemDisplayName();
    public abstract bool CanGiveShard(UserProgressData? userProgressData = null);
    public abstract string GetVantryCurrencyName();
}

public class AbstractCharacterUnlockShardData : ShardData, IAbstractCharacterUnlockShardData
{
    AssetReferenceAbstractCharacterData _unlockAbstractCharacterData = new();
    UserData.Content _unlockInContent = UserData.Content.Permanent;

    public AbstractCharacterData? unlockAbstractCharacterData => _unlockAbstractCharacterData.asset;
    public UserData.Content unlockAbstractCharacterDataContentMode => _unlockInContent;

    /// <summary>
    /// The name is the character's own. Without a referenced asset it is empty, and the format in
    /// GetDisplayName is filled with that empty text.
    /// </summary>
    public override string GetItemDisplayName() => unlockAbstractCharacterData?.displayName ?? "";
    public override string GetDisplayName() =>
        DataManager.instance.uiLocalizationSettings.currencyCharacterUnlockShardsFormat.FormatLocalized(GetItemDisplayName());

    /// <summary>
    /// No referenced character means no shards. Otherwise the answer is the reverse of
    /// CanAwardCard: once cards of the character can be awarded for this progress, its shards stop.
    /// </summary>
    public override bool CanGiveShard(UserProgressData? userProgressData = null) =>
        unlockAbstractCharacterData is { } target && !target.CanAwardCard(userProgressData);

    public override string GetVantryCurrencyName() => "shards";
}

public class TimeSkipShardData : ShardData, ITimeSkipShardData
{
    AssetReferenceTimeSkipCardData _timeSkipCardData = new();
    int _maxShards;

    public TimeSkipCardData? timeSkipCardData => _timeSkipCardData.asset;
    public int maxShards => _maxShards;

    public override string GetItemDisplayName() => timeSkipCardData?.displayName ?? "";
    public override string GetDisplayName() =>
        DataManager.instance.uiLocalizationSettings.currencyTimeSkipShardsFormat.FormatLocalized(GetItemDisplayName());

    /// <summary>
    /// A full wallet doesn't matter here, since the limit is applied to the amount when shards are
    /// processed for the fallback wallet.
    /// </summary>
    public override bool CanGiveShard(UserProgressData? userProgressData = null) => true;
    public override string GetVantryCurrencyName() => "timeskips";
}

public abstract class ShardDataAsset : DataAsset
{
    public abstract IShardData data { get; }
}

public class AbstractCharacterUnlockShardDataAsset : ShardDataAsset
{
    AbstractCharacterUnlockShardData _data = new();

    public override IShardData data => _data;
}

public class TimeSkipShardDataAsset : ShardDataAsset
{
    TimeSkipShardData _data = new();

    public override IShardData data => _data;
}
