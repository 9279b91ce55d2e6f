/*
 * Where a task stands, from running through completed to claimed.
 */
namespace Gildenrow;

public enum ChallengeGoalState { InProgress = 1, Completed = 2, Claimed = 6 }
