/*
 * Empties the slot, then puts in a given object or one created from a template, with its rotation,
 * scale and position reset.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>A place in an authored layout that takes one object.</summary>
public sealed class TemplateSlot : Component
{
    public void Display(SceneObject? content)
    {
        DetachChildren();
        if (content != null)
            Place(content);
    }

    /// <summary>
    /// Without a template the slot is left empty.
    /// </summary>
    public SceneObject? InstantiateAndDisplay(Template? template)
    {
        DetachChildren();
        if (template == null)
            return null;
        var content = Stage.Create(template, sceneObject);
        Place(content);
        return content;
    }

    void DetachChildren()
    {
        // Iterates over a copy, because SetParent takes children out of the list. They are
        // detached, not destroyed.
        foreach (var child in sceneObject.children.ToArray())
            child.SetParent(null, true);
    }

    void Place(SceneObject content)
    {
        content.SetParent(sceneObject, true);
        content.placement.rotation = 0;
        content.placement.scale = Vector2.One;
        content.placement.position = Vector2.One;
    }
}
