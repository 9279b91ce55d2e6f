namespace Gildenrow;

/// <summary>Asks nobody: no server has settings for the days challenge.</summary>
public sealed class DaysChallengeSettingsRequester : IBackendRequester
{
    public void DoRequest(Action<JsonData> onComplete, Action<BackendError> onError) { }

    public SettingsAnswer DoRequestTask() => throw new NotImplementedException("The days challenge has no settings to wait for.");
}
