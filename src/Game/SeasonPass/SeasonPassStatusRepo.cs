/*
 * Keeps the player's pass in the save: single values as properties, and one entry per goal and per
 * reward in two list properties. Two dictionaries index those entries by id, so that reads need
 * not search the lists. AfterLoad fills the dictionaries from loaded data, and the generic Enter
 * adds each new entry to list and dictionary alike, as the two must stay in step. Clean empties
 * both sides, and MoveTo hands the data to another repo and has it build its index anew.
 */
namespace Gildenrow;

/// <summary>How far the player has come with the season pass.</summary>
public sealed class SeasonPassStatusRepo : GSObject
{
    /// <summary>
    /// These keys, like the quoted ones in the properties, name the values in the save. Renaming
    /// one loses what players have stored under it, while the C# names can change freely.
    /// </summary>
    const string GOAL_STATUS_LIST_PROPERTY = "Goals", REWARD_STATUS_LIST_PROPERTY = "Rewards";

    readonly Dictionary<string, ChallengeGoalStatus> _goalStateLookup = [];
    readonly Dictionary<string, RewardStatus> _rewardStateLookup = [];

    public string challengeId { get => GetProperty("", "seasonId"); set => SetProperty(value, "seasonId"); }
    public int challengePoints { get => GetProperty(0, "seasonPassPoints"); set => SetProperty(value, "seasonPassPoints"); }
    public bool hasPremium { get => GetProperty(false, "hasPremium"); set => SetProperty(value, "hasPremium"); }
    public bool hasSeenFTUE { get => GetProperty(false, "hasSeenFTUE"); set => SetProperty(value, "hasSeenFTUE"); }
    public int currentMilestoneIndex { get => GetProperty(0, "currentMilestoneIndex"); set => SetProperty(value, "currentMilestoneIndex"); }

    public DateTime resetDailyGoalsTime
    {
        get => GetProperty(default(DateTime), "resetDailyGoalsTime");
        set => SetProperty(value, "resetDailyGoalsTime");
    }

    /// <summary>
    /// Starts at -1 rather than 0, so that an unset value is not taken for the first lane.
    /// </summary>
    public int currentDailyGoalLaneIndex
    {
        get => GetProperty(-1, "currentDailyGoalLane");
        set => SetProperty(value, "currentDailyGoalLane");
    }

    public bool hasSeenPurchaseReminder
    {
        get => GetProperty(false, "hasSeenPurchaseReminder");
        set => SetProperty(value, "hasSeenPurchaseReminder");
    }

    public int completedDefaultGoalsCounter
    {
        get => GetProperty(0, "completedDefaultGoalsCounter");
        set => SetProperty(value, "completedDefaultGoalsCounter");
    }

    /// <summary>
    /// Saved as one string, so the ids "a" and "b" become "a;b" and no id may contain a semicolon.
    /// An empty list is read back as empty, not as one empty id. Each read builds a new list:
    /// adding to it saves nothing until the list is assigned back.
    /// </summary>
    public List<string> activeQuests
    {
        get => [.. GetProperty("", "active_quests").Split(';', StringSplitOptions.RemoveEmptyEntries)];
        set => SetProperty(string.Join(';', value), "active_quests");
    }

    IEnumerable<RewardStatus> rewardList => GetEnumerableForListProperty<RewardStatus>(REWARD_STATUS_LIST_PROPERTY);

    /// <summary>True while the save holds no pass.</summary>
    public bool IsDefault() => challengeId == "";

    public ChallengeGoalState GetGoalState(string id) => GetGoalStatus(id).State;
    public void SetGoalState(string id, ChallengeGoalState state) => GetGoalStatus(id).State = state;
    public void SetGoalClaimed(string id) => SetGoalState(id, ChallengeGoalState.Claimed);
    public double GetGoalProgress(string id) => GetGoalStatus(id).progress;
    public void SetGoalProgress(string id, double progress) => GetGoalStatus(id).progress = progress;

    /// <summary>Completed and not claimed. Unlike every other read, this one makes no entry.</summary>
    public bool IsGoalWaiting(string id) => _goalStateLookup.GetValueOrDefault(id)?.State == ChallengeGoalState.Completed;

    public bool HasClaimedReward(string id) => GetRewardStatus(id).claimed;
    public bool HasClaimedFallback(string id) => GetRewardStatus(id).claimedFallback;
    public bool HasEarnedReward(string id) => GetRewardStatus(id).earned;
    public void SetRewardClaimed(string id, bool claimed) => GetRewardStatus(id).claimed = claimed;
    public void SetFallbackClaimed(string id, bool isFallback) => GetRewardStatus(id).claimedFallback = isFallback;
    public void SetRewardEarned(string id, bool earned) => GetRewardStatus(id).earned = earned;

    /// <summary>In the order in which the rewards were first asked about.</summary>
    public List<string> GetUnclaimedRewardsID() => [.. rewardList
        .Where(reward => reward is { earned: true, claimed: false, claimedFallback: false }).Select(reward => reward.referenceName)];

    /// <summary>
    /// Builds the dictionaries from the lists. TryAdd keeps the first entry of an id where Add
    /// would throw on a second one. It also keeps entries that are there already, so the
    /// dictionaries must be empty when other data is loaded.
    /// </summary>
    public override void AfterLoad()
    {
        foreach (var goal in GetEnumerableForListProperty<ChallengeGoalStatus>(GOAL_STATUS_LIST_PROPERTY))
            _goalStateLookup.TryAdd(goal.referenceName, goal);
        foreach (var reward in rewardList)
            _rewardStateLookup.TryAdd(reward.referenceName, reward);
    }

    /// <summary>
    /// An unknown id gets a new entry, in progress and at 0, so callers need no null check. The
    /// entry is added to the save's list even when the caller only reads.
    /// </summary>
    ChallengeGoalStatus GetGoalStatus(string id) =>
        _goalStateLookup.GetValueOrDefault(id) ?? Enter(_goalStateLookup, id, new() { referenceName = id }, GOAL_STATUS_LIST_PROPERTY);

    RewardStatus GetRewardStatus(string id) => _rewardStateLookup.GetValueOrDefault(id)
        ?? Enter(_rewardStateLookup, id, new() { referenceName = id }, REWARD_STATUS_LIST_PROPERTY);

    /// <summary>
    /// Adds to both the list and the dictionary: without the first the entry would be missing from
    /// the save, without the second the next lookup would make another. The assignment yields the
    /// entry, so callers can set a value on it directly.
    /// </summary>
    T Enter<T>(Dictionary<string, T> lookup, string id, T entry, string listKey)
    {
        AddItemToListProperty(entry, listKey);
        return lookup[id] = entry;
    }

    /// <summary>
    /// Sets each value to the default that its getter gives for an unset one. A property added to
    /// this class must be reset here too, or its value outlives the pass.
    /// </summary>
    public override void Clean()
    {
        _goalStateLookup.Clear();
        _rewardStateLookup.Clear();
        ClearListProperty(GOAL_STATUS_LIST_PROPERTY);
        ClearListProperty(REWARD_STATUS_LIST_PROPERTY);
        (challengeId, challengePoints, resetDailyGoalsTime, currentDailyGoalLaneIndex, activeQuests) = ("", 0, default, -1, []);
        hasPremium = hasSeenPurchaseReminder = hasSeenFTUE = false;
        currentMilestoneIndex = completedDefaultGoalsCounter = 0;
    }

    /// <summary>The other one goes on where this was, and this begins from nothing.</summary>
    internal void MoveTo(SeasonPassStatusRepo other)
    {
        // Must come before the swap. It empties the other's dictionaries, where old entries would
        // otherwise win over the moved ones in AfterLoad.
        other.Clean();
        (other.data, data) = (data, []);
        // The other's dictionaries are still empty after the swap, so its lookups need this to
        // find the moved entries.
        other.AfterLoad();
        // Must come after the swap, or it would wipe the data being moved. The dictionaries here
        // still hold the moved entries, and clearing them keeps later changes here from reaching
        // the other's pass.
        Clean();
    }

    public sealed class ChallengeGoalStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        /// <summary>
        /// Positive infinity, which an overflowing sum gives, is stored as the largest finite
        /// double; finite progress is stored unchanged.
        /// </summary>
        public double progress { get => GetProperty(0d, "progress"); set => SetProperty(Math.Min(value, double.MaxValue), "progress"); }
        public ChallengeGoalState State { get => GetProperty(ChallengeGoalState.InProgress, "state"); set => SetProperty(value, "state"); }
    }

    /// <summary>
    /// A reward is owed while it is earned and neither claim flag is set. SeasonPassRewarder sets
    /// claimed for a fallback as well, and claimedFallback then tells which of the two items was
    /// given.
    /// </summary>
    public sealed class RewardStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        public bool claimed { get => GetProperty(false, "claimed"); set => SetProperty(value, "claimed"); }
        public bool claimedFallback { get => GetProperty(false, "claimedFallback"); set => SetProperty(value, "claimedFallback"); }
        public bool earned { get => GetProperty(false, "earned"); set => SetProperty(value, "earned"); }
    }
}
