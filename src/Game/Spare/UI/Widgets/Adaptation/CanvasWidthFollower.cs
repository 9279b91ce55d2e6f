/*
 * Compares both widths with those of the frame before and calls Follow when either has changed
 * enough. AnchorSetter and WidthSetter supply Follow and place the object there.
 */
namespace Gildenrow;

/// <summary>On a laptop that turns freely, follows the widths of the canvas and of another rectangle.</summary>
public abstract class CanvasWidthFollower : Component
{
    const float LeastChange = 0.1f;

    Placement _canvas = null!, _referenceRect = null!;
    /// <summary>
    /// Both start at zero, so the first real widths count as a change and cause the first
    /// placement.
    /// </summary>
    float _previousCanvasWidth, _previousReferenceWidth;
    bool _shouldUpdate;

    protected override void OnEnabled() => _shouldUpdate = ScreenSizeManager.IsRunningChromeOS;

    protected override void OnFrame()
    {
        var (canvas, reference) = (_canvas.sizeDelta.X, _referenceRect.sizeDelta.X);
        // The larger of the two changes decides: 0 and 5 give 5, which is enough.
        var change = Math.Max(Math.Abs(canvas - _previousCanvasWidth), Math.Abs(reference - _previousReferenceWidth));
        if (_shouldUpdate && change >= LeastChange)
            Follow(canvas, reference);
        (_previousCanvasWidth, _previousReferenceWidth) = (canvas, reference);
    }

    protected abstract void Follow(float canvasWidth, float referenceWidth);
}
