/*
 * Takes the decision from the server's feature flag or, when the flags couldn't be fetched, from
 * the one remembered in the preferences. Run waits for the game and for the fetch to end, then
 * sets _shouldActivate, from which LeaveState picks the next state.
 */
using System.Text.Json;

namespace Gildenrow;

/// <summary>Checks whether the season pass is switched on. Without the server's flags, its last answer holds for a day.</summary>
public class ActivateSeasonPassServiceState : SeasonPassServiceStateBase
{
    const string PreferenceKey = "SeasonPassFeatureSettings";

    protected bool _shouldActivate;

    /// <param name="Expiration">Ticks, UTC.</param>
    readonly record struct SeasonPassFeatureData(bool IsActive, long Expiration);

    protected override IEnumerator Run()
    {
        var flags = FeatureSettings.instance;
        yield return WaitForGame();
        yield return flags.FetchCompletionSource.Task;
        // The fetch can end without settings. The remembered decision is then read but not
        // renewed, so repeated offline starts don't prolong its day.
        if (!flags.hasFetchedSettings)
        {
            _shouldActivate = ReadCachedDecision();
            yield break;
        }
        _shouldActivate = flags.GetFeature(FeatureSettings.Feature.seasonPassEnabled);
        Remember(_shouldActivate);
    }

    /// <summary>
    /// RunSeasonPassServiceState calls this too, to move the expiry on while the player is online.
    /// </summary>
    internal static void Remember(bool isActive) => Preferences.SetText(PreferenceKey,
        JsonMapper.ToJson(new SeasonPassFeatureData(isActive, SeasonPassService.GetServerTime().AddDays(1).Ticks)));

    protected override SeasonPassServiceStateBase LeaveState() =>
        _shouldActivate ? new WaitCorrectChapterSeasonPassServiceState() : new DisableSeasonPassServiceState();

    static bool ReadCachedDecision()
    {
        try
        {
            // No text, a remembered no and an expired yes all give false. A yes stored at noon
            // holds until just before noon the next day.
            return Preferences.GetText(PreferenceKey) is { Length: > 0 } text
                && JsonMapper.ToObject<SeasonPassFeatureData>(text) is { IsActive: true } decision
                && SeasonPassService.GetServerTime().Ticks < decision.Expiration;
        }
        catch (JsonException damage)
        {
            Log.Warning($"The preference {PreferenceKey} can't be read: {damage.Message}");
            return false;
        }
    }
}
