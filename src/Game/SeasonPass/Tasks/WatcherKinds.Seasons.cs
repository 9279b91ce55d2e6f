/*
 * Follows a season's goals and an event's milestones, rewards and final ranking. Goals, milestones
 * and rewards are followed through the game's events, while the chapter and the ranking are looked
 * at again and again by routines. Those routines yield before their first look at the result, as
 * Poll demands. Every outcome reaches the task through the watcher's Add or Set.
 */
using Watcher = Gildenrow.ChallengeGoalWatcher;

namespace Gildenrow;

// A season's goals, and an event's milestones and results.
static partial class WatcherKinds
{
    const int FramesBetweenLooks = 15;
    const float SecondsBetweenResults = 300;

    static void CountGoals(Watcher w) =>
        On(w, GoalService.instance, (it, h) => it.onGoalCompleted += h, (it, h) => it.onGoalCompleted -= h, (Goal _) => w.Add(1));

    // The target content is checked only once, when the watcher starts.
    static IEnumerator WatchChapter(Watcher w)
    {
        if (!w.IsTargetContent())
            yield break;
        // The first look comes after 15 frames, and without season data the wait goes on. In a
        // season of 40 goals it ends once the player's goal is 40 or more.
        do
        {
            for (var frame = 0; frame < FramesBetweenLooks; frame++)
                yield return null;
        }
        while (SeasonService.instance.currentSeasonData is not { } season || player.goal < season.totalGoalsInSeason);
        w.Add(1);
    }

    static void OnMilestone(Watcher w, Action<int> handler) =>
        On(w, players, (it, h) => it.onEventMilestoneCompleted += h, (it, h) => it.onEventMilestoneCompleted -= h, handler);

    /// <summary>
    /// The index counts from 0, so index 2 makes the progress 3. A lower index that comes later
    /// doesn't take progress back.
    /// </summary>
    static void ReachMilestone(Watcher w, int index) => w.Set(Math.Max(w.currentQuantity, index + 1));

    static void ReadMilestone(Watcher w)
    {
        if (player.eventUserDataProgress is { } progress)
            ReachMilestone(w, progress.lastEventRewardThreshold);
    }

    /// <summary>
    /// Which state was left or entered doesn't matter here; a change is only the cue to look at the
    /// rewards.
    /// </summary>
    static void WatchEventState(Watcher w) =>
        On(w, EventService.instance, (it, h) => it.OnChangeState += h, (it, h) => it.OnChangeState -= h,
            new StateChangedHandler<EventGameState>((_, _) => ReadEventRewards(w)));

    /// <summary>
    /// Sets 1 instead of adding it, so further state changes don't count the same rewards again.
    /// </summary>
    static void ReadEventRewards(Watcher w)
    {
        if (player.eventSummaryState.hasCollectedRewards)
            w.Set(1);
    }

    static IEnumerator WatchResults(Watcher w)
    {
        yield return null;
        // The answer comes through a callback, so a success that arrives during the wait ends the
        // loop only at the next check, up to 300 seconds later.
        while (!w.IsRequirementsMet())
        {
            AskForPosition((position, count) =>
            {
                // With a quantity of 75, place 25 of 100 passes, since 0.75 <= 1 - 0.25, and place
                // 26 doesn't.
                if (IsAmongTheBest(w.data.TargetQuantity, position, count))
                    w.Set(1);
            });
            yield return new WaitSeconds(SecondsBetweenResults);
        }
    }

    /// <summary>Whether that percentage of the board lies behind the position, which is counted from 1.</summary>
    internal static bool IsAmongTheBest(double percentage, int position, int count) => percentage / 100 <= 1f - (float)position / count;

    // A request that fails is made again at the next look.
    static void AskForPosition(Action<int, int> onPosition) => GlobalResultsLeaderboardService.instance.RequestLeaderboardEntries(
        (_, results) =>
        {
            // A player who isn't among the entries has index -1 and reports no position; index 0
            // becomes position 1.
            if (results.HasResults()
                && results.entries.ToList().FindIndex(entry => entry.player == results.activeEntry.player) is >= 0 and var index)
                onPosition(index + 1, results.entries.Count);
        }, static _ => { }, LeaderboardDateTargets.EventEndTime);
}
