namespace Gildenrow;

/// <summary>One question to the server for everybody who asks it at the same time.</summary>
public sealed class AsyncServiceRequest<TResult, TError>
{
    List<Action<TResult>> _onCompleteListeners = [];
    List<Action<TError>> _onErrorListeners = [];

    public void AddListener(Action<TResult> onSuccess, Action<TError> onError)
    {
        _onCompleteListeners.Add(onSuccess);
        _onErrorListeners.Add(onError);
    }

    public bool HasPendingRequest() => _onCompleteListeners.Count > 0 || _onErrorListeners.Count > 0;

    public void Success(TResult result) => Answer(_onCompleteListeners, result);

    public void Error(TError error) => Answer(_onErrorListeners, error);

    /// <summary>Delivers a cached result in the next frame, so that no caller is answered inside its own call.</summary>
    public IEnumerator DelayedSuccess(TResult result)
    {
        yield return null;
        Success(result);
    }

    public IEnumerator DelayedError(TError error)
    {
        yield return null;
        Error(error);
    }

    public void ClearRequest()
    {
        _onCompleteListeners = [];
        _onErrorListeners = [];
    }

    // The request is cleared first, so that a listener which asks again starts a new one.
    void Answer<T>(List<Action<T>> listeners, T answer)
    {
        ClearRequest();
        foreach (var listener in listeners)
        {
            try
            {
                listener(answer);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
