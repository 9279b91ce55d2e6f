namespace Gildenrow;

/// <summary>Shows the game's name while the loading scene is made ready behind it.</summary>
public sealed class LoadingSceneController : Component
{
    const float ShortestSplash = 1;

    Graphic overlayImage = null!;
    SceneObject picture = null!;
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
        // The loading screen, or what it asks, comes out of the dark as softly as the splash went into it.
        picture.SetActive(false);
        Preloader.current?.MakeWayInTheDark();
        yield return FadeImage(true);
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
        for (var left = 1f; left > 0; left -= LoadingFade.Step(fadeDuration))
        {
            overlayImage.colour = Colour.Black.WithAlpha(fadeAway ? left : 1 - left);
            yield return null;
        }
        overlayImage.colour = Colour.Black.WithAlpha(fadeAway ? 0 : 1);
    }

    IEnumerator UnloadSplashScreenScene()
    {
        yield return Scenes.UnloadAsync(GameScenes.First);
        sceneObject.Destroy();
    }
}
