/*
 * Follows tasks about crates, store cards, soft currency packs and time skips. The Count methods
 * attach handlers to the players' service, and each event adds an amount to the progress. An event
 * that doesn't match adds 0, which the watcher drops without a report. The same DataId that
 * decides what counts also leads to the name shown in the task's description.
 */
using Watcher = Gildenrow.ChallengeGoalWatcher;

namespace Gildenrow;

// Crates, time skips and what else the store sells.
static partial class WatcherKinds
{
    const string CratePrefix = "Trunk_", PremiumCrates = "Premium";

    static void OnCrateOpened(Watcher w, Action<CrateType> handler) =>
        On(w, players, (it, h) => it.onCrateOpened += h, (it, h) => it.onCrateOpened -= h, handler);

    static void CountCratesOfKind(Watcher w)
    {
        var types = CrateTypesOf(w.data);
        List<string> displayTypes = [.. types.Select(type => type.ToString())];
        // A sold crate without a CrateType may bear either of these display types, and then counts
        // as a legendary one.
        if (types.Contains(CrateType.StoreLegendary))
            displayTypes.AddRange("EventLegendary", "StorePurple");
        // None is never among the types, so a crate without a CrateType adds 0 here and is left to
        // the purchase handler below.
        OnCrateOpened(w, type => w.Add(types.Contains(type) ? 1 : 0));

        // A crate without a CrateType is matched by its display type.
        On(w, players, (it, h) => it.onStoreCratePurchased += h, (it, h) => it.onStoreCratePurchased -= h,
            new UserDataService.StoreCratePurchasedHandler(sold => w.Add(sold.crateData is { crateType: CrateType.None } crate
                && displayTypes.Contains(crate.crateDisplayDataType.crateDisplayType) ? 1 : 0)));
    }

    /// <summary>
    /// The prefix is cut off before the arms are tried, so the first arm looks at the whole DataId.
    /// "Trunk_StoreGold" gives StoreGold alone, and "Trunk_Premium" gives StoreLegendary and
    /// StoreGold. A name that no CrateType bears gives an empty list, and then no crate counts.
    /// </summary>
    static CrateType[] CrateTypesOf(ChallengeGoalDataSettings data) => data.DataId.Replace(CratePrefix, "") switch
    {
        _ when !data.DataId.Contains(CratePrefix) => [],
        PremiumCrates => [CrateType.StoreLegendary, CrateType.StoreGold],
        var name => [.. Enum.GetValues<CrateType>().Where(type => type != CrateType.None && type.ToString() == name)],
    };

    /// <summary>
    /// Other crates take the display name of the season's first crate whose type counts for the
    /// task. Without such a crate the result is null, and the description shows nothing in its
    /// place.
    /// </summary>
    static string? CrateName(ChallengeGoalDataSettings data) => data.DataId.Contains(PremiumCrates) ? "Premium Trunks"
        : SeasonService.instance.currentSeasonData?.seasonCrates.Select(sold => sold.crateData)
            .FirstOrDefault(crate => crate != null && CrateTypesOf(data).Contains(crate.crateType))?.displayName;

    /// <summary>
    /// Counts cards, not purchases: buying 5 at once adds 5.
    /// </summary>
    static void CountStoreCards(Watcher w) =>
        On(w, players, (it, h) => it.onStoreCardPurchased += h, (it, h) => it.onStoreCardPurchased -= h,
            (IUpgradeable _, double amount) => w.Add(amount));

    /// <summary>
    /// Adds the currency in the pack, so one pack of 500 adds 500.
    /// </summary>
    static void CountSoftCurrencyPacks(Watcher w) =>
        On(w, players, (it, h) => it.onSoftCurrencyPurchased += h, (it, h) => it.onSoftCurrencyPurchased -= h,
            new UserDataService.SoftCurrencyPurchasedHandler(pack => w.Add(pack.rewardQuantity)));

    static void CountBoughtTimeSkips(Watcher w) =>
        On(w, players, (it, h) => it.onTimeSkipPurchased += h, (it, h) => it.onTimeSkipPurchased -= h,
            (TimeSkipPurchase bought) => w.Add(w.data.DataId == "" || w.data.DataId == bought.timeSkipShardData?.GetShardType() ? 1 : 0));

    static void CountUsedTimeSkips(Watcher w)
    {
        // The event tells only the hours skipped, so a skip is matched by the length of the task's
        // shard, looked up once here. If the shard isn't found or isn't a time skip, the length is
        // null, which no number of hours equals.
        var length = (FindShard(w.data) as ITimeSkipShardData)?.timeSkipCardData?.timeSkipRewardLength;
        On(w, players, (it, h) => it.onSkipTime += h, (it, h) => it.onSkipTime -= h,
            new UserDataService.SkipTimeHandler(hours => w.Add(w.data.DataId == "" || hours == length ? 1 : 0)));
    }

    /// <summary>
    /// The list may hold null entries, which are passed over; the result is null when no shard has
    /// that name.
    /// </summary>
    static IShardData? FindShard(ChallengeGoalDataSettings data) =>
        DataManager.instance.GetShardData().Find(shard => shard?.GetDataName() == data.DataId);

    static string? ShardName(ChallengeGoalDataSettings data) => FindShard(data)?.GetDisplayName();
}
