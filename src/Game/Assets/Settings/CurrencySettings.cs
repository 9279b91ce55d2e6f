/*
 * Holds the sprite references of one currency and loads them ahead of use. Preload walks through
 * five of them, hands each to LoadSpriteAsset and then reports back through its callback. The
 * getters resolve their reference on read and may give null.
 */
namespace Gildenrow;

/// <summary>What one currency looks like.</summary>
public class CurrencySettings
{
    AssetReferenceSprite _icon = new();
    AssetReferenceSprite _altIcon = new();
    AssetReferenceSprite _creditIcon = new();
    AssetReferenceSprite _cardBackingSprite = new();
    AssetReferenceSprite _cardBackingSpriteMini = new();
    AssetReferenceSprite _loginRewardBackingSprite = new();

    public Sprite? icon => _icon.asset;
    public Sprite? altIcon => _altIcon.asset;
    public Sprite? creditIcon => _creditIcon.asset;
    public Sprite? cardBackingSprite => _cardBackingSprite.asset;
    public Sprite? cardBackingSpriteMini => _cardBackingSpriteMini.asset;
    public Sprite? loginRewardBackingSprite => _loginRewardBackingSprite.asset;

    public IEnumerator Preload(Action<CurrencySettings>? onPreloadDone)
    {
        AssetReferenceSprite[] sprites = [_icon, _altIcon, _creditIcon, _cardBackingSprite, _cardBackingSpriteMini];
        // Each load is yielded before the next is started, so they run in order, not side by side.
        // If the routine is stopped midway, the callback is never called.
        foreach (var sprite in sprites)
            yield return TaskManager.CreateTask(LoadSpriteAsset(sprite)).Start();
        yield return null;
        onPreloadDone?.Invoke(this);
    }

    public static IEnumerator LoadSpriteAsset(AssetReferenceSprite? reference)
    {
        // The pattern also rules out null. Without a path the routine ends at once and the caller
        // goes on.
        if (reference is { IsAssetPathAssigned: true })
            yield return TaskManager.CreateTask(reference.LoadAsyncRoutine()).Start();
    }
}
