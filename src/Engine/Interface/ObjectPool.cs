/*
 * Hands out resting copies of a template, the last returned first, and creates one only when none
 * is left.
 */
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>Keeps copies of a template for later use.</summary>
public sealed class ObjectPool(Template template, SceneObject parent)
{
    readonly Stack<SceneObject> _resting = new();

    public SceneObject Take(SceneObject? under = null)
    {
        while (_resting.TryPop(out var rested))
        {
            // A copy may have been destroyed while it rested; it is thrown away and the next one
            // tried.
            if (!rested.isAlive)
                continue;
            if (under != null)
                rested.SetParent(under);
            rested.SetActive(true);
            return rested;
        }
        return Stage.Create(template, under ?? parent);
    }

    public void Give(SceneObject used)
    {
        used.SetActive(false);
        // Brings back a copy that was taken under another object.
        if (used.parent != parent)
            used.SetParent(parent);
        _resting.Push(used);
    }
}
