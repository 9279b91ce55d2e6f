/*
 * Decides whether the game logs and from which level, and gives the engagement platform a matching
 * level. Initialize applies the settings at hand through SetLevel; the first remote fetch leads to
 * SetupLogging, which also checks for excluded devices and starts the crash reporter.
 */
namespace Gildenrow;

/// <summary>Applies the logging policy: the authored one, and the server's once it has come. Then the crash reporter starts.</summary>
public sealed class LoggingService : ServiceBase
{
    protected override void OnCreated() => ServiceLocator.instance.SetService(this);

    public override void Initialize()
    {
        if (isInitialized)
            return;
        base.Initialize();
        SetLevel(RemoteConfigService.instance.FindSettings<LoggingSettings>(), PlatformUtility.isProd);
        RemoteConfigService.instance.RemoteConfigFetched += OnRemoteConfigFetched;
    }

    void OnRemoteConfigFetched()
    {
        // Unsubscribes first, so that a later fetch neither changes the level nor starts the
        // reporter again.
        RemoteConfigService.instance.RemoteConfigFetched -= OnRemoteConfigFetched;
        SetupLogging(RemoteConfigService.instance.FindSettings<LoggingSettings>(), PlatformUtility.isProd);
    }

    internal static void SetupLogging(LoggingSettings settings, bool isProduction)
    {
        // Returning here also leaves the crash reporter unstarted. The message has to come before
        // logging is switched off.
        if (settings.IsExcludedDevice)
        {
            Log.Info($"Device {Machine.deviceModel} is excluded from logging");
            Log.isEnabled = false;
            return;
        }
        SetLevel(settings, isProduction);
        BugSnagHelper.Initialize(settings.BugSnagSettings);

        // After a slow fetch the player has loaded already, and nothing else would tell the reporter who plays.
        if (BaseGameController.current?.user is { } user)
            BugSnagHelper.SetUser(GenericStore.instance.uid, "", user.userData.playerProfileName);
    }

    static void SetLevel(LoggingSettings settings, bool isProduction)
    {
        // Outside production the settings count only with IgnoreEnvironment: a stage build without
        // it logs everything, even when IsEnabled is false.
        var (isEnabled, level) = isProduction || settings.IgnoreEnvironment ? (settings.IsEnabled, settings.LogLevel) : (true, LogType.Log);
        (Log.isEnabled, Log.leastLevel) = (isEnabled, level.ToLeastLevel());
        // The disabled case must stand first, or the level would win over it. Levels without an
        // arm of their own become Error.
        SwrveService.platform.logLevel = level switch
        {
            _ when !isEnabled => SwrveLogLevel.Disabled,
            LogType.Warning => SwrveLogLevel.Warning,
            LogType.Log => SwrveLogLevel.Verbose,
            _ => SwrveLogLevel.Error,
        };
    }
}
