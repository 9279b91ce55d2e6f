namespace Gildenrow;

/// <summary>Stands in for the loading screen where a scene is started without it.</summary>
public sealed class FakePreloader : Component
{
    bool _runStart = true;

    protected override void OnStarted()
    {
        if (_runStart && BaseGameController.current is { } controller)
            controller.isSceneLoaded = true;
    }
}
