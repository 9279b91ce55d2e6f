/*
 * Maps each use of a costume's pictures to a template reference. Except for the large one itself,
 * reads go through OrLarge, which falls back to the large template when a reference has neither a
 * path nor a loaded asset. The template properties return what the reference holds at that moment,
 * while GetCostumePartAsync loads first and then calls back. The static
 * AddAndScaleTemplateToTransform methods put a template into the scene and use no state of a
 * display.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>The pictures of a costume, one template for each use. What has none of its own shows the large one.</summary>
public class CostumeDisplay : DataAsset
{
    public enum CostumePart { Card, Head, Large, Puppet, Small }

    AssetReferenceTemplate _puppetTemplateReference = new();
    AssetReferenceTemplate _largeTemplateReference = new();
    AssetReferenceTemplate _smallTemplateReference = new();
    AssetReferenceTemplate _headTemplateReference = new();
    AssetReferenceTemplate _cardTemplateReference = new();
    AssetReferenceTemplate _newCharacterTemplateReference = new();
    AssetReferenceTemplate _characterInfoTemplateReference = new();

    Sprite? _headSprite;

    public Template? puppetTemplate => OrLarge(_puppetTemplateReference).asset;
    public Template? largeTemplate => _largeTemplateReference.asset;
    public Template? smallTemplate => OrLarge(_smallTemplateReference).asset;
    public Template? headTemplate => OrLarge(_headTemplateReference).asset;
    public Template? cardTemplate => OrLarge(_cardTemplateReference).asset;
    public Template? newCharacterTemplate => OrLarge(_newCharacterTemplateReference).asset;
    public Template? characterInfoTemplate => OrLarge(_characterInfoTemplateReference).asset;

    /// <summary>
    /// Kept after the first find. A sprite that is missing or no longer alive is looked up again in
    /// the head template.
    /// </summary>
    public Sprite? headSprite => _headSprite is { isAlive: true } ? _headSprite : _headSprite = headTemplate?.firstSprite;

    /// <summary>A costume's pictures, or those of a person's default costume. None for everything else.</summary>
    public static CostumeDisplay? Of(IProgressData? subject) =>
        (subject as CostumeData ?? (subject as AbstractCharacterData)?.defaultCostume) is { } costume
            ? DataManager.instance.GetSkin(costume).display : null;

    public void GetCostumePartAsync(CostumePart part, Action<Template?> onComplete) =>
        OrLarge(ReferenceOf(part)).LoadAsync(loaded => onComplete(loaded.asset));

    /// <summary>
    /// Takes the references as they are, without OrLarge, so a part that only borrows the large
    /// template doesn't unload it once more.
    /// </summary>
    public void Unload()
    {
        foreach (var part in Enum.GetValues<CostumePart>())
            ReferenceOf(part).Unload();
    }

    /// <summary>Puts a copy of the template under the element, in place of what it showed.</summary>
    public static SceneObject? AddAndScaleTemplateToTransform(Template? template, SceneObject element, bool resetAnchors = true,
        bool clearChildrenBeforeAdding = true, bool shouldDestroyImages = true)
    {
        // The Image component stays; it loses its sprite and turns transparent, so it doesn't show
        // behind the new copy.
        if (shouldDestroyImages && element.Get<Image>() is { } image)
            (image.sprite, image.colour) = (null, image.colour.WithAlpha(0));
        // ToArray takes a copy first, because destroying a child may change the list during the
        // loop.
        if (clearChildrenBeforeAdding)
            foreach (var child in element.children.ToArray())
                child.Destroy();
        // Checked only after the clearing, so a null template still empties the element.
        if (template == null)
            return null;
        var made = Stage.Create(template, element);
        if (resetAnchors)
            made.placement.Stretch();
        return made;
    }

    public static SceneObject? AddAndScaleTemplateToTransform(
        Template? template, SceneObject element, Vector2 forceScale, bool resetAnchors)
    {
        // Children and image are cleared by the defaults of the other overload. The scale is set
        // last, so that Stretch can't undo it.
        var made = AddAndScaleTemplateToTransform(template, element, resetAnchors);
        if (made != null)
            made.placement.scale = forceScale;
        return made;
    }

    AssetReferenceTemplate OrLarge(AssetReferenceTemplate reference) =>
        reference.IsAssetPathAssigned || reference.IsAssetLoaded ? reference : _largeTemplateReference;

    /// <summary>
    /// Large and undefined values both end at the large reference.
    /// </summary>
    AssetReferenceTemplate ReferenceOf(CostumePart part) => part switch
    {
        CostumePart.Card => _cardTemplateReference,
        CostumePart.Head => _headTemplateReference,
        CostumePart.Puppet => _puppetTemplateReference,
        CostumePart.Small => _smallTemplateReference,
        _ => _largeTemplateReference,
    };
}
