using System.Numerics;

namespace Gildenrow;

/// <summary>The glow of a highlighted thing whose own animator has none: a light behind it, and the thing beats with the light.</summary>
public sealed class HighlightGlow : Component
{
    SceneObject _light = null!;
    Vector2 _margin;
    SceneObject? _thing;

    /// <summary>Lets the thing glow until the returned action is called.</summary>
    public static Action Show(SceneObject thing, GlowTriggers triggers)
    {
        if (thing.GetInChildren<Animator>() is { } own && own.controller?.Knows(triggers.start) == true)
        {
            Switch(own, triggers.stop, triggers.start);
            return () => Switch(own, triggers.start, triggers.stop);
        }
        var art = DataManager.instance.coreConfigurationData.artConfigurationData;
        var glow = Stage.Create<HighlightGlow>(art.highlightGlowAssetReference.asset!, thing.parent);
        glow.sceneObject.siblingIndex = thing.siblingIndex;
        glow._thing = thing;
        return glow.sceneObject.Destroy;
    }

    // The opposite trigger is reset: still pending, it would undo the new one.
    static void Switch(Animator animator, string? from, string? to)
    {
        if (to == null)
            return;
        if (from != null)
            animator.ResetTrigger(from);
        animator.SetTrigger(to);
    }

    protected override void OnLateFrame()
    {
        _light.SetActive(_thing is { activeInHierarchy: true });
        if (!_thing.Exists())
            return;
        var place = _thing.placement;
        var size = place.size * place.scale + 2 * _margin;
        if (placement.size != size)
            placement.SetSize(size.X, size.Y);
        placement.worldPosition = place.worldRect.center;
        place.scaled = placement.scaled;
    }

    protected override void OnDestroyed() => _thing?.placement.scaled = Vector2.One;
}
