/*
 * Gives a promo a lifetime that begins with its activation, and triggers that tell when it is due.
 * The end is the activation date plus the duration, but no later than lastCall. The triggers
 * arrive as pairs of type and text; MatchesTriggerCriteria compares them with a single business,
 * goal or milestone, while IsTriggerCriteriaMet searches the player's progress, where one met
 * trigger is enough.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>An offer that a goal, a shop or a milestone brings, and that lasts a while from its presentation.</summary>
public sealed class SeasonPromo(SeasonPromoResponse seasonResponse, PromoStatusRepository repository) : Promo(seasonResponse, repository)
{
    public const string BUILD_BUSINESS = "Build Business", GOAL_REACHED = "Goal Reached", MILESTONE_INDEX = "Milestone Index";

    public override PromoController controller => SeasonPromoController.instance;

    // The event's own offers end an hour before it, so that what they sell can still be used.
    static DateTime lastCall => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent
        && EventService.current?.activeEventManifest is { utcEndTime: var close } && close > DateTime.MinValue
            ? close.AddHours(-1) : DateTime.MaxValue;

    /// <summary>
    /// Activated at 10:00 for four hours, an offer would end at 14:00; if the event closes at 14:00
    /// too, lastCall is 13:00 and wins.
    /// </summary>
    DateTime endTime => activatedDate != DateTime.MinValue && activatedDate + seasonResponse.duration is var end && end < lastCall
        ? end : lastCall;

    /// <summary>
    /// Zero doesn't mean expired: an offer not yet activated has no countdown, though IsExpired
    /// stays false for it until lastCall has passed.
    /// </summary>
    public override TimeSpan GetTimeRemaining() =>
        activatedDate != DateTime.MinValue && endTime > utcNow ? endTime - utcNow : TimeSpan.Zero;
    public override bool IsExpired() => utcNow > endTime;
    public override ICrate GetCrate() => new PromoCrate("Season Promo Crate", ItemRarity.None, response);

    /// <summary>
    /// Asks the progress of the current content, not the repository that the promo was built with.
    /// </summary>
    public override bool HasBeenPurchasedBeforeInCurrentContentMode() =>
        progress.userPromoStatus.GetPromoRepoState(GetReferenceName()) == PromoRepoState.PURCHASED;

    public PlotPointSequenceData? GetTriggeredPlotPointData() => seasonResponse.triggerPromoPlotPoint;

    public bool MatchesTriggerCriteria(Business business) => ValuesOf(BUILD_BUSINESS).Contains(business.businessData?.GetDataName());
    public bool MatchesTriggerCriteria(Goal goal) => Goals().Contains(goal.goalTargetData);
    public bool MatchesTriggerCriteria(int milestoneIndex) => Milestones().Contains(milestoneIndex);

    /// <summary>
    /// A milestone counts once it is reached or passed: a threshold of 5 meets index 3. The season
    /// may be taken as present in the goal check, because Goals is empty without one.
    /// </summary>
    public bool IsTriggerCriteriaMet(UserProgressData userProgress) =>
        userProgress.businesses.Any(business => business.isBuilt && MatchesTriggerCriteria(business))
        || Goals().Any(goal => SeasonService.instance.currentSeasonData!.GoalWasActivated(userProgress, goal))
        || Milestones().Any(index => userProgress.lastEventRewardThreshold >= index);

    public bool IsPendingTriggeredActivation(UserProgressData userProgress) => !IsTriggerCriteriaMet(userProgress);

    IEnumerable<string> ValuesOf(string type) =>
        seasonResponse.triggers.Where(trigger => trigger.triggerType == type).Select(trigger => trigger.triggerValue);

    IEnumerable<GoalTargetData> Goals() => SeasonService.current?.currentSeasonData is not { } season ? []
        : season.easyGoals.Concat(season.mediumGoals).Concat(season.hardGoals).Where(goal => ValuesOf(GOAL_REACHED).Contains(goal.name));

    IEnumerable<int> Milestones()
    {
        // A value that isn't a whole number is passed over: "3" yields 3, "x" yields nothing.
        foreach (var value in ValuesOf(MILESTONE_INDEX))
            if (int.TryParse(value, CultureInfo.InvariantCulture, out var index))
                yield return index;
    }
}
