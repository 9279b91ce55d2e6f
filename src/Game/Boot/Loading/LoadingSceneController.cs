namespace Gildenrow;

/// <summary>Shows the game's name while the loading scene is made ready behind it.</summary>
public sealed class LoadingSceneController : Component
{
    const float ShortestSplash = 1;
    const int DarkOrder = 200;

    Graphic overlayImage = null!;
    float fadeDuration = 0.5f;
    SceneOperation? asyncOperation;
    float totalTime;

    protected override void OnStarted()
    {
        // The main scene may come before the splash was seen, and takes all other scenes away.
        sceneObject.KeepAcrossScenes();
        StartRoutine(StartLoadingSequence());
    }

    IEnumerator StartLoadingSequence()
    {
        StartRoutine(LoadLoadingScene());
        yield return FadeImage(true);
        yield return WaitForLoadingSceneBeReady(ShortestSplash);
        yield return FadeImage(false);
        yield return UnloadSplashScreenScene();
    }

    IEnumerator LoadLoadingScene()
    {
        asyncOperation = Scenes.LoadAsync(GameScenes.Loading, additive: true);
        asyncOperation.activate = false;
        while (!asyncOperation.isDone && asyncOperation.progress < 0.9f)
        {
            totalTime += FrameTime.delta;
            yield return null;
        }
    }

    IEnumerator WaitForLoadingSceneBeReady(float length)
    {
        asyncOperation!.activate = true;
        while (!asyncOperation.isDone || totalTime < length)
        {
            totalTime += FrameTime.delta;
            yield return null;
        }
    }

    IEnumerator FadeImage(bool fadeAway)
    {
        for (var left = fadeDuration; left >= 0; left -= FrameTime.delta)
        {
            var part = fadeDuration > 0 ? left / fadeDuration : 0;
            overlayImage.colour = new Colour(0, 0, 0, fadeAway ? part : 1 - part);
            yield return null;
        }
        // The game's first frames are long, and may skip the end of the fade.
        overlayImage.colour = Colour.Black.WithAlpha(fadeAway ? 0 : 1);
    }

    IEnumerator UnloadSplashScreenScene()
    {
        // The loading screen, or what it asks, comes out of the dark as softly as the splash went into it.
        Afterimage.Leave(sceneObject, Preloader.current?.sceneObject, 1, fadeDuration)?.sceneObject.Add<Canvas>(
            static canvas => (canvas.overrideOrder, canvas.drawingLayer, canvas.order) = (true, "Top", DarkOrder));
        yield return Scenes.UnloadAsync(GameScenes.First);
        sceneObject.Destroy();
    }
}
