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
    // A game may stay open for weeks; then a new file is begun.
    const int LongestFile = 4 << 20;

    readonly string _path = Path.Combine(Machine.dataFolder, "gildenrow.log");
    readonly bool _toConsole;
    readonly object _gate = new();
    FileStream? _file;

    public LogFile(bool toConsole)
    {
        _toConsole = toConsole;
        Attempt(() => Begin());
        Log.onMessage += Write;
        AppDomain.CurrentDomain.UnhandledException += HandleUncaught;
        TaskScheduler.UnobservedTaskException += HandleUnobserved;
    }

    /// <summary>What nobody caught goes into the file and to the crash reporter before the game ends.</summary>
    public void RecordCrash(Exception failure)
    {
        Record(failure);
        Quenmark.Core.BugSnagHelper.reporter.Finish();
    }

    void Record(Exception failure)
    {
        Write(LogLevel.Exception, failure.Message, failure);
        Quenmark.Core.BugSnagHelper.Notify(failure);
    }

    void HandleUncaught(object sender, UnhandledExceptionEventArgs crash) => RecordCrash((Exception)crash.ExceptionObject);
    void HandleUnobserved(object? sender, UnobservedTaskExceptionEventArgs crash) => Record(crash.Exception);

    void Begin(string graphics = "not known yet")
    {
        _file?.Dispose();
        _file = null;
        if (File.Exists(_path))
            File.Move(_path, _path + ".old", overwrite: true);
        // Without a buffer: what the disk refused must not wait there to fail again at the end.
        _file = new FileStream(_path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        Add(Line(LogLevel.Info,
            $"{Machine.productName} {Machine.appVersion}, {Machine.operatingSystem} {Machine.deviceModel}, graphics {graphics}"));
    }

    void Add(string line) => _file?.Write(Encoding.UTF8.GetBytes(line + Environment.NewLine));

    static string Line(LogLevel level, string text) =>
        $"{Clock.utcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)} {level}: {text}";

    void Write(LogLevel level, string text, Exception? exception)
    {
        var line = Line(level, exception == null ? text : text + Environment.NewLine + exception);
        lock (_gate)
            Attempt(() =>
            {
                if (_file?.Length > LongestFile)
                    Begin(Machine.graphicsDevice);
                Add(line);
            });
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
