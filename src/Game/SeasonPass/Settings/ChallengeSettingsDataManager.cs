namespace Gildenrow;

/// <summary>
/// Holds a challenge's current settings: the server's, else the cache's. With a receiver it fetches them by itself, and tries again
/// when that fails.
/// </summary>
public class ChallengeSettingsDataManager<T>(Func<GenericEncryptedFileManager<T>> cache, Action onFeatureKilled) where T : class
{
    const int MAX_RETRIES = 3;
    const float RETRY_WAIT_TIME = 15;

    Action? _onFeatureKilled = onFeatureKilled;
    Task? _requestDataTask, _retryRequestDataTask;
    int _retryCurrentCount;

    protected T? challengeSettingsData { get; set; }

    /// <summary>The settings come from the cache or were forced.</summary>
    public bool isLocalDataUsed { get; protected set; }

    public RemoteJsonDataReceiver<T>? RemoteJsonDataReceiver
    {
        get;
        set
        {
            field?.UnsubscribeFromAction(OnRequestRemoteDataCompleted);
            field = value;
            field?.SubscribeToAction(OnRequestRemoteDataCompleted);
        }
    }

    public T? GetSettings() => challengeSettingsData;
    public void SaveLocally() => cache().SaveWithJsonMapper(challengeSettingsData);
    public void DeleteLocalData() => cache().DeleteEncryptedFile();

    /// <summary>Asks the receiver as soon as there is a connection. Until then the cache's settings hold.</summary>
    public void LoadData()
    {
        if (!ConnectionTester.isConnected)
        {
            UseCache();
            SaveLocally();
        }
        Restart(ref _requestDataTask, GetRemoteData());
    }

    /// <summary>Asks at once, and once more if that fails.</summary>
    public void ResetRetryCounterAndRequestRemoteDataAgain()
    {
        _retryCurrentCount = 1;
        Restart(ref _retryRequestDataTask, RetryRequestData(0));
    }

    /// <summary>Ends all requests and forgets whom to tell that the feature was switched off.</summary>
    public void Reset()
    {
        _requestDataTask?.Stop();
        _retryRequestDataTask?.Stop();
        (_requestDataTask, _retryRequestDataTask, _onFeatureKilled) = (null, null, null);
    }

    protected void UseCache() => (challengeSettingsData, isLocalDataUsed) = (cache().LoadWithJsonMapper(), true);

    IEnumerator GetRemoteData()
    {
        while (!ConnectionTester.isConnected)
            yield return null;
        RemoteJsonDataReceiver?.RequestData();
    }

    void OnRequestRemoteDataCompleted(bool isSuccess, T? data, BackendError error)
    {
        if (!isSuccess)
        {
            Log.Error("Failed to get remote data");
            OnRequestError(error);
            return;
        }
        (challengeSettingsData, isLocalDataUsed) = (data, false);
        SaveLocally();
    }

    void OnRequestError(BackendError error)
    {
        if (error.type == BackendError.BackendErrorTypeKey.FEATURE_KILLED)
        {
            _onFeatureKilled?.Invoke();
            return;
        }
        if (!isLocalDataUsed)
            UseCache();
        Restart(ref _retryRequestDataTask, RetryRequestData(RETRY_WAIT_TIME));
    }

    IEnumerator RetryRequestData(float wait)
    {
        if (_retryCurrentCount >= MAX_RETRIES)
            yield break;
        _retryCurrentCount++;
        yield return new WaitSeconds(wait);
        Restart(ref _requestDataTask, GetRemoteData());
    }

    static void Restart(ref Task? task, IEnumerator routine)
    {
        task?.Stop();
        task = new Task(routine);
    }
}
