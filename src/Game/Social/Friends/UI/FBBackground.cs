/*
 * Fills two images from an asset bundle in one routine that begins at start: wait for the asset
 * manager, load the bundle, copy the sprites, unload.
 */
namespace Gildenrow;

/// <summary>The two pictures around the friends. Their bundle is open only while they are read from it.</summary>
public sealed class FBBackground : Component
{
    const string BundleName = Constants.FACEBOOK_BACKGROUD_ASSET_BUNDLE_NAME;

    AssetReferenceSprite _backgroundSpriteReference = new(), _frameSpriteReference = new();
    Image _backgroundImage = null!, _frameImage = null!;

    protected override void OnStarted() => StartRoutine(Load());

    IEnumerator Load()
    {
        var assets = AssetManager.Instance;
        while (!assets.isReady)
            yield return null;
        yield return assets.LoadBundle(BundleName, null, Log.Exception);
        // A failed load is only logged by the call above, so this check is what ends the routine,
        // with both images left as they were.
        if (!assets.IsBundleLoaded(BundleName))
            yield break;
        (_backgroundImage.sprite, _backgroundImage.colour) = (_backgroundSpriteReference.asset, Colour.White);
        (_frameImage.sprite, _frameImage.colour) = (_frameSpriteReference.asset, Colour.White);
        assets.UnloadBundleAssets(BundleName, removeReferences: false);
    }
}
