/*
 * Supplies the name, the description and the opening and closing stories of a season as an
 * ISeasonSkin. Each read localizes the text or goes through the asset reference anew, so the class
 * keeps no resolved value that could go stale.
 */
namespace Gildenrow;

/// <summary>How an event tells of a season.</summary>
public class SeasonSkinData : AbstractSkin<SeasonData>, ISeasonSkin
{
    LocalizableString _displayName = new();
    LocalizableString _description = new();
    AssetReferencePlotPointSequenceData _introPlotPointSequenceDataAssetReference = new();
    AssetReferencePlotPointSequenceData _endSeasonPlotPointSequenceDataAssetReference = new();

    /// <summary>
    /// The unresolved text, for callers that localize it themselves.
    /// </summary>
    public LocalizableString localizableDisplayName => _displayName;
    public virtual string displayName => _displayName.GetLocalized();
    public virtual string description => _description.GetLocalized();
    public virtual PlotPointSequenceData? introPlotPointSequenceData => _introPlotPointSequenceDataAssetReference.assetWithoutCaching;
    public virtual PlotPointSequenceData? endSeasonPlotPointSequenceData =>
        _endSeasonPlotPointSequenceDataAssetReference.assetWithoutCaching;
}
