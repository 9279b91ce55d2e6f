/*
 * Sends the event summary to the server while the player is at the event. Purchases, crates,
 * goals, ads and bonuses lead to UpdateRemoteLeaderboardData, which gathers them into one delayed
 * push, and the frame update's countdown asks for one when nothing else has. WatchEvent starts the
 * listening and StopWatchingEvent ends it, so StartPushing and StopPushing must cover the same
 * sources.
 */
namespace Gildenrow;

// Tells the server how the player stands, for the leaderboard: soon after a change, and at least once in the longest interval.
public sealed partial class EventController
{
    RoutineHandle? _delayedPush;
    /// <summary>
    /// Starts at zero, so the first frame of the first visit already asks for a push.
    /// </summary>
    float _secondsToPush;
    bool _hasSkippedTime;
    /// <summary>
    /// Kept from the start of the visit, so that the handlers are removed from the very objects
    /// they were added to.
    /// </summary>
    GoalService? _goals;
    AdMediation? _ads;

    PromoController[] _promos = [];

    static GameSettings settings => BaseGameController.instance.settings;

    void StartPushing()
    {
        (_goals, _ads) = (GoalService.instance, AdMediation.instance);
        _service!.onCrateOpened += HandleCrateOpened;
        _service.onSkipTime += HandleTimeSkipped;
        _service.onGlobalBonusChanged += UpdateRemoteLeaderboardData;
        _goals?.onGoalCompleted += HandleGoalCompleted;
        _ads?.onAdRewarded += HandleAdRewarded;
        _promos = [SeasonPromoController.instance, GlobalPromoController.instance];
        foreach (var promos in _promos)
            promos.onPromoPurchased += HandlePromoPurchased;
    }

    /// <summary>
    /// Doesn't stop a delayed push, which may still go out after the player has left. Before any
    /// visit the fields are null and the list empty, so nothing happens.
    /// </summary>
    void StopPushing()
    {
        _service?.onCrateOpened -= HandleCrateOpened;
        _service?.onSkipTime -= HandleTimeSkipped;
        _service?.onGlobalBonusChanged -= UpdateRemoteLeaderboardData;
        _goals?.onGoalCompleted -= HandleGoalCompleted;
        _ads?.onAdRewarded -= HandleAdRewarded;
        foreach (var promos in _promos)
            promos.onPromoPurchased -= HandlePromoPurchased;
    }

    void HandleCrateOpened(CrateType crateType) => UpdateRemoteLeaderboardData();
    void HandleGoalCompleted(Goal goal) => UpdateRemoteLeaderboardData();
    void HandleAdRewarded(AdMediationInfo ad, AdRewardType reward) => UpdateRemoteLeaderboardData();

    void HandlePromoPurchased(Promo promo) => UpdateRemoteLeaderboardData();

    void HandleTimeSkipped(double hours)
    {
        _hasSkippedTime = true;
        UpdateRemoteLeaderboardData();
    }

    void CountDownToPush()
    {
        _secondsToPush -= FrameTime.delta;
        if (_secondsToPush <= 0)
            UpdateRemoteLeaderboardData();
    }

    public void UpdateRemoteLeaderboardData()
    {
        // A skip in time is pushed without the wait. If the push is barred, the flag stays set and
        // goes with a later one.
        if (_hasSkippedTime)
        {
            PushIfRanked();
            return;
        }
        // Requests during the wait share its push. With a minimum of 10 seconds, changes at 0, 4
        // and 9 give one push at 10, with the figures of that moment.
        if (_delayedPush is not { isRunning: true })
            _delayedPush = StartRoutine(PushSoon());
        _secondsToPush = settings.maxRemoteUpdateLeaderboardDataAttemptSeconds;
    }

    IEnumerator PushSoon()
    {
        yield return new WaitSeconds(settings.minRemoteUpdateLeaderboardDataAttemptSeconds);
        PushIfRanked();
    }

    void PushIfRanked()
    {
        // Checked when the wait is over, so a player who is ranked meanwhile is included.
        if (!settings.blockSaving && summary.hasBeenBucketed)
            ForceUpdateRemoteLeaderboardData();
    }

    /// <summary>The reply is ignored: the next push sends all figures again.</summary>
    public void ForceUpdateRemoteLeaderboardData()
    {
        BackendServiceCallManager.instance.UpdateLeaderboardData(summary, _hasSkippedTime ? 1 : 0, null, null);
        _hasSkippedTime = false;
    }
}
