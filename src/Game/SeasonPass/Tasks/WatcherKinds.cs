/*
 * Maps a task's target to the kind of watcher that follows it. Find hands out the kind, whose
 * start action receives a Watcher and subscribes it to game events or gives it a routine to poll.
 * The handlers then report to the watcher, with Add for a change and Set for a total worked out
 * from the present state. The On helpers below pair each subscription with its removal, so a table
 * entry needs to say only what to count.
 */
using Target = Gildenrow.ChallengeGoalTargetType;
using Watcher = Gildenrow.ChallengeGoalWatcher;

namespace Gildenrow;

/// <summary>Every target that a task can have, and how it is followed.</summary>
static partial class WatcherKinds
{
    /// <summary>
    /// The table is built once, when the class is first used, and the upgrade factories run at that
    /// moment. They and the entries must therefore touch the player only inside their lambdas,
    /// which run when a watcher starts or an event arrives. Similar targets can count differently:
    /// a delivery of 5 from the named repeater adds 5 to CollectFromRepeater, but 1 to
    /// CollectFromRepeaters, which counts deliveries above zero. A kind with read also carries a
    /// function that works out progress from the present state, as HaveIdleCurrency does from the
    /// player's balance.
    /// </summary>
    static readonly Dictionary<Target, WatcherKind> All = new()
    {
        [Target.CollectIdleCurrency] = new(w => OnCash(w, (_, now, before) => w.Add(now - before))),
        [Target.HaveIdleCurrency] = new(w => OnCash(w, (_, now, _) => w.Set(now))) { read = w => w.Set(player.idleCurrency) },
        [Target.CollectSoftCurrency] = new(w => OnSoftCurrency(w, (_, now, before) => w.Add(now - before))),
        [Target.SpendSoftCurrency] = new(w => OnSoftCurrency(w, (_, now, before) => w.Add(before - now))),
        [Target.SpendHardCurrency] = new(w => OnHardCurrency(w, (_, now, before) => w.Add(before - now))),

        [Target.CollectCards] = new(CountCards) { countsAnywhere = true },
        [Target.CollectFromRepeater] = new(w => OnDelivery(w, (from, amount) => w.Add(from.GetDataName() == w.data.DataId ? amount : 0)))
        { name = NameOf(UpgradeableType.Repeater) },
        [Target.CollectFromRepeaters] = new(w => OnDelivery(w, (_, amount) => w.Add(amount > 0 ? 1 : 0))),
        [Target.DoTrades] = new(CountTrades),
        [Target.WatchRewardAds] = new(CountAds),
        [Target.OpenCrates] = new(w => OnCrateOpened(w, _ => w.Add(1))),
        [Target.OpenCrate] = new(CountCratesOfKind) { name = CrateName },
        [Target.PurchaseCardsFromStore] = new(CountStoreCards),
        [Target.PurchaseSoftCurrency] = new(CountSoftCurrencyPacks),
        [Target.PurchaseTimeSkip] = new(CountBoughtTimeSkips) { name = ShardName },
        [Target.UseTimeSkip] = new(CountUsedTimeSkips) { name = ShardName },

        [Target.CollectFromBusiness] = new(CountCollections) { followsContent = true, name = BusinessName },
        [Target.PurchaseCustomers] = new(CountCustomers) { followsContent = true },
        [Target.HaveBusinessAtCustomerLevel] = new(w => OnCustomers(w, WatchedForLevel(w), _ => ReadCustomersOfOne(w)))
        { read = ReadCustomersOfOne, followsContent = true, name = BusinessName },
        [Target.HaveBusinessesAtCustomerLevel] = new(w => OnCustomers(w, businesses, _ => ReadBusinessesAtLevel(w)))
        { read = ReadBusinessesAtLevel, followsContent = true },
        [Target.HaveCustomers] = new(w => OnCustomers(w, businesses, _ => ReadAllCustomers(w)))
        { read = ReadAllCustomers, followsContent = true },
        [Target.OwnBusiness] = new(WatchPurchase) { read = ReadPurchase, name = BusinessName },
        [Target.PurchaseAutoCollectForBusiness] = new(w => OnAutomated(w, Named(w), _ => ReadAutomation(w)))
        { read = ReadAutomation, name = BusinessName },
        [Target.PurchaseAutoCollectForBusinesses] = new(w => OnAutomated(w, businesses, business => w.Add(business.isBuilt ? 1 : 0)))
        { followsContent = true },

        [Target.UpgradeBusiness] = UpgradesOfOne(UpgradeableType.Business),
        [Target.UpgradeBusinesses] = UpgradesOfAny(UpgradeableType.Business),
        [Target.UpgradeBusinessesToLevel] = ManyAtLevel(UpgradeableType.Business),
        [Target.UpgradeCharacter] = UpgradesOfOne(UpgradeableType.Character),
        [Target.UpgradeCharacters] = UpgradesOfAny(UpgradeableType.Character),
        [Target.UpgradeCharactersToLevel] = ManyAtLevel(UpgradeableType.Character),
        [Target.HaveCostume] = Owning(UpgradeableType.Costume),
        [Target.UpgradeCostumeToLevel] = OneAtLevel(UpgradeableType.Costume),

        [Target.CompleteGoals] = new(CountGoals),
        [Target.CompleteChapter] = new(w => w.Poll(WatchChapter(w))) { countsAnywhere = true },
        [Target.CompleteMilestones] = new(w => OnMilestone(w, _ => w.Add(1))),
        [Target.ReachMilestone] = new(w => OnMilestone(w, index => ReachMilestone(w, index)))
        { read = ReadMilestone, followsContent = true, readsAfterChange = true },
        [Target.ClaimEventRewards] = new(WatchEventState) { read = ReadEventRewards, countsAnywhere = true },
        [Target.LeaderboardPercentPosition] = new(w => w.Poll(WatchResults(w))) { countsAnywhere = true, isSingleSuccess = true },
    };

    /// <summary>
    /// Looked up again at each use, so a read sees the user data that is current then. It must
    /// exist before a watcher starts, because the null check is waived here.
    /// </summary>
    static UserData player => UserData.current!;
    static UserDataService players => UserDataService.instance;

    /// <summary>
    /// Gives null for a target without an entry, so the caller has to handle that.
    /// </summary>
    public static WatcherKind? Find(Target target) => All.GetValueOrDefault(target);

    /// <summary>Subscribes to the given source, and later unsubscribes from that same instance even if it was replaced meanwhile.</summary>
    static void On<TSource, THandler>(Watcher w, TSource? source, Action<TSource, THandler> attach, Action<TSource, THandler> detach,
        THandler handler) where TSource : class
    {
        // A missing source is passed over in silence: the watcher starts, but hears nothing from
        // it. The handler goes through w.On as h, so attach and detach can be given the same
        // delegate; a new lambda written in the detach step would not remove the old one.
        if (source != null)
            w.On(h => attach(source, h), h => detach(source, h), handler);
    }

    /// <summary>
    /// The handler receives the new value before the old one. Swapping the two would turn the sign
    /// of progress in the entries that subtract them.
    /// </summary>
    static void OnCash(Watcher w, UserDataValueChangedHandler<double> handler) =>
        On(w, player, (it, h) => it.onIdleCurrencyChanged += h, (it, h) => it.onIdleCurrencyChanged -= h, handler);

    /// <summary>
    /// Serves collecting and spending with opposite signs. A fall from 100 to 70 passes -30 to Add
    /// for CollectSoftCurrency and 30 for SpendSoftCurrency.
    /// </summary>
    static void OnSoftCurrency(Watcher w, UserDataValueChangedHandler<double> handler) =>
        On(w, player, (it, h) => it.onSoftCurrencyChanged += h, (it, h) => it.onSoftCurrencyChanged -= h, handler);

    static void OnHardCurrency(Watcher w, UserDataValueChangedHandler<double> handler) =>
        On(w, player, (it, h) => it.onHardCurrencyChanged += h, (it, h) => it.onHardCurrencyChanged -= h, handler);

    /// <summary>
    /// The event is static, so there is no instance to hold on to and w.On is called directly.
    /// </summary>
    static void OnDelivery(Watcher w, RepeaterCollectHandler handler) =>
        w.On(h => RepeaterUtilities.onRepeaterCollected += h, h => RepeaterUtilities.onRepeaterCollected -= h, handler);

    // Always counts the town's cards: a task dealt during an event would otherwise make no progress back in town.
    static void CountCards(Watcher w)
    {
        // A task set for the event itself gets no subscription here, so cards add nothing to it.
        // For the others, a batch of 3 cards adds 3 at once.
        if (w.data.TargetContentMode != UserData.Content.TimeLimitedEvent)
            On(w, player.permanentUserDataProgress!.cards, (it, h) => it.onCardsAdded += h, (it, h) => it.onCardsAdded -= h,
                (int count) => w.Add(count));
    }

    /// <summary>
    /// Adds one for each completed trade, whatever was traded. Without a trade service nothing is
    /// subscribed, because On skips a null source.
    /// </summary>
    static void CountTrades(Watcher w) =>
        On(w, TradeService.instance, (it, h) => it.onTradeComplete += h, (it, h) => it.onTradeComplete -= h, () => w.Add(1));

    /// <summary>
    /// Counts when the reward is granted, not when the ad is shown. Both arguments are ignored, so
    /// rewards of different types count alike.
    /// </summary>
    static void CountAds(Watcher w) =>
        On(w, AdMediation.instance, (it, h) => it.onAdRewarded += h, (it, h) => it.onAdRewarded -= h,
            (AdMediationInfo _, AdRewardType _) => w.Add(1));
}
