namespace Gildenrow;

/// <summary>The saved summary from which an ended event is paid out: which run it was and how far the player came.</summary>
public sealed class EventSummaryState : ObservedObject
{
    public const string HAS_COLLECTED_MILESTONE_REWARDS_PROPERTY = "hasCollectedRewards";
    public const string HAS_COLLECTED_LEADERBOARD_REWARDS_PROPERTY = "hasCollectedLeaderboardRewards";
    public const double DEFAULT_AD_BONUS_VALUE = 2;
    public const int DEFAULT_MILESTONE_PROGRESS = -1;

    EventMilestoneListAsset? _milestoneList;
    RewardsTiersData? _leaderboardRewardList;

    public string eventID { get => GetProperty("", "eventID"); set => SetProperty(value, "eventID"); }
    public string milestoneListPath { get => GetProperty("", "milestoneListPath"); set => SetProperty(value, "milestoneListPath"); }

    public string leaderboardRewardsPath
    {
        get => GetProperty("", "leaderboardRewardsPath");
        set => SetProperty(value, "leaderboardRewardsPath");
    }

    public double progress { get => GetProperty(0d, "progress"); set => SetProperty(value, "progress"); }

    /// <summary>It follows a clock that is set back, but no street earned before the event opened.</summary>
    public DateTime updatedAt
    {
        get => GetProperty(DateTime.MinValue, "updatedAt").NotBefore(eventStartTime);
        set => SetProperty(value, "updatedAt");
    }

    public double softCurrency { get => GetProperty(0d, "liquor"); set => SetProperty(value, "liquor"); }
    public double convertedSoftCurrency { get => GetProperty(0d, "convertedLiquor"); set => SetProperty(value, "convertedLiquor"); }
    public double idleCurrencyPerSecond { get => GetProperty(0d, "cashPerSecond"); set => SetProperty(value, "cashPerSecond"); }
    public DateTime adBonusEndTime { get => GetProperty(DateTime.MinValue, "adBonusEndTime"); set => SetProperty(value, "adBonusEndTime"); }
    public double adBonusValue { get => GetProperty(DEFAULT_AD_BONUS_VALUE, "adBonusValue"); set => SetProperty(value, "adBonusValue"); }
    public DateTime eventStartTime { get => GetProperty(DateTime.MinValue, "eventStartTime"); set => SetProperty(value, "eventStartTime"); }
    public DateTime eventEndTime { get => GetProperty(DateTime.MinValue, "eventEndTime"); set => SetProperty(value, "eventEndTime"); }

    public int projectedMilestoneProgress
    {
        get => GetProperty(DEFAULT_MILESTONE_PROGRESS, "projectedMilestoneProgress");
        set => SetProperty(value, "projectedMilestoneProgress");
    }

    /// <summary>
    /// The milestones before that index are paid, and so much liquor; -1 before the first payout. After one that a wrong date had caused
    /// the run may go on, and its close pays the rest.
    /// </summary>
    public int paidMilestones
    {
        get => GetProperty(DEFAULT_MILESTONE_PROGRESS, "paidMilestones");
        private set => SetProperty(value, "paidMilestones");
    }
    public double paidSoftCurrency { get => GetProperty(0d, "paidLiquor"); private set => SetProperty(value, "paidLiquor"); }

    public bool hasBeenBucketed { get => GetProperty(false, "hasBeenBucketed"); set => SetProperty(value, "hasBeenBucketed"); }

    public bool hasViewedLeaderboard
    {
        get => GetProperty(false, "hasViewedLeaderboard");
        set => SetProperty(value, "hasViewedLeaderboard");
    }

    public bool hasCollectedRewards
    {
        get => GetProperty(false, HAS_COLLECTED_MILESTONE_REWARDS_PROPERTY);
        set => SetFlag(value, hasCollectedRewards, HAS_COLLECTED_MILESTONE_REWARDS_PROPERTY);
    }

    public bool hasCollectedLeaderboardRewards
    {
        get => GetProperty(false, HAS_COLLECTED_LEADERBOARD_REWARDS_PROPERTY);
        set => SetFlag(value, hasCollectedLeaderboardRewards, HAS_COLLECTED_LEADERBOARD_REWARDS_PROPERTY);
    }

    public bool isCreated => eventID.Length > 0 && milestoneListPath.Length > 0;

    /// <summary>Belongs to a run whose milestones are still to be paid.</summary>
    public bool isUnpaid => eventID.Length > 0 && !hasCollectedRewards;

    /// <summary>The authored list of the summary's event. Null when an update has taken it away.</summary>
    public IEventMilestoneList? milestoneList => _milestoneList is { isAlive: true } ? _milestoneList
        : _milestoneList = AssetManager.Instance.GetAsset<EventMilestoneListAsset>(milestoneListPath, static _ => { });

    /// <summary>Null when the asset can't be loaded.</summary>
    public RewardsTiersData? leaderboardRewardList => _leaderboardRewardList is { isAlive: true } || leaderboardRewardsPath.Length == 0
        ? _leaderboardRewardList
        : _leaderboardRewardList = AssetManager.Instance.GetAsset<RewardsTiersData>(leaderboardRewardsPath, static _ => { });

    public IReadOnlyList<EventMilestoneThreshold>? GetThresholds() => milestoneList?.thresholds;

    public bool HasLeaderboardRewards() => leaderboardRewardList is { } tiers && tiers.HasRewards();

    public bool IsForCurrentEvent(ScheduledEventData? eventData) => eventData != null && eventID == eventData.eventID;

    public void Create(string eventID, string milestoneListPath, string leaderboardRewardsPath)
    {
        Clear();
        (this.eventID, this.milestoneListPath, this.leaderboardRewardsPath) = (eventID, milestoneListPath, leaderboardRewardsPath);
    }

    public void Clear()
    {
        (eventID, milestoneListPath, leaderboardRewardsPath) = ("", "", "");
        (_milestoneList, _leaderboardRewardList) = (null, null);
        progress = softCurrency = convertedSoftCurrency = paidSoftCurrency = idleCurrencyPerSecond = 0;
        updatedAt = adBonusEndTime = eventStartTime = eventEndTime = DateTime.MinValue;
        (adBonusValue, projectedMilestoneProgress, paidMilestones) =
            (DEFAULT_AD_BONUS_VALUE, DEFAULT_MILESTONE_PROGRESS, DEFAULT_MILESTONE_PROGRESS);
        hasBeenBucketed = hasViewedLeaderboard = hasCollectedLeaderboardRewards = hasCollectedRewards = false;
    }

    public void MarkPaid()
    {
        hasCollectedRewards = true;
        (paidMilestones, paidSoftCurrency) = (projectedMilestoneProgress, paidSoftCurrency + softCurrency);
        softCurrency = convertedSoftCurrency = 0;
    }

    /// <summary>Whoever plays on after a payout may have earned what it lacked.</summary>
    public void ReopenForTheRest()
    {
        if (paidMilestones >= 0 && (softCurrency > 0 || projectedMilestoneProgress > paidMilestones))
            hasCollectedRewards = false;
    }

    /// <summary>The lifetime earnings projected to that date at the last known rate.</summary>
    public double CalculateIdleCurrency(DateTime targetDate) =>
        EventSummaryUtils.CalculateIdleCurrency(targetDate, updatedAt, adBonusEndTime, progress, idleCurrencyPerSecond, adBonusValue);

    // Compares with the getter's value, so that storing false for a key that was never stored raises no change.
    void SetFlag(bool value, bool current, string key)
    {
        if (value != current)
            SetPropertyAndNotify(value, key);
    }

    // Does nothing: the summary's dates are real ones, which simulated time doesn't move.
    public void SimulateTime(TimeSpan span) { }
}
