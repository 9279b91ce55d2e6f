/*
 * Follows tasks about businesses and their customers. The listening methods attach handlers to the
 * business objects that the player has at that moment, so they have to run again when the content
 * or the season brings others. Some handlers add what an event reports, while the Read methods
 * look at the player's state. A Read method that calls Set replaces the progress, and one that
 * calls Add raises it.
 */
using Watcher = Gildenrow.ChallengeGoalWatcher;

namespace Gildenrow;

// Businesses and their customers.
static partial class WatcherKinds
{
    static IEnumerable<Business> businesses => player.businesses ?? [];

    /// <summary>The task's business, or none where the content that is played lacks it.</summary>
    static IEnumerable<Business> Named(Watcher w) => businesses.Where(business => business.dataName == w.data.DataId);

    // Empty for a task that is for both contents: its business is only looked up in the one content that it names.
    static IEnumerable<Business> WatchedForLevel(Watcher w) => w.data.TargetContentMode == players.contentMode ? Named(w) : [];

    static string? BusinessName(ChallengeGoalDataSettings data) => FindData(UpgradeableType.Business, data)?.GetDisplayName();

    /// <summary>
    /// Each watched business gets a subscription of its own, and the handler learns only how many
    /// customers were added.
    /// </summary>
    static void OnCustomers(Watcher w, IEnumerable<Business> watched, Action<int> handler)
    {
        foreach (var business in watched)
            On(w, business, (it, h) => it.onCustomersAdded += h, (it, h) => it.onCustomersAdded -= h,
                (Business _, int count) => handler(count));
    }

    static void OnAutomated(Watcher w, IEnumerable<Business> watched, Action<Business> handler)
    {
        foreach (var business in watched)
            On(w, business, (it, h) => it.onAutoCollectPurchased += h, (it, h) => it.onAutoCollectPurchased -= h, handler);
    }

    /// <summary>
    /// A collection counts as 1, whatever sum it brought in.
    /// </summary>
    static void CountCollections(Watcher w) =>
        On(w, Named(w).FirstOrDefault(), (it, h) => it.onCollected += h, (it, h) => it.onCollected -= h,
            (Business _, double _) => w.Add(1));

    static void CountCustomers(Watcher w) => OnCustomers(w, w.data.DataId == "" ? businesses : Named(w), count => w.Add(count));

    static void WatchPurchase(Watcher w) =>
        On(w, Named(w).FirstOrDefault(), (it, h) => it.onPurchased += h, (it, h) => it.onPurchased -= h,
            (AbstractBusiness _) => ReadPurchase(w));

    /// <summary>
    /// Gives 1 for a purchased business; for any other it gives 0, which Add drops without a
    /// report.
    /// </summary>
    static void ReadPurchase(Watcher w) => w.Add(Named(w).Count(business => business.purchased));
    static void ReadAutomation(Watcher w) => w.Add(Named(w).Count(business => business.hasAutoCollect));
    /// <summary>
    /// Counts afresh each time: with built businesses at levels 10, 25 and 40 and a wanted level of
    /// 25, the progress becomes 2.
    /// </summary>
    static void ReadBusinessesAtLevel(Watcher w) => w.Set(businesses.Count(business => business.isBuilt && business.level >= w.level));

    /// <summary>
    /// The progress is the business's level itself, and 0 until it is built. Where no business is
    /// found, the progress stays as it was.
    /// </summary>
    static void ReadCustomersOfOne(Watcher w)
    {
        if (WatchedForLevel(w).FirstOrDefault() is { } business)
            w.Set(business.isBuilt ? business.level : 0);
    }

    static void ReadAllCustomers(Watcher w)
    {
        // The content that isn't being played counts only for a task that is for both, each built
        // business there giving its level: a total of 120 here and levels 10 and 5 there make 135.
        var other = players.contentMode == UserData.Content.Permanent ? player.eventUserDataProgress : player.permanentUserDataProgress;
        var elsewhere = w.data.TargetContentMode == UserData.Content.Both ? other?.businesses : null;
        w.Set(player.GetTotalCustomers() + (elsewhere ?? []).Where(business => business.isBuilt).Sum(business => business.level));
    }
}
