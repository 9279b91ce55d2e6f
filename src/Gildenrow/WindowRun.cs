using System;
using Gildenrow.Engine;
using SDL;
using static SDL.SDL3;
using Worker = System.Threading.Tasks.Task;

namespace Gildenrow.Desktop;

/// <summary>Plays in a window, with sound.</summary>
sealed class WindowRun(Options options, ServerLink? server, DataFolderLock? folder)
{
    public int Play()
    {
        using var signals = new EndSignals();
        // The content is opened on a worker while the window opens.
        var content = Worker.Run(Content.Open);
        SDL_SetAppMetadata(Machine.productName, Machine.appVersion, "gildenrow");
        FitIntoDesktop();
        WindowSurface.takesAnyGl = options.openGl;
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"There is no display: {SDL_GetError()}");
        DisplayErrors.Outlive();
        var sound = options.silent ? null : SoundDevice.Open();
        Sounds.device = sound;
        // Both must be gone before the library ends, or closing the game crashes.
        using (sound)
        using (var window = new GameWindow(options.size))
        {
            Log.Info($"The window's graphics: {Machine.graphicsDevice}");
            content.GetAwaiter().GetResult();
            window.Dress();
            server?.Connect();
            GameScenes.Register();
            FirstScene.Show(options);
            var script = Script.Open(options, window.Save);
            window.Run(() => !signals.hasCome && GoOn(window, script, sound));
            if ((options.windowScreenshot ?? options.screenshot) is { } file)
                window.Save(file);
            if (script is { failures: > 0 })
                return 1;
        }
        if (sound is not { isBusy: true })
            SDL_Quit();
        return 0;
    }

    // The library's defaults are made for a game that has the screen to itself for an hour.
    static void FitIntoDesktop()
    {
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        // A click from another window presses what it hits, and doesn't only bring this one forward.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // X11 reports a click in two ways. A touchpad's is so short that it would count twice; only the debug screen needs several fingers.
        if (Machine.isProduction)
            SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
    }

    bool GoOn(GameWindow window, ScriptRunner? script, SoundDevice? sound)
    {
        sound?.Keep();
        if (folder?.WasKnocked() == true)
            window.ComeForward();
        return (script == null || script.Advance()) && !(FrameTime.unscaledNowExact >= options.seconds);
    }
}
