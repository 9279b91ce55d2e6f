namespace Gildenrow;

/// <summary>The saved progress of another pass is paid out before this one begins.</summary>
public sealed class CheckSeasonPassProgressServiceState : SeasonPassServiceStateBase
{
    bool _hasProgress, _challengeIdEqualsSettings;

    protected override IEnumerator Run()
    {
        (_hasProgress, _challengeIdEqualsSettings) = (!status.IsDefault(), status.challengeId == service.GetSettings()!.ChallengeID);
        yield break;
    }

    protected override SeasonPassServiceStateBase LeaveState() =>
        _hasProgress && !_challengeIdEqualsSettings ? new FinishSeasonPassServiceState() : new RunSeasonPassServiceState(!_hasProgress);
}
