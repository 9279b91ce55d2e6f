/*
 * Defines the base type of the settings, several concrete settings, and the services around them.
 * RemoteConfigService keeps one list of settings objects: FindSettings without a name creates and
 * lists a missing object, so that later callers share it, while the overload with a name hands out
 * an unlisted one. ABTestingService.GetValue answers with the default it is given, so a resource
 * built on it carries the caller's own values.
 */
namespace Gildenrow;

/// <summary>Settings that may be changed from afar.</summary>
public abstract class Settings : DataAsset
{
    public string parameterName = "", abTestGroupName = "";
    public bool isEnabled;

    public string ParameterName => parameterName;
    public bool IsEnabled => isEnabled;
    public string ABTestGroupName => abTestGroupName;
    /// <summary>
    /// Starts as false, and only a derived class can set it.
    /// </summary>
    public bool SettingsUpdatedByFirebase { get; protected set; }
}

public sealed class LoggingSettings : Settings
{
    BugSnagSettings _bugSnagSettings = new();
    LogLevel _logLevel = LogLevel.Info;
    string[] _excludedDevices = [];
    bool _ignoreEnvironment = false;

    public BugSnagSettings BugSnagSettings => _bugSnagSettings;
    public LogLevel LogLevel => _logLevel;
    public bool IgnoreEnvironment => _ignoreEnvironment;
    /// <summary>
    /// Compares the whole model name, case included, so an entry has to equal Machine.deviceModel
    /// exactly. The empty default list excludes no device.
    /// </summary>
    public bool IsExcludedDevice => _excludedDevices.Contains(Machine.deviceModel);
}

/// <summary>What the crash reporter keeps.</summary>
public sealed class BugSnagSettings
{
    /// <summary>
    /// Off unless the creator sets it, as is BreadcrumbEnabled, while AutoDetectErrors is on by
    /// default. The properties are init-only, so an object keeps the values it was built with.
    /// </summary>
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

/// <summary>What the player reads while an account is deleted.</summary>
public sealed class AccountDeletionSettings : Settings
{
    public AccountDeletePromptSettings deletePromptDialogSetting = new();
    public AccountDeleteInProgressSettings deleteInProgressDialogSetting = new();
    public AccountDeleteCompletedSettings deleteCompletedDialogSetting = new();

    /// <summary>
    /// Account deletion is on from construction, unlike the other settings here, whose isEnabled
    /// starts as false.
    /// </summary>
    public AccountDeletionSettings() => isEnabled = true;
}

public abstract class AccountDeleteBaseSettings
{
    public string headerText = "", messageText = "";
}

public sealed class AccountDeletePromptSettings : AccountDeleteBaseSettings
{
    public string confirmPromptText = "", confirmPromptKeyword = "", confirmButtonText = "", cancelButtonText = "";
}

public sealed class AccountDeleteInProgressSettings : AccountDeleteBaseSettings;

public sealed class AccountDeleteCompletedSettings : AccountDeleteBaseSettings
{
    public string nextButtonText = "";
}

public sealed class StoreIAPSettings : Settings
{
    /// <summary>
    /// Ascending has the value zero, so an unset _listOrder means Ascending.
    /// </summary>
    public enum ListOrders { Ascending, Descending }

    public ListOrders _listOrder;
}

public sealed class InterstitialAdSettings : Settings
{
    public bool overrrideAprl, displayAfterTimerTrunk;
    public int minimumSeason, lastPurchasedDay;
}

public sealed class RemoteConfigService : ServiceBase
{
    /// <summary>
    /// Starts empty and grows only through FindSettings without a name.
    /// </summary>
    List<Settings> _settings = [];

    public static RemoteConfigService instance => InScene<RemoteConfigService>.instance;

    /// <summary>
    /// Callers asking for the same type get the same object, so a change made by one is seen by the
    /// others.
    /// </summary>
    public T FindSettings<T>() where T : Settings, new()
    {
        if (_settings.OfType<T>().FirstOrDefault() is { } found)
            return found;
        Log.Info(typeof(T).Name + " not found in RemoteConfigService settings list. Creating new settings");
        var settings = DataAsset.Create<T>();
        // Listed before it is returned, so the next call finds it and neither creates nor logs
        // again.
        _settings.Add(settings);
        return settings;
    }

    /// <summary>
    /// A miss creates a new object at each call and doesn't list it, so changes made to it are lost
    /// to the next caller. A listed object matches only when its parameterName equals the given
    /// text exactly.
    /// </summary>
    public T FindSettings<T>(string parameterName) where T : Settings, new() =>
        _settings.OfType<T>().FirstOrDefault(settings => settings.parameterName == parameterName) ?? DataAsset.Create<T>();
}

public sealed class ABTestingService : ServiceBase
{
    /// <summary>
    /// Neither id nor attribute is looked at: a default of 5 comes back as 5.
    /// </summary>
    [Seam("everybody plays with the authored values")]
    public static T GetValue<T>(string resourceId, string attributeName, T defaultValue) => defaultValue;
}

/// <summary>The values that one player gets of something under test.</summary>
public abstract class ABResource;

/// <summary>
/// Ties a resource id to the kind of resource read under it.
/// </summary>
public abstract class AbstractABResourceData<T>(string format, params object[] arguments) where T : ABResource
{
    /// <summary>
    /// Built once at construction: "TimerCrate{0}" with 3 gives "TimerCrate3". The invariant
    /// culture keeps numbers in ids alike on all devices, and a format that asks for more arguments
    /// than it gets throws a FormatException.
    /// </summary>
    public string resourceId { get; } = string.Format(System.Globalization.CultureInfo.InvariantCulture, format, arguments);

    /// <summary>
    /// Left to the derived class, which knows the attributes and defaults of its T.
    /// </summary>
    public abstract T GetResource();
}

public sealed class LoggingService : ServiceBase;

public sealed class MemoryWatcherService : ServiceBase;
