/*
 * Pays what an event's summary still owes: converted liquor first, then the milestone rewards,
 * after which the summary is marked paid and the game saved. The complete dialog enters through
 * OnCollectReward, which checks that something is unpaid; the service enters through
 * PayWithoutMilestones when the milestones are lost. Both end in RewardUser, whose risky steps run
 * inside Attempt, so that a failure is logged and the rest goes on.
 */
using System.Globalization;

namespace Gildenrow;

// After the event, in town: its leftover liquor and its milestones, once.
public sealed partial class EventController
{
    public void OnCollectReward()
    {
        // Stops a repeated collect from paying a summary that is no longer unpaid.
        if (!summary.isUnpaid)
            return;
        if (summary.IsForCurrentEvent(scheduledEvent))
            RewardUserAndCompleteCurrentEvent();
        else
            RewardUserAndCompletePreviousEvent();
        events.DelayedEvaluateState();
    }

    /// <summary>
    /// A null list of rewards becomes an empty one, so the liquor is still paid.
    /// </summary>
    public void RewardUserAndCompleteCurrentEvent() =>
        RewardUser(summary.eventID, summary.softCurrency, summary.convertedSoftCurrency, events.GetCollectedRewardsAtEventEnd() ?? []);

    public void RewardUserAndCompletePreviousEvent()
    {
        // With nothing to collect, or when the summary is the current event's after all, it is
        // closed without paying. Otherwise the other method pays: it takes its ID and amounts from
        // the summary, so it serves an earlier event just as well.
        if (summary.IsForCurrentEvent(scheduledEvent) || !events.hasRewardsToCollect)
            CollectAndClearMilestoneList();
        else
            RewardUserAndCompleteCurrentEvent();
    }

    void PayWithoutMilestones() => RewardUser(summary.eventID, summary.softCurrency, summary.convertedSoftCurrency, []);

    /// <summary>
    /// The converted amount is what the player receives; eventLiquor only goes into the report.
    /// </summary>
    public void RewardUser(string eventID, double eventLiquor, double convertedLiquor, List<CrateItemDataBase> rewards)
    {
        Attempt(() =>
            UserDataService.instance.AddCurrency(UserData.Currency.Liquor, convertedLiquor, new("Event Conversion", eventID)));
        var paid = GiveMilestoneRewards(rewards, "Event Reward", eventID);
        // Comes after the rewards and before the save, so that the save is asked for once both the
        // goods and the paid mark are in place.
        CollectAndClearMilestoneList();
        GenericStore.instance.SaveAsync(null);
        Attempt(() => LocalNotificationService.instance.CancelNotification("EventTimerTrunk"));
        Attempt(() => ReportPayout(eventID, eventLiquor, convertedLiquor, paid));
    }

    /// <returns>What was really given.</returns>
    public static List<CrateItemDataBase> GiveMilestoneRewards(IEnumerable<CrateItemDataBase> rewards, string rewardSource,
        string rewardSubsource)
    {
        var paid = new List<CrateItemDataBase>();
        // Each reward has its own Attempt: if the second of three throws, the third is still
        // given.
        foreach (var reward in rewards)
            Attempt(() =>
            {
                // A generator that yields nothing is replaced by the configured backup item.
                var item = reward.GenerateReward()
                    ?? DataManager.instance.coreConfigurationData.eventRewardsCrateItemFallbackGenerator.backupCrateItemData!;
                item.RewardPlayer(item.GenerateRewardItemQuantity(), rewardSource, rewardSubsource);
                // Follows RewardPlayer, so an item that failed isn't reported, while one whose
                // presentation fails still is.
                paid.Add(item);
                item.GetEventRewardPresentation()?.Play(null);
            });
        return paid;
    }

    public static void DebugGiveMilestoneRewards(IEnumerable<CrateItemDataBase> rewards) =>
        GiveMilestoneRewards(rewards, "DEBUG Cheat Menu", "");

    public void CollectAndClearMilestoneList()
    {
        summary.MarkPaid();
        events.ClearRuntimeMilestoneCache();
        events.DelayedEvaluateState();
    }

    // One step that fails must not leave the others unpaid, or the summary open to be paid again.
    static void Attempt(Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    static void ReportPayout(string eventID, double eventLiquor, double convertedLiquor, List<CrateItemDataBase> rewards)
    {
        Vantry.Instance.SendEvent(new EventRewardEvent(eventID, rewards.Count, rewards, eventLiquor, convertedLiquor,
            TimerService.instance!.serverOffset, ConnectionTester.isConnected));
        // One ID for the summary event and its items, so that they can be matched.
        var summaryID = ContentSummaryEvent.NewSummaryID();
        // Without a standing there is no summary event, but the items are still sent. The
        // placement goes out one lower: 3 is sent as 2.
        if (LeaderboardController.FindStanding(events.leaderboardResults, summary.leaderboardRewardList) is var (rank, placement))
            Vantry.Instance.SendEvent(new ContentSummaryEvent("eventRewards", eventID, placement - 1, summaryID,
                rank.ToString(CultureInfo.InvariantCulture)));
        foreach (var item in rewards)
            Vantry.Instance.SendEvent(ContentSummaryItemsEvent.Paid(item, eventID, "milestone_reward", rewards.Count - 1, summaryID));
    }
}
