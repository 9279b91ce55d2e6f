/*
 * Counts the ads reported by the rewarded-ad callback in the player's saved state and starts a
 * task that reports the tenth. The task waits for the analytics service, sends two events and only
 * then sets the saved flag. Initialize subscribes and needs AdMediation to exist; Reset
 * unsubscribes.
 */
namespace Gildenrow;

/// <summary>Counts rewarded ads and reports the tenth, once.</summary>
public sealed class UserStatsService : ServiceBase, IResettable
{
    const int Milestone = 10;

    static UserStatsService? _instance;
    TaskManager.TaskState? _report;

    public static UserStatsService? current => _instance;
    public static UserStatsService instance => _instance ?? throw new MissingInstanceException(typeof(UserStatsService));

    /// <summary>
    /// Looked up on each use, so the counter follows whichever UserData is current.
    /// </summary>
    static UserStatsState state => UserData.current!.userStatsState;

    protected override void OnCreated()
    {
        _instance = this;
        this.RegisterForReset();
    }

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(UserStatsService));
        base.Initialize();
        AdMediation.instance.onAdRewarded += IncrementWatchedVideoAdStats;
    }

    public void Reset()
    {
        if (AdMediation.current is { } ads)
            ads.onAdRewarded -= IncrementWatchedVideoAdStats;
    }

    public void IncrementWatchedVideoAdStats(AdMediationInfo? adMediationInfo, AdRewardType adRewardType)
    {
        state.numberOfVideoAdsWatched++;
        CheckAndSendWatchedTenVideoAdsKochavaEvent();
    }

    public void CheckAndSendWatchedTenVideoAdsKochavaEvent()
    {
        // At 9 ads it returns, at 10 it goes on; while a task is still waiting, further ads start
        // no second one.
        if (state.numberOfVideoAdsWatched < Milestone || state.isKochavaEventForTenVideoAdsSent || _report is { Running: true })
            return;

        _report = TaskManager.CreateTask(SendWatchedTenVideoAdsEventRoutine());
        _report.Start();
    }

    public IEnumerator SendWatchedTenVideoAdsEventRoutine()
    {
        yield return new WaitUntil(SingularService.IsInitialized);
        SingularService.SendSingularEvent("Watched10Ads", new() { ["name"] = "User Watched 10 Video Ads Completion" });
        FirebaseAnalytics.LogEvent("Watched10Ads");
        // Set last: if the game closes during the wait, the next rewarded ad starts the report
        // again.
        state.isKochavaEventForTenVideoAdsSent = true;
    }
}
