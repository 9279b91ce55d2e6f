/*
 * Fills the rules text and draws one card per event reward, marked by the player's progress. The
 * texts are set first, so they show even when the rewards or milestones are missing.
 */
namespace Gildenrow;

/// <summary>The rules of the event, and every present, locked or ticked.</summary>
public sealed class EventInfoDialog : DialogBase
{
    Text _titleText = null!, _rulesHeaderText = null!, _rulesContentText = null!, _okButtonText = null!;
    SceneObject _rewardsContainer = null!;

    public void Initialize()
    {
        _titleText.text = DataManager.instance.scheduledEventData!.displayName!;
        _rulesHeaderText.text = EventCommonLocalizationSettings.main.eventRules;
        _rulesContentText.text = EventService.instance.eventInfoDescription;
        _okButtonText.text = UILocalizationSettings.main.gotIt;
        // Cleared before the check below, so missing data leaves an empty row and not outdated
        // cards.
        MapScreen.DestroyChildren(_rewardsContainer);
        if (EventService.current is not { rewards: { } rewards, milestoneList: { } milestones })
        {
            Log.Error("event rewards is null");
            return;
        }
        // Rewards and thresholds are matched by position and must share one order. If the index is
        // 2, rewards 0 and 1 are ticked and those from 2 on are locked. A reward without a card is
        // skipped but still counts as a position.
        var reached = milestones.GetThresholdIndexAtValue(UserData.current!.eventSummaryState.progress);
        foreach (var (index, reward) in rewards.Index())
            EventRewardCard.Create(reward.generatedReward, _rewardsContainer, index < reached);
    }
}
