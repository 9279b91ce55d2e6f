/*
 * Tells a days challenge from a season pass.
 */
namespace Gildenrow;

public enum ChallengeType { DaysChallenge, SeasonPass }
