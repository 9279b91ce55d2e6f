namespace Gildenrow;

/// <summary>A press becomes a drag after the same way of the finger, however fine the screen.</summary>
public sealed class AdaptiveEventSystemDragThreshold : Component
{
    float _referenceDPI = 100, _referencePixelDrag = 8;

    protected override void OnCreated() => UpdatePixelDrag(Machine.screenDpi);

    public void UpdatePixelDrag(float dpi) => Pointer.dragThreshold = MathF.Round(_referencePixelDrag * dpi / _referenceDPI);
}
