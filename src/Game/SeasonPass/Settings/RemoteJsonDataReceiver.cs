/*
 * Turns one backend request into one event for its subscribers. RequestData gives the requester
 * two callbacks: success parses the JSON and raises the event with the data, while a reported
 * error, an exception from the request and an unreadable reply all end in OnRequestError, which
 * raises it with null. Subscribe before calling RequestData, as no answer is kept for latecomers.
 */
namespace Gildenrow;

/// <summary>Asks for settings, reads the reply and tells its subscribers. A reply that can't be read counts as a failure.</summary>
public sealed class RemoteJsonDataReceiver<T>(IBackendRequester backendRequester, ICustomParser<T>? customParser = null) where T : class
{
    const string LogTag = "#RemoteChallengeDataReceiver# T ";

    /// <summary>The settings, or none and the error.</summary>
    event Action<bool, T?, BackendError>? onRequestComplete;

    public void SubscribeToAction(Action<bool, T?, BackendError> callback) => onRequestComplete += callback;
    public void UnsubscribeFromAction(Action<bool, T?, BackendError> callback) => onRequestComplete -= callback;

    public void RequestData()
    {
        try
        {
            backendRequester.DoRequest(OnRequestsSuccess, OnRequestError);
        }
        catch (Exception failure)
        {
            Log.Exception(new InvalidOperationException($"Exception occurred while requesting T: \n {failure}", failure));
            OnRequestError(new(BackendError.BackendErrorTypeKey.UNKNOWN, failure.Message));
        }
    }

    void OnRequestsSuccess(JsonData json)
    {
        // Null stands for both a parser that found nothing usable and one that threw. On success
        // subscribers still get an error object, of type NONE, so they must go by the flag.
        if (ParseReceivedData(json) is { } data)
            onRequestComplete?.Invoke(true, data, new(BackendError.BackendErrorTypeKey.NONE));
        else
            OnRequestError(new(BackendError.BackendErrorTypeKey.MALFORMED_RESPONSE, "The settings can't be read."));
    }

    void OnRequestError(BackendError error)
    {
        // A killed feature stays out of the error log but still reaches the subscribers below.
        // MALFORMED_RESPONSE and UNKNOWN take the last arm, where only the description tells them
        // apart.
        if (error.type != BackendError.BackendErrorTypeKey.FEATURE_KILLED)
            Log.Error(LogTag + error.type switch
            {
                BackendError.BackendErrorTypeKey.PATH_NOT_FOUND => "Path not found",
                BackendError.BackendErrorTypeKey.RUNTIME_EXCEPTION => "Runtime exception",
                _ => "Unknown error occurred: " + error.errorDescription,
            });
        onRequestComplete?.Invoke(false, null, error);
    }

    T? ParseReceivedData(JsonData json)
    {
        try
        {
            return customParser == null ? FieldJson.Read<T>(json.ToJson()) : customParser.Parse(json);
        }
        catch (Exception failure)
        {
            Log.Error(LogTag + "There was an exception parsing the received data:");
            Log.Exception(failure);
            return null;
        }
    }
}
