/*
 * Speeds up the player's business for the given data, and does nothing when the asset, the user
 * data or the business is missing.
 */
namespace Gildenrow;

public sealed class SpeedUpBusiness : PlotPointAction
{
    AssetReferenceBusinessData _business = new();

    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        if (_business.asset is { } data)
            (UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, data) as Business)?.SpeedUp();
    }
}
