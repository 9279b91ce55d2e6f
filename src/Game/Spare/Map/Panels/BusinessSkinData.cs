/*
 * Holds the authored look of a business and gives it out through read-only properties. Texts are
 * localized on each read, and assets are taken from their references on each read, except for the
 * flat visuals, which this class caches itself.
 */
using System.Numerics;

namespace Gildenrow;

public sealed class BusinessSkinData : AbstractSkin<BusinessData>, IBusinessSkin, IViewData
{
    LocalizableString _displayName = new(), _description = new(), _businessOffSeasonUpgradeDialog = new();
    AssetReferenceSprite _iconSpriteAssetReference = new(), _smallIconSpriteAssetReference = new();
    AssetReferenceTemplate _businessVisualAssetReference = new();
    AssetReferenceTemplate[] _flatBusinessVisualsAssetReference = [];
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
    /// <summary>
    /// Callers get the list itself, so a change to it changes the skin.
    /// </summary>
    public List<Vector3> businessRenovationOffsets => _businessRenovationOffsets;
    public float renovationScale => _renovationScale;
    public bool hasFlatBusinessVisuals => flatBusinessVisuals.Count > 0;

    /// <summary>
    /// An empty cache counts as not yet resolved and is tried again. Once one template is found the
    /// list stays: if two of three references have assets at that read, the third is left out.
    /// Missing ones are dropped, so positions can differ from the authored array.
    /// </summary>
    public List<Template> flatBusinessVisuals => _flatBusinessVisualsCache.Count > 0
        ? _flatBusinessVisualsCache
        : _flatBusinessVisualsCache = _flatBusinessVisualsAssetReference.Select(reference => reference.asset).OfType<Template>().ToList();
}
