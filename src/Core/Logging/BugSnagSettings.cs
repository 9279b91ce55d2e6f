/*
 * Holds the switches, thresholds and limits that BugSnagHelper and LocalCrashReporter work by. The
 * values live in private serialised fields with defaults, and the properties give read access.
 * Properties with an init accessor can also be set by code that creates the object.
 */
namespace Quenmark.Core;

/// <summary>What the crash reporter keeps. The names of the fields are the keys of the remote settings.</summary>
public sealed class BugSnagSettings
{
    [Serialised] bool _isEnabled, _breadcrumbEnabled;
    /// <summary>
    /// Compare these through ToLeastLevel, not by number: Error is 0 and Warning is 2, although an
    /// error is the graver one.
    /// </summary>
    [Serialised] LogType _notifyLogLevel = LogType.Error, _breadcrumbsLogLevel = LogType.Warning;
    [Serialised] double _maximumLogsTimePeriod = 1;
    [Serialised] bool _autoDetectErrors = true;
    [Serialised] EnabledErrorTypes _enabledErrorTypes = new();
    [Serialised] long _launchDurationMillis = 0;
    [Serialised] bool _sendLaunchCrashesSynchronously = false, _enableLaunchInfo;
    /// <summary>
    /// LocalCrashReporter drops the oldest breadcrumb beyond the first limit. For the second it
    /// keeps the 31 newest reports before it writes the 32nd.
    /// </summary>
    [Serialised] int _maximumBreadcrumbs = 50, _maxPersistedEvents = 32, _secondsPerUniqueLog = 5;

    public bool IsEnabled { get => _isEnabled; init => _isEnabled = value; }
    public bool BreadcrumbEnabled { get => _breadcrumbEnabled; init => _breadcrumbEnabled = value; }
    public LogType NotifyLogLevel => _notifyLogLevel;
    public LogType BreadcrumbsLogLevel => _breadcrumbsLogLevel;
    public double MaximumLogsTimePeriod => _maximumLogsTimePeriod;
    public bool AutoDetectErrors => _autoDetectErrors;
    public EnabledErrorTypes EnabledErrorTypes => _enabledErrorTypes;

    /// <summary>0: the game says itself when its launch is complete.</summary>
    public long LaunchDurationMillis => _launchDurationMillis;
    public bool SendLaunchCrashesSynchronously => _sendLaunchCrashesSynchronously;
    public bool EnableLaunchInfo { get => _enableLaunchInfo; init => _enableLaunchInfo = value; }
    public int MaximumBreadcrumbs { get => _maximumBreadcrumbs; init => _maximumBreadcrumbs = value; }
    public int MaxPersistedEvents { get => _maxPersistedEvents; init => _maxPersistedEvents = value; }
    public int SecondsPerUniqueLog => _secondsPerUniqueLog;
}
