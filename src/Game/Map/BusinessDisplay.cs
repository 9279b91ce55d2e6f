/*
 * Resolves a business's look from asset references and places its renovation visuals.
 * BusinessSkinData turns serialized references into sprites, templates and localized text as its
 * properties are read, and keeps the list of flat visuals once it has entries. GetBusinessDisplay
 * makes a new scene object named after the skin's localized name, with a BusinessDisplay on it, so
 * two calls give two objects. BusinessSkinUtils turns a level into an offset from the skin's list.
 */
using System.Numerics;

namespace Gildenrow;

public sealed class BusinessSkinData : AbstractSkin<BusinessData>, IBusinessSkin, IViewData
{
    LocalizableString _displayName = new(), _description = new(), _businessOffSeasonUpgradeDialog = new();
    AssetReferenceSprite _iconSpriteAssetReference = new(), _smallIconSpriteAssetReference = new();
    AssetReferenceTemplate _businessVisualAssetReference = new();
    AssetReferenceTemplate[] _flatBusinessVisualsAssetReference = [];
    /// <summary>
    /// Filled by the first read of flatBusinessVisuals that finds references. An empty list counts
    /// as not filled, so a skin without flat visuals runs the selection again on each read.
    /// </summary>
    List<Template> _flatBusinessVisualsCache = [];
    List<Vector3> _businessRenovationOffsets = [];
    float _renovationScale = 1;
    bool _isTopBusiness = false;
    AssetReferencePlotPointSequenceData _unlockBusinessPlotPointAssetReference = new();

    public LocalizableString localizableDisplayName => _displayName;
    public string displayName => _displayName.GetLocalized();
    public string description => _description.GetLocalized();
    public LocalizableString businessOffSeasonUpgradeDialog => _businessOffSeasonUpgradeDialog;
    public Sprite? iconSprite => _iconSpriteAssetReference.asset;
    public Sprite? smallIconSprite => _smallIconSpriteAssetReference.asset;
    public Template? businessVisual => _businessVisualAssetReference.asset;
    public bool isTopBusiness => _isTopBusiness;
    public PlotPointSequenceData? unlockBusinessPlotPoint => _unlockBusinessPlotPointAssetReference.assetWithoutCaching;
    public List<Vector3> businessRenovationOffsets => _businessRenovationOffsets;
    public float renovationScale => _renovationScale;
    /// <summary>
    /// Asking this also resolves the flat visuals and fills their cache, because it goes through
    /// the property and not through the references.
    /// </summary>
    public bool hasFlatBusinessVisuals => flatBusinessVisuals.Count > 0;

    /// <summary>
    /// Callers receive the cache itself, so a change they make to the list shows in later reads.
    /// </summary>
    public List<Template> flatBusinessVisuals => _flatBusinessVisualsCache.Count > 0
        ? _flatBusinessVisualsCache
        : _flatBusinessVisualsCache = _flatBusinessVisualsAssetReference.Select(reference => reference.asset!).ToList();
}

/// <summary>The house of a business at one of its renovation levels.</summary>
public sealed class BusinessDisplay : Component
{
    public enum Context { MapScreen, OffscreenUpgradeDialog, UpgradeDialog }

    const string NoHouse = "an empty object";

    [Seam(NoHouse)]
    public static BusinessDisplay GetBusinessDisplay(IBusinessSkin skin, Context context) =>
        new SceneObject($"{skin.displayName} - BusinessDisplay").Add<BusinessDisplay>();

    [Seam(NoHouse)]
    public void SetLevel(int level) { }

    /// <summary>
    /// As an iterator it runs nothing when called; the level is set at the first step of the
    /// enumeration, which then ends without waiting a frame.
    /// </summary>
    [Seam(NoHouse)]
    public IEnumerator AnimateToLevel(int level, BusinessDisplayConfiguration configuration)
    {
        SetLevel(level);
        yield break;
    }

    [Seam(NoHouse)]
    public void SetSignOrientation(BusinessOrientation orientation) { }

    [Seam(NoHouse)]
    public void SetFootprintImagesActive(bool isActive) { }

    [Seam(NoHouse)]
    public void SetAnimationsEnabled(bool isEnabled) { }

    [Seam(NoHouse)]
    public void SetBusinessAnimationsEnabled(bool isEnabled) { }

    [Seam(NoHouse)]
    public void SetCanvasAlpha(float alpha) { }
}

public static class BusinessSkinUtils
{
    /// <summary>Levels count from one, offsets from zero.</summary>
    public static Vector3 GetRenovationOffset(IBusinessSkin skin, int upgradeLevel) =>
        skin.businessRenovationOffsets.ElementAtOrDefault(upgradeLevel - 1);

    /// <summary>
    /// Drops the depth of the offset. A level outside the list gives zero: with two offsets, level
    /// 2 reads index 1, while level 3 asks for index 2 and gets (0, 0), as does level 0 with index
    /// -1.
    /// </summary>
    public static Vector2 GetRenovationOffset2D(IBusinessSkin skin, int upgradeLevel)
    {
        var offset = GetRenovationOffset(skin, upgradeLevel);
        return new(offset.X, offset.Y);
    }
}

/// <summary>A business card that only shows.</summary>
public class NonInteractableBusinessCardDisplay : BusinessCardDisplay
{
    [Seam("is pressed like any other card")]
    public NonInteractableBusinessCardDisplay() { }
}
