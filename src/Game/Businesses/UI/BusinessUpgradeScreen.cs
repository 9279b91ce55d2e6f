/*
 * Gives the renovation screen's rows their types: a slot leads to a panel item, which remembers
 * the business passed to its Setup. Both lookups return null, so callers must be ready for no row.
 * The two coroutines end on their first step without waiting.
 */
namespace Gildenrow;

/// <summary>The renovation screen: every business with what its next renovation brings and costs.</summary>
public class BusinessUpgradeScreen : ScreenBase
{
    [Seam("an empty screen")]
    public override void Initialize() { }

    [Seam("knows no rows")]
    public BusinessUpgradePanelItemSlot? GetBusinessPanelItemFromBusinessData(BusinessData businessData) => null;

    [Seam("is over at once")]
    public IEnumerator ShowBusinessUpgrade(Business business)
    {
        yield break;
    }
}

public class BusinessUpgradePanelItemSlot : Component
{
    [Seam("has no row")]
    public BusinessUpgradePanelItem? BusinessUpgradePanelItem => null;
}

public class BusinessUpgradePanelItem : Component
{
    /// <summary>
    /// Null until Setup has run.
    /// </summary>
    public Business? business { get; private set; }

    [Seam("draws nothing")]
    public void Setup(Business business, Action<Business> upgradePurchaseCallback) => this.business = business;

    [Seam("is over at once")]
    public IEnumerator UpdateBusinessImageInScreen()
    {
        yield break;
    }
}
