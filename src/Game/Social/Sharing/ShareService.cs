/*
 * Takes one picture at a time and reports it after a flash. TakeScreenshot stores the callback and
 * asks NativeSharingUtils, whose OnScreenshotTaken event starts Flash, which calls back at the
 * end. The busy flag covers the whole way, so the picture should be read after the callback.
 */
namespace Gildenrow;

/// <summary>Takes a picture of the screen with a flash, and shares it.</summary>
public sealed class ShareService : ServiceBase
{
    const float FlashSeconds = 0.5f;

    Template _flash = null!;

    Action? _onScreenshotComplete;
    bool _isTakingScreenshot;

    public static ShareService instance => InScene<ShareService>.instance;
    public static ShareService? current => InScene<ShareService>.current;

    protected override void OnCreated()
    {
        InitLogBreadCrumb(nameof(ShareService));
        NativeSharingUtils.OnScreenshotTaken += HandleScreenshotTaken;
    }

    protected override void OnDestroyed()
    {
        NativeSharingUtils.OnScreenshotTaken -= HandleScreenshotTaken;
        NativeSharingUtils.ForgetScreenshot();
    }

    /// <summary>Ignored while a picture is being taken.</summary>
    public void TakeScreenshot(Action? onBeforeScreenshot, Action? onAfterScreenshot, Action? onComplete)
    {
        // The onComplete of an ignored call is dropped, so a caller needs a time limit of its own.
        if (_isTakingScreenshot)
            return;
        (_isTakingScreenshot, _onScreenshotComplete) = (true, onComplete);
        NativeSharingUtils.TakeScreenshot(onBeforeScreenshot, onAfterScreenshot);
    }

    public void ShareScreenshot() => NativeSharingUtils.OpenNativeShareDialog("");
    public Texture2D? GetScreenshot() => NativeSharingUtils.screenshot;
    public string GetShareMessage() => DataManager.instance.shareConfigurationData.embeddedMessage;

    void HandleScreenshotTaken(Texture2D picture) => StartRoutine(Flash());

    IEnumerator Flash()
    {
        var root = Screen.CreateRoot("flash");
        // The finally block removes the root and frees the service even if creating the flash
        // throws.
        try
        {
            var light = Stage.Create<OpacityGroup>(_flash, root);
            for (var time = 0f; time < FlashSeconds; time += FrameTime.delta)
            {
                // Falls evenly from 1 towards 0: after 0.25 of the 0.5 seconds it is 0.5.
                light.alpha = 1 - time / FlashSeconds;
                yield return null;
            }
        }
        finally
        {
            root.Destroy();
            _isTakingScreenshot = false;
        }
        // Called after the flag is cleared, so the callback may already ask for the next picture.
        _onScreenshotComplete?.Invoke();
    }
}
