/*
 * Runs the fetch as a routine in two steps: FetchAsync gets the values, subject to the cache
 * lifetime, and ActivateAsync puts them in force. TaskWasSuccessful logs the outcome of each step
 * and decides whether to go on. The callback runs only after both have succeeded, so a caller
 * learns of a failure from the log alone.
 */
using Job = System.Threading.Tasks.Task;

namespace Gildenrow;

/// <summary>Fetches the remote values and makes them readable. A step that fails is logged and ends it.</summary>
public sealed class RemoteConfigHandler(IRemoteConfig remoteConfig, TimeSpan cacheLifetime)
{
    const string Tag = "#RemoteConfig# ";

    public IEnumerator FetchRemoteConfigs(Action onSettingsFetched)
    {
        Log.Info(Tag + "Fetching data...");
        var fetch = remoteConfig.FetchAsync(cacheLifetime);
        // IsCompleted is also true for a cancelled or faulted task, so a failure ends the wait
        // too.
        yield return new WaitUntil(() => fetch.IsCompleted);
        if (!TaskWasSuccessful(fetch, "Fetch Data"))
            yield break;
        Log.Info($"{Tag}Fetch Time: {remoteConfig.lastFetchTime:u} Fetch status: {fetch.Status}");

        var activation = remoteConfig.ActivateAsync();
        yield return new WaitUntil(() => activation.IsCompleted);
        if (TaskWasSuccessful(activation, "ActivateFirebaseConfigs"))
            onSettingsFetched();
    }

    /// <summary>
    /// Expects a finished task: one still running would be logged as successful and yet return
    /// false.
    /// </summary>
    static bool TaskWasSuccessful(Job task, string action)
    {
        if (task.IsCanceled)
            Log.Error($"{Tag}{action} was canceled.");
        else if (task.IsFaulted)
            Log.Error($"{Tag}{action} encountered an error.\n{task.Exception.GetBaseException().Message}");
        else
            Log.Info($"{Tag}{action} was successful");
        return task.IsCompletedSuccessfully;
    }
}
