namespace Gildenrow.Tests.Together;

// Offers, the subscription and the corner shop.
public sealed partial class SevenWeeksTests
{
    const string WeekendOffer = "weekend offer";

    void BuyTheWeekendsOffer()
    {
        TapOnTheStreet("weekend-offer");
        BuyTheOpenOffer(WeekendOffer);
    }

    // The second easy goal of a season brings the offer.
    void TakeTheSeasonsOffer()
    {
        if (progress.easyGoalState.completedGoalIndexes.Contains(1))
            return;
        progress.easyGoalState.CompleteGoalIndex(1);
        Close();
        OpenGame();
        GoHome();
        TapOnTheStreet("offer");
        BuyTheOpenOffer("season's offer");
    }

    void BuyTheOpenOffer(string reason)
    {
        PlayUntil(static () => topDialog is PromoDialog);
        var offer = topDialog!.name;
        var (contents, costsMoney) = (Promises.Offer(Reading.Words($"{offer}/title")), Reading.Words($"{offer}/price").Contains('$'));
        _ledger.Note(reason, IsAtFair() ? contents.AtTheFair() : contents);
        Tap($"{offer}/buy");
        if (costsMoney)
            Tap("sheet-first");
        PlayUntil(static () => topDialog is CrateDialog);
    }

    void Subscribe()
    {
        TapOnTheStreet("collector-4/info");
        Tap("subscribe", "sheet-first");
        Play("wait-for manage");
    }

    void CollectPigeons()
    {
        if (today == FirstMonday.Date || _isOnTheLaptop)
            return;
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
