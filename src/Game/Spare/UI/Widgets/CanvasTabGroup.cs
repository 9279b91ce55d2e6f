namespace Gildenrow;

/// <summary>Its pages stay awake while they are hidden, so they keep their state.</summary>
public sealed class CanvasTabGroup : TabGroup
{
    public override void HandleTabDeselected(SingleTab tab)
    {
        tab.Blur();
        Show(tab, false);
    }

    public override void HandleTabSelected(SingleTab tab)
    {
        Show(tab, true);
        tab.Focus();
    }

    static void Show(SingleTab tab, bool isShown) => tab.tabDisplay?.GetInChildren<Canvas>(true)?.enabled = isShown;
}
