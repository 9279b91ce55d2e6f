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
    readonly Dictionary<string, BusinessDisplay> _uiBusinessInstances = [];

    public static BusinessViewer? Instance { get; private set; }
    public int Level { get; private set; }

    public BusinessData GetBusinessData() => _businessData.asset ?? throw new InvalidOperationException($"There is no business {_businessData.path}.");

    List<MapPanelBusinessPreviewDisplayController> controllers => GetAllInChildren<MapPanelBusinessPreviewDisplayController>(includeInactive: true);

    protected override void OnCreated()
    {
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
        yield return assets.Initialize(null, Debug.LogException, "");
        yield return assets.LoadAllAssetBundles(null, Debug.LogException);
        yield return new WaitUntil(() => assets.IsBundleLoaded("data") && assets.IsBundleLoaded(Constants.TEMPLATES_ASSET_BUNDLE_NAME) && assets.IsBundleLoaded(Constants.ART_ASSET_BUNDLE_NAME));
        AddDialogVisual(BUSINESS_UPGRADE_KEY, BusinessDisplay.Context.UpgradeDialog, _businessUpgradeScreenContainer);
        AddDialogVisual(OFFSEASON_UPGRADE_KEY, BusinessDisplay.Context.OffscreenUpgradeDialog, _offSeasonUpgradeDialogContainer);
        controllers.ForEach(controller => controller.Init());
        ShowLevel(0, false);
    }

    void AddDialogVisual(string key, BusinessDisplay.Context context, SceneObject container)
    {
        var house = _uiBusinessInstances[key] = BusinessDisplay.GetBusinessDisplay(GetBusinessData(), context);
        house.sceneObject.SetParent(container);
        house.HideFootprintImages();
    }

    void ShowLevel(int level, bool isAnimated)
    {
        Level = level;
        _levelText?.text = $"{GetBusinessData().displayName}, level {level}";
        foreach (var controller in controllers)
            controller.Upgrade(level, isAnimated);
        foreach (var house in _uiBusinessInstances.Values)
            house.SetLevel(level);
    }

    public void IncrementLevel() => ShowLevel(Math.Min(Level + 1, GetBusinessData().GetMaxLevel()), true);
    public void ReInitAll() => ShowLevel(0, false);
    public void ToggleAllUI() => controllers.ForEach(controller => controller.ToggleUI());

    public void ToggleBusinessUpgradeScreen() => Toggle(_businessUpgradeScreen, _offSeasonUpgradeDialog);
    public void ToggleOffSeasonUpgradeDialog() => Toggle(_offSeasonUpgradeDialog, _businessUpgradeScreen);

    static void Toggle(SceneObject shown, SceneObject hidden)
    {
        shown.SetActive(!shown.activeSelf);
        hidden.SetActive(false);
    }
}

/// <summary>A panel of the viewer: the house with or without what the map puts around it.</summary>
public sealed class MapPanelBusinessPreviewDisplayController : Component
{
    // The part of a panel, and where the panel's template has it.
    static readonly (string key, string path)[] Parts =
    [
        ("Collect", "collect"), ("Automate", "automate"), ("Customers", "customers"), ("Timer", "timer"), ("Signs", "signs"), ("Buy", "build"), ("Buy", "plot-sign"), ("Characters", "person-1"),
    ];

    BusinessOrientation _orientation = BusinessOrientation.Right;
    AssetReferenceArtConfigurationData _artConfigurationData = new();
    BusinessDisplay? _currentAnimatedBusiness;
    bool _uiEnabled = true;

    public void Init()
    {
        if (_currentAnimatedBusiness == null)
        {
            _currentAnimatedBusiness = BusinessDisplay.GetBusinessDisplay(BusinessViewer.Instance!.GetBusinessData(), BusinessDisplay.Context.MapScreen);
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
        foreach (var (_, path) in Parts)
            Part(path)?.SetActive(enabled);
    }

    public void ToggleUI(string key)
    {
        foreach (var (_, path) in Parts.Where(part => part.key == key))
            if (Part(path) is { } part)
                part.SetActive(!part.activeSelf);
    }

    SceneObject? Part(string path) => sceneObject.children[0].Find(path);
}
