namespace Gildenrow;

/// <summary>Businesses in a plain list. A row that renovates its business calls back through it.</summary>
public sealed class BusinessUpgradeScreenList : ListBase
{
    public Action<Business>? upgradePurchaseCallback { get; private set; }

    public void Initialize<T>(Action<Business> upgradePurchaseCallback, IEnumerable<T> data, Template template,
        bool maintainScrollPosition = false) where T : class
    {
        this.upgradePurchaseCallback = upgradePurchaseCallback;
        Initialize(data, template, maintainScrollPosition);
    }
}
