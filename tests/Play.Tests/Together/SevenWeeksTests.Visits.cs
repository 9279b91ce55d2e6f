/*
 * Plays the same stretch of fairs, weekend and ended pass with three habits, each a list of days
 * with things to do. Visit brings the game to the day, goes home, checks the present and the
 * books, then checks the books again after each thing done. At the end the ledger must hold the
 * same number of fairs, passes and weekend offers whichever habit was played.
 */
namespace Gildenrow.Tests.Together;

// Not everybody comes back every day. Two fairs, a weekend and the turn of a month, in three ways.
public sealed partial class SevenWeeksTests
{
    const string HalfAMinuteADay = "half a minute a day", NeverCloses = "never closes the game",
        AfterFiveWeeks = "comes back after five weeks";

    static readonly DateTime FirstFair = FirstMonday.AddDays(2);

    bool _neverCloses;

    [Theory]
    [InlineData(HalfAMinuteADay)]
    [InlineData(NeverCloses)]
    [InlineData(AfterFiveWeeks)]
    public void Whoever_looks_in_gets_what_was_earned(string habit)
    {
        _neverCloses = habit == NeverCloses;
        On("desk");
        PlayTo(season: 7);
        Order("offers", "on");
        ComeBack((FirstFair - Clock.utcNow).TotalHours);
        foreach (var (day, doings) in habit == AfterFiveWeeks ? AbsentPlayersDays() : DailyVisits())
        {
            // A failure is wrapped with the game's time and the ledger's last lines, as the day it
            // happened on is otherwise hard to tell.
            try
            {
                Visit(FirstFair.AddDays(day), doings);
            }
            catch (Exception failure)
            {
                throw new InvalidOperationException($"On {Clock.utcNow:ddd MM-dd HH:mm:ss}, after\n{_ledger}", failure);
            }
        }
        // However rarely the player looked in, two fairs, one pass and one weekend offer must have
        // been collected.
        foreach (var (reason, count) in new[] { (Milestones, 2), (Rank, 2), (EndOfPass, 1), (WeekendOffer, 1) })
            Assert.Equal((reason, count), (reason, _ledger.TimesOf(reason).Count()));
    }

    /// <summary>
    /// Days count from the first fair, 0 to 14. A day with nothing to do is still a visit, on which
    /// the present is taken and the books are checked.
    /// </summary>
    IEnumerable<(int day, Action[] doings)> DailyVisits() => Enumerable.Range(0, 15).Select(day => (day, (Action[])(day switch
    {
        0 => [ReachTiers, LookInAtTheFair],
        3 => [BuyTheWeekendsOffer],
        5 or 12 => [CollectTheFair],
        7 => [LookInAtTheFair],
        14 => [CollectTheEndedPass, MeetTheNextPass],
        _ => [],
    })));

    /// <summary>
    /// On day 35 the first fair and the ended pass are still waiting, and both are collected before
    /// the new fair is entered, because that overwrites _tickets.
    /// </summary>
    IEnumerable<(int day, Action[] doings)> AbsentPlayersDays() =>
    [
        (0, [ReachTiers, LookInAtTheFair]),
        (35, [CollectTheFair, CollectTheEndedPass, MeetTheNextPass, LookInAtTheFair]),
        (38, [BuyTheWeekendsOffer]),
        (40, [CollectTheFair]),
    ];

    void Visit(DateTime afternoon, Action[] doings)
    {
        // A game that never closes sleeps through to the afternoon. Otherwise it is started,
        // unless one is already running, as on the first day after the test's own ComeBack.
        if (_neverCloses)
            SleepUntil(afternoon);
        else if (BaseGameController.current == null)
            ComeBack((afternoon - Clock.utcNow).TotalHours);
        GoHome();
        AssertTodaysPresentIsTaken();
        AssertTheBooksAgree();
        foreach (var doing in doings)
        {
            doing();
            GoHome();
            AssertTheBooksAgree();
        }
        if (!_neverCloses)
            Close();
    }

    void ReachTiers()
    {
        // Points are added only once the pass is open.
        PlayUntil(static () => SeasonPassController.instance.isOpen, 70);
        SeasonPassUtility.AddPoints(100);
    }

    /// <summary>
    /// An open pass isn't enough, as it could still be the old one: in April its id has to end in
    /// 04.
    /// </summary>
    void MeetTheNextPass() => PlayUntil(static () => SeasonPassController.instance.isOpen
        && SeasonPassService.GetProgressRepository().challengeId == $"pass-{today:yyyy-MM}", 70);

    // The board isn't opened, and who closes the game does so on the hill.
    void LookInAtTheFair()
    {
        GoUpTheHill();
        // Remembered for CollectTheFair, which may come days or weeks later.
        UserDataService.instance.AddIdleCurrency(_tickets = 1e15);
        Play(20);
        GoHome();
        if (!_neverCloses)
            return;
        TapOnTheStreet("fair-leave");
        Tap("to-town");
    }
}
