namespace Gildenrow;

public static class ChallengeGoalFactory
{
    /// <summary>None for a target that no watcher follows.</summary>
    public static ChallengeGoal? CreateChallengeGoal(ChallengeGoalDataSettings data) =>
        WatcherKinds.Find(data.GoalTargetType) is { } kind ? new(data, kind) : null;
}
