/*
 * Keeps the player's record of terms viewed, news read, events completed and rewards claimed, and
 * raises the free crate and offerwall sale events. Terms and news are each held as one highest
 * number, so a comparison answers whether something was seen. Completed events and claims are
 * lists under string keys, changed through Append and RemoveFirst, which mark this object dirty in
 * GenericStore.
 */
namespace Gildenrow;

// What the player has seen, finished and claimed. List changes mark the store themselves: a claimed gift must not come twice.
public sealed partial class UserData
{
    public event Action? onFreeCrateCollected;
    public event Action? onOfferwallSaleActivated;

    /// <summary>Older builds told the fair's lesson every week and noted nothing, so whoever has been there knows it.</summary>
    public override void AfterLoad()
    {
        // Tests for the key, not for false: a save that has the key keeps its value, and only one
        // without it is judged by whether an event ID was noted.
        if (!data.ContainsKey(EventLesson))
            hasSeenEventFTUE = eventSummaryState.eventID.Length > 0;
    }

    public bool HasAcceptedAnyTos() => _tosLastVersionViewed > 0;

    /// <summary>
    /// The default of -1 makes version 0 due for viewing as well, while HasAcceptedAnyTos asks for
    /// a version above 0.
    /// </summary>
    public bool ShouldViewTos(int tosVersion) => _tosLastVersionViewed < tosVersion;

    public void UpdateTosVersionViewed(int tosVersion)
    {
        _tosLastVersionViewed = tosVersion;
        _tosLastViewedUtc = Clock.utcNow;
    }

    public void ResetToS() => _tosLastVersionViewed = -1;

    public bool HasSeenNews(int newsId) => _newsLastViewed >= newsId;

    /// <summary>
    /// The maximum keeps the mark from falling: after 7, marking 5 leaves 7, and HasSeenNews(6)
    /// stays true.
    /// </summary>
    public void MarkNewsAsSeen(int newsId) => _newsLastViewed = Math.Max(_newsLastViewed, newsId);

    public void ResetSeenNews() => _newsLastViewed = -1;

    public bool IsEventPreviouslyCompleted(string eventID) => ListPropertyContains(eventID, CompletedEvents);

    public void AddCompletedEventID(string eventID)
    {
        // The list changes first, so that listeners of the notification read the new entry.
        Append(eventID, CompletedEvents);
        InvokePropertyChanged(CompletedEvents);
    }

    public void RemoveCompletedEvents()
    {
        ClearListProperty(CompletedEvents);
        GenericStore.instance.SetDirty(this);
        InvokePropertyChanged(CompletedEvents);
    }

    public void AddClaimedCreditID(string id) => Append(id, ClaimedCredits);

    public void RemoveClaimedCreditID(string id) => RemoveFirst(id, ClaimedCredits);

    public void AddClaimedOfferwallRewards(OfferwallReward reward) => Append(reward, ClaimedOfferwall);

    public void RemoveClaimedOfferwallRewards(OfferwallReward reward) => RemoveFirst(reward, ClaimedOfferwall);

    public void OfferwallSaleIsActivated() => onOfferwallSaleActivated?.Invoke();

    public void ResetFreeTrunkCrateTimer()
    {
        // The time is written before the event, so a listener that reads it gets the new start.
        lastCrateCollectTime = TimerService.instance!.now;
        onFreeCrateCollected?.Invoke();
    }

    void Append<T>(T item, string listKey)
    {
        AddItemToListProperty(item, listKey);
        GenericStore.instance.SetDirty(this);
    }

    void RemoveFirst<T>(T item, string listKey)
    {
        // An absent list or an item that was not found leaves the store unmarked.
        if (data.ContainsKey(listKey) && RemoveItemFromListProperty(item, listKey))
            GenericStore.instance.SetDirty(this);
    }
}
