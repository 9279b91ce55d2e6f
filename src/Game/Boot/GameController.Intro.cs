/*
 * Plays the intro story from its own asset bundle. ShowIntroSequence waits for the asset manager,
 * loads the bundle, waits for the materials as well, runs PlayIntroSequence, then unloads the
 * bundle and starts the music. A failed load is logged and skips only the story, so the music
 * starts all the same. Meanwhile introSequenceActive is true, which ShowTos lets its dialog query.
 */
namespace Gildenrow;

// The story of the very first start. It plays while everything else is still loading.
public sealed partial class GameController
{
    AssetReferenceTemplate _introSequenceTemplate = new();
    float _minimumIntroSeqLoadScreenTime = 2;

    public bool introSequenceActive { get; private set; }

    static bool CanShowIntroSequence() =>
        AssetManager.Instance.IsBundleLoaded(Constants.MATERIALS_ASSET_BUNDLE_NAME)
            && AssetManager.Instance.IsBundleLoaded(Constants.INTRO_ASSET_BUNDLE_NAME);

    IEnumerator ShowIntroSequence()
    {
        introSequenceActive = true;
        // The finally lowers the flag however the block is left, so a broken story doesn't count
        // as running for good.
        try
        {
            while (!AssetManager.Instance.isReady)
                yield return null;
            Exception? failure = null;
            yield return AssetManager.Instance.LoadBundle(Constants.INTRO_ASSET_BUNDLE_NAME, null, error => failure = error);
            // Only the intro bundle was requested here, so the materials may still be on their
            // way. After a failure the wait is skipped, because the intro bundle might never count
            // as loaded.
            while (failure == null && !CanShowIntroSequence())
                yield return null;
            if (failure == null)
                yield return PlayIntroSequence();
            else
                Log.Exception(failure);
        }
        finally
        {
            introSequenceActive = false;
        }
        AssetManager.Instance.UnloadBundleAssets(Constants.INTRO_ASSET_BUNDLE_NAME, false);
        UserData.current!.musicOn = true;
        AudioController.instance.PlayBackgroundMusic(gameMusicLoop, 1);
        AudioController.instance.PlayStinger(seasonTitleStinger, 1, 0, 0, 2);
    }

    IEnumerator PlayIntroSequence()
    {
        yield return _introSequenceTemplate.LoadAsync();
        // Without a template there is no story, and the closing wait is left out too.
        if (_introSequenceTemplate.asset is not { } template)
            yield break;
        // The loading screen fades into the first page. Half of the time passes while the page is drawn.
        Afterimage.LeaveAll(Preloader.instance.canvas.sceneObject, 2 * IntroSequence.TurningSeconds);
        var sequence = Stage.Create<IntroSequence>(template);
        try
        {
            Screen.Fit(sequence.sceneObject);
            Preloader.instance.ShowContentDownloadContainer();
            sequence.BeginSequence();
            while (!sequence.isFinished)
                yield return null;
        }
        finally
        {
            // Its last page fades into what has opened behind it.
            if (Afterimage.Leave(sequence.sceneObject, null, 1, IntroSequence.TurningSeconds)?.sceneObject is { } page)
            {
                Screen.Fit(page);
                // Its own order on the "Top" layer keeps the fading page above the screen that
                // opened behind it.
                page.Add<Canvas>(static canvas => (canvas.overrideOrder, canvas.drawingLayer, canvas.order) = (true, "Top", 1));
            }
            // Must follow the afterimage, which is taken from this object.
            sequence.sceneObject.Destroy();
        }
        yield return new WaitSeconds(_minimumIntroSeqLoadScreenTime);
    }
}
