/*
 * Takes the player up to the fair, earns tickets there and later collects what they won. The
 * tickets are remembered in _tickets when they are added, and CollectTheFair turns them into the
 * promised milestones, so a fair has to be collected before the next one is played. The rank isn't
 * collected directly: GoHome comes upon the results dialog and answers it with CollectTheRank.
 */
namespace Gildenrow.Tests.Together;

// A fair a week, with its board.
public sealed partial class SevenWeeksTests
{
    const string Milestones = "milestones", Rank = "rank";

    // From below the board's last prize to its first place.
    static readonly double[] TicketsOfTheWeek = [2e13, 4e8, 1e15, 1e21, 5e10, 9e16, 3e12];

    double _tickets;

    void GoUpTheHill()
    {
        // What the invitation promises is this week's.
        PlayUntil(static () => EventController.instance.leaderboardController.currentEventRewards.IsEvent(player.eventRunID));
        TapOnTheStreet("fair-enter");
        Tap("start");
        GoHome();
        Assert.True(IsAtFair());
    }

    // The game is closed on the hill.
    void PlayAtTheFair()
    {
        GoUpTheHill();
        Tap("add-customers");
        // The same number is given to the game and kept for the ledger.
        UserDataService.instance.AddIdleCurrency(_tickets = TicketsOfTheWeek[week]);
        Play(1);
        GoHome();
        TapOnTheStreet("leaderboard");
        ReadOn(static () => player.hasSeenRewardedLeaderboardFTUE && Helper.Named("crew")?.Get<LeaderboardScroller>()!.count == 100);
        if (week == 1)
            ConnectWithFriends();
    }

    void ConnectWithFriends()
    {
        Tap("tab-friends");
        Play("wait-for connect");
        // Noted from the button before it is tapped, as the credit is promised there.
        _ledger.Note("friends", new(coins: Reading.Number("connect/credit")));
        Tap("connect", "sheet-first");
        Play("wait-gone sheet-first\nwait 0.5");
        Tap("connect");
    }

    void ShopAtTheFair()
    {
        GoUpTheHill();
        TapOnTheStreet("weekend-offer");
        // The game is still at the fair, so only the offer's coins are noted.
        BuyTheOpenOffer("fair's offer");
        GoHome();
        TapOnTheStreet("fair-leave");
        Tap("to-town");
    }

    void StayOnTheHillUntilItCloses()
    {
        GoUpTheHill();
        // Wakes fifteen seconds before noon of the next day, so that the closing is lived through
        // and not slept over.
        SleepUntil(today.AddDays(1).AddHours(12).AddSeconds(-15));
        GoHome();
        Play(15);
        GoHome();
        Assert.False(IsAtFair());
    }

    void CollectFromTheFair()
    {
        // In the first week there is no earlier fair to collect from.
        if (week > 0)
            CollectTheFair();
    }

    void CollectTheFair()
    {
        // Counted first, so that the loop below can tell this fair's rank from those of earlier
        // weeks.
        var ranks = _ledger.TimesOf(Rank).Count();
        TapOnTheStreet("fair-presents");
        Play("wait-for collect-all\nwait 2");
        _ledger.Note(Milestones, Promises.Milestones(_tickets));
        // Nothing is said of punch where none was left over.
        if (Helper.OnScreen("conversion").Any())
            _ledger.Note("punch", new(cider: Reading.Number("conversion/amount")));
        Tap("collect-all");
        // Once the game is closed between the milestones and the results.
        if (week == 3)
            Restart();
        // Each GoHome may meet the results, and CollectTheRank then notes one more rank, which
        // ends the loop.
        for (var waited = 0; waited < 30 && _ledger.TimesOf(Rank).Count() == ranks; waited++)
            GoHome();
    }

    /// <summary>
    /// The rank is read while the results are still open. Not every rank brings a tier dialog, so
    /// that one is collected only if it shows.
    /// </summary>
    void CollectTheRank()
    {
        _ledger.Note(Rank, Promises.Rank(EventService.instance.leaderboardResults.activeEntry.rank));
        Tap("continue");
        Play(0.5f);
        if (topDialog is RewardTierDialog)
            Tap("RewardTierDialog/collect");
    }
}
