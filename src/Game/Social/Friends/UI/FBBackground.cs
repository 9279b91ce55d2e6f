namespace Gildenrow;

/// <summary>The picture behind the friends, which is loaded only when they are shown.</summary>
public sealed class FBBackground : Component
{
    AssetReferenceSprite _backgroundSpriteReference = new();
    Image _backgroundImage = null!;

    protected override void OnStarted() => StartRoutine(Load());

    IEnumerator Load()
    {
        while (DataManager.instance is not { isInitialized: true })
            yield return null;
        yield return _backgroundSpriteReference.LoadAsync();
        (_backgroundImage.sprite, _backgroundImage.colour) = (_backgroundSpriteReference.asset, Colour.White);
    }
}
