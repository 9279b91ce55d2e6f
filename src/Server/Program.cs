using System;
using System.Collections.Generic;
using System.IO;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Threading;
using Gildenrow.Server;
using Microsoft.Data.Sqlite;

#pragma warning disable RS0030 // the program of its own has the real console and the real clock

var words = new List<string>(args);
var folder = ServerSettings.FolderIn(
    Take("--data-dir") ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Gildenrow"));
var content = Take("--content") ?? BuiltContent.FindFrom(AppContext.BaseDirectory);
var port = int.TryParse(Take("--port"), out var wanted) ? wanted : 5480;

try
{
    if (words.Count == 0)
        return Serve();
    using var database = new Database(folder);
    if (AdminCommands.TryRun(database, [.. words], Console.Out))
        return 0;
    Console.Error.WriteLine($"""
        Gildenrow.Server [--data-dir DIR] [--content DIR] [--port N] [order]
        Without an order it serves the games of this machine. Orders:
        {AdminCommands.help}
        """);
    return 2;
}
catch (Exception problem) when (problem is FormatException or JsonException or SqliteException or IOException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}

int Serve()
{
    var server = new GameServer(folder, content, TimeProvider.System, Console.Error.WriteLine);
    Console.WriteLine($"{server.Listen(port).GetAwaiter().GetResult()} serves the players in {folder}. Ctrl+C ends it.");
    using var end = new ManualResetEventSlim();
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    end.Wait();
    server.DisposeAsync().AsTask().GetAwaiter().GetResult();
    return 0;

    void Stop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        end.Set();
    }
}

string? Take(string option)
{
    var at = words.IndexOf(option);
    if (at < 0 || at + 1 >= words.Count)
        return null;
    var value = words[at + 1];
    words.RemoveRange(at, 2);
    return value;
}
