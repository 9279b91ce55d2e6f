namespace Gildenrow;

/// <summary>The way to the debug screen: the key left of 1, or a finger in each corner for a second. Off in production.</summary>
public sealed class DebugGesture : Component
{
    const float GESTURE_TIME = 1, GESTURE_SIZE = 0.25f;

    Key _debugKey = Key.BackQuote;
    float _gestureTime;
    DebugScreen? _dialog;

    public static DebugGesture instance => InScene<DebugGesture>.instance;

    protected override void OnCreated() => enabled = !PlatformUtility.isProd;

    protected override void OnFrame()
    {
        var heldBefore = _gestureTime;
        _gestureTime = HasGesture() ? _gestureTime + FrameTime.unscaledDelta : 0;
        var isKeyDown = Input.GetKeyDown(_debugKey);
        if (isKeyDown && _dialog != null)
            _dialog.Close();
        else if (isKeyDown || (heldBefore < GESTURE_TIME && _gestureTime >= GESTURE_TIME))
            CreateDialog();
    }

    // A reset ends the services that the screen shows.
    protected override void OnDestroyed()
    {
        _dialog?.sceneObject.Destroy();
        DebugBundle.Close();
    }

    /// <summary>Exactly four touches, one in each corner.</summary>
    public bool HasGesture() =>
        Input.touchCount == 4 && GestureRects().All(static corner => Input.touches.Any(touch => corner.Contains(touch.position)));

    public void CreateDialog()
    {
        if (_dialog != null)
            return;
        _dialog = DebugBundle.Show<DebugScreen>("DebugScreen");
        _dialog.onClosed += OnDialogClosed;
    }

    public void OnDialogClosed(DialogBase dialog) => _dialog = null;

    // Worked out at each question: the window may have got another shape.
    static Rectangle[] GestureRects()
    {
        var size = Screen.size * GESTURE_SIZE;
        var (right, top) = (Screen.size.X - size.X, Screen.size.Y - size.Y);
        return [Corner(0, 0), Corner(right, 0), Corner(0, top), Corner(right, top)];

        Rectangle Corner(float x, float y) => new(x, y, size.X, size.Y);
    }
}
