/*
 * Asks the server for the pass in the current settings and goes on to validation if it comes back
 * under the same id, to finishing if it doesn't, or after a wait to activation if the call brought
 * no usable answer.
 */
namespace Gildenrow;

/// <summary>Cached settings are trusted offline. Online the server must still know their pass.</summary>
public sealed class CheckLocalSettingsSeasonPassState : SeasonPassServiceStateBase
{
    bool _isSettingsSet = true, _isUnanswered;

    protected override IEnumerator Run()
    {
        // The flags keep their first values here, which lead to validation.
        if (!ConnectionTester.isConnected || service.SpecificSettings != null)
            yield break;
        var id = service.GetSettings()?.ChallengeID ?? "";
        yield return dataManager.LoadDataById(id, answer =>
            (_isSettingsSet, _isUnanswered) = (answer.settings?.ChallengeID == id, answer is { settings: null, isNoSuchPass: false }));
        if (_isUnanswered)
            yield return WaitBeforeNextTry();
    }

    protected override SeasonPassServiceStateBase LeaveState() =>
        _isUnanswered ? new ActivateSeasonPassServiceState()
        : _isSettingsSet ? new ValidateSettingsSeasonPassState() : new FinishSeasonPassServiceState();
}
