/*
 * Holds the templates and the icon that events share, as asset references, and hands out the asset
 * behind each through a nullable getter. EventController reads them through the static accessor,
 * which goes by way of DataManager's common event data and throws while that data is null. Reward
 * cards are looked up by item class instead of having a getter of their own.
 */
namespace Gildenrow;

/// <summary>The dialogs, buttons, badges and cards that every event shares.</summary>
public sealed class EventUISettings : DataAsset
{
    AssetReferenceSprite _goalIcon = new();
    AssetReferenceTemplate _eventStartDialog = new(), _eventInfoDialog = new(), _eventCompleteDialog = new(), _eventLeaveDialog = new(),
        _eventLoadingDialog = new(), _eventComingSoonDialog = new(), _collectPreviousRewardsDialog = new(),
        _eventEnterButton = new(), _eventCompleteButton = new(), _eventLeaveButton = new(), _eventComingSoonButton = new(),
        _waitingForEventResultsButton = new(), _collectPreviousRewardsButton = new(),
        _eventCountdownNotification = new(), _loginRewardNotification = new();
    /// <summary>
    /// Searched from the front, so of two entries for the same class the earlier one wins.
    /// </summary>
    List<RewardDisplay> _rewardCards = [];

    /// <summary>Read it only while an event is loaded.</summary>
    public static EventUISettings main => DataManager.instance.eventCommonData!.uiSettings!;

    public Sprite? goalIcon => _goalIcon.asset;
    public Template? eventStartDialog => _eventStartDialog.asset;
    public Template? eventInfoDialog => _eventInfoDialog.asset;
    public Template? eventCompleteDialog => _eventCompleteDialog.asset;
    public Template? eventLeaveDialog => _eventLeaveDialog.asset;
    public Template? eventLoadingDialog => _eventLoadingDialog.asset;
    public Template? eventComingSoonDialog => _eventComingSoonDialog.asset;
    /// <summary>
    /// EventController opens this in place of eventCompleteDialog when the summary to be paid
    /// belongs to another event than the scheduled one. Both templates must therefore work as an
    /// AbstractEventCompleteDialog.
    /// </summary>
    public Template? collectPreviousRewardsDialog => _collectPreviousRewardsDialog.asset;
    public Template? eventEnterButton => _eventEnterButton.asset;
    public Template? eventCompleteButton => _eventCompleteButton.asset;
    public Template? eventLeaveButton => _eventLeaveButton.asset;
    public Template? eventComingSoonButton => _eventComingSoonButton.asset;
    public Template? waitingForEventResultsButton => _waitingForEventResultsButton.asset;
    public Template? collectPreviousRewardsButton => _collectPreviousRewardsButton.asset;
    public Template? eventCountdownNotification => _eventCountdownNotification.asset;
    public Template? loginRewardNotification => _loginRewardNotification.asset;

    /// <summary>By the exact class: the entry of a base class doesn't count.</summary>
    public Template? GetRewardCardTemplate(Type itemType) => _rewardCards.Find(card => card.itemType.type == itemType)?.template.asset;

    public sealed class RewardDisplay
    {
        public TypeReference itemType = new();
        /// <summary>
        /// May have no asset even though its entry matched, so a null from the lookup doesn't prove
        /// that the entry is missing.
        /// </summary>
        public AssetReferenceTemplate template = new();
    }
}
