using System.Text.Json.Serialization;

namespace Gildenrow;

/// <summary>The tasks of one type, in lanes.</summary>
public sealed record DefaultChallengeGoalSettings(
    [property: JsonPropertyName("type")] ChallengeGoalType Type,
    [property: JsonPropertyName("typeBgColor")] string TypeBgColor,
    [property: JsonPropertyName("nextGoalLaneId")] string NextGoalLaneId,
    [property: JsonPropertyName("goalsLane")] Dictionary<string, List<ChallengeGoalDataSettings>> GoalsLane);
