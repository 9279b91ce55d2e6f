/*
 * Ties a place on the street to its business data and to its side, both of which Setup stores for
 * MapScreen's lookups and animations.
 */
namespace Gildenrow;

/// <summary>
/// Numbered from 1, so a panel before its Setup holds 0, which is neither side.
/// </summary>
public enum BusinessOrientation { Left = 1, Right = 2 }

/// <summary>One business on the street.</summary>
public sealed class MapPanelItem : Component
{
    public Business? business { get; private set; }
    public BusinessData? businessData { get; private set; }
    public BusinessOrientation businessOrientation { get; private set; }

    [Seam("shows nothing")]
    public void Setup(BusinessData businessData, BusinessOrientation orientation, MapScreen mapScreen) =>
        (this.businessData, businessOrientation) = (businessData, orientation);

    [Seam("shows nothing")]
    public void UpdateDisplay(bool showCustomerEffect = false) { }

    [Seam("buys nothing")]
    public void BuyButtonTapped() { }

    [Seam("buys nothing")]
    public void UpgradeButtonTapped() { }

    [Seam("collects nothing")]
    public void CollectPayoutTapped() { }
}
