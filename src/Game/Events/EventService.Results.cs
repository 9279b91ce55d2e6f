namespace Gildenrow;

// After the event: the final results of its leaderboard.
public sealed partial class EventService
{
    RoutineHandle? _resultsPoll;

    public LeaderboardResults leaderboardResults { get; set; }

    public LeaderboardResults GetLeaderboardResults() => leaderboardResults;

    void StartResultsPoll()
    {
        StopRoutine(_resultsPoll);
        _resultsPoll = StartRoutine(PollResults());
    }

    IEnumerator PollResults()
    {
        while (!leaderboardResults.HasResults())
        {
            yield return LeaderboardController.RequestFinalResults(results => leaderboardResults = results, HandleResultsError);
            DelayedEvaluateState();
            yield return new WaitSeconds(DataManager.instance.leaderboardConfigurationData.leaderboardResultsPollFrequencySeconds);
        }
    }

    void HandleResultsError(string message, BackendError? error)
    {
        Debug.LogError("#Event Service# There was an error retrieving leaderboardResults results.\n\n" + message);
        if (error?.type != BackendError.BackendErrorTypeKey.NO_LAST_LEADERBOARD)
            return;
        summary.hasBeenBucketed = false;
        DelayedEvaluateState();
    }

    void ForgetResults()
    {
        leaderboardResults = default;
        LeaderboardController.ClearFinalResults();
    }
}
