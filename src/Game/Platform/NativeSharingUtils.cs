/*
 * Holds the latest screen capture in memory and turns it into a PNG only when it is shared.
 * TakeScreenshot starts Capture, which spans two frame ends and leaves the picture in screenshot.
 * OpenNativeShareDialog then writes it to the data folder and passes the path to the platform,
 * whose answer comes back through Complete. ClearSavedScreenshots and SetScreenshotFileName drop
 * both picture and file, so sharing after either needs a new capture.
 */
using System.IO;

namespace Gildenrow;

/// <summary>Captures the screen, keeps the last capture and hands it to the machine's way of sharing.</summary>
public static class NativeSharingUtils
{
    static string _screenshotFileName = "qnk_screenshot_nativeshare";
    static Task? _capture;

    /// <summary>Raised with the error, or with null on success.</summary>
    public static event Action<string?>? OnShareComplete;
    public static event Action<Texture2D>? OnScreenshotTaken;

    public static IShareTarget platform { get; set; } = new SharedFolder();
    public static Texture2D? screenshot { get; private set; }

    static string screenshotFile => Path.Combine(Machine.dataFolder, _screenshotFileName + ".png");

    public static void CopyToClipboard(string message)
    {
        if (message.Length > 0)
            Machine.writeClipboard(message);
    }

    /// <summary>
    /// A call during a running capture is dropped together with its two callbacks, so neither is
    /// invoked.
    /// </summary>
    public static void TakeScreenshot(Action? onBeforeScreenshot, Action? onAfterScreenshot)
    {
        if (_capture is not { Running: true })
            _capture = new Task(Capture(onBeforeScreenshot, onAfterScreenshot));
    }

    static IEnumerator Capture(Action? onBeforeScreenshot, Action? onAfterScreenshot)
    {
        ClearSavedScreenshots();
        onBeforeScreenshot?.Invoke();
        yield return new WaitForEndOfFrame();
        // The local keeps this picture for the listeners even if screenshot is set to null during
        // the wait below.
        var picture = screenshot = Texture2D.OfScreen();
        onAfterScreenshot?.Invoke();
        yield return new WaitForEndOfFrame();
        OnScreenshotTaken?.Invoke(picture);
    }

    /// <summary>Does nothing without a capture.</summary>
    public static void OpenNativeShareDialog(string shareText)
    {
        if (screenshot == null)
            return;
        try
        {
            File.WriteAllBytes(screenshotFile, screenshot.ToPng());
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // A failed write ends like a failed share, so that OnShareComplete is raised here too.
            Complete(failure.Message);
            return;
        }
        platform.Share(screenshotFile, shareText, Complete);
    }

    static void Complete(string? error)
    {
        if (error != null)
        {
            Log.Warning("The picture could not be shared: " + error);
            platform.ShowFailure();
        }
        OnShareComplete?.Invoke(error);
    }

    /// <summary>
    /// Leaves the file on disk, unlike ClearSavedScreenshots.
    /// </summary>
    public static void ForgetScreenshot() => (screenshot, _capture) = (null, null);

    public static void ClearSavedScreenshots()
    {
        screenshot = null;
        try
        {
            File.Delete(screenshotFile);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning("The last picture could not be deleted: " + failure.Message);
        }
    }

    public static void SetScreenshotFileName(string name)
    {
        // Must come before the rename: screenshotFile is built from the name, so the old file
        // could no longer be found afterwards.
        ClearSavedScreenshots();
        _screenshotFileName = name;
    }
}
