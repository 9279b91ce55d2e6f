/*
 * Fetches passes from the server and decides what becomes of each reply. LoadDataTask makes it
 * current and saves it, LoadDataById only reports it, and LoadDataByIdAndApply builds on that to
 * make it current without saving. These are routines: each yields its request first, and reply and
 * error can be read only once that wait is over.
 */
namespace Gildenrow;

/// <summary>The pass's settings. The states of its service load them, and need no receiver.</summary>
public sealed class SeasonPassChallengeSettingsDataManager(Action onFeatureKilled)
    : ChallengeSettingsDataManager<SeasonPassChallengeSettings>(new SeasonPassEncryptedRepository().Build, onFeatureKilled)
{
    readonly SeasonPassParser _parser = new();
    readonly SeasonPassSettingsRequester _requester = new();

    /// <summary>Makes the pass of that id current; without an id, the one that runs now.</summary>
    public IEnumerator LoadDataTask(string id)
    {
        var request = id == "" ? _requester.DoRequestTask() : _requester.DoRequestById(id);
        yield return request;
        if (request.reply != null && TryParse(request.reply, out var settings))
        {
            (challengeSettingsData, isLocalDataUsed) = (settings, false);
            SaveLocally();
        }
        else
        {
            // A failed call and a reply that made the parser throw both end here.
            UseCache();
        }
    }

    /// <summary>Touches neither the current settings nor the cache.</summary>
    public IEnumerator LoadDataById(string id, Action<SeasonPassLookup> onAnswer)
    {
        var request = _requester.DoRequestById(id);
        yield return request;
        // The flag is true only for MISSING_PARAMETERS, which is taken to mean that the server
        // knows no such id. FinishSeasonPassServiceState puts a pass away on that flag, so a mere
        // connection error must leave it false.
        onAnswer(new(request.reply != null && TryParse(request.reply, out var settings) ? settings : null,
            request.error?.type == BackendError.BackendErrorTypeKey.MISSING_PARAMETERS));
    }

    /// <summary>Leaves the cache as it is.</summary>
    public IEnumerator LoadDataByIdAndApply(string id, Action<SeasonPassLookup>? onAnswer = null) => LoadDataById(id, answer =>
    {
        // A lookup without settings leaves the current ones in place. The callback runs
        // afterwards, so it already sees the new state.
        if (answer.settings != null)
            (challengeSettingsData, isLocalDataUsed) = (answer.settings, false);
        onAnswer?.Invoke(answer);
    });

    public void ForceSettings(SeasonPassChallengeSettings? settings)
    {
        (challengeSettingsData, isLocalDataUsed) = (settings, true);
        SaveLocally();
    }

    public void ApplyFakeData(string json) => ForceSettings(_parser.Parse(json));
    public void ResetSettings() => challengeSettingsData = null;

    /// <summary>
    /// Exceptions stop here, so that the calling routine goes on to its fallback.
    /// </summary>
    bool TryParse(JsonData reply, out SeasonPassChallengeSettings? settings)
    {
        try
        {
            settings = _parser.Parse(reply);
            return true;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            Log.Error("Error while requesting season pass settings: " + failure.Message);
            settings = null;
            return false;
        }
    }
}
