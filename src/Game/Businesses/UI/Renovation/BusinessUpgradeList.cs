namespace Gildenrow;

/// <summary>One list of the renovation screen: a place for every business, and rows only for those on the screen.</summary>
public sealed class BusinessUpgradeList : Component
{
    const int RowsMadeInAdvance = 2;

    Template _businessUpgradeTemplate = null!, _businessUpgradePanelItemSlotTemplate = null!;
    SceneObject _businessUpgradeContainer = null!;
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
