/*
 * Fits the shared two-tab dialog to final standings, with a podium above the boards and a button
 * that leads on to the rewards. SetEventRewards must come before Setup, which passes the rewards
 * to the global board. The podium starts with the results already held by the event service and is
 * updated as the visible board answers. Leaving through the rewards button hands OnCollect to the
 * closing call.
 */
namespace Gildenrow;

/// <summary>The final boards of the event that has ended.</summary>
public sealed class EventResultsLeaderboardDialog : AbstractLeaderboardDialog
{
    /// <summary>
    /// View shows the close button; CollectRewards shows the rewards button instead, and closing
    /// then counts as collecting.
    /// </summary>
    public enum Layout { View, CollectRewards }

    FacebookResultsLeaderboard _friendsLeaderboard = null!;
    GlobalResultsLeaderboard _globalResultsLeaderboard = null!;
    LeaderboardPodium _podium = null!;
    Text _eventResultsHeaderText = null!, _rewardsButtonText = null!;
    SceneObject _closeButton = null!, _rewardsButton = null!;
    Layout _layout = Layout.CollectRewards;

    LeaderboardRewardResponseData _rewards;

    public event Action? OnCollect;

    protected override ILeaderboardView friendsLeaderboard => _friendsLeaderboard;
    protected override ILeaderboardView globalLeaderboard => _globalResultsLeaderboard;

    protected override void RequestBucketData(Action<BucketData> onComplete, Action<LeaderboardServiceError> onError) =>
        GlobalResultsLeaderboardService.instance.RequestBucketData(onComplete, onError);

    public void SetEventRewards(LeaderboardRewardResponseData rewards) => _rewards = rewards;

    public override void Setup()
    {
        var (results, texts) = (EventService.instance.GetLeaderboardResults(), LeaderboardConfigurationData.main);
        Log.Info("#Leaderboards# Showing Leaderboard Results using " + (_rewards.HasRewards() ? "Server Data" : "Asset Bundle"));
        // The tier is looked up only if there are results. Without them, or without a reward for
        // the player, the button reads as done.
        var pays = results.HasResults() && LeaderboardUtils.TierOf(results, results.activeEntry, _rewards).hasReward;
        _eventResultsHeaderText.text = texts.leaderboardFinalResultsTitle;
        _rewardsButtonText.text = pays ? texts.continueToRewards : UILocalizationSettings.main.done;
        _closeButton.SetActive(_layout == Layout.View);
        _rewardsButton.SetActive(_layout == Layout.CollectRewards);
        // Filled at once, before either board has answered; it gets the empty results when the
        // global board is not shown.
        _podium.Show(GlobalLeaderboardServiceUtils.isBoardShown ? results : default);
        // Listeners, date targets and rewards are all set before the base Setup, which can start
        // the requests that use them.
        _friendsLeaderboard.onLoadComplete += found => ShowWinners(_friendsLeaderboard, found);
        _globalResultsLeaderboard.onLoadComplete += found => ShowWinners(_globalResultsLeaderboard, found);
        // Both boards ask for the standings as of the event's end instead of the default, the
        // current time.
        _friendsLeaderboard.dateTargets = _globalResultsLeaderboard.dateTargets = LeaderboardDateTargets.EventEndTime;
        _globalResultsLeaderboard.SetEventRewards(_rewards);
        base.Setup();
    }

    // The board that answers may be hidden by now.
    void ShowWinners(Component board, LeaderboardResults results)
    {
        if (board.isActiveAndEnabled)
            _podium.Show(results);
    }

    public void HandleContinuePressed() => CloseWith(OnCollect);

    // Put off, the results would come back at every start.
    public override void HandleCloseButtonPress()
    {
        // The base dialog also comes this way after an unretried error on the global board, so
        // that path leads to collecting as well.
        if (_layout == Layout.CollectRewards)
            HandleContinuePressed();
        else
            base.HandleCloseButtonPress();
    }
}
