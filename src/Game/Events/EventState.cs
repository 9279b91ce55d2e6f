namespace Gildenrow;

/// <summary>The last schedule that the server sent.</summary>
public sealed class EventServerCache : GSObject
{
    public string id => GetProperty("", "id");
    public DateTime utcStartDate => GetProperty(DateTime.MinValue, "startDate");
    public DateTime utcEndDate => GetProperty(DateTime.MinValue, "endDate");

    public void Set(string id, DateTime startDate, DateTime endDate)
    {
        SetProperty(id, "id");
        SetProperty(startDate, "startDate");
        SetProperty(endDate, "endDate");
    }

    public void ClearCache() => Set("", DateTime.MinValue, DateTime.MinValue);
}

/// <summary>What must outlive an event so that it can be paid out: which one it was and how far the player came.</summary>
public sealed class EventSummaryState : GSObject
{
    public const double DEFAULT_AD_BONUS_VALUE = 2;
    public const int DEFAULT_MILESTONE_PROGRESS = -1;

    public string eventID { get => GetProperty("", "eventID"); set => SetProperty(value, "eventID"); }
    public string milestoneListPath { get => GetProperty("", "milestoneListPath"); set => SetProperty(value, "milestoneListPath"); }
    public string leaderboardRewardsPath { get => GetProperty("", "leaderboardRewardsPath"); set => SetProperty(value, "leaderboardRewardsPath"); }
    public double progress { get => GetProperty(0d, "progress"); set => SetProperty(value, "progress"); }
    public DateTime updatedAt { get => GetProperty(DateTime.MinValue, "updatedAt"); set => SetProperty(value, "updatedAt"); }
    public double softCurrency { get => GetProperty(0d, "liquor"); set => SetProperty(value, "liquor"); }
    public double convertedSoftCurrency { get => GetProperty(0d, "convertedLiquor"); set => SetProperty(value, "convertedLiquor"); }
    public double idleCurrencyPerSecond { get => GetProperty(0d, "cashPerSecond"); set => SetProperty(value, "cashPerSecond"); }
    public DateTime adBonusEndTime { get => GetProperty(DateTime.MinValue, "adBonusEndTime"); set => SetProperty(value, "adBonusEndTime"); }
    public double adBonusValue { get => GetProperty(DEFAULT_AD_BONUS_VALUE, "adBonusValue"); set => SetProperty(value, "adBonusValue"); }
    public DateTime eventEndTime { get => GetProperty(DateTime.MinValue, "eventEndTime"); set => SetProperty(value, "eventEndTime"); }
    public int projectedMilestoneProgress { get => GetProperty(DEFAULT_MILESTONE_PROGRESS, "projectedMilestoneProgress"); set => SetProperty(value, "projectedMilestoneProgress"); }
    public bool hasBeenBucketed { get => GetProperty(false, "hasBeenBucketed"); set => SetProperty(value, "hasBeenBucketed"); }
    public bool hasViewedLeaderboard { get => GetProperty(false, "hasViewedLeaderboard"); set => SetProperty(value, "hasViewedLeaderboard"); }
    public bool hasCollectedRewards { get => GetProperty(false, "hasCollectedRewards"); set => SetProperty(value, "hasCollectedRewards"); }
    public bool hasCollectedLeaderboardRewards { get => GetProperty(false, "hasCollectedLeaderboardRewards"); set => SetProperty(value, "hasCollectedLeaderboardRewards"); }

    public bool isCreated => eventID.Length > 0;

    public bool IsForCurrentEvent(ScheduledEventData? eventData) => eventData != null && eventID == eventData.eventID;

    public void Clear()
    {
        (eventID, milestoneListPath, leaderboardRewardsPath) = ("", "", "");
        progress = softCurrency = convertedSoftCurrency = idleCurrencyPerSecond = 0;
        updatedAt = adBonusEndTime = eventEndTime = DateTime.MinValue;
        (adBonusValue, projectedMilestoneProgress) = (DEFAULT_AD_BONUS_VALUE, DEFAULT_MILESTONE_PROGRESS);
        hasBeenBucketed = hasViewedLeaderboard = hasCollectedRewards = hasCollectedLeaderboardRewards = false;
    }

    // The summary's dates are moved with the schedule.
    public void SimulateTime(TimeSpan span) { }
}
