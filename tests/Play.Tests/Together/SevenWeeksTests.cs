/*
 * Plays fifty consecutive afternoons from Monday 16 March 2026 and checks after each action that
 * the player's wallet equals the ledger and that no error was logged. The test walks the days,
 * while LiveThrough opens the game, runs that date's actions one by one and closes it again. Three
 * switches choose the actions from the calendar alone. Whatever an action gains or spends must
 * have reached the ledger by the time the player is home again, or the next comparison fails.
 */
using Gildenrow.Tests.Monkeys;
using Xunit.Abstractions;

namespace Gildenrow.Tests.Together;

/// <summary>
/// One player comes back every day for seven weeks, uses every feature by its buttons and counts what is promised.
/// Only the grind is skipped: a season's goals and the fair's tickets are given.
/// </summary>
public sealed partial class SevenWeeksTests : WholeGame
{
    static readonly DateTime FirstMonday = new(2026, 3, 16, 14, 0, 0, DateTimeKind.Utc);

    readonly Ledger _ledger = new();
    readonly Hand _hand;
    readonly ITestOutputHelper _output;

    public SevenWeeksTests(ITestOutputHelper output) => (_hand, _output) = (new Hand(Play), output);

    static Money wallet => new(player.dazeVodaz, player.permanentUserDataProgress!.liquors);
    static DateTime today => Clock.utcNow.Date;
    /// <summary>
    /// Whole weeks since the first Monday: 22 March gives 6 / 7 = 0 and 23 March gives 7 / 7 = 1.
    /// </summary>
    static int week => (today - FirstMonday.Date).Days / 7;

    [Fact]
    public void Every_coin_and_cider_that_is_promised_arrives_once()
    {
        On("desk");
        PlayTo(season: 6);
        Order("offers", "on");
        for (var day = 0; day <= 7 * 7; day++)
        {
            try
            {
                LiveThrough(FirstMonday.AddDays(day));
            }
            catch (Exception failure)
            {
                throw new InvalidOperationException($"On {Clock.utcNow:ddd MM-dd HH:mm:ss}, after\n{_ledger}", failure);
            }
        }

        // LiveThrough left the game closed, so the last comparison is with what a fresh opening
        // loads.
        OpenGame();
        GoHome();
        AssertTheBooksAgree();
        // Season 6 at the start and a WinTheSeason on 20 March and on 17 April make 8.
        Assert.Equal(8, player.seasonIndex + 1);
        // The reason stands on both sides of the comparison so that a failure names it.
        foreach (var (reason, count) in new[] { (Milestones, 7), (Rank, 7), (EndOfPass, 2), (WeekendOffer, 7), (Calla, 7) })
            Assert.Equal((reason, count), (reason, _ledger.TimesOf(reason).Count()));
        _output.WriteLine($"The wallet ends with {wallet}.");
    }

    void LiveThrough(DateTime afternoon)
    {
        // Counted from the game's clock and not as a fixed 24 hours, so time spent playing doesn't
        // push later days back.
        ComeBack((afternoon - Clock.utcNow).TotalHours);
        GoHome();
        AssertTodaysPresentIsTaken();
        AssertTheBooksAgree();
        // All three lists are made before the first action runs, so an action that crosses
        // midnight doesn't change them.
        foreach (var doing in Occasions().Concat(Habits()).Concat(LateNights()))
        {
            doing();
            GoHome();
            AssertTheBooksAgree();
        }
        Close();
    }

    Action[] Habits() => today.DayOfWeek switch
    {
        DayOfWeek.Monday => [CollectFromTheFair, CollectPigeons],
        DayOfWeek.Tuesday => [OpenTrunkByLink, WatchCallasFilm, ReadTheNews],
        DayOfWeek.Wednesday => [PlayAtTheFair],
        DayOfWeek.Thursday => [CollectPigeons, OpenTrunkByLink, ClaimFromThePass],
        DayOfWeek.Friday => [WatchBonusFilm, TakeTheSeasonsOffer, BuyCider],
        DayOfWeek.Saturday => [BuyTheWeekendsOffer, ShopAtTheFair],
        _ => [CollectPigeons, OpenTrunkByLink, ClaimFromThePass],
    };

    Action[] Occasions() => (today.Month, today.Day) switch
    {
        (3, 17) => [Subscribe],
        (3, 20) or (4, 17) => [WinTheSeason],
        (3, 24) => [SignIn, VisitTheCornerShop],
        (3, 26) or (4, 16) => [BuyPremium],
        (4, 1) or (5, 1) => [CollectTheEndedPass],
        (4, 9) => [MoveToTheLaptop],
        (4, 14) => [ReturnToTheDesk],
        (4, 21) => [BuyCoinsWhileTheTillHangs],
        (4, 23) => [ShopWithoutTheServer],
        _ => [],
    };

    Action[] LateNights() => (today.Month, today.Day) switch
    {
        (3, 31) => [StayUpPastMidnight],
        (4, 5) => [StayOnTheHillUntilItCloses],
        _ => [],
    };

    void Restart()
    {
        ReadTheScreen();
        Close();
        OpenGame();
    }

    void AssertTheBooksAgree()
    {
        Assert.Equal(_ledger.balance, wallet);
        Assert.Empty(errors);
    }
}
