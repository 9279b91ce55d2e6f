/*
 * Decides which phase the event is in, once, when the object is built, from a snapshot of inputs
 * that it also keeps. Decide first rules out missing data, then asks whether the saved run is
 * finished with. If it is, Invitation judges the scheduled event; if not, the run is either still
 * played or goes to Settlement. A later change of clock or progress needs a new object.
 */
namespace Gildenrow;

/// <summary>The state of the event, and what it was decided from.</summary>
public sealed class EventState(EventStateInput input)
{
    public EventGameState gameState { get; } = Decide(input);
    public EventStateInput eventStateInput { get; } = input;

    static EventGameState Decide(EventStateInput input)
    {
        if (!input.hasEventMilestoneList)
            return EventGameState.RetrievingMilestoneList;
        if (!input.isEventManifestLoaded)
            return EventGameState.Idle;

        // Both ends are exclusive: at the very second of the start or the end the event isn't
        // open.
        var isOpen = input.eventStartDate < input.utcNow && input.utcNow < input.eventEndDate;
        var isSameEvent = (input.currentEventId ?? "") == (input.cachedEventId ?? "");
        // A player who was never bucketed has no ranks to wait for, so the milestone rewards alone
        // settle the run.
        var isSettled = input.hasCollectedRewards && (!input.hasBeenBucketed || input.hasCollectedLeaderboardRewards);
        // A settled run of the scheduled event can't be begun again, though its teaser may still
        // show.
        if (isSettled || string.IsNullOrEmpty(input.cachedEventId) || input.isCachedEventComplete)
            return Invitation(input, isOpen && !(isSameEvent && isSettled));
        // A played run before its own opening means that the clock was set back. Paying out now would lose the rest of the run.
        if (isSameEvent && !input.hasCollectedRewards && input.utcNow <= input.eventStartDate)
            return Invitation(input, canBeBegun: false);
        // An unsettled run of another event is paid out first, even while the scheduled one is
        // open.
        return isSameEvent && isOpen ? EventGameState.Playing : Settlement(input);
    }

    static EventGameState Invitation(EventStateInput input, bool canBeBegun)
    {
        if (input.isCurrentEventComplete)
            return EventGameState.Idle;
        if (canBeBegun && input.playerMainGameSeasonIndex >= input.currentEventMinSeasonRequirement)
            return EventGameState.Playable;
        var isTeased = input.teaserStartDate < input.utcNow && input.utcNow < input.teaserEndDate;
        return isTeased && input.playerMainGameSeasonIndex >= input.teaserMinSeasonIndex ? EventGameState.Upcoming : EventGameState.Idle;
    }

    /// <summary>
    /// The order matters: the last two arms are reached only with the milestones collected, so they
    /// concern the ranks alone.
    /// </summary>
    static EventGameState Settlement(EventStateInput input) => input switch
    {
        { doCachedEventRewardsExist: false } => EventGameState.RewardsUnavailable,
        { hasCollectedRewards: false } => EventGameState.CollectRewards,
        { hasLeaderboardResults: true } => EventGameState.CollectLeaderboardRewards,
        _ => EventGameState.WaitingForLeaderboardRewards,
    };
}
