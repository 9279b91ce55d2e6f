/*
 * Builds and swaps the house shown for a business skin, keeping the display settings while the
 * house underneath is replaced. GetBusinessDisplay makes an empty display, and SetLevel then
 * destroys the former house, creates the one for the new level and hands it the remembered
 * settings through BusinessLevelDisplay. AnimateToLevel and FadeToLevel go through SetLevel and
 * add a transition. Around a duplication, OnBeforeDuplicate lifts the footprints out of the house
 * into the surrounding map panel and OnAfterDuplicate puts them back, so the two calls belong
 * together.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>The house of a business at one of its renovation levels.</summary>
public sealed class BusinessDisplay : Component, IDuplicationListener
{
    public enum Context { MapScreen, OffscreenUpgradeDialog, UpgradeDialog }

    /// <summary>
    /// Where a footprint came from: its former parent and its place among the siblings at the
    /// moment it was taken out.
    /// </summary>
    readonly record struct ReparentedItem(SceneObject targetObject, SceneObject originalParent, int indexInHierarchy);

    IBusinessSkin _businessSkin = null!;
    Context _context;
    BusinessOrientation _orientation = BusinessOrientation.Right;
    /// <summary>
    /// Kept here as well as passed on, since a BusinessLevelDisplay lasts for one level and its
    /// successor has to be told again.
    /// </summary>
    bool _showFootprintImages = true, _animationsEnabled = true, _businessAnimations = true;
    OpacityGroup? _alphaGroup;
    BusinessLevelDisplay? _currentBusinessLevelDisplay;
    /// <summary>
    /// Set only between OnBeforeDuplicate and OnAfterDuplicate; while it is null, MoveStaticItems
    /// does nothing.
    /// </summary>
    SceneObject? _staticItemsParent;
    readonly List<ReparentedItem> _currentReparentedItems = [];

    /// <summary>
    /// Starts at -1, which differs from level 0, so that a first SetLevel(0) builds a house instead
    /// of returning early.
    /// </summary>
    public int level { get; private set; } = -1;

    public static BusinessDisplay GetBusinessDisplay(IBusinessSkin skin, Context context) =>
        new SceneObject($"{skin.displayName} - BusinessDisplay").Add<BusinessDisplay>(display =>
            (display._businessSkin, display._context) = (skin, context));

    public void SetLevel(int level)
    {
        if (level == this.level)
            return;
        RemoveLevelDisplay();
        // Recorded even if the skin has no visuals and nothing is built.
        this.level = level;
        if (_businessSkin.flatBusinessVisuals is not { Count: > 0 } visuals)
            return;

        // Levels outside the list take the nearest picture: with three visuals, level 5 shows
        // index 2 and level -1 shows index 0.
        var house = Stage.Create(visuals[Math.Clamp(level, 0, visuals.Count - 1)], sceneObject);
        var shown = _currentBusinessLevelDisplay = house.Add<BusinessLevelDisplay>();
        if (_context != Context.MapScreen)
        {
            // Off the map the skin's own offset and scale place the house. The offset lookup
            // counts levels from one while the visuals are indexed from zero, so level 2 takes
            // visuals[2] but the second offset, and levels 0 and 1 share the first offset.
            house.placement.position = BusinessSkinUtils.GetRenovationOffset2D(_businessSkin, level);
            house.placement.scale = new Vector2(_businessSkin.renovationScale);
        }
        shown.SetAnimationsEnabled(_animationsEnabled);
        shown.SetFootprintImages(_showFootprintImages);
        shown.SetSignOrientation(_orientation);
        shown.SetBusinessAnimationsEnabled(_businessAnimations);
        // If the level changes during a duplication, the new house's footprints have to move to
        // the panel as well.
        MoveStaticItems();
    }

    void RemoveLevelDisplay()
    {
        // Moved footprints are no longer children of the house, so destroying the house would
        // leave them behind in the panel.
        foreach (var item in _currentReparentedItems)
            item.targetObject.Destroy();
        _currentReparentedItems.Clear();
        if (_currentBusinessLevelDisplay is not { } shown)
            return;
        // The traveller has to leave the house while its object still exists.
        AutomatedBusinessTraveller.current?.LeaveSceneObject(shown.sceneObject);
        shown.sceneObject.Destroy();
        _currentBusinessLevelDisplay = null;
    }

    /// <summary>The new house appears in a flash of light.</summary>
    public IEnumerator AnimateToLevel(int level, BusinessDisplayConfiguration configuration)
    {
        // Asking for the current level builds nothing new, but the flash still plays.
        SetLevel(level);
        if (_currentBusinessLevelDisplay is not { } shown)
            yield break;
        var length = configuration.lengthOfUpgradeAnimationSeconds;
        try
        {
            // The loop holds on to the house it began with and stops when another level replaces
            // that one. A length of zero skips it, so there is no division by zero.
            for (var time = 0f; time < length && shown.isAlive; time += FrameTime.delta)
            {
                shown.SetAdditiveImageAlpha(configuration.businessUpgradeAnimationCurve.Evaluate(time / length));
                yield return null;
            }
        }
        finally
        {
            // Takes the glow off again, also when the routine is disposed before its end.
            if (shown.isAlive)
                shown.SetAdditiveImageAlpha(0);
        }
    }

    /// <summary>The new house shows through the former one while that fades.</summary>
    public IEnumerator FadeToLevel(int level, float seconds)
    {
        // Has to come before SetLevel, while sceneObject still holds the former house.
        Afterimage.Leave(sceneObject, ScreenManager.current?.effectsContainer, 1, seconds)?.ToFront();
        SetLevel(level);
        try
        {
            for (var time = 0f; time < seconds; time += FrameTime.delta)
            {
                // Rises from 0 to just below 1, and the finally block sets the full 1. With zero
                // seconds the loop is skipped and the house is opaque at once.
                SetCanvasAlpha(time / seconds);
                yield return null;
            }
        }
        finally
        {
            SetCanvasAlpha(1);
        }
    }

    public void SetSignOrientation(BusinessOrientation orientation)
    {
        _orientation = orientation;
        _currentBusinessLevelDisplay?.SetSignOrientation(orientation);
    }

    public void SetFootprintImagesActive(bool isActive)
    {
        _showFootprintImages = isActive;
        _currentBusinessLevelDisplay?.SetFootprintImages(isActive);
    }

    public void ShowFootprintImages() => SetFootprintImagesActive(true);
    public void HideFootprintImages() => SetFootprintImagesActive(false);

    public void SetAnimationsEnabled(bool isEnabled)
    {
        _animationsEnabled = isEnabled;
        _currentBusinessLevelDisplay?.SetAnimationsEnabled(isEnabled);
    }

    public void SetBusinessAnimationsEnabled(bool isEnabled)
    {
        _businessAnimations = isEnabled;
        _currentBusinessLevelDisplay?.SetBusinessAnimationsEnabled(isEnabled);
    }

    /// <summary>
    /// The group is added on first use and sits on this display's own object, so the opacity
    /// outlasts a change of level.
    /// </summary>
    public void SetCanvasAlpha(float alpha) => (_alphaGroup ??= sceneObject.Add<OpacityGroup>()).alpha = alpha;

    public void OnBeforeDuplicate()
    {
        // Outside a map panel nothing is moved, and OnAfterDuplicate then finds an empty list.
        if (_currentBusinessLevelDisplay == null || GetInParents<MapPanelItem>(includeInactive: true) is not { } panel)
            return;
        _staticItemsParent = panel.sceneObject;
        MoveStaticItems();
    }

    void MoveStaticItems()
    {
        if (_staticItemsParent == null || _currentBusinessLevelDisplay is not { } shown)
            return;
        foreach (var item in shown.GetStaticItems())
        {
            // The index must be read before the item leaves. Two footprints at places 0 and 1 are
            // both recorded with 0, because the second moves up once the first is gone.
            _currentReparentedItems.Add(new(item, item.parent!, item.siblingIndex));
            item.SetParent(_staticItemsParent, keepWorldPlacement: true);
            // Places the footprints first in the panel in their own order: 0, 1, 2 and so on.
            item.siblingIndex = _currentReparentedItems.Count - 1;
        }
    }

    public void OnAfterDuplicate()
    {
        // Put back in reverse order: each sibling index was taken after the earlier items had been removed.
        foreach (var item in Enumerable.Reverse(_currentReparentedItems))
        {
            item.targetObject.SetParent(item.originalParent, keepWorldPlacement: true);
            item.targetObject.siblingIndex = item.indexInHierarchy;
        }
        _currentReparentedItems.Clear();
        _staticItemsParent = null;
    }
}
