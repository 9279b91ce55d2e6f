namespace Gildenrow;

/// <summary>A canvas fills the window's width. On a laptop that turns freely it fills the height instead.</summary>
public sealed class CanvasScalerSetter : Component
{
    const float DrawnHeight = 1920;

    protected override void OnCreated()
    {
        if (!ScreenSizeManager.IsRunningChromeOS)
            return;
        var factor = Screen.size.Y / DrawnHeight;
        placement.scale *= factor;
        placement.SetSize(Screen.size.X / factor, DrawnHeight);
    }
}
