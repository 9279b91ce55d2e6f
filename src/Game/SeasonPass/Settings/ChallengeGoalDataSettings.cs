using System.Text.Json.Serialization;

namespace Gildenrow;

/// <summary>One task as the server describes it.</summary>
/// <param name="DataId">The one thing that the task is about; empty for any of its kind.</param>
/// <param name="SecondaryValues">The first is the level of tasks that ask for things at a level.</param>
public sealed record ChallengeGoalDataSettings(
    [property: JsonPropertyName("goalTargetType")] ChallengeGoalTargetType GoalTargetType,
    [property: JsonPropertyName("contentMode")] UserData.Content TargetContentMode,
    [property: JsonPropertyName("id")] string Id,
    [property: JsonPropertyName("dataId")] string DataId,
    [property: JsonPropertyName("description")] string Description,
    [property: JsonPropertyName("targetQuantity")] double TargetQuantity,
    [property: JsonPropertyName("secondaryValues")] double[] SecondaryValues,
    [property: JsonPropertyName("rewards")] List<Reward> Rewards);
