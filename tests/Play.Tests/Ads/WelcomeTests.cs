/*
 * Checks the gap between the money a player owns and the money the purse shows after an absence.
 * Earnings are added to idleCurrency at once, while a negative offset hides them until the welcome
 * dialog has ended. One test ends the welcome in every way listed in ends and compares the payout;
 * the other watches the shown sum frame by frame until the dialog appears. In both, the offset
 * must be zero again at the end, or the purse would show too little for good.
 */
namespace Gildenrow.Tests.Ads;

/// <summary>What was earned meanwhile is paid at once, and counted by the purse when the welcome has told of it.</summary>
public sealed class WelcomeTests : WholeGame
{
    static double shownCash => UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.Cash);

    /// <summary>
    /// Adds up the cash offsets of every kind of content, so that one left behind under any of them
    /// is noticed. The sum is negative while earnings are hidden and 0 once all is shown.
    /// </summary>
    static double heldBack => Enum.GetValues<UserData.Content>()
        .Sum(static content => UserDataService.instance.GetCurrencyOffset(UserData.Currency.Cash, content));

    void Collect() => Play("tap WelcomeBackDialogWithAd/collect");

    void AskForFilm(LateAnswer.Outcome outcome)
    {
        Projector.instance.showOutcome = outcome;
        Play("tap watch-video\nwait 0.5");
        // Asking for the film doesn't settle the welcome yet: the earnings stay hidden until the
        // film's outcome is known.
        Assert.True(heldBack < 0);
    }

    // With how often the earnings are the player's in the end; a new season begins without them.
    Dictionary<string, (Action end, int? times)> ends => new()
    {
        ["collected"] = (Collect, 1),
        ["put away"] = (() => Play("key Escape"), 1),
        ["closed with all other dialogs"] = (() => ScreenManager.instance.CloseAllDialogs(), 1),
        ["a link into the store"] = (() =>
        {
            Play("link gildenrow://open?screen=Store");
            Collect();
            PlayUntil(static () => ScreenManager.instance.currentScreenID == ScreenID.Store);
            ScreenManager.instance.ShowScreen(ScreenID.Map);
        }, 1),
        ["a film"] = (() =>
        {
            AskForFilm(LateAnswer.Outcome.Succeeds);
            WatchFilm();
            Play("wait 0.5\ntap WelcomeBackDialogWithAdResult/collect");
        }, 2),
        ["a film whose thanks are put away"] = (() =>
        {
            AskForFilm(LateAnswer.Outcome.Succeeds);
            WatchFilm();
            Play("wait 0.5\nkey Escape");
        }, 2),
        ["a film that is skipped"] = (() =>
        {
            AskForFilm(LateAnswer.Outcome.Succeeds);
            Play("wait-for FilmScreen\nkey Escape");
        }, 1),
        ["a film that tears"] = (() => AskForFilm(LateAnswer.Outcome.Fails), 2),
        ["a film that never comes"] = (() =>
        {
            AskForFilm(LateAnswer.Outcome.Hangs);
            Play(15);
        }, 1),
        ["another sleep"] = (() =>
        {
            SleepUntil(Clock.utcNow.AddSeconds(20));
            Play("key Escape");
        }, 1),
        ["a visit to the fair"] = (() =>
        {
            Collect();
            EnterFair();
            LeaveFair();
        }, 1),
        ["a reset"] = (() =>
        {
            BaseGameController.instance.ResetGame();
            PlayUntil(static () => BaseGameController.current is { isStartUpSeqenceComplete: true });
        }, 1),
        ["a kill"] = (() =>
        {
            UserService.instance.SaveData();
            Play(1);
            Kill();
            OpenAt(Clock.utcNow);
        }, 1),
        ["a new season"] = (() =>
        {
            UserDataService.instance.ResetOnAscension();
            Collect();
        }, null),
    };

    [Fact]
    public void However_a_welcome_ends_the_purse_shows_every_coin()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        foreach (var (name, (end, times)) in ends)
        {
            player.idleCurrency = 1e9;
            Owned("noodle-cart").PurchaseAutoCollect();
            WaitForFilm();
            SleepUntil(Clock.utcNow.AddHours(3));
            Play("wait-for WelcomeBackDialogWithAd\nwait 0.5");
            // The absence is already paid, so the old sum is the difference: with 1e9 before and
            // 5e6 earned, idleCurrency is 1.005e9 and the purse must still show 1e9.
            var (away, before) = (player.idleCurrencyWhileAway, player.idleCurrency - player.idleCurrencyWhileAway);
            Assert.Equal((name, -away, before), (name, heldBack, shownCash));

            end();
            Settle();
            Play(1);
            Assert.Equal((name, 0, player.idleCurrency), (name, heldBack, shownCash));
            // Tells how often the absence was paid: (before + 2 × away - before) / away is 2 after
            // a film. Rounding swallows the little that the shop earned meanwhile. A new season
            // has no number, as its purse starts afresh.
            if (times != null)
                Assert.Equal((name, times), (name, (int)Math.Round((player.idleCurrency - before) / away)));
        }
    }

    [Fact]
    public void Until_the_welcome_has_told_of_it_the_purse_keeps_its_sum()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        Earn();
        ExpectOldSum(() =>
        {
            Tap("settings");
            // Two absences in a row behind an open dialog: the second must not reveal what the
            // first has earned.
            SleepUntil(Clock.utcNow.AddHours(2));
            SleepUntil(Clock.utcNow.AddHours(3));
            // Who could spend it meanwhile has no debts.
            var cash = player.idleCurrency;
            // One coin plus the hidden earnings' negative offset would lie far below zero, yet the
            // purse shows 0. The real sum is put back afterwards, because the checks that follow
            // build on it.
            player.idleCurrency = 1;
            Assert.Equal(0, shownCash);
            player.idleCurrency = cash;
            Play("key Escape");
        });
        ExpectOldSum(() =>
        {
            Close();
            ComeBack(5);
        });

        // Noted before the fair opens, for there player.idleCurrency is the fair's own purse.
        // After five hours at the fair the town has earned too, and on the way back its purse must
        // start from this old sum.
        var town = player.idleCurrency;
        EnterFair();
        Earn();
        ExpectOldSum(() => SleepUntil(Clock.utcNow.AddHours(5)));
        Play("tap fair-leave\nwait 0.4\ntap to-town");
        ExpectOldSum(static () => { }, town);
    }

    void Earn()
    {
        player.idleCurrency = 1e9;
        player.businesses![0].PurchaseAutoCollect();
        Settle();
    }

    /// <summary>
    /// The old sum is read before comeBack runs, unless the caller noted it earlier. Then single
    /// frames are played, since a sum that jumps up for just one frame would slip through a longer
    /// wait. Frames on other screens aren't compared.
    /// </summary>
    void ExpectOldSum(Action comeBack, double? before = null)
    {
        var sum = before ?? player.idleCurrency;
        comeBack();
        do
        {
            Play(FastRun.Frame);
            // What comes in by itself meanwhile is less than a minute's worth.
            if (ScreenManager.current is { currentScreenID: ScreenID.Map })
                Assert.InRange(shownCash, sum, sum + 60 * player.businesses![0].GetCurrentIdleCurrencyPerSecond());
        }
        while (Dialog<AwayEarningsDialog>() == null);
        // Makes sure that more than an hour's income was at stake; with nothing earned, the checks
        // above would pass without proving anything.
        Assert.True(player.idleCurrencyWhileAway > 3600 * player.businesses![0].GetCurrentIdleCurrencyPerSecond());
        Settle();
        Play(1);
        Assert.Equal((0, player.idleCurrency), (heldBack, shownCash));
    }
}
