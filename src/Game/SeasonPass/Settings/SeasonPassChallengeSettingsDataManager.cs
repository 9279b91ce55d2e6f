namespace Gildenrow;

/// <summary>Holds the current settings: the server's, else the cache's.</summary>
public sealed class SeasonPassChallengeSettingsDataManager
{
    readonly SeasonPassParser _parser = new();
    readonly SeasonPassEncryptedRepository _cache = new();
    SeasonPassChallengeSettings? _settings;

    /// <summary>The settings come from the cache or were forced.</summary>
    public bool isLocalDataUsed { get; private set; }

    public SeasonPassChallengeSettings? GetSettings() => _settings;

    /// <summary>Makes the pass of that id current; without an id, the one that runs now.</summary>
    public IEnumerator LoadDataTask(string id)
    {
        var request = id == "" ? SeasonPassSettingsRequester.DoRequestTask() : SeasonPassSettingsRequester.DoRequestById(id);
        yield return request;
        if (request.reply != null && TryParse(request.reply, out var settings))
        {
            (_settings, isLocalDataUsed) = (settings, false);
            SaveLocally();
        }
        else
        {
            (_settings, isLocalDataUsed) = (_cache.Build().LoadWithJsonMapper(), true);
        }
    }

    /// <summary>Touches neither the current settings nor the cache.</summary>
    public IEnumerator LoadDataById(string id, Action<SeasonPassLookup> onAnswer)
    {
        var request = SeasonPassSettingsRequester.DoRequestById(id);
        yield return request;
        onAnswer(new(request.reply != null && TryParse(request.reply, out var settings) ? settings : null,
            request.error?.type == BackendError.BackendErrorTypeKey.MISSING_PARAMETERS));
    }

    /// <summary>Leaves the cache as it is.</summary>
    public IEnumerator LoadDataByIdAndApply(string id, Action<SeasonPassLookup>? onAnswer = null) => LoadDataById(id, answer =>
    {
        if (answer.settings != null)
            (_settings, isLocalDataUsed) = (answer.settings, false);
        onAnswer?.Invoke(answer);
    });

    public void ForceSettings(SeasonPassChallengeSettings? settings)
    {
        (_settings, isLocalDataUsed) = (settings, true);
        SaveLocally();
    }

    public void ApplyFakeData(string json) => ForceSettings(_parser.Parse(json));
    public void ResetSettings() => _settings = null;
    public void SaveLocally() => _cache.Build().SaveWithJsonMapper(_settings);
    public void DeleteLocalData() => _cache.Build().DeleteEncryptedFile();

    bool TryParse(JsonData reply, out SeasonPassChallengeSettings? settings)
    {
        try
        {
            settings = _parser.Parse(reply);
            return true;
        }
        catch (Exception failure)
        {
            Debug.LogException(failure);
            Debug.LogError("Error while requesting season pass settings: " + failure.Message);
            settings = null;
            return false;
        }
    }
}
