/*
 * Finds the sprite of a reward tier by its index, with a default for tiers that have none.
 */
namespace Gildenrow;

/// <summary>A picture for each tier, from 0.</summary>
public sealed class RewardTierDisplaySettings
{
    AssetReferenceSprite defaultPlacementSprite = new();
    List<AssetReferenceSprite> placementSprites = [];

    /// <summary>
    /// With two sprites, tiers 0 and 1 get their own, while 2 and -1 fall outside the list and get
    /// the default.
    /// </summary>
    public Sprite? GetAssetBasedOnTier(int tierPlacement) =>
        (placementSprites.ElementAtOrDefault(tierPlacement) ?? defaultPlacementSprite).asset;
}
