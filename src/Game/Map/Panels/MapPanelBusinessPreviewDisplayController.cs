/*
 * Shows one business house in a panel of the viewer. On start the panel subscribes to the
 * BusinessViewer only if it is of the kind the viewer uses, and otherwise hides its parts. Init
 * creates the house on its first call, and Upgrade does nothing before that. The toggles find
 * their parts by the paths in Parts, below the panel's first child.
 */
namespace Gildenrow;

/// <summary>A panel of the viewer: the house with or without what the map puts around it.</summary>
public sealed class MapPanelBusinessPreviewDisplayController : Component
{
    // The part of a panel, and where the panel's template has it.
    static readonly (string key, string path)[] Parts =
    [
        ("Collect", "collect"), ("Automate", "automate"), ("Customers", "customers"), ("Timer", "timer-place"),
        ("Signs", "signs"), ("Buy", "build"), ("Characters", "person-1"),
    ];

    public static readonly string[] Keys = [.. Parts.Select(part => part.key).Distinct()];

    BusinessOrientation _orientation = BusinessOrientation.Right;
    bool _isTopPanel = false;
    AssetReferenceArtConfigurationData _artConfigurationData = new();
    BusinessDisplay? _currentAnimatedBusiness;
    bool _uiEnabled = true;

    public bool isTopPanel => _isTopPanel;

    protected override void OnStarted()
    {
        if (BusinessViewer.Instance!.UsesTopPanel == isTopPanel)
            BusinessViewer.Instance.Subscribe(this);
        else
            ToggleUI(false);
    }

    protected override void OnDestroyed() => BusinessViewer.Instance?.Unsubscribe(this);

    public void Init()
    {
        // A repeated call keeps the house and only applies the orientation and the visibility
        // again.
        if (_currentAnimatedBusiness == null)
        {
            _currentAnimatedBusiness = BusinessDisplay.GetBusinessDisplay(
                BusinessViewer.Instance!.GetBusinessData(), BusinessDisplay.Context.MapScreen);
            _currentAnimatedBusiness.sceneObject.SetParent(sceneObject.children[0].Find("house"));
        }
        _currentAnimatedBusiness.SetSignOrientation(_orientation);
        ToggleUI(_uiEnabled);
    }

    public void Upgrade(int level, bool isAnimated)
    {
        if (_currentAnimatedBusiness is not { } house)
            return;
        if (isAnimated)
            StartRoutine(house.AnimateToLevel(level, _artConfigurationData.asset!.businessDisplayConfiguration));
        else
            house.SetLevel(level);
    }

    public void ToggleUI() => ToggleUI(!_uiEnabled);

    public void ToggleUI(bool enabled)
    {
        _uiEnabled = enabled;
        // A path that this panel's template lacks gives null and is skipped.
        foreach (var (_, path) in Parts)
            Part(path)?.SetActive(enabled);
    }

    /// <summary>
    /// Flips each matching part from its own state and leaves _uiEnabled alone, so the next
    /// ToggleUI() still starts from the last state set for the whole panel.
    /// </summary>
    public void ToggleUI(string key)
    {
        foreach (var (_, path) in Parts.Where(part => part.key == key))
            if (Part(path) is { } part)
                part.SetActive(!part.activeSelf);
    }

    SceneObject? Part(string path) => sceneObject.children[0].Find(path);
}
