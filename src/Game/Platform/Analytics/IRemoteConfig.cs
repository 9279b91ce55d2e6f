using Job = System.Threading.Tasks.Task;

namespace Gildenrow;

/// <summary>The platform that hands out remote settings: a JSON text for each parameter name.</summary>
public interface IRemoteConfig
{
    DateTime lastFetchTime { get; }

    void SetDefaults(IReadOnlyDictionary<string, string> defaults);

    /// <summary>Values that are younger than the lifetime aren't fetched again.</summary>
    Job FetchAsync(TimeSpan cacheLifetime);

    /// <summary>Makes the fetched values the ones that are read.</summary>
    Job ActivateAsync();

    /// <summary>None when the value can't be read.</summary>
    (string text, bool isRemote)? GetValue(string parameterName);
}
