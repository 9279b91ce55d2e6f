namespace Gildenrow;

/// <summary>Shows a costume in its place while that is on the screen.</summary>
public sealed class CostumeLazyLoader : Component
{
    /// <summary>So little that a prize keeps its colours.</summary>
    public const float GreyOfLocked = 0.25f;

    const float FadeSeconds = 0.2f;

    CostumeDisplay? _costumeDisplay;
    CostumeDisplay.CostumePart _costumePart;
    SceneObject? _costume;
    bool _isVisible;
    int _request;
    UserData.Content _associatedContentMode;
    ScreenManager? _screens;

    /// <summary>Loads the costume even while it is off screen, and keeps it loaded.</summary>
    public bool shouldPreload
    {
        get;
        set
        {
            field = value;
            if (value && !_costume.Exists())
                Load();
        }
    }

    /// <summary>Shows the costume paler, as for a locked one.</summary>
    public bool shouldAddGrayScale { get; set; }

    public void Setup(CostumeDisplay? costumeDisplay, CostumeDisplay.CostumePart costumePart)
    {
        if (costumeDisplay == _costumeDisplay && costumePart == _costumePart)
            return;
        (_costumeDisplay, _costumePart) = (costumeDisplay, costumePart);
        _associatedContentMode = UserDataService.instance.contentMode;
        Clear();
        // The place's own picture shows somebody else, and would be seen until the costume is loaded.
        CostumeDisplay.AddAndScaleTemplateToTransform(null, sceneObject);
        if (_isVisible || shouldPreload)
            Load();
    }

    protected override void OnCreated()
    {
        _screens = ScreenManager.current;
        _screens?.onScreenTransitionFinished += HandleScreenTransitionFinished;
    }

    protected override void OnDestroyed()
    {
        _screens?.onScreenTransitionFinished -= HandleScreenTransitionFinished;
        if (!isKept)
            Unload();
    }

    // What is preloaded stays, until the player has changed to another content.
    bool isKept => shouldPreload && UserDataService.current?.contentMode == _associatedContentMode;

    void HandleScreenTransitionFinished(ScreenID previous, ScreenID current)
    {
        if (current == ScreenID.Map && !_isVisible && !isKept)
            Unload();
    }

    void Unload()
    {
        if (_costume != null)
            _costumeDisplay?.Unload();
        Clear();
    }

    protected override void OnBecameVisible()
    {
        _isVisible = true;
        if (!_costume.Exists())
            Load();
    }

    protected override void OnBecameInvisible()
    {
        _isVisible = false;
        if (!isKept)
            Unload();
    }

    // The request number drops a load that finishes after another costume was asked for.
    void Load()
    {
        var request = ++_request;
        _costumeDisplay?.GetCostumePartAsync(_costumePart, template =>
        {
            if (request == _request && isAlive)
                Place(template);
        });
    }

    void Place(Template? template)
    {
        _costume = CostumeDisplay.AddAndScaleTemplateToTransform(template, sceneObject);
        if (_costume == null)
            return;
        foreach (var image in _costume.GetAllInChildren<Image>(true))
            image.grey = shouldAddGrayScale ? GreyOfLocked : 0;
        if (shouldPreload)
            return;
        Tween.FadeIn(_costume, FadeSeconds).Unscaled();
    }

    void Clear()
    {
        _request++;
        if (_costume.Exists())
            _costume.Destroy();
        _costume = null;
    }
}
