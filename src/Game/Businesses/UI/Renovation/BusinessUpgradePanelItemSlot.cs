namespace Gildenrow;

/// <summary>The fixed place of a business in a list. It borrows a row while it can be seen.</summary>
public sealed class BusinessUpgradePanelItemSlot : Component
{
    VisibilityNotifier _visibilityNotifier = null!;
    BusinessData? _businessData;
    BusinessUpgradePanelItem? _businessDisplay;
    Action<Business>? _onBusinessPressed;
    ObjectPool? _rows;

    public BusinessData? BusinessData => _businessData;
    public BusinessUpgradePanelItem? BusinessUpgradePanelItem => _businessDisplay;

    public void Setup(BusinessData businessData, Action<Business> onBusinessPressed, ObjectPool rows)
    {
        (_businessData, _onBusinessPressed, _rows) = (businessData, onBusinessPressed, rows);
        _visibilityNotifier.OnVisibilityUpdate -= HandleVisibilityUpdate;
        _visibilityNotifier.OnVisibilityUpdate += HandleVisibilityUpdate;
    }

    public void HandleVisibilityUpdate(bool isVisible)
    {
        if (isVisible)
        {
            UpdateRender();
            _businessDisplay?.OnScreenEnter();
        }
        else if (sceneObject.activeInHierarchy)
        {
            Clear();
        }
    }

    public void UpdateRender()
    {
        if (_businessDisplay == null
            && UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, _businessData) is Business business)
        {
            _businessDisplay = _rows!.Take(sceneObject).Get<BusinessUpgradePanelItem>();
            _businessDisplay!.Setup(business, _onBusinessPressed!);
        }
        _businessDisplay?.placement.Stretch();
    }

    public void Clear()
    {
        if (_businessDisplay is not { isAlive: true } row)
            return;
        _businessDisplay = null;
        row.Cleanup();
        _rows!.Give(row.sceneObject);
    }
}
