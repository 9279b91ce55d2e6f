namespace Gildenrow;

/// <summary>What the crash reporter keeps.</summary>
public sealed class BugSnagSettings
{
    public bool IsEnabled { get; init; }
    public bool BreadcrumbEnabled { get; init; }
    public LogLevel NotifyLogLevel { get; init; } = LogLevel.Error;
    public LogLevel BreadcrumbsLogLevel { get; init; } = LogLevel.Warning;
    public double MaximumLogsTimePeriod { get; init; } = 1;
    public bool AutoDetectErrors { get; init; } = true;
    public long LaunchDurationMillis { get; init; }
    public bool SendLaunchCrashesSynchronously { get; init; }
    public bool EnableLaunchInfo { get; init; }
    public int MaximumBreadcrumbs { get; init; } = 50;
    public int MaxPersistedEvents { get; init; } = 32;
    public int SecondsPerUniqueLog { get; init; } = 5;
}
