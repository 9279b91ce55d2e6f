/*
 * Buys things in each of the game's shops and notes every promise before the purchase is made, so
 * that a lost or doubled delivery shows as a difference from the ledger. Offers go through
 * BuyTheOpenOffer, which looks up their contents by the title on the screen. Several purchases are
 * followed by a restart, to check that they survive it.
 */
namespace Gildenrow.Tests.Together;

// Offers, the store, the subscription and the corner shop.
public sealed partial class SevenWeeksTests
{
    const string WeekendOffer = "weekend offer";

    void BuyTheWeekendsOffer()
    {
        TapOnTheStreet("weekend-offer");
        BuyTheOpenOffer(WeekendOffer);
        // The parcel isn't even opened.
        if (week % 3 == 1)
            Restart();
    }

    // The second easy goal of a season brings the offer.
    void TakeTheSeasonsOffer()
    {
        // Index 1 is the second goal. If the player has already completed it, there is nothing to
        // bring about. Otherwise it is set in the saved progress and the restart lets the game
        // find it.
        if (progress.easyGoalState.completedGoalIndexes.Contains(1))
            return;
        progress.easyGoalState.CompleteGoalIndex(1);
        Restart();
        GoHome();
        TapOnTheStreet("offer");
        BuyTheOpenOffer("season's offer");
    }

    void BuyTheOpenOffer(string reason)
    {
        PlayUntil(static () => topDialog is PromoDialog);
        var offer = topDialog!.name;
        // A price with a dollar sign goes through the till's sheet. Any other price is paid in the
        // game, and Promises.Offer has already taken it off.
        var (contents, costsMoney) = (Promises.Offer(Reading.Words($"{offer}/title")), Reading.Words($"{offer}/price").Contains('$'));
        _ledger.Note(reason, IsAtFair() ? contents.AtTheFair() : contents);
        Tap($"{offer}/buy");
        if (costsMoney)
            Tap("sheet-first");
        PlayUntil(static () => topDialog is CrateDialog);
    }

    void BuyCider()
    {
        if (week == 0)
            return;
        TapOnTheStreet("cider-add");
        Play(1.5f);
        // The price goes in as negative coins beside the cider it buys.
        _ledger.Note("cider from the store", new(-Reading.Number("cider-100/buy"), Reading.Number("cider-100/quantity")));
        Tap("cider-100/buy", "SmallCardDialog/buy");
    }

    void BuyCoinsWhileTheTillHangs()
    {
        TapOnTheStreet("daze-coins-add");
        Play(1.5f);
        // Noted once, though the delivery comes only after the restart.
        _ledger.Note("coins from the store", new(coins: Reading.Number("coins-500/quantity")));
        ((PlayTill)StoreService.instance!.storeController!).hangs = true;
        Tap("coins-500/buy", "sheet-first");
        Play(0.5f);
        Restart();
        GoHome();
        Play(3);
    }

    // The server's older copy must not win at the next start.
    void ShopWithoutTheServer()
    {
        // Kept so that the same server, with its older copy, answers again at the end.
        var server = WebRequest.transport;
        Close();
        UseNetwork(new NobodyThere());
        OpenGame();
        GoHome();
        BuyCider();
        GoHome();
        ClaimFromThePass();
        Close();
        // Calls that were refused are logged, and rightly.
        errors.Clear();
        WebRequest.transport = server;
        OpenGame();
    }

    void Subscribe()
    {
        // The till opens behind the game.
        Play(2);
        TapOnTheStreet("collector-4/info");
        Tap("subscribe", "sheet-first");
        Play("wait-for manage");
    }

    void CollectPigeons()
    {
        // The subscription belongs to the desk's till.
        if (today == FirstMonday.Date || _isOnTheLaptop)
            return;
        // The collector has to be in view before it can be tapped, and the scroll takes a moment.
        ScreenManager.instance.mapScreen!.ScrollToStartingPosition();
        Play(1.2f);
        _ledger.Note("pigeon post", Promises.pigeonPost);
        TapOnTheStreet("collector-4/collect");
        Play(1);
    }

    void VisitTheCornerShop()
    {
        _ledger.Note("corner shop", Promises.cornerShop);
        TapOnTheStreet("corner-shop");
        Tap("take", "sheet-first", "FreeRewardDialog/take");
    }
}
