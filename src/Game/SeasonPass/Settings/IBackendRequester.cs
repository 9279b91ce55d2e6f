namespace Gildenrow;

/// <summary>Asks the server for the settings of one kind of challenge.</summary>
public interface IBackendRequester
{
    void DoRequest(Action<JsonData> onComplete, Action<BackendError> onError);

    /// <summary>The same for a routine, which yields the answer.</summary>
    SettingsAnswer DoRequestTask();
}
