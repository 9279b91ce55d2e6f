using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>Plays without a window, as fast as the machine can. The clock waits for requests, loads and workers.</summary>
sealed class HeadlessRun(Options options)
{
    const float Frame = 1f / 30;
    const double LongestHold = 10;

    readonly ManualClock _clock = new(DateTime.UtcNow);
    readonly PictureTaker _pictures = new(options.size.width, options.size.height);

    public int Play()
    {
        Clock.current = _clock;
        GameScenes.Register();
        Opening.Show(options);
        var script = Script.Open(options, _pictures.Save);
        var quit = false;
        Machine.onQuitAsked += () => quit = true;
        var end = options.seconds ?? (script == null ? 1 : float.PositiveInfinity);
        while (!quit && FrameTime.unscaledNowExact < end && (script == null || script.Advance()))
            Step();
        if (options.screenshot != null)
            _pictures.Save(options.screenshot);
        Stage.Quit();
        return script is { failures: > 0 } ? 1 : 0;
    }

    void Step()
    {
        for (var held = Stopwatch.StartNew(); Stage.isClockHeld && held.Elapsed.TotalSeconds < LongestHold;)
        {
            Stage.Step(0);
            if (Stage.isClockHeld)
                Thread.Sleep(1);
        }
        _clock.Advance(Frame);
        Stage.Step(Frame);
    }
}

/// <summary>The script that the command line names, if any.</summary>
static class Script
{
    public static ScriptRunner? Open(Options options, Action<string> savePicture)
    {
        if (options.script == null)
            return null;
        var steps = options.script == "-" ? Console.In : new StreamReader(options.script);
        return new ScriptRunner(steps, Console.Out, savePicture);
    }
}
