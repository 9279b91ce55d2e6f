namespace Gildenrow;

/// <summary>The map's panel of goals.</summary>
public class GoalDisplay : Component
{
    const string NoPanel = "there is no panel";

    SeasonProgressDisplay? _seasonProgress;
    RewardTrackerDisplay? _rewardTracker;

    public RewardTrackerDisplay? rewardTracker => _rewardTracker;
    public Button? bossFightButton => _seasonProgress?.bossFightButton;

    [Seam(NoPanel)]
    public void Setup() { }

    [Seam(NoPanel)]
    public void Cleanup() { }

    [Seam(NoPanel)]
    public void SetGoalActive(bool isActive) { }

    [Seam(NoPanel)]
    public void UpdateHud() { }
}
