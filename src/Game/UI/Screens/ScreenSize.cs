/*
 * Watches the window size and fits dialogs into it. ScreenSizeManager compares the size in each
 * frame with the last one seen and raises its events on a difference. DialogScaler works without
 * it and refits when it is enabled or its own rectangle changes.
 */
namespace Gildenrow;

/// <summary>Tells when the window has another size.</summary>
public sealed class ScreenSizeManager : Component, IResettable
{
    System.Numerics.Vector2 _previousSize;

    public event Action? OnSizeChanged, OnScreenOrientationChanged;

    public static ScreenSizeManager? instance { get; private set; }

    static bool IsLandscape(System.Numerics.Vector2 size) => size.X > size.Y;

    protected override void OnCreated()
    {
        // The first living manager stays the instance; a later one takes no part in the
        // registration below.
        if (instance is { isAlive: true })
            return;
        instance = this;
        sceneObject.KeepAcrossScenes();
        this.RegisterForReset();
        // Without this starting value the first frame would already report a change.
        _previousSize = Screen.size;
    }

    protected override void OnFrame()
    {
        if (Screen.size == _previousSize)
            return;
        // Has to be worked out before the old size is overwritten. From 800 by 600 to 600 by 800
        // is a turn, to 1000 by 600 is not; a square counts as upright.
        var hasTurned = IsLandscape(Screen.size) != IsLandscape(_previousSize);
        _previousSize = Screen.size;
        OnSizeChanged?.Invoke();
        if (hasTurned)
            OnScreenOrientationChanged?.Invoke();
    }

    public void Reset()
    {
        // Cleared so that the next manager created can become the instance.
        instance = null;
        sceneObject.Destroy();
    }
}

/// <summary>Shrinks a dialog that is larger than the screen.</summary>
public sealed class DialogScaler : Component
{
    protected override void OnEnabled() => Fit();
    protected override void OnRectChanged() => Fit();

    void Fit()
    {
        // The tighter side decides, and the 1 keeps small dialogs from growing. A dialog of 1000
        // by 500 in a room of 800 by 600 gives 0.8 and 1.2, so its scale is 0.8.
        var (size, room) = (placement.size, Screen.size);
        placement.scale = new(Math.Min(1, Math.Min(room.X / size.X, room.Y / size.Y)));
    }
}
