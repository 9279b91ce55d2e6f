using System.Text.Json.Serialization;

namespace Gildenrow;

/// <summary>One pass as the server describes it. It is written under the server's keys, so one parser reads reply and cache.</summary>
public sealed class SeasonPassChallengeSettings
{
    [JsonPropertyName("challengeId")] public string ChallengeID { get; init; } = "";
    [JsonPropertyName("isChallengeActive")] public bool IsChallengeActive { get; init; }

    /// <summary>The tiers of each track, by the name of its <see cref="RewardSettingType"/>.</summary>
    [JsonPropertyName("challengeProgressBarRewards")]
    public Dictionary<string, List<ChallengeProgressBarReward>> ChallengeProgressBarRewards { get; init; } = [];

    /// <summary>The tasks, by the name of their <see cref="ChallengeGoalType"/>.</summary>
    [JsonPropertyName("goalSettings")] public Dictionary<string, DefaultChallengeGoalSettings> GoalsSettings { get; init; } = [];
    [JsonPropertyName("startingQuestIds")] public List<string> StartingQuestIds { get; init; } = [];
    [JsonPropertyName("purchaseScreenData")] public SeasonPassChallengePurchaseScreenSettings PurchaseScreenData { get; init; } = new();

    /// <summary>Unix milliseconds. The start belongs to the pass, the end doesn't.</summary>
    [JsonPropertyName("startDate")] public long ChallengeStartDate { get; set; }
    [JsonPropertyName("endDate")] public long ChallengeEndDate { get; set; }
    [JsonPropertyName("dailyResetTimeInMinutes")] public int DailyResetTimeInMinutes { get; init; }
    [JsonPropertyName("purchaseReminderPlotpoint")] public string PurchaseReminderPlotpoint { get; init; } = "";
    [JsonPropertyName("ftuePlotpoint")] public string FTUEPlotPoint { get; init; } = "";
    [JsonPropertyName("ftueDialogDescriptionText")] public string FTUEDialogDescriptionText { get; init; } = "";
    [JsonPropertyName("gradientColor1")] public string GradientColor1 { get; init; } = "";
    [JsonPropertyName("gradientColor2")] public string GradientColor2 { get; init; } = "";
    [JsonPropertyName("questColor")] public string QuestColor { get; init; } = "";
    [JsonPropertyName("dailyColor")] public string DailyColor { get; init; } = "";
    [JsonPropertyName("defaultColor")] public string DefaultColor { get; init; } = "";
    [JsonPropertyName("mainBGImage")] public string MainBGImageURL { get; init; } = "";
    [JsonPropertyName("featuredReward")] public string FeaturedRewardURL { get; init; } = "";

    /// <summary>Counted from 1.</summary>
    [JsonPropertyName("featuredRewardTier")] public int FeaturedRewardTier { get; init; }
    [JsonPropertyName("assetBundleVersion")] public string AssetBundleVersion { get; init; } = "";

    [JsonIgnore] public DateTime startTime => DateTimeOffset.FromUnixTimeMilliseconds(ChallengeStartDate).UtcDateTime;
    [JsonIgnore] public DateTime endTime => DateTimeOffset.FromUnixTimeMilliseconds(ChallengeEndDate).UtcDateTime;

    public bool HoldsAt(DateTime utc) => ChallengeID != "" && startTime <= utc && utc < endTime;
    public bool RunsAt(DateTime utc) => IsChallengeActive && HoldsAt(utc);

    /// <summary>Empty for a track that the pass lacks.</summary>
    public List<ChallengeProgressBarReward> Track(RewardSettingType type) =>
        ChallengeProgressBarRewards.GetValueOrDefault(type.ToString()) ?? [];

    public void OverrideDates(long start, long end) => (ChallengeStartDate, ChallengeEndDate) = (start, end);
}
