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
            // The game may have been closed before it reported the last tickets.
            if (summary.hasBeenBucketed)
                yield return new Awaited<JsonData, BackendError>(static (done, failed) =>
                    backend.UpdateLeaderboardData(summary, 0, reply => done(reply), error => failed(error))).Wait();
            yield return LeaderboardController.RequestFinalResults(HandleResults, HandleResultsError);
            DelayedEvaluateState();
            yield return new WaitSeconds(DataManager.instance.leaderboardConfigurationData.leaderboardResultsPollFrequencySeconds);
        }
    }

    // Results prove that the player was bucketed, even if the game was closed before the summary noted it.
    void HandleResults(LeaderboardResults results) => (leaderboardResults, summary.hasBeenBucketed) = (results, true);

    // That the server is still counting, or that the player had no seat, is an answer and no failure.
    static void HandleResultsError(string message, BackendError? error)
    {
        if (error?.type == BackendError.BackendErrorTypeKey.NO_LAST_LEADERBOARD)
            summary.hasBeenBucketed = false;
        else if (error?.type != BackendError.BackendErrorTypeKey.EVENT_NOT_ENDED)
            Log.Error("#Event Service# There was an error retrieving leaderboardResults results.\n\n" + message);
    }

    void ForgetResults()
    {
        leaderboardResults = default;
        LeaderboardController.ClearFinalResults();
    }
}
