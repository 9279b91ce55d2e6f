using System;
using System.Globalization;
using System.IO;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>Writes the log into the data folder, with the one before kept beside it.</summary>
sealed class LogFile : IDisposable
{
    readonly StreamWriter _file;
    readonly bool _toConsole;
    readonly object _gate = new();

    public LogFile(bool toConsole)
    {
        _toConsole = toConsole;
        var path = Path.Combine(Machine.dataFolder, "gildenrow.log");
        if (File.Exists(path))
            File.Move(path, path + ".old", overwrite: true);
        _file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        Log.onMessage += Write;
    }

    void Write(LogLevel level, string text, Exception? exception)
    {
        var line = $"{Clock.utcNow.ToString("HH:mm:ss", CultureInfo.InvariantCulture)} {level}: {text}{(exception == null ? "" : Environment.NewLine + exception)}";
        lock (_gate)
            _file.WriteLine(line);
        if (_toConsole && level != LogLevel.Info)
            Console.Error.WriteLine(line);
    }

    public void Dispose()
    {
        Log.onMessage -= Write;
        _file.Dispose();
    }
}
