using System.Text.Json.Serialization;

namespace Gildenrow;

/// <summary>What one tier brings on one track.</summary>
/// <param name="RequiredPoints">What the tier costs on top of those before it.</param>
/// <param name="Id">Like "Free_0"; the save knows the reward by it.</param>
public sealed record ChallengeProgressBarReward(
    [property: JsonPropertyName("type")] RewardSettingType RewardSettingType,
    [property: JsonPropertyName("requiredPoints")] int RequiredPoints,
    [property: JsonPropertyName("rewards")] List<Reward> Rewards,
    [property: JsonPropertyName("id")] string Id);
