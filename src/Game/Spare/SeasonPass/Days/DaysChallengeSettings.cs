namespace Gildenrow;

/// <summary>A second kind of challenge, for which no server has settings yet.</summary>
public sealed class DaysChallengeSettings
{
    public string ChallengeID { get; init; } = "";
    public bool IsChallengeActive { get; init; }
    public Dictionary<string, List<ChallengeProgressBarReward>> ChallengeProgressBarRewards { get; init; } = [];
    public Dictionary<string, DefaultChallengeGoalSettings> GoalsSettings { get; init; } = [];
    public long ChallengeStartDate { get; init; }
    public long ChallengeEndDate { get; init; }
}
