/*
 * Loads the pass's settings, then picks the check that follows by whether local data was used.
 */
namespace Gildenrow;

public sealed class SetSettingsSeasonPassServiceState : SeasonPassServiceStateBase
{
    protected override IEnumerator Run() => LoadCurrentSettings();

    protected override SeasonPassServiceStateBase LeaveState() =>
        dataManager.isLocalDataUsed ? new CheckLocalSettingsSeasonPassState() : new ValidateSettingsSeasonPassState();
}
