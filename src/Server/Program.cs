/*
 * Runs the server as a console program, or carries out a single order on its database and ends.
 * Take removes the options from the shared list words, so whatever is left is the order, and with
 * nothing left Serve runs until a signal comes. The exit code is 0 on success, 1 for an expected
 * failure and 2 for an unknown order.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Threading;
using Gildenrow.Server;
using Microsoft.Data.Sqlite;

#pragma warning disable RS0030 // the program of its own has the real console and the real clock

const int UsualPort = 5480;

// A list and not the array, because Take removes what it has read.
var words = new List<string>(args);
if (words.Contains("--help") || words.Contains("-h"))
{
    Console.WriteLine($"""
        Gildenrow.Server [--data-dir DIR] [--content DIR] [--port N] [order]
        Without an order it serves the games of this machine. Orders:
        {AdminCommands.help}
        """);
    return 0;
}
try
{
    var folder = ServerSettings.FolderIn(
        Take("--data-dir") ?? Path.Combine(Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Gildenrow"));
    // An explicit folder wins, then one found from the program's own folder, then that folder
    // itself.
    var content = Take("--content") ?? BuiltContent.FindFrom(AppContext.BaseDirectory) ?? AppContext.BaseDirectory;
    var port = Take("--port") is { } text ? Port(text) : UsualPort;
    // The options must all be taken before this, or they would count as words of an order.
    if (words.Count == 0)
        return Serve(folder, content, port);
    // Asked before the database is opened, which would make one.
    if (!AdminCommands.Knows(words))
    {
        Console.Error.WriteLine($"\"{string.Join(' ', words)}\" is no order; --help lists them.");
        return 2;
    }
    using var database = new Database(folder);
    AdminCommands.TryRun(database, [.. words], Console.Out);
    return 0;
}
catch (Exception problem) when (problem is FormatException or JsonException or SqliteException or IOException or UnauthorizedAccessException)
{
    // Wrong input and trouble with files or the database end in a short message; other exceptions
    // are not caught.
    Console.Error.WriteLine(problem.Message);
    return 1;
}

// Plain digits only: "+80", " 80" and "70000" are refused. 0 is allowed and makes Listen choose a
// free port.
static int Port(string text) => ushort.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var port)
    ? port
    : throw new FormatException($"\"{text}\" is no port from 0 to {ushort.MaxValue}.");

static int Serve(string folder, string content, int port)
{
    // The log goes to the error stream, which leaves the standard output to the line with the
    // address.
    var server = new GameServer(folder, content, TimeProvider.System, Console.Error.WriteLine);
    Console.WriteLine($"{server.Listen(port).GetAwaiter().GetResult()} serves the players in {folder}. Ctrl+C ends it.");
    using var end = new ManualResetEventSlim();
    // Both signals only wake the main thread, so the server is closed there, after the wait.
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    end.Wait();
    server.DisposeAsync().AsTask().GetAwaiter().GetResult();
    return 0;

    void Stop(PosixSignalContext signal)
    {
        // Without this the system would end the process at once, before DisposeAsync has run.
        signal.Cancel = true;
        end.Set();
    }
}

// Gives null when the option is absent and throws when it stands last or before an empty word.
string? Take(string option)
{
    var at = words.IndexOf(option);
    if (at < 0)
        return null;
    if (at + 1 >= words.Count || words[at + 1] == "")
        throw new FormatException($"{option} needs a value.");
    var value = words[at + 1];
    // Removes the option and its value together. Only the first occurrence goes; a repeated option
    // stays and is read as part of an order.
    words.RemoveRange(at, 2);
    return value;
}
