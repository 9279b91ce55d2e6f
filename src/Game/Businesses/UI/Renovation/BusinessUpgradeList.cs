namespace Gildenrow;

/// <summary>One list of the renovation screen: a place for every business, and rows only for those on the screen.</summary>
public sealed class BusinessUpgradeList : Component
{
    const int RowsMadeInAdvance = 2;

    Template _businessUpgradeTemplate = null!, _businessUpgradePanelItemSlotTemplate = null!;
    SceneObject _businessUpgradeContainer = null!;
    SceneObject? _heading;
    bool _showActiveBusinesses = false;

    readonly List<BusinessUpgradePanelItemSlot> _businessSlots = [];
    ObjectPool? _rows;

    public void Setup(Action<Business> callback)
    {
        _rows ??= MakeRows();
        var season = SeasonService.instance.currentSeasonData;
        var businesses = _showActiveBusinesses
            ? (season?.activeBusinesses ?? []).Select(entry => entry.businessData).OfType<BusinessData>()
            : DataManager.instance.allBusinessDatas.Where(data => season?.IsBusinessActive(data) != true);
        foreach (var data in businesses)
            SetupBusiness(callback, data);
        _heading?.SetActive(_businessSlots.Count > 0);
    }

    ObjectPool MakeRows()
    {
        var rows = new ObjectPool(_businessUpgradeTemplate, sceneObject);
        foreach (var row in Enumerable.Range(0, RowsMadeInAdvance).Select(_ => rows.Take()).ToArray())
            rows.Give(row);
        return rows;
    }

    void SetupBusiness(Action<Business> callback, BusinessData businessData)
    {
        var slot = Stage.Create<BusinessUpgradePanelItemSlot>(_businessUpgradePanelItemSlotTemplate, _businessUpgradeContainer);
        slot.sceneObject.name = businessData.name;
        slot.Setup(businessData, callback, _rows!);
        _businessSlots.Add(slot);
    }

    public void Clear()
    {
        foreach (var slot in _businessSlots)
        {
            slot.Clear();
            slot.sceneObject.Destroy();
        }
        _businessSlots.Clear();
    }

    public BusinessUpgradePanelItemSlot? GetBusinessPanelItemFromBusinessData(BusinessData? businessData) =>
        _businessSlots.Find(slot => slot.BusinessData == businessData);
}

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
        if (_businessDisplay == null && UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, _businessData) is Business business)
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
