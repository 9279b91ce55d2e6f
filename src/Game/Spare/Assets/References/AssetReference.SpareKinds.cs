/*
 * Closes the generic reference types over one asset type each, so that every kind has a plain,
 * non-generic class. None adds behaviour: the AssetReference and ResourcesReference bases do the
 * work. The type argument decides what is loaded; AssetReferencePromoSlot, for one, refers to a
 * Template.
 */
namespace Gildenrow;

public sealed class AssetReferenceCharacterRoleData : AssetReference<CharacterRoleData>;
public sealed class AssetReferenceEconomy : AssetReference<Economy>;
public sealed class AssetReferenceMaterial : AssetReference<Material>;
public sealed class AssetReferencePromoData : AssetReference<PromoData>;
public sealed class AssetReferencePromoSlot : AssetReference<Template>;
public sealed class AssetReferenceSeasonCrateData : AssetReference<SeasonCrateData>;
public sealed class ResourcesReferenceAnimationClip : ResourcesReference<AnimationClip>;
public sealed class ResourcesReferenceCharacter : ResourcesReference<CharacterData>;
public sealed class ResourcesReferenceMaterial : ResourcesReference<Material>;
public sealed class ResourcesReferenceSprite : ResourcesReference<Sprite>;
public sealed class ResourcesReferenceTemplate : ResourcesReference<Template>;
public sealed class ResourcesReferenceTexture2D : ResourcesReference<Texture2D>;
