namespace Gildenrow;

/// <summary>A button that shows a page of its tab group.</summary>
public class SingleTab : Component
{
    SceneObject? _tabDisplay;

    public event Action? OnTabEnabled, OnTabDisabled, OnFocus, OnBlur;

    public SceneObject? tabDisplay => _tabDisplay;
    public bool isEnabled { get; private set; } = true;

    public virtual void Enable(bool value)
    {
        if (isEnabled == value)
            return;
        isEnabled = value;
        if (Get<Button>() is { } button)
            button.interactable = value;
        (value ? OnTabEnabled : OnTabDisabled)?.Invoke();
    }

    public virtual void Focus() => OnFocus?.Invoke();
    public virtual void Blur() => OnBlur?.Invoke();
}

/// <summary>Shows the page of one tab at a time.</summary>
public class TabGroup : Component
{
    SingleTab? _selected;
    bool _isSetup;

    public SingleTab? selected => _selected;

    protected override void OnStarted() => Setup();

    public virtual void Setup()
    {
        if (_isSetup)
            return;
        _isSetup = true;
        foreach (var tab in sceneObject.GetAllInChildren<SingleTab>(true))
        {
            if (tab != _selected)
                HandleTabDeselected(tab);
            tab.Get<Button>()?.onClick.Add(() => SelectTab(tab));
        }
        if (_selected != null)
            HandleTabSelected(_selected);
    }

    public void SelectTab(SingleTab tab)
    {
        if (!tab.isEnabled || tab == _selected)
            return;
        if (_selected != null)
            HandleTabDeselected(_selected);
        HandleTabSelected(tab);
        _selected = tab;
    }

    public virtual void HandleTabDeselected(SingleTab tab)
    {
        tab.Blur();
        tab.tabDisplay?.SetActive(false);
    }

    public virtual void HandleTabSelected(SingleTab tab)
    {
        tab.tabDisplay?.SetActive(true);
        tab.Focus();
    }
}
