/*
 * Waits on the map until one business has been collected from _count times.
 */
namespace Gildenrow;

public sealed class WaitForCollect : EventWait
{
    AssetReferenceBusinessData _business = new();
    /// <summary>
    /// With 2, the first collection leaves the wait running and the second ends it.
    /// </summary>
    int _count = 1;

    protected override ScreenID place => ScreenID.Map;

    protected override int times => _count;

    protected override Action? Listen(Action happened)
    {
        if (Owned<Business>(UpgradeableType.Business, _business.asset) is not { } business)
            return null;
        void Handle(Business collected, double amount) => happened();
        business.onCollected += Handle;
        return () => business.onCollected -= Handle;
    }
}
