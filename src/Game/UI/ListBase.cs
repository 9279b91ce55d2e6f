/*
 * Keeps a list's data as plain objects and refreshes its rows when the player's idle currency
 * changes. Initialize hands over to SetData, which passes each piece through AddItem, so a
 * subclass can step in at any of these. Rows listen only while they are enabled.
 */
namespace Gildenrow;

/// <summary>Fills a list with one panel for each piece of data.</summary>
public class ListBase : Component
{
    protected readonly List<object> _items = [];

    [Seam("keeps the data; nothing is drawn")]
    public virtual void Initialize<T>(IEnumerable<T> data, Template? panelTemplate, bool maintainScrollPosition = false) where T : class => SetData(data, maintainScrollPosition);

    public virtual void Clear() => _items.Clear();

    public virtual void SetData<T>(IEnumerable<T> data, bool maintainScrollPosition = false) where T : class
    {
        // Adds to the items already held; Clear is what empties the list.
        foreach (var item in data)
            AddItem(item);
    }

    public virtual void AddItem<T>(T itemData) where T : class => _items.Add(itemData);

    public virtual void OnItemBecameVisible(ListPanelItemBase item) => item.Refresh();
}

/// <summary>One row. Its prices depend on the player's cash.</summary>
public abstract class ListPanelItemBase : Component
{
    UserData? _userData;

    public abstract void SetData<T>(T data) where T : class;
    public abstract void Refresh();

    protected override void OnEnabled()
    {
        // Kept so that OnDisabled leaves the same object that was joined here, even if
        // UserData.current has been replaced since. Without player data the row simply does not
        // listen.
        _userData = UserData.current;
        if (_userData != null)
            _userData.onIdleCurrencyChanged += HandleIdleCurrencyChanged;
    }

    protected override void OnDisabled()
    {
        if (_userData != null)
            _userData.onIdleCurrencyChanged -= HandleIdleCurrencyChanged;
        _userData = null;
    }

    void HandleIdleCurrencyChanged(UserData userData, double value, double oldValue) => Refresh();
}
