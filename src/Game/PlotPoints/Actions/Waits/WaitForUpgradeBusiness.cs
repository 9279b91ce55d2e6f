/*
 * Waits on the map until a business has reached _level, which earlier upgrades may have done;
 * without the business it ends at once.
 */
namespace Gildenrow;

public sealed class WaitForUpgradeBusiness : WaitingAction
{
    AssetReferenceBusinessData _business = new();
    int _level = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (_business.asset is { } data && UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, data) is Business business)
            yield return AwaitPlayer(plotPoint, () => business.level >= _level, ScreenID.Map);
    }
}
