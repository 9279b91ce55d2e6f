using System;
using Gildenrow.Engine;
using SDL;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Plays in a window, with sound.</summary>
sealed class WindowRun(Options options, DataFolderLock folder)
{
    public int Play()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"There is no display: {SDL_GetError()}");
        var hears = !options.silent && SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO);
        using var sound = hears ? SoundDevice.Open() : null;
        Sounds.device = sound;
        using (var window = new GameWindow(options.size.width, options.size.height))
        {
            GameScenes.Register();
            Opening.Show(options);
            var script = Script.Open(options, window.Save);
            window.Run(() => GoOn(window, script));
            if ((options.windowScreenshot ?? options.screenshot) is { } file)
                window.Save(file);
            if (script is { failures: > 0 })
                return 1;
        }
        SDL_Quit();
        return 0;
    }

    bool GoOn(GameWindow window, ScriptRunner? script)
    {
        if (FrameTime.frameCount % 30 == 0 && folder.WasKnocked())
            window.ComeForward();
        return (script == null || script.Advance()) && !(FrameTime.unscaledNowExact >= options.seconds);
    }
}
