/*
 * Passes errors, log messages and breadcrumbs on to a replaceable crash reporter, as far as the
 * current settings allow. Initialize stores the settings, starts the reporter and subscribes to
 * the log; HandleLog then turns messages into breadcrumbs and reports, each by its own threshold.
 * While a report is made, the reporter raises onError, where AddLaunchInfo adds how far the launch
 * had come. A different reporter has to be set before Initialize, because starting and subscribing
 * apply to the instance in place at that moment.
 */
namespace Quenmark.Core;

/// <summary>Receives what went wrong, with the trail that led there.</summary>
public interface ICrashReporter
{
    /// <summary>Raised with every report before it is kept, on the thread that failed.</summary>
    event Action<CrashReport>? onError;

    /// <summary>
    /// Has to come before the first breadcrumb: LocalCrashReporter takes its limits from here, and
    /// with its initial limit of 0 it drops each breadcrumb at once.
    /// </summary>
    void Start(BugSnagSettings settings);
    void MarkLaunchCompleted();
    void Notify(Exception exception);
    /// <summary>Returns when every report is kept; for the last moment before the game ends.</summary>
    void Finish();
    void SetUser(string id, string email, string name);
    void LeaveBreadcrumb(string text, IReadOnlyDictionary<string, object>? metadata, string type);
}

/// <summary>Starts the crash reporter when the settings ask for it; silent until then.</summary>
public static class BugSnagHelper
{
    static BugSnagSettings? _settings;
    static LaunchInfo _launchInfo;
    /// <summary>
    /// Maps a log text to the monotonic second of its last report. Access goes through a lock on
    /// the dictionary itself.
    /// </summary>
    static readonly Dictionary<string, double> _reported = [];

    public static event Action? Initialized;

    public static ICrashReporter reporter { get; set; } = new LocalCrashReporter();

    static bool isEnabled => _settings is { IsEnabled: true };

    public static void Initialize(BugSnagSettings settings)
    {
        // Stored before the check, so that settings with IsEnabled false also silence a helper
        // that was running: the handlers stay subscribed but find isEnabled false.
        _settings = settings;
        if (!isEnabled)
            return;
        reporter.Start(settings);
        // Removing first keeps a repeated Initialize from subscribing twice, which would run the
        // handler twice per event. It also drops the launch section when the new settings no
        // longer ask for it.
        reporter.onError -= AddLaunchInfo;
        if (settings.EnableLaunchInfo)
        {
            reporter.onError += AddLaunchInfo;
            _launchInfo = LaunchInfo.Start();
        }
        lock (_reported)
            _reported.Clear();
        Log.onMessage -= HandleLog;
        Log.onMessage += HandleLog;
        Initialized?.Invoke();
    }

    public static void MarkLaunchCompleted()
    {
        if (!isEnabled)
            return;
        // With a duration other than 0 the reporter isn't told, but the launch info below is still
        // completed.
        if (_settings!.LaunchDurationMillis == 0)
            reporter.MarkLaunchCompleted();
        if (_settings.EnableLaunchInfo)
            _launchInfo = _launchInfo.Completed();
    }

    public static void Notify(Exception exception)
    {
        if (!isEnabled)
            return;
        // Reporting is often the last step of handling an error, so a failing reporter ends in a
        // warning and doesn't throw into the caller.
        try
        {
            reporter.Notify(exception);
        }
        catch (Exception failure)
        {
            Log.Warning("An error can't be reported: " + failure.Message);
        }
    }

    public static void SetUser(string instanceUid, string empty, string currentPlayerProfileName)
    {
        if (isEnabled)
            reporter.SetUser(instanceUid, empty, currentPlayerProfileName);
    }

    public static bool IsBreadcrumbEnabled() => isEnabled && _settings!.BreadcrumbEnabled;

    public static void LogBreadCrumb(string text, IReadOnlyDictionary<string, object>? metadata = null, string type = "manual")
    {
        if (!IsBreadcrumbEnabled())
            return;
        try
        {
            reporter.LeaveBreadcrumb(text, metadata, type);
        }
        catch (Exception exception)
        {
            // A breadcrumb that can't be left becomes a report of its own; Notify catches what
            // fails there.
            Notify(exception);
        }
    }

    static void HandleLog(LogLevel level, string text, Exception? exception)
    {
        if (!isEnabled)
            return;
        // The breadcrumb comes before the report, so that the trail in the report ends with the
        // message that caused it.
        if (level >= _settings!.BreadcrumbsLogLevel.ToLeastLevel())
            LogBreadCrumb(text, null, "log");
        var isWatched = _settings.AutoDetectErrors && _settings.EnabledErrorTypes.EngineLog;
        // WasJustReported must stay last in the condition: it records the text as reported, which
        // must not happen for messages that are filtered out.
        if (isWatched && level >= _settings.NotifyLogLevel.ToLeastLevel() && !WasJustReported(text))
            Notify(exception ?? new InvalidOperationException(text));
    }

    // An error of every frame would fill the disk with reports.
    static bool WasJustReported(string text)
    {
        lock (_reported)
        {
            var now = Clock.monotonicSeconds;
            // With 5 seconds, a text reported at 10 is held back at 12 and reported again at 15.
            // Held back repeats don't renew the time, so a constant error still gets a report
            // every 5 seconds or so.
            if (_reported.TryGetValue(text, out var before) && now - before < _settings!.SecondsPerUniqueLog)
                return true;
            // Bounds the memory when texts differ each time, for example by a number in them.
            // After clearing, a recent text can be reported again early.
            if (_reported.Count > 100)
                _reported.Clear();
            _reported[text] = now;
            return false;
        }
    }

    /// <summary>
    /// Reads the launch state at the moment of the report: running values while loading, the fixed
    /// ones once completed.
    /// </summary>
    static void AddLaunchInfo(CrashReport report) => report.AddMetadata("LaunchInfo", new()
    {
        ["status"] = _launchInfo.IsCompleted ? "completed" : "loading",
        ["launchSeconds"] = _launchInfo.IsCompleted ? _launchInfo.DurationSeconds : _launchInfo.CurrentSeconds,
        ["launchFrames"] = _launchInfo.IsCompleted ? _launchInfo.DurationFrames : _launchInfo.CurrentFrames,
        ["totalFrames"] = FrameTime.frameCount,
    });
}

/// <summary>How long the start took, in seconds and in frames.</summary>
public readonly record struct LaunchInfo(int startFrame, int endFrame, double startTime, double endTime)
{
    /// <summary>
    /// An end time of 0 means that the launch is still running, so DurationSeconds and
    /// DurationFrames mean something only once this is true.
    /// </summary>
    public bool IsCompleted => endTime != 0;
    public double DurationSeconds => endTime - startTime;
    public double CurrentSeconds => Clock.monotonicSeconds - startTime;
    public int DurationFrames => endFrame - startFrame;
    public int CurrentFrames => (int)FrameTime.frameCount - startFrame;

    public static LaunchInfo Start() => new((int)FrameTime.frameCount, 0, Clock.monotonicSeconds, 0);

    /// <summary>
    /// Returns a changed copy, which the caller has to store. A second call moves the end to the
    /// later moment.
    /// </summary>
    public LaunchInfo Completed() => this with { endFrame = (int)FrameTime.frameCount, endTime = Clock.monotonicSeconds };
}
