/*
 * Decides whether a timed promo is due: IsCriteriaMet wants the right season, a trigger that has
 * fired and a crate that can be given.
 */
namespace Gildenrow;

public sealed class SeasonalPromoData : TimedPromoData
{
    /// <summary>
    /// Marks the milestone trigger as unused; 0 is already a valid index.
    /// </summary>
    public const int INVALID_EVENT_THRESHOLD_INDEX = -1;

    public int _availableSeason, _eventMilestoneIndexTrigger = INVALID_EVENT_THRESHOLD_INDEX;
    public GoalTargetData? _goalActivationTrigger;
    public BusinessData? _businessBuildTrigger;
    AssetReferencePlotPointSequenceData _triggerPromoPlotPointAssetReference = new();

    public int eventThresholdIndexTrigger => _eventMilestoneIndexTrigger;
    public bool hasValidEventThresholdIndexTrigger => _eventMilestoneIndexTrigger >= 0;
    public PlotPointSequenceData? triggerPromoPlotPoint => _triggerPromoPlotPointAssetReference.assetWithoutCaching;

    /// <summary>
    /// A missing crate counts as one that can't be given, since null == true is false.
    /// </summary>
    public bool IsCriteriaMet(UserProgressData userProgress, SeasonData seasonData) =>
        userProgress.seasonIndex == _availableSeason && IsTriggered(userProgress, seasonData) && crateData?.CanGiveCrate(true) == true;

    /// <summary>
    /// One fired trigger is enough, unset ones are passed over, and with none set the promo is
    /// never due. A milestone index of 2 fires at a last threshold of 2 or 3, but not at 1.
    /// </summary>
    bool IsTriggered(UserProgressData progress, SeasonData season) =>
        _goalActivationTrigger != null && season.GoalWasActivated(progress, _goalActivationTrigger)
        || _businessBuildTrigger != null && progress.businesses.Any(shop => shop.isBuilt && shop.businessData == _businessBuildTrigger)
        || hasValidEventThresholdIndexTrigger && progress.lastEventRewardThreshold >= _eventMilestoneIndexTrigger;
}
