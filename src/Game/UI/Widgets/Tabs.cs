/*
 * Holds two kinds of tab. A TabGroup finds the SingleTab children, listens to their buttons and
 * moves the selection between them by calling Focus and Blur and showing or hiding pages;
 * CanvasTabGroup replaces only the showing and hiding, and SettingsTab adds a colour. Tab belongs
 * to no such group: it follows its own Toggle and asks BadgeNotificationService whether to show
 * its mark.
 */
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
        // Setting the same value again raises no event.
        if (isEnabled == value)
            return;
        isEnabled = value;
        // The button is brought in line before the event, so listeners find flag and button
        // agreeing.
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
        // OnStarted calls this too, so an earlier call by hand must not lead to doubled click
        // handlers.
        if (_isSetup)
            return;
        _isSetup = true;
        foreach (var tab in sceneObject.GetAllInChildren<SingleTab>(true))
        {
            // The selected tab is left out here and shown after the loop, when all the others are
            // already hidden.
            if (tab != _selected)
                HandleTabDeselected(tab);
            tab.Get<Button>()?.onClick.Add(() => SelectTab(tab));
        }
        if (_selected != null)
            HandleTabSelected(_selected);
    }

    public void SelectTab(SingleTab tab)
    {
        // Choosing the current tab again does nothing, so its events are not repeated.
        if (!tab.isEnabled || tab == _selected)
            return;
        if (_selected != null)
            HandleTabDeselected(_selected);
        HandleTabSelected(tab);
        // Until here selected returns the former tab, also to listeners of OnBlur and OnFocus.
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

/// <summary>Its pages stay awake while they are hidden, so they keep their state.</summary>
public sealed class CanvasTabGroup : TabGroup
{
    /// <summary>
    /// Leaves out the base method, which would deactivate the whole page.
    /// </summary>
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

    /// <summary>
    /// Switches only the Canvas found in the page, so the page's object stays active. A tab without
    /// a page or canvas is passed over.
    /// </summary>
    static void Show(SingleTab tab, bool isShown) => tab.tabDisplay?.GetInChildren<Canvas>(true)?.enabled = isShown;
}

/// <summary>A tab that changes its colour when it is chosen.</summary>
public sealed class SettingsTab : SingleTab
{
    Graphic image = null!;
    Colour selectedColor = Colour.White, color = Colour.White;

    public override void Focus()
    {
        // The colour is set before the base raises OnFocus, so listeners see the new one.
        image.colour = selectedColor;
        base.Focus();
    }

    public override void Blur()
    {
        image.colour = color;
        base.Blur();
    }
}

/// <summary>A tab of its own with a mark for what is new.</summary>
public sealed class Tab : Component
{
    public enum TabType { None, Special, AutoBiz, Unlock, CashUpgrades, CoinUpgrades }

    TabType tabType;
    Toggle _toggle = null!;
    SceneObject notificationImage = null!;
    OpacityGroup selectedState = null!;
    BadgeNotificationService? _badges;
    Func<bool>? _check;

    protected override void OnCreated() => _toggle.onChanged += ShowSelected;

    /// <summary>
    /// Until this has run, _check is null and Check does nothing.
    /// </summary>
    public void Initialize()
    {
        notificationImage.SetActive(false);
        _badges = BadgeNotificationService.instance;
        _badges?.OnAffordableItemChanged += Check;
        // Only Unlock tabs have a condition. The other types keep a null check, so their mark
        // stays as hidden above.
        _check = tabType == TabType.Unlock ? () => _badges is { hasBreakpoints: true } : null;
        // The toggle reports changes only, so its present state is applied by hand.
        ShowSelected(_toggle.isOn);
    }

    /// <summary>
    /// Catches up when the tab appears, as the service may have been set up since the last check.
    /// </summary>
    protected override void OnEnabled() => Check();

    protected override void OnDestroyed()
    {
        _toggle.onChanged -= ShowSelected;
        _badges?.OnAffordableItemChanged -= Check;
    }

    void ShowSelected(bool isOn) => selectedState.alpha = isOn ? 1 : 0;

    void Check()
    {
        // While the service is not set up, the mark keeps its last state.
        if (_check != null && _badges is { isSetup: true })
            notificationImage.SetActive(_check());
    }
}
