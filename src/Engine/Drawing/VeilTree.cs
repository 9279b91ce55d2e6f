/*
 * Finds the nearest veil for each object and keeps the veils up to date. After a change of the
 * tree, Begin, then Of for the objects, then End collect them anew; Update can then run without
 * collecting again.
 */
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>All veils of the tree, parents first.</summary>
sealed class VeilTree
{
    readonly List<Veil> _all = [];
    Dictionary<SceneObject, Veil?> _found = [], _before = [];

    /// <summary>Starts collecting the veils after a change of the tree. Those that are found again keep their state.</summary>
    public void Begin()
    {
        (_found, _before) = (_before, _found);
        // The last round's veils are now in _before, where Of looks for ones to reuse.
        _found.Clear();
        _all.Clear();
    }

    public void End() => _before.Clear();

    public Veil? Of(SceneObject? thing)
    {
        if (thing == null)
            return null;
        if (_found.TryGetValue(thing, out var known))
            return known;
        // Asking for the parent first is what puts parents before children in _all.
        var above = Of(thing.parent);
        var group = thing.Get<OpacityGroup>() is { enabled: true } fading ? fading : null;
        var clip = thing.Get<Clip>() is { enabled: true } cutting ? cutting : null;
        // Skips fading veils only up to the nearest clip, which still has to cut.
        if (group is { ignoreParents: true })
            while (above is { onlyFades: true })
                above = above.parent;
        if (group == null && clip == null && !thing.placement.fades)
            return _found[thing] = above;
        var veil = _before.TryGetValue(thing, out var old) && old != null && old.Is(thing, above, group, clip)
            ? old
            : new Veil(thing, above, group, clip);
        _all.Add(veil);
        return _found[thing] = veil;
    }

    public void Update(Painter painter)
    {
        foreach (var veil in _all)
            veil.Update(painter, veil.parent?.version ?? 0);
    }
}
