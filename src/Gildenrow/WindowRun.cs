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
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"There is no display: {SDL_GetError()}");
        var hears = !options.silent && SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO);
        using var sound = hears ? SoundDevice.Open() : null;
        Sounds.device = sound;
        using (var window = new GameWindow(options.size))
        {
            content.GetAwaiter().GetResult();
            window.Dress();
            server?.Connect();
            GameScenes.Register();
            FirstScene.Show(options);
            var script = Script.Open(options, window.Save);
            window.Run(() => !signals.hasCome && GoOn(window, script));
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
        if (folder?.WasKnocked() == true)
            window.ComeForward();
        return (script == null || script.Advance()) && !(FrameTime.unscaledNowExact >= options.seconds);
    }
}
