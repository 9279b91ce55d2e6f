namespace Gildenrow;

/// <summary>All that the state of the event depends on. "Cached" is the event of the saved summary, "current" the scheduled one.</summary>
public record struct EventStateInput
{
    public DateTime utcNow;
    public bool isEventManifestLoaded;
    public DateTime eventStartDate, eventEndDate, teaserStartDate, teaserEndDate;
    public int teaserMinSeasonIndex, playerMainGameSeasonIndex;
    public string? currentEventId;
    public bool isCurrentEventComplete;
    public int currentEventMinSeasonRequirement;
    public string? cachedEventId;
    public bool doCachedEventRewardsExist, doCachedLeaderboardRewardsExist, isCachedEventComplete;
    public bool hasCollectedRewards, hasCollectedLeaderboardRewards, hasBeenBucketed, hasEventMilestoneList, hasLeaderboardResults;
}
