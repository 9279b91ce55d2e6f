/*
 * Dresses an event's business in the visuals of an existing BusinessData, reached through house.
 * The name and the unlocking plot point are its own; everything else is forwarded. Where house is
 * null, each member falls back to null, false or an empty value, so callers needn't check for it.
 */
namespace Gildenrow;

/// <summary>An event's business wears the house of one on the street.</summary>
public sealed class EventBusinessSkinData : AbstractSkin<BusinessData>, IBusinessSkin, IViewData
{
    AssetReferenceBusinessData _businessDisplay = new();
    AssetReferencePlotPointSequenceData _unlockBusinessPlotPointAssetReference = new();
    LocalizableString _displayName = new();

    BusinessData? house => _businessDisplay.asset;

    public string displayName => _displayName.GetLocalized();
    public Sprite? iconSprite => house?.iconSprite;
    public List<Template>? flatBusinessVisuals => house?.flatBusinessVisuals;
    public bool hasFlatBusinessVisuals => house is { hasFlatBusinessVisuals: true };
    public Sprite? smallIconSprite => house?.smallIconSprite;
    public string description => house?.description ?? "";
    public bool isTopBusiness => house is { isTopBusiness: true };
    public PlotPointSequenceData? unlockBusinessPlotPoint => _unlockBusinessPlotPointAssetReference.assetWithoutCaching;
    public LocalizableString businessOffSeasonUpgradeDialog => house?.businessOffSeasonUpgradeDialog ?? new();
    /// <summary>
    /// The fallback is a new list at each read, so nothing added to it is kept.
    /// </summary>
    public List<System.Numerics.Vector3> businessRenovationOffsets => house?.businessRenovationOffsets ?? [];
    /// <summary>
    /// A scale of 1 leaves the size unchanged.
    /// </summary>
    public float renovationScale => house?.renovationScale ?? 1;
}
