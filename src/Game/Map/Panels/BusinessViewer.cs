/*
 * Loads the asset bundles, then shows one business on the subscribed preview controllers and in
 * two dialog containers, with all of them kept at the same level. Load prepares the dialog houses
 * and the controllers and ends with ShowLevel(0), through which the later level changes go too.
 * Controllers join and leave through Subscribe and Unsubscribe.
 */
namespace Gildenrow;

/// <summary>
/// For those who draw houses: shows one business at rising levels on both sides of the street, on the renovation screen and in
/// the off-season dialog. Opens with "--template BusinessViewer".
/// </summary>
public sealed class BusinessViewer : Component
{
    const string BUSINESS_UPGRADE_KEY = "Business Upgrade", OFFSEASON_UPGRADE_KEY = "Off Season Upgrade";

    AssetReferenceBusinessData _businessData = new();
    SceneObject _businessUpgradeScreen = null!, _businessUpgradeScreenContainer = null!;
    SceneObject _offSeasonUpgradeDialog = null!, _offSeasonUpgradeDialogContainer = null!;
    Text? _levelText;
    bool _usesTopPanel = false;
    /// <summary>
    /// The dialog houses by key; ShowLevel sets their level directly, without the animation that
    /// the controllers may play.
    /// </summary>
    readonly Dictionary<string, BusinessDisplay> _uiBusinessInstances = [];
    readonly List<MapPanelBusinessPreviewDisplayController> _controllers = [];

    public static BusinessViewer? Instance { get; private set; }
    /// <summary>The parts of a panel that can be hidden one by one.</summary>
    public static IReadOnlyList<string> UiKeys => MapPanelBusinessPreviewDisplayController.Keys;
    /// <summary>Shows the house on the panels at the top of the street in place of the ordinary ones.</summary>
    public bool UsesTopPanel => _usesTopPanel;
    public int Level { get; private set; }

    /// <summary>
    /// Throws if the asset isn't there, so callers have to wait until Load has brought in the
    /// bundles.
    /// </summary>
    public BusinessData GetBusinessData() =>
        _businessData.asset ?? throw new InvalidOperationException($"There is no business {_businessData.path}.");

    public void Subscribe(MapPanelBusinessPreviewDisplayController controller) => _controllers.Add(controller);
    public void Unsubscribe(MapPanelBusinessPreviewDisplayController controller) => _controllers.Remove(controller);

    protected override void OnCreated()
    {
        // The first living viewer stays and a later one destroys itself. An Instance that is no
        // longer alive is replaced.
        if (Instance is { isAlive: true })
            sceneObject.Destroy();
        else
            Instance = this;
    }

    protected override void OnStarted()
    {
        FrameTime.targetFrameRate = 30;
        StartLoad();
    }

    public void StartLoad() => TaskManager.CreateTask(Load()).Start();

    IEnumerator Load()
    {
        var assets = AssetManager.Instance;
        yield return assets.Initialize(null, Log.Exception, "");
        yield return assets.LoadAllAssetBundles(null, Log.Exception);
        // The business data and the templates and art for its house come from these bundles, so
        // building waits until all three are in.
        yield return new WaitUntil(() => assets.IsBundleLoaded("data") && assets.IsBundleLoaded(Constants.TEMPLATES_ASSET_BUNDLE_NAME)
            && assets.IsBundleLoaded(Constants.ART_ASSET_BUNDLE_NAME));
        AddDialogVisual(BUSINESS_UPGRADE_KEY, BusinessDisplay.Context.UpgradeDialog, _businessUpgradeScreenContainer);
        AddDialogVisual(OFFSEASON_UPGRADE_KEY, BusinessDisplay.Context.OffscreenUpgradeDialog, _offSeasonUpgradeDialogContainer);
        // Controllers are initialised before ShowLevel asks them to upgrade.
        InitAll();
        ShowLevel(0, false);
    }

    public void InitAll() => _controllers.ForEach(controller => controller.Init());

    void AddDialogVisual(string key, BusinessDisplay.Context context, SceneObject container)
    {
        // The display is still empty here; its house appears when ShowLevel sets a level.
        var house = _uiBusinessInstances[key] = BusinessDisplay.GetBusinessDisplay(GetBusinessData(), context);
        house.sceneObject.SetParent(container);
        house.HideFootprintImages();
    }

    void ShowLevel(int level, bool isAnimated)
    {
        Level = level;
        _levelText?.text = $"{GetBusinessData().displayName}, level {level}";
        foreach (var controller in _controllers)
            controller.Upgrade(level, isAnimated);
        foreach (var house in _uiBusinessInstances.Values)
            house.SetLevel(level);
    }

    public void IncrementLevel() => UpgradeAll();
    /// <summary>
    /// Stops at the highest level: with a maximum of 5, a call at level 5 shows 5 again, with the
    /// animation requested.
    /// </summary>
    public void UpgradeAll() => ShowLevel(Math.Min(Level + 1, GetBusinessData().GetMaxLevel()), true);
    /// <summary>
    /// Goes back to level 0 without animation and without calling Init on the controllers.
    /// </summary>
    public void ReInitAll() => ShowLevel(0, false);
    public void ToggleAllUI() => _controllers.ForEach(controller => controller.ToggleUI());
    public void DisableUIElement(string key) => _controllers.ForEach(controller => controller.ToggleUI(key));

    public void ToggleBusinessUpgradeScreen() => Toggle(_businessUpgradeScreen, _offSeasonUpgradeDialog);
    public void ToggleOffSeasonUpgradeDialog() => Toggle(_offSeasonUpgradeDialog, _businessUpgradeScreen);

    static void Toggle(SceneObject shown, SceneObject hidden)
    {
        // Flips one screen and always hides the other, so the two are never open together after a
        // toggle.
        shown.SetActive(!shown.activeSelf);
        hidden.SetActive(false);
    }
}
