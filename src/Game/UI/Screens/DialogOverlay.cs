namespace Gildenrow;

/// <summary>
/// Keeps the overlay right below the top dialog that wants one, or else right below the last dialog. While a dialog that wants one
/// loads, the overlay lies above all others: there the dialog will open.
/// </summary>
public sealed class DialogOverlay : Component
{
    // Most loads are over sooner. The dialogs below would darken before there is anything to see.
    const int FramesOfPatience = 2;

    int _framesOfLoad;

    protected override void OnLateFrame()
    {
        var screens = ScreenManager.current;
        _framesOfLoad = screens is { pendingOverlay: true } ? _framesOfLoad + 1 : 0;
        if (sceneObject.parent is not { children.Count: var count and > 1 } container)
            return;
        var (own, above) = (sceneObject.siblingIndex, screens?.topOverlayDialog?.sceneObject);
        var place = _framesOfLoad > FramesOfPatience ? count - 1
            : above?.parent == container ? above!.siblingIndex - (own < above.siblingIndex ? 1 : 0) : count - 2;
        // What a closed dialog has darkened doesn't light up before the next one shows.
        if (own == place || own > place && _framesOfLoad > 0)
            return;
        // Those that it passes darken or light up as softly as the street does.
        foreach (var passed in container.children.Skip(Math.Min(own + 1, place)).Take(Math.Abs(place - own)).ToList())
            if (own > place)
                Afterimage.Leave(passed, passed, 1, ScreenManager.ClosingSeconds, veil: ScreenManager.Dark)?.ToFront();
            else if (!IsRising(passed))
                Afterimage.Leave(passed, sceneObject, 1, ScreenManager.ClosingSeconds)?.ToFront();
        sceneObject.siblingIndex = place;
    }

    // A dialog that still rises would be seen twice: the picture that it leaves stands still.
    static bool IsRising(SceneObject dialog) => dialog.Get<Animator>() is { currentState: "Open", stateTime: < 1 };
}
