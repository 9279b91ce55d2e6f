/*
 * Supplies the templates that draw a costume in its various uses. Each property prefers a
 * referenced asset that is already loaded and otherwise takes the directly assigned template, so
 * reading one doesn't start a load. GetCostumePartAsync is the way to load a part on demand, and
 * the Unload methods release the references again.
 */
namespace Gildenrow;

/// <summary>The pictures of a costume, one template for each use.</summary>
public class CostumeDisplay : Component
{
    public enum CostumePart { Card, Head, Large, Puppet, Small }

    AssetReferenceTemplate? _puppetTemplateReference, _largeTemplateReference, _smallTemplateReference, _headTemplateReference,
        _cardTemplateReference, _newCharacterTemplateReference, _characterInfoTemplateReference;
    Template? _puppetTemplate, _largeTemplate, _smallTemplate, _headTemplate, _cardTemplate, _newCharacterTemplate, _characterInfoTemplate;
    Sprite? _headSprite;

    public Template? puppetTemplate => Loaded(_puppetTemplateReference) ?? _puppetTemplate;
    public Template? largeTemplate => Loaded(_largeTemplateReference) ?? _largeTemplate;
    public Template? smallTemplate => Loaded(_smallTemplateReference) ?? _smallTemplate;
    public Template? headTemplate => Loaded(_headTemplateReference) ?? _headTemplate;
    /// <summary>
    /// Card, new-character and info pictures end in the large template, so a costume without
    /// special ones still has something to show. The other four have no such last resort and can be
    /// null.
    /// </summary>
    public Template? cardTemplate => Loaded(_cardTemplateReference) ?? _cardTemplate ?? largeTemplate;
    public Template? newCharacterTemplate => Loaded(_newCharacterTemplateReference) ?? _newCharacterTemplate ?? largeTemplate;
    public Template? characterInfoTemplate => Loaded(_characterInfoTemplateReference) ?? _characterInfoTemplate ?? largeTemplate;

    [Seam("no picture")]
    public Sprite? headSprite => _headSprite;

    /// <summary>The display that a costume's template carries.</summary>
    [Seam("no display")]
    public static CostumeDisplay? Of(AssetReferenceTemplate reference) => null;

    public void GetCostumePartAsync(CostumePart part, Action<Template?> onComplete)
    {
        // The fallback is worked out here even if it isn't needed. A value outside the enum gives
        // two nulls, so the caller is still answered, with null.
        var (reference, fallback) = part switch
        {
            CostumePart.Card => (_cardTemplateReference, cardTemplate),
            CostumePart.Head => (_headTemplateReference, headTemplate),
            CostumePart.Large => (_largeTemplateReference, largeTemplate),
            CostumePart.Puppet => (_puppetTemplateReference, puppetTemplate),
            CostumePart.Small => (_smallTemplateReference, smallTemplate),
            _ => (null, null),
        };
        // With a path, the callback comes from LoadAsync and receives the loaded asset, not the
        // fallback. Without one it runs before this method returns, so callers must be ready for
        // an immediate answer.
        if (reference is { IsAssetPathAssigned: true })
            reference.LoadAsync(loaded => onComplete(loaded.asset));
        else
            onComplete(fallback);
    }

    /// <summary>
    /// Covers the five parts that CostumePart names. Afterwards the properties can only offer the
    /// directly assigned templates for any reference that is no longer loaded.
    /// </summary>
    public void Unload()
    {
        UnloadCardCostume();
        UnloadHeadCostume();
        UnloadLargeCostume();
        UnloadPuppetCostume();
        UnloadSmallCostume();
    }

    public void UnloadCardCostume() => _cardTemplateReference?.Unload();
    public void UnloadHeadCostume() => _headTemplateReference?.Unload();
    public void UnloadLargeCostume() => _largeTemplateReference?.Unload();
    public void UnloadPuppetCostume() => _puppetTemplateReference?.Unload();
    public void UnloadSmallCostume() => _smallTemplateReference?.Unload();

    [Seam("shows nothing")]
    public static SceneObject? AddAndScaleTemplateToTransform(Template? template, SceneObject element, bool resetAnchors = true,
        bool clearChildrenBeforeAdding = true, bool shouldDestroyImages = true, bool asTemplate = false) => null;

    /// <summary>
    /// Checks IsAssetLoaded before touching the asset; null lets the caller's fallback chain go on.
    /// </summary>
    static Template? Loaded(AssetReferenceTemplate? reference) => reference is { IsAssetLoaded: true } ? reference.asset : null;
}
