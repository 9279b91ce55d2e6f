/*
 * Holds a subtree's opacity and its switches for interaction and taps. The static checks climb
 * from an object to the root, and one enabled group that refuses is enough for a no.
 */
using System;

namespace Gildenrow.Engine;

/// <summary>Fades, and lets or refuses taps for, everything below it.</summary>
public sealed class OpacityGroup : Component
{
    float _alpha = 1;

    public bool interactable = true;
    public bool takesTaps = true;
    /// <summary>Groups further up don't count below this one.</summary>
    public bool ignoreParents;

    public float alpha
    {
        get => _alpha;
        set
        {
            // Clamped before comparing, so setting 1.5 on a group at 1 changes nothing and causes
            // no redraw.
            value = Math.Clamp(value, 0, 1);
            if (_alpha == value)
                return;
            _alpha = value;
            DrawOrder.ContentChanged();
        }
    }

    protected override void OnEnabled() => Stage.TreeChanged();
    protected override void OnDisabled() => Stage.TreeChanged();

    internal static bool AllowsInteraction(SceneObject thing) => Allows(thing, static group => group.interactable);
    internal static bool AllowsTaps(SceneObject thing) => Allows(thing, static group => group.takesTaps);

    static bool Allows(SceneObject thing, Predicate<OpacityGroup> test)
    {
        for (var at = thing; at != null; at = at.parent)
        {
            if (at.Get<OpacityGroup>() is not { enabled: true } group)
                continue;
            // The group's own answer counts before ignoreParents ends the climb; a disabled group
            // can do neither.
            if (!test(group))
                return false;
            if (group.ignoreParents)
                return true;
        }
        return true;
    }
}
