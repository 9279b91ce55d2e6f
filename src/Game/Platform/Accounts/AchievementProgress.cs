/*
 * Pairs an achievement's id with its progress, where 100 is complete.
 */
namespace Gildenrow;

public sealed record AchievementProgress(string id, double percentage);
