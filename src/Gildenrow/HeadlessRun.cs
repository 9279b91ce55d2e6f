/*
 * Plays the game in a single loop on a clock that the loop itself moves on. Play sets up clock,
 * screen, content, sound, server and scene, then steps frame after frame until a quit, a signal,
 * the time limit or the script's end. Each step also advances the sound file by one frame's
 * length, which keeps sound and game together.
 */
using System;
using System.IO;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>Plays without a window and draws only when asked.</summary>
sealed class HeadlessRun(Options options, ServerLink? server, DataFolderLock? folder = null)
{
    readonly CanvasFit _fit = CanvasFit.Into(options.size?.width ?? 540, options.size?.height ?? 960);

    public int Play()
    {
        using var signals = new EndSignals();
        // A time given by --now is taken even if the save is later; only the system's time is
        // moved up to the last save.
        var clock = new ManualClock(options.now ?? NotBeforeTheSave(DateTime.UtcNow));
        Clock.current = clock;
        Screen.Resize(_fit.canvas);
        Content.Open();
        using var sound = options.soundFile is { } file ? new SoundFile(file) : null;
        Sounds.device = sound?.mixer;
        server?.Connect();
        GameScenes.Register();
        FirstScene.Show(options);
        var script = Script.Open(options, SavePicture);
        var quit = false;
        Machine.onQuitAsked += () => quit = true;
        var run = new FastRun(clock);
        // With neither --seconds nor a script the run lasts 1 second; a script without --seconds
        // has no time limit.
        var end = options.seconds ?? (script == null ? 1 : float.PositiveInfinity);
        while (!quit && !signals.hasCome && FrameTime.unscaledNowExact < end && (script == null || script.Advance()))
        {
            folder?.WasKnocked();
            run.Step();
            sound?.Advance(FastRun.Frame);
        }
        // Drawn before the stage quits, while the last scene still stands.
        if (options.screenshot != null)
            SavePicture(options.screenshot);
        Stage.Quit();
        return script is { failures: > 0 } ? 1 : 0;
    }

    // Without a window time runs ahead: the last sitting may have ended in the future.
    static DateTime NotBeforeTheSave(DateTime now) =>
        LocalStoreService.LastSavedIn(Machine.dataFolder) is { } saved && saved > now ? DateTime.SpecifyKind(saved, DateTimeKind.Utc) : now;

    void SavePicture(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var picture = FastRun.TakePicture(_fit.width, _fit.height);
        File.WriteAllBytes(file, picture.ToPng());
        picture.Destroy();
    }
}
