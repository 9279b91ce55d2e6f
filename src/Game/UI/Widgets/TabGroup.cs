/*
 * Keeps one SingleTab selected among its children. Setup blurs the others, wires each tab's button
 * to SelectTab and shows the selected tab, if there is one; SelectTab then swaps pages through the
 * two virtual handlers.
 */
namespace Gildenrow;

/// <summary>Shows the page of one tab at a time.</summary>
public class TabGroup : Component
{
    SingleTab? _selected;
    bool _isSetup;

    public SingleTab? selected => _selected;

    protected override void OnStarted() => Setup();

    public virtual void Setup()
    {
        // A second pass would add another click handler to each button.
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
        // Set last, so selected still names the former tab while the handlers and their events
        // run.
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
