namespace Gildenrow;

/// <summary>Holds the settings objects, and overwrites them in place with the server's values once a start.</summary>
public sealed class RemoteConfigService : ServiceBase
{
    List<Settings> _settingsList = [];

    public static RemoteConfigService instance => InScene<RemoteConfigService>.instance;
    public static RemoteConfigService? current => InScene<RemoteConfigService>.current;
    public static IRemoteConfig platform { get; set; } = new LocalRemoteConfig();

    /// <summary>Not raised when the fetch fails: the authored values stay, until the next start.</summary>
    public event Action? RemoteConfigFetched;

    public IReadOnlyList<Settings> settingsList => _settingsList;

    public override void Initialize()
    {
        if (isInitialized)
            return;
        InitLogBreadCrumb(nameof(RemoteConfigService));
        var defaults = new Dictionary<string, string>();
        foreach (var settings in _settingsList)
            defaults[settings.parameterName] = settings.ToJson().ToJson();
        platform.SetDefaults(defaults);
        var lifetime = TimeSpan.FromMinutes(FindSettings<RemoteConfigSettings>().RefreshInterval);
        StartRoutine(new RemoteConfigHandler(platform, lifetime).FetchRemoteConfigs(HandleRemoteConfigsFetched));
        base.Initialize();
    }

    /// <summary>Adds an object with default values to the list when there is none.</summary>
    public T FindSettings<T>() where T : Settings, new()
    {
        if (_settingsList.OfType<T>().FirstOrDefault() is { } found)
            return found;
        Log.Info($"#RemoteConfigService# Settings:{typeof(T).Name} not found in RemoteConfigService settings list. Creating new settings");
        var settings = DataAsset.Create<T>();
        _settingsList.Add(settings);
        return settings;
    }

    /// <summary>Answers with default values when there is none, and leaves the list as it is.</summary>
    public T FindSettings<T>(string parameterName) where T : Settings, new() =>
        _settingsList.OfType<T>().FirstOrDefault(settings => settings.parameterName == parameterName) ?? DataAsset.Create<T>();

    void HandleRemoteConfigsFetched()
    {
        foreach (var settings in _settingsList)
            OverwriteLocalSettings(settings);
        RemoteConfigFetched?.Invoke();
    }

    static void OverwriteLocalSettings(Settings settings)
    {
        if (platform.GetValue(settings.parameterName) is not { } value)
        {
            Log.Error("Value for Settings not found. Is a valid parameter set up in Firebase?");
            return;
        }
        if (value.isRemote)
            settings.OverwriteSettings(value.text);
        var source = value.isRemote ? "Remote" : "default";
        Log.Info($"#RemoteConfig#{settings.parameterName} Settings loaded from {source}:\n{settings.SettingsJson()}");
    }
}
