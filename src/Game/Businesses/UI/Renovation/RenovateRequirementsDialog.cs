namespace Gildenrow;

/// <summary>What a business needs for its next renovation.</summary>
public sealed class RenovateRequirementsDialog : DialogBase
{
    Text _title = null!;
    UpgradeCardSlot _cardSlot = null!;

    public void Setup(Business business)
    {
        _title.text = business.GetDisplayName() ?? "";
        _cardSlot.Setup(business, business.GetUpgradeCosts()?.cards ?? 0);
    }
}
