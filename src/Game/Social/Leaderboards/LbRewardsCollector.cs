/*
 * CollectLeaderBoardRewards fetches the rewards of the summary's event and, if they are found,
 * queues DisplayLeaderboardResults until the screen is free. The results dialog leads on to the
 * tier dialog only if its OnCollect was raised, and the closing of the tier dialog pays, settles
 * and reports. The saved flag hasCollectedLeaderboardRewards prevents a second payment, so
 * isUnpaid is asked again after each wait for a dialog. Each path has to call the end callback, or
 * the sequence stays held.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>After an event: shows the final results, then the player's tier, and pays that once.</summary>
public sealed class LbRewardsCollector
{
    LeaderboardRewardResponseData _finishedEventRewards;

    static ScreenManager screens => ScreenManager.instance;
    static EventSummaryState summary => UserData.current!.eventSummaryState;

    /// <summary>
    /// Also false when the fetched rewards are for another event than the one the summary now
    /// holds.
    /// </summary>
    bool isUnpaid => !summary.hasCollectedLeaderboardRewards && _finishedEventRewards.IsEvent(summary.eventID);

    public void CollectLeaderBoardRewards() => LTERewardsService.FetchLTERewards(summary.eventID, HandleResults);

    void HandleResults(LeaderboardRewardResponseData responseData, bool foundLeaderboardRewards)
    {
        if (!foundLeaderboardRewards)
            return;
        _finishedEventRewards = responseData;
        // The server may finish counting while the player fights a boss or stands at the till.
        SequenceService.instance.QueueSequence(DisplayLeaderboardResults, screens.IsFreeForDialog, nameof(LbRewardsCollector));
    }

    // The sequence is held until the tier dialog has closed too, so that nothing comes between the two dialogs.
    void DisplayLeaderboardResults(Action endSequence)
    {
        // Checked when the sequence starts, because the summary or the results may have changed
        // while it was queued.
        if (!isUnpaid || !EventService.instance.leaderboardResults.HasResults())
        {
            endSequence();
            return;
        }
        // Read only when the dialog closes: collecting swaps this plain end for the tier dialog,
        // and closing without collecting leaves the rewards unpaid.
        Action<Action> goOn = static end => end();
        screens.ShowDialogThen<EventResultsLeaderboardDialog>(nameof(EventResultsLeaderboardDialog), dialog =>
        {
            dialog.OnCollect += () => goOn = ShowRewardTierAndCollect;
            dialog.SetEventRewards(_finishedEventRewards);
            dialog.Setup();
        }, () => goOn(endSequence), showOverlay: false);
    }

    void ShowRewardTierAndCollect(Action onEnd)
    {
        var results = EventService.instance.GetLeaderboardResults();
        // Empty results have no active entry, so the rank falls back to -1.
        var tier = _finishedEventRewards.GetReward(results.maxBucketSize, results.activeEntry?.rank ?? LeaderboardEntry.Unranked);
        if (!tier.hasReward)
        {
            // A rank that wins nothing is settled too, or its event would remain unpaid.
            if (isUnpaid)
                Settle();
            onEnd();
            return;
        }
        var placement = tier.rewardTier.tierPlacement;
        screens.ShowDialogThen<RewardTierDialog>(nameof(RewardTierDialog), dialog =>
        {
            dialog.SetupWithServerData(placement, _finishedEventRewards);
            dialog.Setup(placement, results.activeEntry!.rank);
        }, closed =>
        {
            // Pays the rewards that the dialog showed, so the player gets what they saw.
            if (closed != null && isUnpaid)
                CollectLeaderboardRewards(results, placement, closed.shownRewards);
            onEnd();
        });
    }

    void CollectLeaderboardRewards(LeaderboardResults results, int tier, IReadOnlyList<CrateItemDataBase> rewards)
    {
        // Taken once, before paying and settling, so that the payment and the events sent name the
        // same event and rank.
        var (eventID, rank) = (summary.eventID, results.activeEntry.rank);
        if (rewards.Count == 0)
            Log.Error("#LTE Leaderboard# No Leaderboard Rewards found to award to player!");
        // Comes before Settle, so the flag is set and saved only after the rewards were given. An
        // empty list is logged but still settled.
        var paid = EventController.GiveMilestoneRewards(rewards, "Event Reward", eventID);
        Settle();
        LTE_Events.LeaderboardsCollected(results, _finishedEventRewards);

        var (vantry, summaryID) = (Vantry.Instance, ContentSummaryEvent.NewSummaryID());
        vantry.SendEvent(new LeaderboardRewardEvent(eventID, tier, paid, rank));
        vantry.SendEvent(new ContentSummaryEvent("leaderboardRewards", eventID, tier, summaryID,
            rank.ToString(CultureInfo.InvariantCulture)));
        // The rank is sent counted from 0, so rank 3 goes out as 2; summaryID ties the items to
        // the summary event above.
        foreach (var item in paid)
            vantry.SendEvent(ContentSummaryItemsEvent.Paid(item, eventID, "leaderboard_reward", rank - 1, summaryID));
    }

    static void Settle()
    {
        // Set before the save and the evaluation, which would otherwise work with the old value.
        summary.hasCollectedLeaderboardRewards = true;
        GenericStore.instance.SaveAsync(null);
        EventService.instance.DelayedEvaluateState();
    }

    /// <summary>
    /// Pays the authored rewards for any rank given, without asking isUnpaid or settling, so it can
    /// be repeated.
    /// </summary>
    internal static void GiveDebugRewards(RewardsTiersData tiers, int rank, int totalPlayers) =>
        EventController.DebugGiveMilestoneRewards(
            LeaderboardUtils.AfterFallbacks(LeaderboardController.RewardsOf(tiers, totalPlayers, rank)));
}
