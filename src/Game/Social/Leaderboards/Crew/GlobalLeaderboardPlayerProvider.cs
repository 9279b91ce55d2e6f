/*
 * Fetches the player's bucket and turns it into the list for the board. The routine runs in a
 * fixed order: wait for a due lesson, save remotely if the player has no seat yet, ask the server
 * with retries, then hand the answer to Take. Take marks the player as seated, caches the bucket
 * and builds the players. Each run ends in either onComplete or onError.
 */
namespace Gildenrow;

/// <summary>The player's bucket in the running event. Asking for it is what seats the player.</summary>
public sealed class GlobalLeaderboardPlayerProvider(ActiveGlobalPlayer player) : AbstractBucketedPlayerProvider(player)
{
    const int Retries = 3;
    const float SecondsBetweenTries = 1;

    public ActiveGlobalPlayer activeGlobalPlayer => (ActiveGlobalPlayer)activePlayer;
    public int MaxBucketSize => cachedBucketData.MaxBucketSize;

    /// <summary>
    /// Needs a loaded user; the routine reads it at its very first step.
    /// </summary>
    static EventSummaryState summary => UserData.current!.eventSummaryState;

    protected override IEnumerator RequestPlayersRoutine(Action<LeaderboardData> onComplete, Action<LeaderboardServiceError> onError)
    {
        // Read once, before the wait, so a seat gained meanwhile does not cancel the save.
        var mustSave = !summary.hasBeenBucketed;
        while (LeaderboardController.isLessonDue)
            yield return null;
        // The server takes the first figures from its copy of the save.
        if (mustSave)
        {
            Log.Info("#Global Leaderboard# Player has not been bucketed. Forcing remote save before request. ");
            var save = new Awaited<GSError?, object>(static (done, _) => GenericStore.instance.SaveAsync(done, StoreServiceType.Remote));
            yield return save.Wait();
            Log.Info($"#Global Leaderboard# Remote save request has completed.  \n {save.value}");
            if (save.value != null)
            {
                // Without a successful save the server is not asked at all, as it would take its
                // figures from an older copy.
                onError(new(save.value.message));
                yield break;
            }
        }

        Awaited<JsonData, BackendError> call;
        for (var retry = 0; ; retry++)
        {
            call = new(BackendServiceCallManager.instance.GetGlobalLeaderboard);
            yield return call.Wait();
            // Only a full bucket is worth another try. With 3 retries there are at most 4 calls
            // and 3 waits of a second; after the fourth the refusal stays in call and is reported
            // below.
            if (call.error?.type != BackendError.BackendErrorTypeKey.BUCKET_FULL || retry == Retries)
                break;
            yield return new WaitSeconds(SecondsBetweenTries);
        }
        if (GlobalLeaderboardServiceUtils.TryGetBucket(call, "Error fetching global leaderboards.", out var bucket, out var error))
            onComplete(Take(bucket));
        else
            onError(error);
    }

    LeaderboardData Take(BucketData bucket)
    {
        // Reached only with a bucket that could be read, so a failed request does not mark the
        // player as seated and the next one saves first again.
        summary.hasBeenBucketed = true;
        cachedBucketData = bucket;
        Log.Info("#Global Leaderboard# active player name is: " + activePlayer.name);
        // Fake players need both a build outside production and the switch on the service.
        var fakes = !PlatformUtility.isProd && GlobalLeaderboardService.current is { isUsingFakePlayers: true } service
            ? GlobalLeaderboardServiceUtils.GenerateFakePlayers(service.fakePlayerCount) : [];
        // The local player's record is replaced by the shared activePlayer, whose figures come
        // from the save and not from the server's snapshot.
        var players = fakes.Concat(bucket.playerData).Select(record =>
            record.isLocalPlayer ? activePlayer : new GlobalPlayer(record, bucket));
        return new([.. players], bucket.MaxBucketSize);
    }
}
