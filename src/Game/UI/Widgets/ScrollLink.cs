/*
 * Copies the linked object's world position to its own object every frame, or at once through
 * ForceUpdate.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Stays where another object is.</summary>
public sealed class ScrollLink : Component
{
    SceneObject? _linkedObject;

    public void SetLinkedObject(SceneObject? linkedObject) => _linkedObject = linkedObject;

    protected override void OnFrame() => ForceUpdate();

    public void ForceUpdate()
    {
        // Without a living link, the object stays where it last was.
        if (_linkedObject.Exists())
            placement.worldPosition = _linkedObject.placement.worldPosition;
    }
}
