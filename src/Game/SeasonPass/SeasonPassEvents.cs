/*
 * Carries news of the pass from the code that changes it to the code that reacts, so that neither
 * needs to know the other. C# lets an event be invoked only inside the class that declares it, so
 * other classes fire these through the matching Raise methods. Handlers run one after another
 * within the Raise call, and an exception in one skips the rest and reaches the raiser. Nothing is
 * kept for later: whoever subscribes after a raise must read the present state for itself.
 */
namespace Gildenrow;

/// <summary>The events between the season pass's logic and its views. They are static, so every subscriber must unsubscribe.</summary>
public static class SeasonPassEvents
{
    public static event Action<ChallengeGoal>? OnGoalCompleted, OnGoalClaimed;
    public static event Action<ChallengeProgressBarReward>? OnRewardClaimed;
    public static event Action<bool>? OnPremiumStatusChange;

    /// <summary>The new and the old points.</summary>
    public static event Action<int, int>? OnPointsChanged;

    /// <summary>Not raised when the pass owes nothing.</summary>
    public static event SeasonPassService.SeasonPassFinishedDelegate? OnSeasonEnded;
    public static event Action? OnSeasonStarted, OnMilestoneDataUpdated, OnForceRewardClaimed, OnReadyToStartNewSeasonPass;
    public static event Action? OnAnyGoalsChanged, OnSeasonPassControllerInitialized, OnSeasonPassControllerDisposed;

    public static void RaiseGoalCompleted(ChallengeGoal goal) => OnGoalCompleted?.Invoke(goal);
    public static void RaiseGoalClaimed(ChallengeGoal goal) => OnGoalClaimed?.Invoke(goal);
    public static void RaiseRewardClaimed(ChallengeProgressBarReward reward) => OnRewardClaimed?.Invoke(reward);
    public static void RaisePremiumStatusChange(bool isActive) => OnPremiumStatusChange?.Invoke(isActive);
    /// <summary>
    /// The new total comes first. Both values are ints, so swapped arguments would still compile.
    /// AddPoints stores the total before it calls this, so handlers that read the save see the new
    /// one.
    /// </summary>
    public static void RaisePointsChanged(int newPoints, int oldPoints) => OnPointsChanged?.Invoke(newPoints, oldPoints);
    public static void RaiseSeasonEnded(SeasonPassChallengeSettings old, List<string> owed) => OnSeasonEnded?.Invoke(old, owed);
    public static void RaiseSeasonStarted() => OnSeasonStarted?.Invoke();
    public static void RaiseMilestoneDataUpdated() => OnMilestoneDataUpdated?.Invoke();
    public static void RaiseForceRewardClaimed() => OnForceRewardClaimed?.Invoke();
    public static void RaiseReadyToStartNewSeasonPass() => OnReadyToStartNewSeasonPass?.Invoke();
    public static void RaiseOnAnyGoalsChanged() => OnAnyGoalsChanged?.Invoke();
    public static void RaiseSeasonPassControllerInitialized() => OnSeasonPassControllerInitialized?.Invoke();
    public static void RaiseSeasonPassControllerDisposed() => OnSeasonPassControllerDisposed?.Invoke();
}
