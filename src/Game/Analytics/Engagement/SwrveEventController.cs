/*
 * Turns game events into engagement events and hands them to SwrveService. The constructor
 * subscribes to what lasts as long as the controller, while HandleContentChanged swaps the
 * subscriptions that belong to the active content. Most handlers go through Send, which adds the
 * game mode and event ID; event starts, milestones and leaderboard rewards build their own event
 * and payload. Dispose ends both sets of subscriptions.
 */
using System.ComponentModel;
using System.Globalization;
using static Gildenrow.SwrveEventConstants;

namespace Gildenrow;

/// <summary>Listens to the game and makes engagement events of what the player does.</summary>
sealed class SwrveEventController : IDisposable
{
    readonly SwrveService _service;
    /// <summary>
    /// Kept apart because _content is emptied at each change of content, while _game stays until
    /// Dispose.
    /// </summary>
    readonly EventSubscriptions _game = new(), _content = new();

    /// <summary>
    /// Needs a loaded player, since the summary subscribed to below is read from UserData.current.
    /// </summary>
    public SwrveEventController(SwrveService service)
    {
        _service = service;
        var players = UserDataService.instance;
        _game.Add(() => players.onContentChanged += HandleContentChanged, () => players.onContentChanged -= HandleContentChanged);
        _game.Add(() => players.onCrateOpened += HandleCrateOpened, () => players.onCrateOpened -= HandleCrateOpened);
        _game.Add(() => players.onEventFirstStart += HandleEventStart, () => players.onEventFirstStart -= HandleEventStart);
        _game.Add(() => players.onSkipTime += HandleSkipTime, () => players.onSkipTime -= HandleSkipTime);
        _game.Add(() => players.onSoftCurrencyPurchased += HandlePack, () => players.onSoftCurrencyPurchased -= HandlePack);
        _game.Add(() => players.onStoreCratePurchased += HandleStoreCrate, () => players.onStoreCratePurchased -= HandleStoreCrate);
        _game.Add(() => LTE_Events.OnLeaderboardRewardCollected += HandleRankPaid,
            () => LTE_Events.OnLeaderboardRewardCollected -= HandleRankPaid);
        foreach (var promos in (PromoController[])[SeasonPromoController.instance, GlobalPromoController.instance])
            _game.Add(promos, it => it.onPromoPurchased += HandlePromoPurchased, it => it.onPromoPurchased -= HandlePromoPurchased);
        _game.Add(summary, it => it.PropertyChanged += HandleSummaryChanged, it => it.PropertyChanged -= HandleSummaryChanged);
        _game.Add(AdMediation.instance, it => it.onAdRewarded += HandleAdRewarded, it => it.onAdRewarded -= HandleAdRewarded);
    }

    static EventSummaryState summary => UserData.current!.eventSummaryState;

    public void Dispose()
    {
        _game.EndAll();
        _content.EndAll();
    }

    // Subscribes to what is owned now: upgrades of things unlocked later are reported only after the next content change.
    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        // Ends the old content's subscriptions before anything else, so that its items stop
        // reporting and nothing is subscribed twice when the same content comes back. With None,
        // or without progress, nothing takes their place.
        _content.EndAll();
        if (newContent == UserData.Content.None || UserData.current?.GetUserProgressDataFromContent(newContent) is not { } progress)
            return;
        _content.Add(progress.storeState, it => it.onCardPurchased += HandleCardPurchased, it => it.onCardPurchased -= HandleCardPurchased);
        // The four kinds share IUpgradeable, so one handler serves them all.
        foreach (var owned in (IUpgradeable[])[.. progress.businesses, .. progress.characters, .. progress.repeaters, .. progress.costumes])
            _content.Add(() => owned.onUpgraded += HandleUpgraded, () => owned.onUpgraded -= HandleUpgraded);
    }

    /// <summary>
    /// Type comes before rarity, and the order matters: event names are built from neighbouring
    /// sub-types. An item without a data asset sends an empty DataID.
    /// </summary>
    void HandleUpgraded(IUpgradeable item) => Send(SwrveEventType.UpgradePurchased,
        [item.GetUpgradeableType().ToString(), item.GetRarity().ToString()],
        new() { [PAYLOAD_KEY_DATA_ID] = item.GetDataAsset()?.GetLegacyCardType() ?? "" });

    void HandleCardPurchased(IProgressData card) => Send(SwrveEventType.StoreCardPurchased,
        [card.GetAssociatedUpgradeableType().ToString(), card.GetRarity().ToString()],
        new() { [PAYLOAD_KEY_DATA_ID] = card.GetLegacyCardType() });

    void HandleStoreCrate(SeasonCrateData crate) => Send(SwrveEventType.StoreCratePurchased, [crate.crateData!.crateType.ToString()]);

    void HandlePack(StoreSoftCurrencyCardData pack) =>
        Send(SwrveEventType.LiquorPackPurchased, [SwrveEventUtility.GetStoreSoftCurrencyCardDisplaySlotName(pack)]);

    void HandleSkipTime(double hours) => Send(SwrveEventType.TimeSkipPurchased, [SwrveEventUtility.GetFormattedDouble(hours)]);

    /// <summary>
    /// Other crate types are left out here; those bought in the store are reported by
    /// HandleStoreCrate.
    /// </summary>
    void HandleCrateOpened(CrateType type)
    {
        if (type == CrateType.Timer)
            Send(SwrveEventType.OpenTimerTrunk, []);
    }

    /// <summary>
    /// The same reward word serves as sub-type and as payload value.
    /// </summary>
    void HandleAdRewarded(AdMediationInfo ad, AdRewardType type)
    {
        var reward = SwrveEventUtility.GetAdRewardType(type);
        Send(SwrveEventType.WatchAd, [reward],
            new() { [PAYLOAD_KEY_AD_PLACEMENT_NAME] = ad.placement, [PAYLOAD_KEY_AD_REWARD_TYPE] = reward });
    }

    // Campaigns know the global promotions as seasonal too.
    void HandlePromoPurchased(Promo promo) => Send(SwrveEventType.PromoPurchased, [PROMO_SEASONAL]);

    /// <summary>
    /// With AnyMode the names carry no mode: event "abc" gives "ZRW.EventStart" and
    /// "ZRW.EventStart.abc". It bypasses Send, so the payload has no GameMode either.
    /// </summary>
    void HandleEventStart(string eventId) => _service.SendEvent(
        new SwrveEvent(SwrveEventType.EventStart, SwrveEventGameMode.AnyMode, eventId), new() { [PAYLOAD_KEY_EVENT_ID] = eventId });

    void HandleSummaryChanged(object? sender, PropertyChangedEventArgs change)
    {
        // The property also changes when the flag is cleared, so its new value is checked as well.
        // A missing reward list counts as 0.
        if (change.PropertyName == EventSummaryState.HAS_COLLECTED_MILESTONE_REWARDS_PROPERTY && summary.hasCollectedRewards)
            SendMilestoneRewards(EventService.instance.GetCollectedRewardsAtEventEnd()?.Count ?? 0);
    }

    /// <summary>
    /// Each milestone up to the count gets a name: 3 gives the base name, then ".1", ".2" and ".3"
    /// after it. A count of 0 leaves the base name alone.
    /// </summary>
    void SendMilestoneRewards(int count) => _service.SendEvent(
        SwrveEventOverrideEventNames.Numbered(SwrveEventType.CollectMilestoneRewards, Enumerable.Range(1, count)),
        new() { [PAYLOAD_KEY_MILESTONE] = Number(count), [PAYLOAD_KEY_EVENT_ID] = summary.eventID });

    // Tiers count from 1, the best; 0 stands for a rank in no tier. The player has reached every worse tier too.
    void HandleRankPaid(LeaderboardResults results, LeaderboardRewardResponseData rewards)
    {
        var rank = results.activeEntry.rank;
        var tier = rewards.GetReward(results.maxBucketSize, rank).rewardTier.index + 1;
        // The second argument is a count, not an end: with 5 tiers and tier 2 it is 4, which gives
        // 2 to 5, reversed to 5, 4, 3, 2. The names thus run from the worst tier to the one
        // reached.
        var reached = Enumerable.Range(tier, rewards.tiersAndRewards.Count - tier + 1).Reverse();
        _service.SendEvent(SwrveEventOverrideEventNames.Numbered(SwrveEventType.CollectLeaderboardRewards, reached), new()
        {
            [PAYLOAD_KEY_REWARD_TIER] = Number(tier),
            [PAYLOAD_KEY_PLACEMENT] = Number(rank),
            [PAYLOAD_KEY_EVENT_ID] = rewards.EventID ?? "",
        });
    }

    /// <summary>
    /// Writes into the payload it is given, so callers pass a fresh dictionary. The event ID is
    /// added only while a time-limited event is the active content.
    /// </summary>
    void Send(SwrveEventType type, string[] subtypes, Dictionary<string, string>? payload = null)
    {
        var isEvent = UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;
        var mode = isEvent ? SwrveEventGameMode.Event : SwrveEventGameMode.Main;
        payload ??= [];
        payload[PAYLOAD_KEY_GAME_MODE] = mode.ToString();
        if (isEvent)
            payload[PAYLOAD_KEY_EVENT_ID] = summary.eventID;
        _service.SendEvent(new SwrveEvent(type, mode, subtypes), payload);
    }

    /// <summary>
    /// The invariant culture keeps the texts the same in every device language, so that campaigns
    /// can match them.
    /// </summary>
    static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
