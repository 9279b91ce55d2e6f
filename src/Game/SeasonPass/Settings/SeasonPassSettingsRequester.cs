/*
 * Asks the server for the running pass or for one by id; a SettingsAnswer sends its request as it
 * is constructed, so the routine that yields it waits for a call already under way.
 */
namespace Gildenrow;

public sealed class SeasonPassSettingsRequester : IBackendRequester
{
    static BackendServiceCallManager server => BackendServiceCallManager.instance;

    public void DoRequest(Action<JsonData> onComplete, Action<BackendError> onError) => server.GetSeasonPass(onComplete, onError);

    public SettingsAnswer DoRequestTask() => new(DoRequest, "Error while requesting season pass settings: ");

    public SettingsAnswer DoRequestById(string id) => new((onComplete, onError) => server.GetSeasonPassById(id, onComplete, onError),
        "Error while requesting season pass settings by id: ");
}
