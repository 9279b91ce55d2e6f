namespace Gildenrow;

public sealed class RemoteConfigService : ServiceBase
{
    List<Settings> _settings = [];

    public static RemoteConfigService instance => InScene<RemoteConfigService>.instance;

    [Seam("nothing is fetched")]
    public event Action? RemoteConfigFetched { add { } remove { } }

    public T FindSettings<T>() where T : Settings, new()
    {
        if (_settings.OfType<T>().FirstOrDefault() is { } found)
            return found;
        Log.Info(typeof(T).Name + " not found in RemoteConfigService settings list. Creating new settings");
        var settings = DataAsset.Create<T>();
        _settings.Add(settings);
        return settings;
    }

    public T FindSettings<T>(string parameterName) where T : Settings, new() =>
        _settings.OfType<T>().FirstOrDefault(settings => settings.parameterName == parameterName) ?? DataAsset.Create<T>();
}
