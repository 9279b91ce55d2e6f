/*
 * Keeps two sets of values: FetchAsync fills _fetched from the file or the server, and only
 * ActivateAsync makes them the _active ones that GetValue reads. Names that aren't active fall
 * back to the defaults.
 */
using System.Threading.Tasks;
using Job = System.Threading.Tasks.Task;

namespace Gildenrow;

/// <summary>Asks the game's own server, and keeps the values and the time of the fetch in the data folder.</summary>
public sealed class LocalRemoteConfig : IRemoteConfig
{
    const string Route = "remote-config", FetchedAt = "fetchedAt", Values = "values";

    readonly KeptReply _file = new("remote-config-cache.json");
    IReadOnlyDictionary<string, string> _defaults = new Dictionary<string, string>();
    JsonData _fetched = JsonData.NewObject(), _active = JsonData.NewObject();

    public LateAnswer answer { get; } = new();

    /// <summary>
    /// The year 1 until Fetch has read the file. The clamp keeps a damaged number of ticks from
    /// throwing in the constructor.
    /// </summary>
    public DateTime lastFetchTime =>
        _fetched.TryGetNatural(out var ticks, FetchedAt) ? new(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc) : default;

    public void SetDefaults(IReadOnlyDictionary<string, string> defaults) => _defaults = defaults;

    public Job FetchAsync(TimeSpan cacheLifetime)
    {
        var fetch = new TaskCompletionSource<bool>();
        answer.Give(() => Fetch(cacheLifetime, fetch), how => LateAnswer.Spoil(fetch, how));
        return fetch.Task;
    }

    /// <summary>
    /// With nothing fetched this empties the active values, and the defaults count again.
    /// </summary>
    public Job ActivateAsync() => answer.Give(() => _active = _fetched.ContainsKey(Values) ? _fetched[Values] : JsonData.NewObject());

    /// <summary>
    /// A name known nowhere gives an empty text that isn't remote, never null.
    /// </summary>
    public (string text, bool isRemote)? GetValue(string parameterName) =>
        _active.ContainsKey(parameterName)
            ? (_active[parameterName].ToString(), true) : (_defaults.GetValueOrDefault(parameterName, ""), false);

    void Fetch(TimeSpan cacheLifetime, TaskCompletionSource<bool> fetch)
    {
        // Read before the age is checked, so the lifetime also holds across starts: with a
        // lifetime of an hour, values fetched 20 minutes ago finish the task without a call.
        _fetched = _file.Read();
        // A fetch that lies in the future tells of a clock that was turned back.
        if (Clock.utcNow >= lastFetchTime && Clock.utcNow - lastFetchTime < cacheLifetime)
        {
            fetch.SetResult(true);
            return;
        }
        BackendServiceCallManager.instance.MakeServiceCall(Route, null, reply =>
        {
            (_fetched[FetchedAt], _fetched[Values]) = (Clock.utcNow.Ticks, reply);
            _file.Write(_fetched);
            fetch.SetResult(true);
        }, error => fetch.SetException(new InvalidOperationException($"{error.type} {error.errorDescription}")));
    }
}
