/*
 * Fits the shared two-tab dialog to the running event: live boards, the event's title and a button
 * for its rewards. SetLeaderboardRewards must come before Setup, which reads the rewards to decide
 * on the button and the layout.
 */
namespace Gildenrow;

/// <summary>The live boards of the running event.</summary>
public sealed class EventLeaderboardDialog : AbstractLeaderboardDialog
{
    FacebookEventLeaderboard _friendsLeaderboard = null!;
    GlobalLeaderboard _globalLeaderboard = null!;
    SceneObject _rewardsButton = null!;
    Text _titleText = null!;
    Placement _lists = null!;
    float _listBottomWithRewardsButton, _listBottomWithoutRewardsButton;

    LeaderboardRewardResponseData _currentEventRewards;

    protected override ILeaderboardView friendsLeaderboard => _friendsLeaderboard;
    protected override ILeaderboardView globalLeaderboard => _globalLeaderboard;

    protected override void RequestBucketData(Action<BucketData> onComplete, Action<LeaderboardServiceError> onError) =>
        GlobalLeaderboardService.Instance.RequestBucketData(onComplete, onError);

    public void SetLeaderboardRewards(LeaderboardRewardResponseData rewards) =>
        _globalLeaderboard.SetEventRewards(_currentEventRewards = rewards);

    public override void Setup()
    {
        var hasRewards = _currentEventRewards.HasRewards();
        // A scheduled event must exist by now; its story supplies the title, or an empty one if it
        // has no name.
        _titleText.text = DataManager.instance.scheduledEventData!.GetStory().displayName ?? "";
        _globalLeaderboard.EnableActivePlayerPanelRewardButton(true);
        _rewardsButton.SetActive(hasRewards);
        // Only the bottom edge moves, which makes room for the rewards button when there is one.
        _lists.offsetMin = _lists.offsetMin with { Y = hasRewards ? _listBottomWithRewardsButton : _listBottomWithoutRewardsButton };
        base.Setup();
    }

    public void HandleRewardsPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        // Opens the rewards without pointing to a particular tier.
        LTE_Events.ShowLeaderboardRewards(RewardTier.NoBackendTier);
    }
}
