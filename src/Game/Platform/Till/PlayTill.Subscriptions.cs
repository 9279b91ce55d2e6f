using System.Globalization;

namespace Gildenrow;

// A subscription renews by the clock, without a new purchase, until it is cancelled.
public sealed partial class PlayTill
{
    const int DaysOfPeriod = 30;

    public SubscriptionInfo GetSubscriptionInfo(string productId) =>
        subscriptions.FirstOrDefault(transaction => transaction.productId == productId) is { } running
            ? new(true, running.endsAt != null, NextDate(running)) : new(false);

    IEnumerable<TillLedger.Transaction> subscriptions =>
        _ledger.transactions.Where(transaction => transaction.type == IAPProductType.Subscription);

    /// <summary>The page on which a subscription is looked at and ended.</summary>
    public static SheetContent Manage(Uri address, SheetContent page)
    {
        if (StoreService.instance?.storeController is not PlayTill till)
            return page with { text = (string)words["failures"][nameof(PurchaseFailureReason.PurchasingUnavailable)] };
        if (till.subscriptions.FirstOrDefault() is not { } running)
            return page;
        var date = Clock.OnTheWall(NextDate(running)).ToString("d MMMM yyyy", CultureInfo.InvariantCulture);
        if (running.endsAt != null)
            return page with { text = string.Format(Word("endsOn"), date) };
        return page with
        {
            text = string.Format(Word("renewsOn"), date),
            buttons =
            [
                new(Word("endIt"), _ =>
                {
                    till._ledger.End(running.id, NextDate(running));
                    Pages.TryShow(address);
                }),
            ],
        };
    }

    // Also of one that was bought while the date was ahead.
    static DateTime NextDate(TillLedger.Transaction subscription) => subscription.endsAt
        ?? subscription.time.AddDays(((Clock.utcNow - subscription.time).Days / DaysOfPeriod + 1) * DaysOfPeriod);
}
