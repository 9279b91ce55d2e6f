namespace Gildenrow;

/// <summary>One question to the server about a pass. A routine yields it and then finds the reply or the error.</summary>
public sealed class SeasonPassSettingsRequester : IWait
{
    SeasonPassSettingsRequester() { }

    public bool isOver { get; private set; }
    public JsonData? reply { get; private set; }
    public BackendError? error { get; private set; }

    public static SeasonPassSettingsRequester DoRequestTask() =>
        Ask(BackendServiceCallManager.instance.GetSeasonPass, "Error while requesting season pass settings: ");

    public static SeasonPassSettingsRequester DoRequestById(string id) =>
        Ask((done, failed) => BackendServiceCallManager.instance.GetSeasonPassById(id, done, failed),
            "Error while requesting season pass settings by id: ");

    static SeasonPassSettingsRequester Ask(Action<Action<JsonData>, Action<BackendError>> call, string complaint)
    {
        var request = new SeasonPassSettingsRequester();
        call(reply => (request.reply, request.isOver) = (reply, true), error =>
        {
            Debug.LogError($"{complaint}{error.type} {error.errorDescription}");
            (request.error, request.isOver) = (error, true);
        });
        return request;
    }
}
