namespace Gildenrow;

/// <summary>Stands with its tip under the lid and follows the finger; pulled down to the level of the tip it lifts the lid.</summary>
public sealed class CrowBar : Component, IPointerDown, IPointerUp
{
    const float SnapSeconds = 0.12f, Down = -120;

    float _rest;

    public event Action? onGrabbed, onPulledDown;

    public bool isHeld { get; private set; }

    protected override void OnCreated() => _rest = placement.rotation;

    public void OnPointerDown(PointerEvent e)
    {
        isHeld = true;
        onGrabbed?.Invoke();
    }

    public void OnPointerUp(PointerEvent e)
    {
        // A quick pull begins and ends between two frames.
        Follow();
        if (!isHeld)
            return;
        isHeld = false;
        placement.rotation = _rest;
    }

    protected override void OnFrame() => Follow();

    void Follow()
    {
        if (!isHeld)
            return;
        var arm = Screen.ToWorld(Input.touchPosition) - placement.worldPosition;
        // X is clamped so that a finger left of the tip can't turn the bar past the vertical.
        var angle = MathF.Atan2(arm.Y, MathF.Max(arm.X, 0.01f)) * 180 / MathF.PI - 90;
        placement.rotation = MathF.Min(angle, _rest);
        if (angle <= -90)
            SnapDown();
    }

    void SnapDown()
    {
        isHeld = enabled = false;
        Tween.Rotate(placement, Down, SnapSeconds).OnDone(() => sceneObject.SetActive(false));
        onPulledDown?.Invoke();
    }
}
