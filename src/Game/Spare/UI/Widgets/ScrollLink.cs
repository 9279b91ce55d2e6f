/*
 * Copies the linked object's world position to its own placement each frame, or at once through
 * ForceUpdate; without an existing object it stays put.
 */
namespace Gildenrow;

/// <summary>Follows the position of another object.</summary>
public sealed class ScrollLink : Component
{
    SceneObject? _linkedObject;

    public void SetLinkedObject(SceneObject? linkedObject) => _linkedObject = linkedObject;

    protected override void OnFrame() => ForceUpdate();

    public void ForceUpdate()
    {
        if (_linkedObject.Exists())
            placement.worldPosition = _linkedObject.placement.worldPosition;
    }
}
