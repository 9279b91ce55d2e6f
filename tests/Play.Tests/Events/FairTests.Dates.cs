/*
 * Moves the clock to a wrong date during a fair and back again, and checks that progress, payments
 * and the next fair come out right. Most tests begin with PlayALittle, shift the time with
 * MoveDate, collect or play at the wrong date, and shift it back by the same number of days. Hill
 * takes a snapshot of the fair for comparing before and after, and ExpectNextFairFromNothing
 * closes several tests by entering the fair a week later. The payments follow fixed sums: half of
 * the hill's cider, and a present for each step of tickets reached.
 */
namespace Gildenrow.Tests.Events;

// A date that is wrong for a while, and then put right.
public sealed partial class FairTests
{
    // No shop works by itself: what is there after weeks is exactly what was there before.
    void PlayALittle()
    {
        PlayToFair();
        Play("tap add-customers");
        EarnUpTo(Amount(2));
        // Half of the hill's cider goes to the town when the fair is paid, so these 300 are the
        // 150 in the sums below.
        UserDataService.instance.AddSoftCurrency(300);
        Settle();
        // The player must have been placed in a crew's ranking, or there would be no prize to wait
        // for later.
        Assert.True(summary.hasBeenBucketed);
        LeaveFair();
    }

    /// <summary>
    /// Compared as a whole, so a change in the event, the level, the tickets, the lifetime earnings
    /// or the cider alone is enough to fail.
    /// </summary>
    static (string, int, double, double, double) Hill() =>
        (summary.eventID, chestnuts.level, hill.cash, hill.lifeTimeCashEarned, hill.liquors);

    /// <summary>
    /// Counts from the present moment, so going back by the same days keeps the time that was
    /// played in between.
    /// </summary>
    void MoveDate(double days, bool isClosed) => SetDate(Clock.utcNow.AddDays(days), isClosed);

    /// <summary>
    /// An hour after the next opening the hill must bear the new event's name, with the shop at
    /// level 1 and no cider carried over.
    /// </summary>
    void ExpectNextFairFromNothing()
    {
        Reopen(FairOpens.AddDays(7).AddHours(1));
        EnterFair();
        Assert.Equal(("winter-fair-20260311", 1, 0), (summary.eventID, chestnuts.level, hill.liquors));
    }

    // An open game stops after a pause of more than a year.
    [Theory]
    [InlineData(7, "closed")]
    [InlineData(7, "in town")]
    [InlineData(7, "on the hill")]
    [InlineData(14, "closed")]
    [InlineData(14, "in town")]
    [InlineData(365, "closed")]
    [InlineData(364, "on the hill")]
    [InlineData(-1, "closed")]
    [InlineData(-1, "in town")]
    [InlineData(-1, "on the hill")]
    [InlineData(-7, "closed")]
    [InlineData(-7, "on the hill")]
    [InlineData(-21, "closed")]
    [InlineData(-21, "in town")]
    [InlineData(-21, "on the hill")]
    [InlineData(-730, "closed")]
    public void A_wrong_date_costs_nothing_of_the_fair(int days, string place)
    {
        PlayALittle();
        if (place == "on the hill")
            EnterFair();
        var before = Hill();
        MoveDate(days, place == "closed");
        Play(70);
        // No fair runs at the wrong date, even where another would be open, as the unpaid one
        // comes first.
        Assert.False(events.isEventRunning);
        Reopen();
        MoveDate(-days, place == "closed");

        EnterFair();
        Assert.Equal(before, Hill());
        EarnUpTo(Amount(3));
        LeaveFair();
        // A friend's gift.
        UserDataService.instance.AddCurrency(UserData.Currency.Liquor, 20, new("Credit", ""), UserData.Content.TimeLimitedEvent);
        Reopen(FairCloses.AddHours(1));
        var (cider, coins) = (town.liquors, player.dazeVodaz);
        Collect("Winter fair");
        // The hill held 300 cider and the gift of 20, half of which is 160. The other 100 cider
        // and the 12 coins are presents for the steps up to Amount(3).
        Assert.Equal((cider + 100 + 160, coins + 12), (town.liquors, player.dazeVodaz));
        PlayUntil(static () => events.leaderboardResults.HasResults(), 60);
        // Earning may overshoot its goal a little, so the ranking may show up to 1000 more.
        Assert.InRange(events.leaderboardResults.activeEntry.eventProgress, Amount(3), Amount(3) + 1000);
        Settle();
        Assert.True(summary.hasCollectedLeaderboardRewards);

        ExpectNextFairFromNothing();
        Assert.Empty(errors);
    }

    // Whoever sets a clock forward finds what a sleep would have earned, but no fair is open for more than five days.
    [Theory]
    [InlineData(364, false)]
    [InlineData(-21, false)]
    [InlineData(-21, true)]
    public void A_wrong_date_earns_no_tickets_for_days_without_a_fair(int days, bool isClosed)
    {
        PlayToFair();
        // With a shop that works by itself, time alone earns tickets, and a jump of the clock
        // could bring far too many.
        Automate(chestnuts);
        LeaveFair();
        var (tickets, rate) = (hill.lifeTimeCashEarned, hill.cashPerSecond);
        MoveDate(days, isClosed);
        MoveDate(-days, isClosed);

        // At most one whole fair may be earned. At 2 tickets a second, a fair of five days would
        // allow 864,000 more and not the yield of 364 days.
        Assert.InRange(events.CalculateFinalEventIdleCurrency(), tickets, tickets + rate * (FairCloses - FairOpens).TotalSeconds);
        EnterFair();
        // Back in the fair the limit is tighter: only the time since the opening counts.
        Assert.InRange(hill.lifeTimeCashEarned, tickets, tickets + rate * (Clock.utcNow - FairOpens).TotalSeconds);
    }

    // The next fair is open there, too, and can be entered once the last is paid.
    [Theory]
    [InlineData(7, true)]
    [InlineData(7, false)]
    [InlineData(21, true)]
    [InlineData(-21, false)]
    public void What_was_collected_and_played_at_a_wrong_date_is_paid_once(int days, bool isClosed)
    {
        PlayALittle();
        MoveDate(days, isClosed);
        var cider = town.liquors;
        Collect("Left behind for you");
        Assert.Equal(cider + 100 + 150, town.liquors);
        Settle();
        EnterFair();
        // With the old fair paid, the one at the wrong date starts with nothing of the old level
        // or cider.
        Assert.Equal((1, 0), (chestnuts.level, hill.liquors));
        Play("tap add-customers");
        UserDataService.instance.AddSoftCurrency(100);
        EarnUpTo(Amount(1));
        Settle();
        LeaveFair();
        // Remembers the event played at the wrong date, to recognise it when its own week comes.
        var elsewhere = summary.eventID;

        MoveDate(-days, isClosed);
        Play(70);
        cider = town.liquors;
        if (days == 7)
        {
            // It is next week's, and waits for it.
            Reopen(FairOpens.AddDays(7).AddHours(1));
            EnterFair();
            // Level 2 and the 100 cider are what was played ahead of time. They are found again in
            // the right week, and the town has received nothing for them yet.
            Assert.Equal((elsewhere, 2, 100), (summary.eventID, chestnuts.level, hill.liquors));
            Assert.Equal(cider, town.liquors);
            return;
        }
        Collect("Left behind for you");
        // The fair played elsewhere pays 100 for Amount(1) and half of its 100 cider. The earlier
        // 100 and 150 must not come again.
        Assert.Equal(cider + 100 + 50, town.liquors);
        Settle();
        Assert.False(events.isEventRunning);
        ExpectNextFairFromNothing();
        Assert.Empty(errors);
    }

    [Fact]
    public void Presents_from_a_fair_two_weeks_ahead_that_are_collected_late_leave_the_next_fair_open()
    {
        PlayALittle();
        MoveDate(14, isClosed: true);
        Collect("Left behind for you");
        Settle();
        // Entering the later fair, even without earning there, leaves something to be collected
        // after the return. That is left lying until the next fair has opened, and must not bar
        // its entrance.
        EnterFair();
        LeaveFair();
        MoveDate(-14, isClosed: true);

        Reopen(FairOpens.AddDays(7).AddHours(1));
        Collect("Left behind for you");
        Settle();
        Reopen();
        EnterFair();
        Assert.Equal("winter-fair-20260311", summary.eventID);
    }

    [Fact]
    public void Who_was_paid_at_a_wrong_date_before_the_results_plays_on_for_the_rank()
    {
        PlayALittle();
        var before = Hill();
        MoveDate(7, isClosed: true);
        Collect("Left behind for you");
        MoveDate(-7, isClosed: true);
        EnterFair();
        // Being paid takes nothing off the hill: level, tickets and the 300 cider read as before.
        Assert.Equal(before, Hill());

        Reopen(FairCloses.AddHours(1));
        Play(40);
        Settle();
        Assert.True(summary.hasCollectedLeaderboardRewards);
    }

    // Weeks before the opening the server knows no results, and another fair is open whose hill takes the place of this one's.
    [Theory]
    [InlineData(7, true, false)]
    [InlineData(-21, true, false)]
    [InlineData(-21, false, false)]
    [InlineData(-23, true, false)]
    [InlineData(-730, true, false)]
    [InlineData(-21, true, true)]
    public void After_presents_at_a_wrong_date_the_close_pays_the_rest_and_the_crews_prize(int days, bool isClosed, bool isOver)
    {
        PlayALittle();
        var (tickets, cider) = (hill.lifeTimeCashEarned, town.liquors);
        MoveDate(days, isClosed);
        Collect("Left behind for you");
        // At least the 100 for the steps and half of the 300 cider, with a margin of less than 50
        // above.
        Assert.InRange(town.liquors, cider + 250, cider + 299);
        // A date ahead may know the results, and pay them.
        Play(days < 0 ? 5 : 0);
        if (!isOver)
        {
            MoveDate(-days, isClosed);
            EnterFair();
            Assert.Equal(tickets, hill.lifeTimeCashEarned);
            EarnUpTo(Amount(3));
            UserDataService.instance.AddSoftCurrency(40);
            LeaveFair();
        }
        SetDate(FairCloses.AddHours(1), isClosed: true);
        if (!isOver)
        {
            // Only what was added after the first payment is due: half of the 40 new cider, and
            // the 12 coins for reaching Amount(3). The time shards were paid before and must stay
            // as they are.
            var wallet = (town.liquors + 20, player.dazeVodaz + 12, timeShards);
            Collect("Winter fair");
            Assert.Equal(wallet, (town.liquors, player.dazeVodaz, timeShards));
        }
        // The prize may have been paid already at the wrong date, so either sign will do, and
        // Settle then clears the dialog.
        PlayUntil(static () => summary.hasCollectedLeaderboardRewards || Dialog<EventResultsLeaderboardDialog>() != null, 60);
        Settle();
        Assert.Equal((true, false), (summary.hasCollectedLeaderboardRewards, summary.isUnpaid));
        ExpectNextFairFromNothing();
        Assert.Empty(errors);
    }

    [Fact]
    public void A_fair_that_was_played_and_paid_at_a_date_ahead_opens_on_its_day_and_pays_the_rest()
    {
        PlayALittle();
        MoveDate(21, isClosed: true);
        Collect("Left behind for you");
        Settle();
        EnterFair();
        EarnUpTo(Amount(1));
        LeaveFair();
        MoveDate(-21, isClosed: true);
        Collect("Left behind for you");

        Reopen(FairOpens.AddDays(21).AddHours(1));
        EnterFair();
        EarnUpTo(Amount(2));
        LeaveFair();
        Reopen(FairCloses.AddDays(21).AddHours(1));
        // Amount(1) was paid ahead of time, so reaching Amount(2) on the real days brings its 2
        // time shards and no second 100 cider.
        var wallet = (town.liquors, player.dazeVodaz, timeShards + 2);
        Collect("Winter fair");
        Assert.Equal(wallet, (town.liquors, player.dazeVodaz, timeShards));
        PlayUntil(static () => Dialog<EventResultsLeaderboardDialog>() != null, 60);
    }

    [Fact]
    public void Presents_that_only_a_wrong_date_has_laid_out_are_taken_back_when_it_is_put_right()
    {
        PlayALittle();
        MoveDate(7, isClosed: false);
        Play("tap fair-presents\nwait 0.4\nexpect title Left behind for you");
        // The clock is put right while the presents lie open on the screen. The dialog must then
        // go by itself and the way into the fair return, with the payment still due.
        clock.Set(Clock.utcNow.AddDays(-7));
        FollowTheServer();
        Play("wait-gone collect-all 10");
        Settle();
        Play("wait-for fair-enter");
        Assert.True(summary.isUnpaid);
    }

    [Fact]
    public void Punch_and_tickets_of_a_hill_that_an_earlier_version_had_cleared_at_a_wrong_date_still_count()
    {
        PlayALittle();
        var (tickets, punch) = (hill.lifeTimeCashEarned, hill.liquors);
        // Makes that state by hand: the hill is emptied and bears the next fair's name. Tickets
        // and cider must come back on reopening, while the shop's level does not, hence the 1
        // expected below.
        hill.ResetToDefaultValues(false);
        hill.contentName = "winter-fair-20260311";
        Reopen();
        EnterFair();
        Assert.Equal((FirstRun, 1, tickets, punch), (hill.contentName, chestnuts.level, hill.lifeTimeCashEarned, hill.liquors));
        LeaveFair();
        Reopen(FairCloses.AddHours(1));
        var cider = town.liquors;
        Collect("Winter fair");
        Assert.Equal(cider + 100 + 150, town.liquors);
    }

    [Fact]
    public void Without_a_server_the_fair_goes_on_when_a_date_is_put_right()
    {
        PlayALittle();
        var before = Hill();
        MoveDate(7, isClosed: true);
        // Looked at once with a server and once after a restart without one. Neither look may
        // count as a payment, or the hill would not be the same at the end.
        TurnAway();
        UseNetwork(new NobodyThere());
        Reopen();
        TurnAway();
        MoveDate(-7, isClosed: true);
        EnterFair();
        Assert.Equal(before, Hill());

        // Who looks at presents and turns away has collected nothing.
        void TurnAway()
        {
            // Escape closes the presents without collecting, so the fair must still be marked as
            // unpaid.
            Play("tap fair-presents\nwait 0.4\nexpect title Left behind for you\nkey Escape\nwait-gone collect-all 5");
            Assert.True(summary.isUnpaid);
        }
    }
}
