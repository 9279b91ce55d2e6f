/*
 * Checks once whether the loaded settings run at the server's time, then goes on to the asset
 * bundle version or finishes.
 */
namespace Gildenrow;

public sealed class ValidateSettingsSeasonPassState : SeasonPassServiceStateBase
{
    bool _isValid;

    protected override IEnumerator Run()
    {
        _isValid = IsSeasonPassSettingsValid();
        yield break;
    }

    protected override SeasonPassServiceStateBase LeaveState() =>
        _isValid ? new CheckAssetBundleVersionSeasonPassServiceState() : new FinishSeasonPassServiceState();
}
