using System.Numerics;

namespace Gildenrow;

/// <summary>
/// Darkens everything but what the player should look at. That is lifted out of its layout and lies above the dim,
/// while an empty object keeps its place.
/// </summary>
public sealed class DimScreen : Component
{
    public static readonly Colour DIM_SCREEN_DEFAULT_COLOUR = new(0, 0, 0, 0.5f);
    const float DIM_SCREEN_IMAGE_ENABLE_THRESHOLD = 0.01f, ClearAlpha = 0.1f;
    const string LiftedLayer = "Effects";

    Graphic? _dimImage;
    SceneObject _disabledContainer = null!;
    Template? _glow;

    readonly Dictionary<SceneObject, Reference> _references = [];

    public event Action? OnPlayerTap;

    /// <summary>What is needed to put a lifted object back.</summary>
    sealed record Reference(SceneObject placeholder, Vector2 scale, int sortingOrder, string sortingLayer,
        List<IDuplicationListener> listeners)
    {
        public SceneObject? glow;
    }

    public static bool IsActive() => PlotPointDialog.dimScreen is { isAlive: true };
    public static DimScreen? GetDimScreen() => IsActive() ? PlotPointDialog.dimScreen!.Get<DimScreen>() : null;

    public static DimScreen? GetOrCreateDimScreen()
    {
        if (GetDimScreen() is { } present)
            return present;
        if (DataManager.instance.coreConfigurationData.dimScreenAssetReference.asset is not { } template
            || HudManager.current?.effectsContainer is not { } container)
            return null;
        var dim = Stage.Create<DimScreen>(template, container);
        dim.sceneObject.siblingIndex = 0;
        PlotPointDialog.dimScreen = dim.sceneObject;
        if (ScreenManager.current?.TakeFadingDark() is > 0 and var dark)
            dim._dimImage?.Get<Animator>()?.Play("Show", dark);
        return dim;
    }

    /// <summary>So little colour that what lies under it can be read.</summary>
    public bool isClear => _dimImage is { colour.a: < ClearAlpha };

    public static void SetDimColour(Colour colour)
    {
        if (GetOrCreateDimScreen()?._dimImage is not { } image)
            return;
        image.colour = colour;
        image.enabled = colour.a > DIM_SCREEN_IMAGE_ENABLE_THRESHOLD;
    }

    public static void ResetDimColour() => SetDimColour(DIM_SCREEN_DEFAULT_COLOUR);

    public RoutineHandle createDuplicateAndSetDim(SceneObject original, bool shouldSetNonInteractable = false) =>
        createDuplicatesAndSetDim([original], shouldSetNonInteractable);

    public RoutineHandle createDuplicatesAndSetDim(IEnumerable<SceneObject> originals, bool shouldSetNonInteractable) =>
        StartRoutine(createDuplicates(originals, shouldSetNonInteractable));

    public IEnumerator createDuplicates(IEnumerable<SceneObject> originals, bool shouldSetNonInteractable)
    {
        // Layouts settle first. Then each original leaves as its placeholder comes: with both in a row, the row would jump for a frame.
        yield return new WaitForEndOfFrame();
        foreach (var original in originals.Where(original => isAlive && original.isAlive && !_references.ContainsKey(original)))
        {
            _references[original] = duplicateAndCreateReference(original);
            original.MoveAsSeen(shouldSetNonInteractable ? _disabledContainer : sceneObject);
        }
        yield return null;
    }

    static Reference duplicateAndCreateReference(SceneObject original)
    {
        var listeners = original.GetAllInChildren<IDuplicationListener>();
        foreach (var listener in Enumerable.Reverse(listeners))
            listener.OnBeforeDuplicate();
        var (order, layer) = (0, "");
        if (original.Get<Canvas>() is { } canvas)
        {
            (order, layer) = (canvas.order, canvas.drawingLayer);
            (canvas.order, canvas.drawingLayer) = (1, LiftedLayer);
        }
        var placeholder = new SceneObject("placeholder", original.parent) { siblingIndex = original.siblingIndex };
        placeholder.placement.CopyFrom(original.placement);
        original.Get<LayoutElement>().CopyTo(placeholder, true);
        return new Reference(placeholder, original.placement.scale, order, layer, listeners);
    }

    /// <summary>Lets something lifted shine, for as long as it is lifted.</summary>
    public void Glow(SceneObject original)
    {
        if (_glow == null || !_references.TryGetValue(original, out var reference) || reference.glow.Exists())
            return;
        reference.glow = Stage.Create(_glow, sceneObject);
        reference.glow.siblingIndex = original.parent == sceneObject ? original.siblingIndex : 1;
        Follow(original, reference);
    }

    // Lists scroll, dialogs open and close: what was lifted goes with its place.
    protected override void OnLateFrame()
    {
        foreach (var (original, reference) in _references)
            if (original.isAlive && !reference.placeholder.isAlive)
            {
                original.Destroy();
                reference.glow?.Destroy();
            }
            else if (original.isAlive && original.parent != reference.placeholder.parent)
                Follow(original, reference);
    }

    static void Follow(SceneObject original, Reference reference)
    {
        original.placement.worldPosition = reference.placeholder.placement.worldPosition;
        if (reference.glow.Exists())
            reference.glow!.placement.worldPosition = original.placement.worldRect.center;
    }

    /// <summary>What holds the place of something lifted.</summary>
    public SceneObject? GetDuplicate(SceneObject original) => _references.GetValueOrDefault(original)?.placeholder;

    /// <summary>Lies above the dim, by itself or as a part of something.</summary>
    public bool IsLifted(SceneObject thing) => IsWithin(thing, sceneObject);

    /// <summary>Whether any object of that panel, screen or dialog is lifted.</summary>
    public bool HasLiftedFrom(SceneObject whole) => _references.Values.Any(reference => IsWithin(reference.placeholder, whole));

    static bool IsWithin(SceneObject? thing, SceneObject whole) => thing != null && (thing == whole || IsWithin(thing.parent, whole));

    public void removeDim()
    {
        LeavePicture();
        foreach (var (original, reference) in _references)
            if (original.isAlive)
                PutBack(original, reference);
        _references.Clear();
        sceneObject.Destroy();
        PlotPointDialog.dimScreen = null;
    }

    // The picture keeps what was lifted in the light until the street around it is bright again.
    void LeavePicture()
    {
        var screens = ScreenManager.current;
        // A HUD that was away comes back over it.
        if (HudManager.current is { topHudAlpha: 0 } && screens?.mapScreen is { } map)
        {
            Afterimage.Leave(sceneObject, map.sceneObject, 1, ScreenManager.ClosingSeconds)?.ToFront();
            return;
        }
        var shade = _dimImage is { enabled: true } dark ? dark : null;
        shade?.enabled = false;
        Afterimage.Leave(sceneObject, sceneObject.parent, 1, ScreenManager.ClosingSeconds);
        if (shade == null)
            return;
        // By itself: what darkens the street next takes it over.
        shade.enabled = true;
        screens?.LetFade(Afterimage.Leave(shade.sceneObject, sceneObject.parent, 1, ScreenManager.ClosingSeconds), ScreenManager.DarknessOf(shade));
    }

    /// <summary>Before something closes: what was lifted from it closes with it.</summary>
    public void PutBackInto(SceneObject whole)
    {
        foreach (var (original, reference) in _references.Where(lifted => IsWithin(lifted.Value.placeholder, whole)).ToArray())
        {
            reference.glow?.Destroy();
            if (original.isAlive)
                PutBack(original, reference);
            _references.Remove(original);
        }
    }

    static void PutBack(SceneObject original, Reference reference)
    {
        var (placeholder, place) = (reference.placeholder, original.placement);
        if (placeholder.isAlive)
        {
            original.SetParent(placeholder.parent);
            original.siblingIndex = placeholder.siblingIndex;
            place.CopyFrom(placeholder.placement);
            place.scale = reference.scale;
            placeholder.Destroy();
        }
        if (original.Get<Canvas>() is { } canvas)
            (canvas.order, canvas.drawingLayer) = (reference.sortingOrder, reference.sortingLayer);
        foreach (var listener in reference.listeners)
            listener.OnAfterDuplicate();
        ScreenManager.current?.mapScreen?.RemovePlotPointButton(original);
    }

    public void HandlePlayerTap() => OnPlayerTap?.Invoke();
}
