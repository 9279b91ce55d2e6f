/*
 * Waits on the map for the purchase event of one business, and ends at once where Owned finds no
 * such business.
 */
namespace Gildenrow;

public sealed class WaitForBuyBusiness : EventWait
{
    AssetReferenceBusinessData _business = new();

    protected override ScreenID place => ScreenID.Map;

    protected override Action? Listen(Action happened)
    {
        if (Owned<Business>(UpgradeableType.Business, _business.asset) is not { } business)
            return null;
        void Handle(AbstractBusiness bought) => happened();
        business.onPurchased += Handle;
        return () => business.onPurchased -= Handle;
    }
}
