/*
 * Joins the data of a shard with its view data, so that code written for IProgressData can name,
 * draw and award it. Texts, rarity and the award check come from shardData, pictures from
 * shardViewData; the class adds no state of its own.
 */
namespace Gildenrow;

/// <summary>A kind of shard with its pictures, as screens and rewards handle it.</summary>
public class Shard(IShardData shardData, IShardViewData shardViewData) : IProgressData
{
    public IShardData shardData { get; } = shardData;
    public IShardViewData shardViewData { get; } = shardViewData;

    public string GetShardType() => shardData.GetShardType();
    /// <summary>
    /// Both names are the shard type, so whatever is stored or looked up under them depends on that
    /// string staying the same.
    /// </summary>
    public virtual string GetDataName() => GetShardType();
    public virtual string GetLegacyCardType() => GetShardType();
    public virtual ItemRarity GetRarity() => shardData.GetRarity();
    public virtual string GetDisplayName() => shardData.GetDisplayName();
    public string GetItemDisplayName() => shardData.GetItemDisplayName();

    public virtual Sprite? GetDisplayIcon() => shardViewData.GetDisplayIcon();
    public Sprite? GetSmallDisplayIcon() => shardViewData.GetSmallDisplayIcon();
    public Sprite? GetCardBacking() => shardViewData.GetCardBacking();
    public Sprite? GetCardBackingMini() => shardViewData.GetCardBackingMini();
    public Sprite? GetLoginRewardBacking() => shardViewData.GetLoginRewardBacking();
    public Sprite? GetRepeaterRewardIcon() => shardViewData.GetRepeaterRewardIcon();

    public virtual bool CanAwardCard(UserProgressData? userProgressData = null) => shardData.CanGiveShard(userProgressData);

    // A shard has no level and is never owned for itself.
    public virtual bool CanUnlock() => throw new NotImplementedException();
    /// <summary>
    /// Throws like its neighbours, so code that handles mixed IProgressData must sort out shards
    /// before asking about ownership or upgradeable type.
    /// </summary>
    public virtual bool IsUnlocked() => throw new NotImplementedException();
    public virtual UpgradeableType GetAssociatedUpgradeableType() => throw new NotImplementedException();
}
