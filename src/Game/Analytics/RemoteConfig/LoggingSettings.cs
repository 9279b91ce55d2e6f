namespace Gildenrow;

/// <summary>What is logged, and on which devices nothing.</summary>
public sealed class LoggingSettings : Settings
{
    [Serialised] BugSnagSettings _bugSnagSettings = new();
    [Serialised] LogType _logLevel = LogType.Error;
    [Serialised] string[] _excludedDevices = [];
    [Serialised] bool _ignoreEnvironment = false;

    public BugSnagSettings BugSnagSettings => _bugSnagSettings;
    public LogType LogLevel => _logLevel;
    public IReadOnlyList<string> ExcludedDevices => _excludedDevices;

    /// <summary>Whether the switch and the level count outside production too, where otherwise everything is logged.</summary>
    public bool IgnoreEnvironment => _ignoreEnvironment;
    public bool IsExcludedDevice => _excludedDevices.Contains(Machine.deviceModel);
}
