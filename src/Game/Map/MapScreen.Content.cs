/*
 * Rebuilds the street when the season or the content changes. OnContentChangedHandler runs a fixed
 * list of steps that replace the bottom cap, the bottom picture and the main character panel, and
 * one of them is HandleNewSeason, which refills the business lists and scrolls to the start. The
 * steps share state through fields: InitializeBottomCap measures the cap, and
 * RefreshBottomCapMapItemsPosition uses that height at the end. Values come from the event's theme
 * during an event, mostly with the permanent settings or a default behind them.
 */
using System.Numerics;

namespace Gildenrow;

// Builds the street's panels and background, anew for each season and content.
public sealed partial class MapScreen
{
    Image? _bottomPanelImg;
    LayoutElement? _mapBgExtension, _mapExtension;
    SceneObject? bottomCapProps, bottomBackgroundItemContainer, _defaultBottomCapBackground, _cachedCustomBottomCap;
    VerticalGroup? bottomCapMapItemsContainer;
    Vector2 _defaultBottomCapDimension;
    float bottomCapContainerHeight;

    public SceneObject? defaultBottomCapBackground => _defaultBottomCapBackground;
    public Vector2 defaultBottomCapDimension => _defaultBottomCapDimension;

    static MapConfigurationData settings => DataManager.instance.permanentMapConfigurationData;
    static EventThemeSettings? theme => DataManager.instance.limitedTimeContent?.themeSettings;

    /// <summary>
    /// Takes the first child until none is left, which relies on Destroy removing the child from
    /// the container at once. If removal were delayed, this loop would not end.
    /// </summary>
    internal static void DestroyChildren(SceneObject container)
    {
        while (container.children.Count > 0)
            container.children[0].Destroy();
    }

    void SetupBusinessDisplay()
    {
        // OfType drops entries without business data. Without a current season the result is null,
        // which the check below treats like an empty season.
        var businesses = SeasonService.instance.currentSeasonData?.activeBusinesses.Select(active => active.businessData)
            .OfType<BusinessData>().ToList();
        // The traveller may stand on a panel that is about to be destroyed.
        BringTravellerHome();
        _mapBusinessBGList.Clear();
        // Past the last season only the quay is left.
        if (businesses is not { Count: > 0 })
        {
            _mapBusinessList.Clear();
            return;
        }
        _mapBusinessBGList.Setup(businesses);
        _mapScreenTopCap.Setup(businesses);
        _mapBusinessList.Setup(businesses);
    }

    /// <summary>
    /// The businesses come first, because the scroll and the characters refer to the panels that
    /// they create.
    /// </summary>
    public void HandleNewSeason()
    {
        SetupBusinessDisplay();
        MainCharacterPanel.RefreshCharacterTrades();
        ScrollToStartingPosition();
        _mainCharacterPanel?.SetupCharacters();
    }

    // Each step by itself: one that fails must not leave the street of the former content standing.
    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        // The order matters. The old panel's characters are cleaned up before
        // UpdateMainCharacterPanel replaces it, and SetupCharacters comes after. The lambdas read
        // the field when they run, so the later ones reach the new panel.
        Action[] steps =
        [
            () => _mainCharacterPanel?.CleanupCharacters(),
            () => InitializeBottomCap(newContent),
            () => ShowBottom(newContent),
            () => UpdateMainCharacterPanel(newContent),
            UpdateBottomAreaPanel,
            BringTravellerHome,
            () => _mainCharacterPanel?.SetupCharacters(),
            StartTraveller,
            () => MultiBuyService.current?.ClearCachedLevelUpPrices(),
            () => ForgetOffsets(oldContent),
            HandleNewSeason,
            () => ForEachPanel(panel => panel.UpdateAfterEventTransition()),
            RefreshBottomCapMapItemsPosition,
        ];
        foreach (var step in steps)
        {
            try
            {
                step();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    /// <summary>
    /// Called with the content being left, so the offsets of the new content stay.
    /// </summary>
    static void ForgetOffsets(UserData.Content content)
    {
        foreach (var kind in CurrencyKind.All)
            UserDataService.instance.ClearCurrencyOffset(kind.currency, content);
    }

    void InitializeBottomCap(UserData.Content content)
    {
        _cachedCustomBottomCap?.Destroy();
        _cachedCustomBottomCap = null;
        // An event without a theme gets props, the default mode and no custom cap. An unknown
        // content throws, which the handler logs before it goes on with the next step.
        var (showsProps, mode, custom) = content switch
        {
            UserData.Content.TimeLimitedEvent =>
                (theme?.showBottomCapProps ?? true, theme?.mapMode ?? BottomMapMode.Default, theme?.customBottomCap),
            UserData.Content.Permanent => (settings.showBottomCapProps, settings.mapMode, settings.customBottomCap),
            _ => throw new ArgumentOutOfRangeException(nameof(content)),
        };
        bottomCapProps?.SetActive(showsProps);
        // Custom mode without a template falls back to the default cap, so the bottom isn't left
        // bare.
        var isCustom = mode == BottomMapMode.Custom && custom != null;
        _defaultBottomCapBackground?.SetActive(!isCustom);
        var shown = isCustom ? _cachedCustomBottomCap = Stage.Create(custom!, bottomBackgroundItemContainer) : _defaultBottomCapBackground;
        // Laid out before the height is read, so that the size is that of the cap now shown.
        placement.LayoutNow();
        bottomCapContainerHeight = shown?.placement.size.Y ?? 0;
    }

    void RefreshBottomCapMapItemsPosition()
    {
        if (bottomCapMapItemsContainer is not { } items)
            return;
        // Makes room for the difference between the caps: one 640 high against a default of 480
        // gives 160, and a lower one gives a negative padding. Both heights are cut to whole
        // numbers before the subtraction.
        items.padding[3] = (int)bottomCapContainerHeight - (int)_defaultBottomCapDimension.Y;
        items.placement.LayoutNow();
    }

    void ShowBottom(UserData.Content content)
    {
        // An event theme without a picture falls back to the permanent one. If that is missing
        // too, the image keeps what it shows.
        if (((content != UserData.Content.Permanent ? theme?.bottomMapSprite : null) ?? settings.bottomMapSprite) is { } bottom)
            _bottomPanelImg?.sprite = bottom;
    }

    void UpdateBottomAreaPanel()
    {
        foreach (var extension in new[] { _mapBgExtension, _mapExtension })
        {
            extension?.preferredHeight = settings.mapCharacterSectionExtension;
            extension?.Changed();
        }
    }

    void UpdateMainCharacterPanel(UserData.Content content)
    {
        if (_mainCharacterPanel is { } old)
        {
            old.CleanupCharacters();
            old.sceneObject.Destroy();
            // Cleared before the template is looked up, so that without a template the field is
            // null and not a destroyed panel. Its users check for null.
            _mainCharacterPanel = null;
        }
        if (DataManager.instance.GetMainMapPanel(content) is not { } template)
            return;
        _mainCharacterPanel = Stage.Create<MainCharacterPanel>(template, _mapBusinessList.sceneObject.parent);
        // Directly behind the business list among its siblings: a list at index 3 puts the panel
        // at 4.
        _mainCharacterPanel.sceneObject.siblingIndex = _mapBusinessList.sceneObject.siblingIndex + 1;
        _mainCharacterPanel.Setup();
    }
}
