namespace Gildenrow;

/// <summary>Waits for the season in which the pass begins.</summary>
public sealed class WaitCorrectChapterSeasonPassServiceState : SeasonPassServiceStateBase
{
    bool _hasBegun;

    protected override IEnumerator Run()
    {
        var players = UserDataService.instance;
        LookAtSeason();
        players.onAscensionFinished += LookAtSeason;
        try
        {
            yield return new WaitUntil(() => _hasBegun);
        }
        finally
        {
            players.onAscensionFinished -= LookAtSeason;
        }
    }

    protected override SeasonPassServiceStateBase LeaveState() => new SetSettingsSeasonPassServiceState();

    // The town's season: an event counts seasons of its own.
    void LookAtSeason() => _hasBegun = UserData.current!.permanentUserDataProgress!.seasonIndex >= SeasonPassService.SeasonPassStartIndex;
}
