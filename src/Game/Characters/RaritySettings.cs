/*
 * Holds the backing sprites for one rarity, each behind an asset reference whose asset the getters
 * pass on. Preload is a routine that the caller has to run.
 */
namespace Gildenrow;

/// <summary>What things of one rarity are drawn on.</summary>
public class RaritySettings
{
    ItemRarity _rarity = ItemRarity.None;
    AssetReferenceSprite? _panelBackingSprite;
    AssetReferenceSprite? _cardBackingSprite;
    AssetReferenceSprite? _cardBackingSpriteMini;
    AssetReferenceSprite? _loginRewardBackingSprite;

    public ItemRarity rarity => _rarity;
    public Sprite? panelBackingSprite => _panelBackingSprite?.asset;
    public Sprite? cardBackingSprite => _cardBackingSprite?.asset;
    public Sprite? cardBackingSpriteMini => _cardBackingSpriteMini?.asset;
    public Sprite? loginRewardBackingSprite => _loginRewardBackingSprite?.asset;

    public IEnumerator Preload(Action<RaritySettings>? onPreloadDone = null)
    {
        // A reference that is null or has no path is passed over.
        foreach (var sprite in new[] { _panelBackingSprite, _cardBackingSprite, _cardBackingSpriteMini })
            if (sprite is { IsAssetPathAssigned: true })
                yield return sprite.LoadAsync();
        // Makes the routine yield at least once before the callback, even when there was nothing
        // to load.
        yield return null;
        onPreloadDone?.Invoke(this);
    }
}
