namespace Gildenrow;

// Which list of milestones holds: the server's, else its last good answer for that run, else the authored one.
public sealed partial class EventService
{
    public const string LIFE_TIME_IDLE_CURRENCY_EARNED_GOAL_TYPE = "lifeTimeCashEarned";

    public IEventMilestoneList? milestoneList { get; private set; }
    public EventRewards? rewards { get; private set; }
    public EventMilestoneListCache? milestoneListCache { get; private set; }

    /// <summary>No list is left of an unpaid run, neither the server's nor one in the content.</summary>
    public event Action? onMilestonesLost;

    /// <summary>The run whose milestones are needed: an unpaid one comes before the scheduled one.</summary>
    public string milestoneEventID => summary.isUnpaid ? summary.eventID : scheduledEvent!.eventID;

    public bool hasRewardsToCollect => summary.isCreated && !UserData.current!.IsEventPreviouslyCompleted(summary.eventID)
        && (GetCollectedRewardsAtEventEnd() is { Count: > 0 } || summary.convertedSoftCurrency > 0);

    public static EconomyVariable? GetEventGoalVariable() =>
        DataManager.instance.eventBalance?.economy?.GetVariable(LIFE_TIME_IDLE_CURRENCY_EARNED_GOAL_TYPE);

    public double CalculateFinalEventIdleCurrency() => summary.CalculateIdleCurrency(summary.eventEndTime);

    /// <summary>The progress that counts for milestones: after the close, at most the summary's final amount.</summary>
    public double CountedProgress(double goalValue) => hasClosed ? Math.Min(goalValue, CalculateFinalEventIdleCurrency()) : goalValue;

    /// <summary>The rewards reached by the event's end and not paid yet; null while no milestone list is known.</summary>
    public List<CrateItemDataBase>? GetCollectedRewardsAtEventEnd() => FindMilestonesAtEventEnd() is var (list, reached)
        ? [.. list.GetCollectedRewardsAtIndex(reached).Skip(list.GetCollectedRewardsAtIndex(summary.paidMilestones).Count)]
        : null;

    // Doesn't build the reward items: the state may be evaluated every second, and fallback items are made anew each time.
    (IEventMilestoneList list, int reached)? FindMilestonesAtEventEnd()
    {
        if (milestoneList == null)
            return null;
        var reached = summary.projectedMilestoneProgress;
        if (reached == EventSummaryState.DEFAULT_MILESTONE_PROGRESS && summary.milestoneListPath.Length > 0)
        {
            var countsEarnings = milestoneList.GoalVariableType() == LIFE_TIME_IDLE_CURRENCY_EARNED_GOAL_TYPE;
            var list = summary.milestoneList ?? milestoneList;
            return (list, list.GetThresholdIndexAtValue(countsEarnings ? CalculateFinalEventIdleCurrency() : summary.progress));
        }
        // An update may have shortened the list. Whoever was further has reached all that is left.
        return (milestoneList, Math.Min(reached, milestoneList.thresholds.Count));
    }

    public void ClearRuntimeMilestoneCache() => (milestoneList, rewards) = (null, null);

    public void FetchEventMilestoneLists(string eventId) => backend.GetEventMilestoneList(eventId,
        WhileAlive<JsonData>(reply => HandleMilestones(eventId, reply)), WhileAlive<BackendError>(error => HandleMilestones(
            eventId, null, isUnknown: error.type == BackendError.BackendErrorTypeKey.MISSING_PARAMETERS)));

    /// <param name="isUnknown">The server has answered that it knows no such run.</param>
    void HandleMilestones(string eventId, JsonData? reply, bool isUnknown = false)
    {
        // The run changed while the reply was on its way.
        if (eventId != milestoneEventID)
            FetchEventMilestoneLists(milestoneEventID);
        else if (reply == null || !TryUseReply(eventId, reply))
            UseCachedMilestones(eventId, isUnknown);
    }

    bool TryUseReply(string eventId, JsonData reply)
    {
        List<EventMilestoneResponseData> milestones;
        IEventMilestoneList list;
        try
        {
            milestones = [.. reply["eventMilestones"].elements.Select(EventMilestoneResponseData.Parse)];
            list = new EventMilestoneListResponseData(milestones);
        }
        catch (Exception failure)
        {
            Log.Error($"#Event Service# The milestones of {eventId} can't be read.\n{failure}");
            return false;
        }
        if (milestones.Count == 0)
        {
            UseAuthoredMilestones(isUnknown: true);
            return true;
        }
        Use(list);
        EventMilestoneListCacheManager.SaveCache(milestoneListCache = new EventMilestoneListCache(milestones, eventId));
        return true;
    }

    void UseCachedMilestones(string eventId, bool isUnknown)
    {
        if (milestoneListCache is { eventMilestones.Count: > 0 } cache && cache.eventId == eventId)
            Use(new EventMilestoneListResponseData(cache.eventMilestones));
        else
            UseAuthoredMilestones(isUnknown);
    }

    // An unpaid summary keeps the list of its own event.
    void UseAuthoredMilestones(bool isUnknown)
    {
        IEventMilestoneList? scheduled = scheduledEvent!.rewards?.milestones;
        var own = summary.isUnpaid ? summary.milestoneList : null;
        if ((own ?? (milestoneEventID == scheduledEvent.eventID ? scheduled : null)) is { } list)
        {
            Use(list);
            return;
        }
        // A server that is only out of reach may still have the list, and with it the presents.
        if (!isUnknown)
        {
            StartRoutine(FetchAgainSoon());
            return;
        }
        // Where the scheduled list can be read, the content is loaded, and the run's own is gone for good.
        if (scheduled != null)
        {
            Log.Error($"#Event Service# The milestones of {summary.eventID} are gone: {summary.milestoneListPath}");
            onMilestonesLost?.Invoke();
        }
        FetchEventMilestoneLists(milestoneEventID);
    }

    IEnumerator FetchAgainSoon()
    {
        yield return new WaitSeconds(Inquiry.SecondsAfterFailure);
        FetchEventMilestoneLists(milestoneEventID);
    }

    void Use(IEventMilestoneList list)
    {
        milestoneList = list;
        rewards = new EventRewards(list);
        rewards.GenerateRewards();
        EvaluateState();
    }
}
