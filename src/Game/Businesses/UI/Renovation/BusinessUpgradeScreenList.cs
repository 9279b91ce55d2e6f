namespace Gildenrow;

/// <summary>Businesses in a plain list. Its rows find here what a renovation calls.</summary>
public sealed class BusinessUpgradeScreenList : ListBase
{
    public Action<Business>? upgradePurchaseCallback { get; private set; }

    public void Initialize<T>(
        Action<Business> upgradePurchaseCallback, IEnumerable<T> data, Template template, bool maintainScrollPosition = false) where T : class
    {
        this.upgradePurchaseCallback = upgradePurchaseCallback;
        Initialize(data, template, maintainScrollPosition);
    }
}
