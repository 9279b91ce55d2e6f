/*
 * Builds an achievement event from a formatted name and the points.
 */
namespace Gildenrow;

public sealed class AchievementEvent(string? name, int points)
    : VantryEvent("achievement", ("name", FormatString(name, FieldSize)), ("points", points));
