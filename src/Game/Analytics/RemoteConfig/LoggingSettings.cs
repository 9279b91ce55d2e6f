namespace Gildenrow;

public sealed class LoggingSettings : Settings
{
    BugSnagSettings _bugSnagSettings = new();
    LogLevel _logLevel = LogLevel.Info;
    string[] _excludedDevices = [];
    bool _ignoreEnvironment = false;

    public BugSnagSettings BugSnagSettings => _bugSnagSettings;
    public LogLevel LogLevel => _logLevel;
    public bool IgnoreEnvironment => _ignoreEnvironment;
    public bool IsExcludedDevice => _excludedDevices.Contains(Machine.deviceModel);
}
