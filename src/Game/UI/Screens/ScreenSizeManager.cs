/*
 * Reports changes of the window's size and orientation, and sends a Chrome OS device to full
 * screen at its first start. OnCreated makes the first living manager the instance and stores the
 * size that OnFrame compares with. Reset gives up the instance and destroys the object, so that a
 * new manager can take its place.
 */
namespace Gildenrow;

/// <summary>Tells when the window has another size.</summary>
public sealed class ScreenSizeManager : Component, IResettable
{
    /// <summary>
    /// The presence of this preference is what counts; its value is never read here.
    /// </summary>
    const string FullScreenSetKey = "FullScreenSet";

    System.Numerics.Vector2 _previousSize;

    public event Action? OnSizeChanged, OnScreenOrientationChanged;

    public static ScreenSizeManager? instance { get; private set; }

    /// <summary>A laptop whose windows turn and stretch freely.</summary>
    public static bool IsRunningChromeOS => Machine.deviceName.Contains("chrome", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Asks for the size at each call, so it can already be right before OnFrame has raised the
    /// events for a turn. A square counts as upright.
    /// </summary>
    public static bool isLandscape => IsLandscape(Screen.size);

    static bool IsLandscape(System.Numerics.Vector2 size) => size.X > size.Y;

    protected override void OnCreated()
    {
        if (instance is { isAlive: true })
            return;
        instance = this;
        sceneObject.KeepAcrossScenes();
        this.RegisterForReset();
        // Taken before the switch to full screen, so a size that changes through that switch is
        // reported by a later OnFrame.
        _previousSize = Screen.size;
        if (IsRunningChromeOS)
            SetupChromeOS();
    }

    // Only once: whoever leaves the full screen afterwards isn't sent back at the next start.
    static void SetupChromeOS()
    {
        if (Preferences.Has(FullScreenSetKey))
            return;
        Machine.GoFullScreen();
        Preferences.SetNumber(FullScreenSetKey, 1);
    }

    protected override void OnFrame()
    {
        if (Screen.size == _previousSize)
            return;
        // Needs the old size, so it comes before the next line. The events follow after the new
        // size is stored, and the orientation event comes second, only if the wider side has
        // changed.
        var hasTurned = IsLandscape(Screen.size) != IsLandscape(_previousSize);
        _previousSize = Screen.size;
        OnSizeChanged?.Invoke();
        if (hasTurned)
            OnScreenOrientationChanged?.Invoke();
    }

    public void Reset()
    {
        // OnCreated accepts a new manager only when this is null or no longer alive.
        instance = null;
        sceneObject.Destroy();
    }
}
