using System.Numerics;

namespace Gildenrow;

/// <summary>Points at what should be pressed next. There is only one, which moves from target to target.</summary>
public sealed class FloatingFinger : Component
{
    static readonly Dictionary<FloatingFingerState, string> Triggers = new()
    {
        [FloatingFingerState.NormalTap] = "Normal Tap",
        [FloatingFingerState.FastTap] = "Fast Tap",
        [FloatingFingerState.Swipe] = "Swipe",
    };

    // What the hand needs below its target.
    const float Room = 220;

    RoutineHandle? _following;

    public SceneObject? parentContainer { get; private set; }

    /// <summary>Where its target can be seen: on the street only between the shelf and the goals, in a list below the sign.</summary>
    public Rectangle view => parentContainer?.GetInParents<ScrollView>() switch
    {
        null or { vertical: false } => Rectangle.Between(Screen.ToWorld(Vector2.Zero), Screen.ToWorld(Screen.size)),
        { content: var street } when ScreenManager.current?.mapScreen is { notificationsPanel: { } window } map && street == map.street
            => window.placement.worldRect,
        var list => PartBelowSign(list),
    };

    // The first goods of a list lie clear of the sign that covers its upper end.
    static Rectangle PartBelowSign(ScrollView list)
    {
        var window = list.placement.worldRect;
        var covered = list.content.sceneObject.Get<LayoutGroup>()?.padding[1] ?? 0;
        return window with { height = window.height - covered / Screen.UnitsPerWorld };
    }

    public bool isInView => view.Contains(placement.worldPosition);

    public static FloatingFinger? GetOrCreateFloatingFinger()
    {
        if (!PlotPointDialog.floatingFinger.Exists()
            && DataManager.instance.coreConfigurationData.floatingFingerAssetReference.asset is { } template)
            PlotPointDialog.floatingFinger = Stage.Create(template);
        return PlotPointDialog.floatingFinger?.Get<FloatingFinger>();
    }

    public static void Remove()
    {
        PlotPointDialog.floatingFinger?.Destroy();
        PlotPointDialog.floatingFinger = null;
    }

    public void Setup(SceneObject parentContainer, Vector2 localPosition, FloatingFingerState fingerState, bool flip)
    {
        _following?.Stop();
        this.parentContainer = parentContainer;
        // A flip turns the hand round from how it last pointed.
        var isMirrored = flip != (placement.scale.X < 0);
        sceneObject.SetParent(parentContainer);
        placement.localPosition = localPosition;
        placement.scale = new Vector2(isMirrored ? -1 : 1, 1);
        StayInView();
        if (DimScreen.IsActive() && HudManager.current?.effectsContainer is { } above)
        {
            sceneObject.SetParent(above, keepWorldPlacement: true);
            _following = StartRoutine(Follow(parentContainer));
        }
        DrawAbove(sceneObject.parent!);
        if (GetInChildren<Animator>(includeInactive: true) is { } hand && Triggers.TryGetValue(fingerState, out var trigger))
            hand.SetTrigger(trigger);
    }

    protected override void OnLateFrame() => StayInView();

    // Low in its view the hand comes from above.
    void StayInView()
    {
        var isLow = (placement.worldPosition.Y - view.yMin) * Screen.UnitsPerWorld < Room;
        placement.scale = new Vector2(placement.scale.X, isLow ? -1 : 1);
        Get<Canvas>()?.enabled = isInView;
    }

    // Draws the finger just above the target's canvas, so that a dialog which covers the target covers the finger too.
    void DrawAbove(SceneObject surroundings)
    {
        if (Get<Canvas>() is not { } own)
            return;
        Canvas? surface = null;
        for (var at = surroundings; at != null && surface == null; at = at.parent)
            surface = at.Get<Canvas>() is { overrideOrder: true } canvas ? canvas : null;
        (own.overrideOrder, own.drawingLayer, own.order) = (true, surface?.drawingLayer ?? "Default", (surface?.order ?? 0) + 1);
    }

    IEnumerator Follow(SceneObject target)
    {
        for (var offset = placement.worldPosition - target.placement.worldPosition; target.isAlive;)
        {
            placement.worldPosition = target.placement.worldPosition + offset;
            yield return null;
        }
    }
}
