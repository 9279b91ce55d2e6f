namespace Gildenrow;

/// <summary>Hides a tile of the HUD while a screen lies over the street.</summary>
public sealed class ShownOnMap : Component
{
    SceneObject _tile = null!;

    ScreenManager? _screens;

    protected override void OnStarted() => (_screens = ScreenManager.current)?.onScreenTransitionFinished += HandleScreenChanged;
    protected override void OnDestroyed() => _screens?.onScreenTransitionFinished -= HandleScreenChanged;

    void HandleScreenChanged(ScreenID previous, ScreenID current) => _tile.SetActive(current == ScreenID.Map);
}
