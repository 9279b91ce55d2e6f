namespace Gildenrow;

/// <summary>Fills the sides of a laptop's screen while it lies on its long edge.</summary>
public sealed class BackgroundToggleUI : Component
{
    SceneObject? _backgroundLeft, _backgroundRight;
    ScreenSizeManager? _sizes;

    protected override void OnCreated()
    {
        _sizes = ScreenSizeManager.instance;
        _sizes?.OnScreenOrientationChanged += Apply;
        Apply();
    }

    protected override void OnDestroyed() => _sizes?.OnScreenOrientationChanged -= Apply;

    void Apply()
    {
        var isShown = ScreenSizeManager.IsRunningChromeOS && ScreenSizeManager.isLandscape;
        _backgroundLeft?.SetActive(isShown);
        _backgroundRight?.SetActive(isShown);
    }
}
