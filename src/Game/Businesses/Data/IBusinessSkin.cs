namespace Gildenrow;

/// <summary>How a business is called and looks in the content that plays now.</summary>
public interface IBusinessSkin : IViewData
{
    string displayName { get; }
    Sprite? iconSprite { get; }
    List<Template>? flatBusinessVisuals { get; }
    bool hasFlatBusinessVisuals { get; }
    Sprite? smallIconSprite { get; }
    string description { get; }
    bool isTopBusiness { get; }
    PlotPointSequenceData? unlockBusinessPlotPoint { get; }
    LocalizableString businessOffSeasonUpgradeDialog { get; }
    List<System.Numerics.Vector3> businessRenovationOffsets { get; }
    float renovationScale { get; }
}
