namespace Gildenrow;

/// <summary>Fills a list with one panel for each piece of data; only what can be seen has a panel.</summary>
public class ListBase : Component
{
    protected ListView _listView = null!;
    readonly List<object> _items = [];
    // The scroll position, measured from the top so that it stays valid when rows are added.
    float _verticalScrollValue;

    public virtual void Initialize<T>(IEnumerable<T> data, Template panelTemplate, bool maintainScrollPosition = false) where T : class
    {
        _listView.row = panelTemplate;
        SetData(data, maintainScrollPosition);
    }

    public virtual void Clear()
    {
        var value = 1 - _listView.scroll.verticalPosition;
        _verticalScrollValue = float.IsNaN(value) ? 0 : value;
        _items.Clear();
        ShowRows();
    }

    /// <summary>Adds to the rows that are there already.</summary>
    public virtual void SetData<T>(IEnumerable<T> data, bool maintainScrollPosition = false) where T : class
    {
        _items.AddRange(data);
        ShowRows();
        if (maintainScrollPosition)
            _listView.scroll.verticalPosition = 1 - _verticalScrollValue;
    }

    public virtual void AddItem<T>(T itemData) where T : class
    {
        _items.Add(itemData);
        ShowRows();
    }

    void ShowRows() => _listView.Show(_items.Count, (row, index) =>
    {
        if (row.Get<ListPanelItemBase>() is { } panel)
            OnItemBecameVisible(panel, _items[index]);
    });

    protected virtual void OnItemBecameVisible(ListPanelItemBase panel, object itemData)
    {
        panel.SetData(itemData);
        panel.Refresh();
    }
}

/// <summary>One row. Its prices depend on the player's cash.</summary>
public abstract class ListPanelItemBase : Component
{
    UserData? _userData;

    public abstract void SetData<T>(T data) where T : class;
    public abstract void Refresh();

    protected override void OnEnabled()
    {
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
