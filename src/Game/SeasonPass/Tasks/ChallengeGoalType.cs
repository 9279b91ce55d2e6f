/*
 * Kinds of lane, whose names are keys into the settings' groups.
 */
namespace Gildenrow;

public enum ChallengeGoalType { Default, Daily, Quest }
