using System;
using System.Globalization;
using System.IO;
using System.Text;
using System.Threading.Tasks;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>Writes the log into the data folder, with the one before kept beside it. A line that can't be written is dropped.</summary>
sealed class LogFile : IDisposable
{
    readonly bool _toConsole;
    readonly object _gate = new();
    FileStream? _file;

    public LogFile(bool toConsole)
    {
        _toConsole = toConsole;
        var path = Path.Combine(Machine.dataFolder, "gildenrow.log");
        Attempt(() =>
        {
            if (File.Exists(path))
                File.Move(path, path + ".old", overwrite: true);
            // Without a buffer: what the disk refused must not wait there to fail again at the end.
            _file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        });
        Log.onMessage += Write;
        AppDomain.CurrentDomain.UnhandledException += HandleUncaught;
        TaskScheduler.UnobservedTaskException += HandleUnobserved;
    }

    /// <summary>What nobody caught, on any thread, goes into the file and to the crash reporter.</summary>
    public void RecordCrash(Exception failure)
    {
        Write(LogLevel.Exception, failure.Message, failure);
        Quenmark.Core.BugSnagHelper.Notify(failure);
    }

    void HandleUncaught(object sender, UnhandledExceptionEventArgs crash) => RecordCrash((Exception)crash.ExceptionObject);
    void HandleUnobserved(object? sender, UnobservedTaskExceptionEventArgs crash) => RecordCrash(crash.Exception);

    void Write(LogLevel level, string text, Exception? exception)
    {
        var time = Clock.utcNow.ToString("HH:mm:ss", CultureInfo.InvariantCulture);
        var line = $"{time} {level}: {text}{(exception == null ? "" : Environment.NewLine + exception)}";
        lock (_gate)
            Attempt(() => _file?.Write(Encoding.UTF8.GetBytes(line + Environment.NewLine)));
        if (_toConsole && level != LogLevel.Info)
            Attempt(() => Console.Error.WriteLine(line));
    }

    static void Attempt(Action write)
    {
        try
        {
            write();
        }
        catch (Exception fullDisk) when (fullDisk is IOException or UnauthorizedAccessException)
        {
            // A failed write can't be logged anywhere, and must not end the game.
        }
    }

    public void Dispose()
    {
        Log.onMessage -= Write;
        AppDomain.CurrentDomain.UnhandledException -= HandleUncaught;
        TaskScheduler.UnobservedTaskException -= HandleUnobserved;
        lock (_gate)
        {
            _file?.Dispose();
            _file = null;
        }
    }
}
