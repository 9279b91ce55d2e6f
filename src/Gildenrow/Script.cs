using System;
using System.Collections.Concurrent;
using System.IO;
using System.Threading;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>The script that the command line names, if any.</summary>
static class Script
{
    public static ScriptRunner? Open(Options options, Action<string> savePicture)
    {
        if (options.script == null)
            return null;
        var steps = options.script != "-" ? new StreamReader(options.script) : options.headless ? Console.In : new ComingSteps(Console.In);
        return ScriptPerformer.Read(steps, Console.Out, savePicture);
    }

    /// <summary>
    /// Reads the script's lines on a thread of its own, so that the window doesn't freeze while it waits for the next one.
    /// </summary>
    sealed class ComingSteps : TextReader
    {
        readonly ConcurrentQueue<string> _come = new();
        volatile bool _ended;

        public ComingSteps(TextReader from) => new Thread(() => Listen(from)) { IsBackground = true }.Start();

        void Listen(TextReader from)
        {
            while (from.ReadLine() is { } line)
                _come.Enqueue(line);
            _ended = true;
        }

        public override string? ReadLine()
        {
            var ended = _ended;
            return _come.TryDequeue(out var line) ? line : ended ? null : "";
        }
    }
}
