/*
 * Brings together the pictures of a shard from two sources: icons from its view asset, backings
 * from the settings of its rarity. ShardService builds a ShardViewData for each kind at start-up,
 * and the UI reads it through IShardViewData. Nothing is cached, so each getter looks at its
 * source again when called.
 */
namespace Gildenrow;

/// <summary>The pictures of one kind of shard.</summary>
public class ShardViewDataAsset : DataAsset, IViewData
{
    AssetReferenceSprite _displayIcon = new();
    AssetReferenceSprite _smallDisplayIcon = new();
    AssetReferenceSprite _repeaterRewardIcon = new();

    public Sprite? displayIcon => _displayIcon.asset;
    public Sprite? smallDisplayIcon => _smallDisplayIcon.asset;
    public Sprite? repeaterRewardIcon => _repeaterRewardIcon.asset;
}

public interface IShardViewData
{
    Sprite? GetDisplayIcon();
    Sprite? GetSmallDisplayIcon();
    Sprite? GetCardBacking();
    Sprite? GetCardBackingMini();
    Sprite? GetLoginRewardBacking();
    Sprite? GetRepeaterRewardIcon();
}

/// <summary>The shard's own icons on the backings of its rarity. What they lack can be given as single pictures.</summary>
public class ShardViewData(ShardViewDataAsset? view, RaritySettings? rarity,
    Sprite? displayIcon = null, Sprite? smallDisplayIcon = null, Sprite? repeaterRewardIcon = null,
    Sprite? cardBacking = null, Sprite? cardBackingMini = null, Sprite? loginRewardBacking = null) : IShardViewData
{
    /// <summary>
    /// The single picture is used both when there is no view asset and when that asset has no icon;
    /// if it is missing too, the result is null and callers must cope with that.
    /// </summary>
    public virtual Sprite? GetDisplayIcon() => view?.displayIcon ?? displayIcon;
    public virtual Sprite? GetSmallDisplayIcon() => view?.smallDisplayIcon ?? smallDisplayIcon;
    public virtual Sprite? GetCardBacking() => rarity?.cardBackingSprite ?? cardBacking;
    public virtual Sprite? GetCardBackingMini() => rarity?.cardBackingSpriteMini ?? cardBackingMini;
    public virtual Sprite? GetLoginRewardBacking() => rarity?.loginRewardBackingSprite ?? loginRewardBacking;
    public virtual Sprite? GetRepeaterRewardIcon() => view?.repeaterRewardIcon ?? repeaterRewardIcon;
}
