namespace Gildenrow;

public enum ChallengeGoalState { InProgress = 1, Completed = 2, Claimed = 6 }

/// <summary>How far the player has come with the season pass.</summary>
public sealed class SeasonPassStatusRepo : GSObject
{
    const string GOAL_STATUS_LIST_PROPERTY = "Goals", REWARD_STATUS_LIST_PROPERTY = "Rewards";

    public string challengeId { get => GetProperty("", "seasonId"); set => SetProperty(value, "seasonId"); }
    public int challengePoints { get => GetProperty(0, "seasonPassPoints"); set => SetProperty(value, "seasonPassPoints"); }
    public bool hasPremium { get => GetProperty(false, "hasPremium"); set => SetProperty(value, "hasPremium"); }
    public DateTime resetDailyGoalsTime { get => GetProperty(default(DateTime), "resetDailyGoalsTime"); set => SetProperty(value, "resetDailyGoalsTime"); }
    public int currentDailyGoalLaneIndex { get => GetProperty(-1, "currentDailyGoalLane"); set => SetProperty(value, "currentDailyGoalLane"); }
    public bool hasSeenPurchaseReminder { get => GetProperty(false, "hasSeenPurchaseReminder"); set => SetProperty(value, "hasSeenPurchaseReminder"); }
    public bool hasSeenFTUE { get => GetProperty(false, "hasSeenFTUE"); set => SetProperty(value, "hasSeenFTUE"); }
    public int currentMilestoneIndex { get => GetProperty(0, "currentMilestoneIndex"); set => SetProperty(value, "currentMilestoneIndex"); }
    public int completedDefaultGoalsCounter { get => GetProperty(0, "completedDefaultGoalsCounter"); set => SetProperty(value, "completedDefaultGoalsCounter"); }

    public List<string> activeQuests
    {
        get => [.. GetProperty("", "active_quests").Split(';', StringSplitOptions.RemoveEmptyEntries)];
        set => SetProperty(string.Join(';', value), "active_quests");
    }

    public override void Clean()
    {
        ClearListProperty(GOAL_STATUS_LIST_PROPERTY);
        ClearListProperty(REWARD_STATUS_LIST_PROPERTY);
        (challengeId, challengePoints, resetDailyGoalsTime, currentDailyGoalLaneIndex, activeQuests) = ("", 0, default, -1, []);
        hasPremium = hasSeenPurchaseReminder = hasSeenFTUE = false;
        currentMilestoneIndex = completedDefaultGoalsCounter = 0;
    }

    public sealed class ChallengeGoalStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        public double progress { get => GetProperty(0d, "progress"); set => SetProperty(Math.Min(value, double.MaxValue), "progress"); }
        public ChallengeGoalState State { get => GetProperty(ChallengeGoalState.InProgress, "state"); set => SetProperty(value, "state"); }
    }

    public sealed class RewardStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        public bool claimed { get => GetProperty(false, "claimed"); set => SetProperty(value, "claimed"); }
        public bool claimedFallback { get => GetProperty(false, "claimedFallback"); set => SetProperty(value, "claimedFallback"); }
        public bool earned { get => GetProperty(false, "earned"); set => SetProperty(value, "earned"); }
    }
}
