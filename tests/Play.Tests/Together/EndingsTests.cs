/*
 * Puts the player in the middle of something, lets midnight, the month's end and the fair's close
 * pass, and checks which dialogs come, in what order and over what. Each test first plays to the
 * last minutes, then calls LetEverythingEnd(), and mostly GoHome() after it. Both the tests and
 * the hand that taps through dialogs play by way of one DialogWatch, whose lists grow over the
 * whole test. Tests with a purchase also look at the till's ledger, to see whether what was paid
 * is still owed.
 */
using System.IO;
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Together;

/// <summary>The day and the month end and the fair closes within two seconds, while the player is busy with something else.</summary>
public sealed class EndingsTests : WholeGame
{
    /// <summary>
    /// Midnight ends both the day and the month; the close of the fair is authored to follow just
    /// after it.
    /// </summary>
    static readonly DateTime April = new(2026, 4, 1, 0, 0, 0, DateTimeKind.Utc);

    readonly DialogWatch _watch;
    readonly Hand _hand;

    public EndingsTests()
    {
        _watch = new(Play);
        // The hand plays through the watch, so frames that pass while it walks home are looked at
        // as well.
        _hand = new(_watch.Play);
        var calendar = File.ReadAllText(Path.Combine(Machine.contentFolder, "server/events.json"));
        // Moves a date in the calendar to one second past midnight, which brings the close right
        // behind the day's end. Replace changes nothing when the old text is not found, so this
        // must keep step with events.json.
        Author("events.json", calendar.Replace("2025-01-01T12:00:00Z", "2025-01-03T00:00:01Z"));
    }

    /// <summary>
    /// Builds the ledger anew at each reading, so the count is never one held from before a
    /// purchase was settled.
    /// </summary>
    static int openAtTheTill => new TillLedger().transactions.Count;

    void PlayToTheLastMinutes() => PlayToBusyFair(April.AddMinutes(-7));

    void LetEverythingEnd()
    {
        // Must come before the clock moves: the dialog the player is busy with is then known, and
        // is not noted as one that came by itself.
        _watch.Begin();
        // Leaves one second before midnight, so the six seconds played cross both ends frame by
        // frame instead of leaping over them.
        clock.Advance((April - Clock.utcNow).TotalSeconds - 1);
        _watch.Play(6);
        Assert.True(EventService.instance.hasClosed);
    }

    void GoHome()
    {
        Assert.True(_hand.GoHome());
        Assert.Empty(_watch.intrusions);
        // Just one login dialog is allowed over the whole test, even when GoHome() is called
        // twice; other dialogs may be in the list too.
        Assert.Single(_watch.opened, "DailyLoginRewardDialog");
        Assert.False(IsAtFair());
        Assert.Empty(errors);
    }

    void CollectPresents()
    {
        Play("wait-for fair-presents\ntap fair-presents\nwait 4\ntap collect-all");
        Settle();
    }

    [Fact]
    public void During_a_film()
    {
        PlayToTheLastMinutes();
        WaitForFilm();
        Tap("video-ad", "watch");
        Play("wait-for FilmScreen");
        LetEverythingEnd();
        // At five times the speed, the six seconds that follow cover thirty of the film.
        Stage.FindFirst<FilmScreen>()!.Get<Animator>()!.speed = 5;
        _watch.Play(6);
        GoHome();
        Assert.DoesNotContain("VideoAdWithBonusConfirmDialog", _watch.opened);
    }

    [Fact]
    public void During_a_story()
    {
        PlayToTheLastMinutes();
        UserDataService.instance.AddIdleCurrency(2e8);
        Play("wait-for go-on 20");
        LetEverythingEnd();
        GoHome();
        // The whole list is compared, so the order counts: the fair is left first, and the day's
        // presents come last.
        Assert.Equal(["EventLoadingDialog", "WelcomeBackDialog", "DailyLoginRewardDialog"], _watch.opened);
    }

    [Fact]
    public void During_the_trunk_at_a_seasons_end()
    {
        PlayToTheLastMinutes();
        LeaveFair();
        CallTheBoss();
        Tap("boss", "yes");
        // The condition halts the hand at the trunk, leaving it open for everything to end around
        // it.
        Assert.True(_hand.GoHome(static () => Dialog<FinaleCrateDialog>() != null));
        LetEverythingEnd();
        GoHome();
        Assert.Equal((7, "DailyLoginRewardDialog"), (player.seasonIndex, _watch.opened[^1]));
    }

    [Fact]
    public void The_crews_results_wait_for_the_end_of_a_boss_fight()
    {
        PlayToTheLastMinutes();
        Play("tap leaderboard\nwait-for crew");
        ReadOn(static () => player.hasSeenRewardedLeaderboardFTUE);
        Settle();
        LetEverythingEnd();
        GoHome();
        CollectPresents();
        CallTheBoss();
        Tap("boss", "yes");
        // Halts at the fight while the crew's results are still owed, as the state below confirms.
        Assert.True(_hand.GoHome(static () => Dialog<FinaleBossFightDialog>() != null));
        Assert.Equal(EventGameState.WaitingForLeaderboardRewards, EventService.instance.currentState);

        clock.Advance(60);
        GoHome();
        // The results come last, after the new season has begun, and so did not break into the
        // fight.
        Assert.Equal((7, "EventResultsLeaderboardDialog"), (player.seasonIndex, _watch.opened[^1]));
    }

    [Fact]
    public void Punch_that_is_paid_after_the_close_waits_for_the_next_fair()
    {
        PlayToTheLastMinutes();
        Play("tap cider-add\nwait 1.5\ntap StoreFirstPackCard/buy\nwait-for sheet-first");
        LetEverythingEnd();
        Play("tap sheet-first\nwait-for BasicDialog\nexpect BasicDialog/title Kept warm for you");
        GoHome();
        // Nothing has reached the closed fair, and the purchase stays open in the ledger so that
        // it is not lost.
        Assert.Equal((0, 1), (player.eventUserDataProgress!.liquors, openAtTheTill));

        Close();
        OpenAt(April.AddDays(3));
        CollectPresents();
        EnterFair();
        // Entering the next fair pays out the pack and settles the purchase, which leaves the
        // ledger empty.
        Assert.Equal((250, 0), (player.softCurrency, openAtTheTill));
    }

    [Fact]
    public void An_offer_that_is_paid_after_the_close_waits_for_the_next_fair()
    {
        // An hour before the close the fair's offers end.
        PlayToBusyFair(April.AddMinutes(-65));
        Order("offers", "on");
        // The order alone does not reach offers that are already loaded, so they are refreshed
        // before the milestone is passed.
        ServiceLocator.instance.GetService<SeasonPromoService>()!.RefreshData();
        UserDataService.instance.AddIdleCurrency(EventService.instance.milestoneList!.thresholds[1].requiredAmount);
        Play(3);
        Settle();
        Tap("offer", "SeasonalPromoDialog/buy");
        Play("wait-for sheet-first");
        var coins = player.dazeVodaz;
        LetEverythingEnd();
        Tap("sheet-first");
        Assert.True(_hand.GoHome(static () => Dialog<BasicDialog>() != null));
        Play("expect BasicDialog/title Kept warm for you");
        Assert.Equal((coins, 1), (player.dazeVodaz, openAtTheTill));
        Order("offers", "off");
        GoHome();

        Close();
        OpenAt(April.AddDays(3));
        CollectPresents();
        // Counted again after the presents, which may hold coins too, so that the 100 below come
        // from the offer alone.
        coins = player.dazeVodaz;
        EnterFair();
        Assert.Equal((coins + 100, 0), (player.dazeVodaz, openAtTheTill));
        Assert.True(player.softCurrency > 0);
    }

    [Fact]
    public void A_pack_that_is_about_to_be_bought_goes_with_the_fair()
    {
        PlayToTheLastMinutes();
        player.AddHardCurrency(1000);
        // Counted after the gift, so that an equal number at the end shows that nothing was spent
        // on the pack.
        var coins = player.dazeVodaz;
        Play("tap cider-add\nwait 1.5");
        ObjDriver.Tap(ScreenManager.instance.storeScreen!.GetLiquorCard(0)!.GetInChildren<Button>()!.sceneObject);
        Play("wait-for SmallCardDialog\nwait 0.5");
        LetEverythingEnd();
        Assert.Null(Dialog<SmallCardDialog>());
        GoHome();
        Assert.Equal(coins, player.dazeVodaz);
    }
}
