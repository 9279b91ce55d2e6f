/*
 * Gives access to an event's authored milestones, rank rewards and pictures, and watches the goal
 * variable for milestones being passed. Setup takes the current value as the baseline and
 * subscribes; from then on each change is compared with the last value seen, and onThresholdPassed
 * is raised for the milestones in between. Without a milestone list, both Setup and the handler do
 * nothing.
 */
namespace Gildenrow;

/// <summary>The authored milestones and ranks of an event. Tells when the goal's value passes a milestone.</summary>
public sealed class EventMilestoneSettings : DataAsset
{
    AssetReferenceSprite _goalIcon = new(), _finalRewardPanel = new();
    AssetReferenceEventMilestoneListAsset _milestones = new();
    AssetReferenceRewardsTiersData _leaderboardRewards = new();
    double _lastGoalValue;

    public event Action<EventMilestoneThreshold>? onThresholdPassed;

    public EventMilestoneListAsset? milestones => _milestones.asset;
    /// <summary>
    /// The path is checked first because an event may have no rank rewards assigned.
    /// </summary>
    public RewardsTiersData? leaderboardRewards => _leaderboardRewards.IsAssetPathAssigned ? _leaderboardRewards.asset : null;
    public string milestonesPath => _milestones.path;
    public string leaderboardRewardsPath => _leaderboardRewards.path;
    public Sprite? goalIcon => _goalIcon.asset;
    public AssetReferenceSprite goalIconReference => _goalIcon;
    public Sprite? finalRewardPanel => _finalRewardPanel.asset;

    public bool HasLeaderboardRewards() => leaderboardRewards is { } tiers && tiers.HasRewards();

    public RoutineHandle Preload() => _milestones.LoadAsync();

    /// <summary>The goal variable lies in the same bundle and goes with it, so nothing has to be unsubscribed.</summary>
    public void Setup()
    {
        if (milestones is not { } list)
            return;
        // The baseline is set before subscribing, so milestones below the present value aren't
        // announced.
        _lastGoalValue = list.goalVariable;
        // Removing the handler first keeps a repeated Setup from announcing each milestone twice.
        list.UnsubscribeFromGoalVariable(HandleGoalChanged);
        list.SubscribeToGoalVariable(HandleGoalChanged);
    }

    public List<CrateItemDataBase> GetCollectedRewards()
    {
        // Progress is refreshed before the goal variable is read, as the rewards are counted from
        // its value.
        UserDataService.instance.RefreshMilestoneProgress();
        return milestones is { } list ? list.GetCollectedRewardsAtValue(list.goalVariable) : [];
    }

    void HandleGoalChanged(IEconomyDependency goal)
    {
        if (milestones is not { } list)
            return;
        var value = list.EvaluateGoalVariable();
        // One change can pass several milestones: from 5 to 25, those at 10 and 20 are both
        // announced, in list order.
        foreach (var milestone in list.milestoneThresholds)
            if (value >= milestone.requiredAmount && milestone.requiredAmount >= _lastGoalValue)
                onThresholdPassed?.Invoke(milestone);
        // Moved on only after the loop, which needs the former value as its lower bound.
        _lastGoalValue = value;
    }
}
