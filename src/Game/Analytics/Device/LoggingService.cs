namespace Gildenrow;

/// <summary>Applies the logging policy and starts the crash reporter, once the remote settings have come.</summary>
public sealed class LoggingService : ServiceBase
{
    protected override void OnCreated() => ServiceLocator.instance.SetService(this);

    public override void Initialize()
    {
        if (isInitialized)
            return;
        base.Initialize();
        RemoteConfigService.instance.RemoteConfigFetched += OnRemoteConfigFetched;
    }

    void OnRemoteConfigFetched()
    {
        RemoteConfigService.instance.RemoteConfigFetched -= OnRemoteConfigFetched;
        SetupLogging(RemoteConfigService.instance.FindSettings<LoggingSettings>(), PlatformUtility.isProd);
    }

    internal static void SetupLogging(LoggingSettings settings, bool isProduction)
    {
        if (settings.IsExcludedDevice)
        {
            Log.Info($"Device {Machine.deviceModel} is excluded from logging");
            Log.isEnabled = false;
            return;
        }
        if (isProduction || settings.IgnoreEnvironment)
            SetLoggingOptions(settings.IsEnabled, settings.LogLevel);
        else
            SetLoggingOptions(true, LogType.Log);
        BugSnagHelper.Initialize(settings.BugSnagSettings);

        // After a slow fetch the player has loaded already, and nothing else would tell the reporter who plays.
        if (BaseGameController.instance?.user is { } user)
            BugSnagHelper.SetUser(GenericStore.instance.uid, "", user.userData.playerProfileName);
    }

    static void SetLoggingOptions(bool isEnabled, LogType level)
    {
        (Log.isEnabled, Log.leastLevel) = (isEnabled, level.ToLeastLevel());
        SwrveService.platform.logLevel = level switch
        {
            _ when !isEnabled => SwrveLogLevel.Disabled,
            LogType.Warning => SwrveLogLevel.Warning,
            LogType.Log => SwrveLogLevel.Verbose,
            _ => SwrveLogLevel.Error,
        };
    }
}
