namespace Gildenrow;

/// <summary>A task, and the kind of lane it comes from.</summary>
public readonly record struct ChallengeGoalEntry(ChallengeGoalType type, ChallengeGoal goal);
