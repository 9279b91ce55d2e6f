/*
 * Describes an avatar's surroundings by a background template, a ring and a shine switch; either
 * asset is null while its reference holds none.
 */
namespace Gildenrow;

/// <summary>What is drawn around an avatar.</summary>
public sealed class AvatarBackgroundData : DataAsset
{
    AssetReferenceTemplate _assetReferenceBackground = new();
    AssetReferenceSprite _assetReferenceRing = new();
    bool _enableShine = true;

    public Template? background => _assetReferenceBackground.asset;
    public Sprite? ring => _assetReferenceRing.asset;
    public bool enableShine => _enableShine;
}
