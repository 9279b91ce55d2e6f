/*
 * Checks what businesses earn while the window is in the background, the game hangs, sleeps or is
 * closed, and when the clock has been turned. PlayWithCook gives the cart automatic collecting,
 * without which nothing would come in unattended. Time then passes in two ways: Play and Step run
 * frames, while clock.Advance and clock.Set move the clock without any, which is how an absence or
 * a hang looks to the game.
 */
namespace Gildenrow.Tests;

/// <summary>What happens while nobody looks.</summary>
public sealed class AwayTests : WholeGame
{
    static Business cart => UserData.current!.businesses![0];

    void PlayWithCook()
    {
        PlayFirstStart();
        PlayUntil(() => Preloader.current == null);
        UserData.current!.idleCurrency = 1e6;
        cart.PurchaseAutoCollect();
        Play(1);
    }

    void ExpectWelcome(double cash)
    {
        PlayUntil(static () => ScreenManager.current is { isWelcomeBackDialogOpen: true });
        // The margin of 1000 keeps a few ordinary payouts from passing for an absence.
        Assert.True(UserData.current!.idleCurrency > cash + 1000, UserData.current.idleCurrency.ToString());
    }

    [Fact]
    public void A_window_in_the_background_earns_to_the_coin_what_one_in_front_does()
    {
        PlayWithCook();
        // Into the middle of a cycle: both spans then hold the same number of payouts.
        Play(0.4f);
        var inFront = EarnedInTwoMinutes(framesASecond: 30);
        Machine.hasFocus = false;
        Assert.Equal(inFront, EarnedInTwoMinutes(framesASecond: 6));
        Assert.True(inFront > 0);

        // Both rates cover the same 120 seconds: 3600 steps of 1/30 or 720 steps of 1/6. The sums
        // are compared exactly, so one payout more or less fails the test.
        double EarnedInTwoMinutes(int framesASecond)
        {
            var cash = player.idleCurrency;
            Step(1f / framesASecond, 120 * framesASecond);
            return player.idleCurrency - cash;
        }
    }

    // As while the window is dragged, on some systems.
    [Fact]
    public void A_window_that_hangs_for_seconds_loses_no_payout()
    {
        PlayWithCook();
        Play(0.4f);
        var smooth = Earned(0);
        Assert.Equal(smooth, Earned(8));
        Assert.True(smooth > 0);

        // The span is a minute either way: 30 + 8 + 22 seconds or 30 + 0 + 30. The hang moves the
        // clock with no frame in between, so the next frame must make up for every cycle it
        // skipped.
        double Earned(float hang)
        {
            var cash = player.idleCurrency;
            Play(30);
            clock.Advance(hang);
            Play(30 - hang);
            return player.idleCurrency - cash;
        }
    }

    [Fact]
    public void A_closed_game_earned_meanwhile()
    {
        PlayWithCook();
        var cash = UserData.current!.idleCurrency;
        Close();
        clock.Advance(3 * 3600);
        OpenGame();
        ExpectWelcome(cash);
    }

    [Fact]
    public void A_sleeping_game_earned_meanwhile_and_a_turned_clock_stops_it()
    {
        PlayWithCook();
        var cash = UserData.current!.idleCurrency;
        Stage.Pause(true);
        clock.Advance(60 * 3600);
        Stage.Pause(false);
        ExpectWelcome(cash);
        ScreenManager.instance.CloseAllDialogs();
        Play(1);

        Stage.Pause(true);
        // Sixty hours passed as an honest absence; 400 days don't. Saving is then blocked, so that
        // the false date isn't written, and the notice has no active button with which to put it
        // away.
        clock.Advance(400 * 24 * 3600);
        Stage.Pause(false);
        Play(1);
        Assert.True(BaseGameController.instance.settings.blockSaving);
        var notice = ScreenManager.instance.GetDialog<BasicDialog>()!;
        Assert.DoesNotContain(notice.GetAllInChildren<Button>(), button => button.sceneObject.activeInHierarchy);
    }

    [Fact]
    public void Waking_without_the_server_pays_the_night_once()
    {
        PlayWithCook();
        var (cash, night) = (UserData.current!.idleCurrency, 8 * 3600 * cart.GetCurrentIdleCurrencyPerSecond());
        UseNetwork(new NobodyThere());
        Stage.Pause(true);
        clock.Advance(8 * 3600);
        Stage.Pause(false);
        ExpectWelcome(cash);
        // The ratio would be near 2 if the night were paid on waking and again for another reason,
        // and near 0 if it were lost without the server.
        Assert.InRange((UserData.current.idleCurrency - cash) / night, 0.999, 1.001);
    }

    [Fact]
    public void A_clock_that_was_once_ahead_leaves_no_date_behind()
    {
        PlayWithCook();
        // Each step starts from the clock as it then stands: a year ahead, back again, then eight
        // hours on. The game is closed after running at each date, so what it saved in the future
        // must be mended on return.
        foreach (var hoursLater in (int[])[365 * 24, -365 * 24, 8])
        {
            Close();
            clock.Set(Clock.utcNow.AddHours(hoursLater));
            OpenGame();
            PlayUntil(() => Preloader.current == null && BaseGameController.current is { isInitialized: true });
            Play(1);
        }
        ExpectWelcome(0);
        var street = UserData.current!.permanentUserDataProgress!;
        Assert.All([street.tradeState.tradeSpawnTime, street.storeState.lastStoreResetTime],
            date => Assert.True(date < Clock.utcNow.AddDays(1)));
    }

    [Fact]
    public void A_game_that_was_begun_on_a_clock_without_a_date_earns_no_decades()
    {
        clock.Set(DateTime.UnixEpoch);
        PlayWithCook();
        var cash = player.idleCurrency;
        Close();
        clock.Set(Start);
        OpenGame();
        PlayUntil(IsOnTheStreet);
        // Counted from 1970, the absence would pay for decades. At most a minute's income may be
        // added, for the time it takes to reach the street.
        Assert.InRange(player.idleCurrency, cash, cash + 60 * cart.GetCurrentIdleCurrencyPerSecond());
    }

    [Fact]
    public void A_cycle_goes_on_where_the_game_was_closed()
    {
        PlayWithCook();
        UserData.current!.idleCurrency = 1e12;
        // A cycle of at least ten seconds makes half of it clearly longer than the tolerance of
        // the last check.
        var shop = UserData.current.businesses!.First(business => !business.purchased && business.businessData!.baseTimerDuration >= 10);
        shop.Purchase();
        shop.PurchaseAutoCollect();
        Play(shop.businessData!.baseTimerDuration / 2f);
        var (name, start, length) = (shop.dataName, shop.productionStartingTime, shop.GetTimerDuration());
        Close();

        OpenGame();
        PlayUntil(static () => IsOnTheStreet() || ScreenManager.current is { isWelcomeBackDialogOpen: true });
        Play(2);
        // Opening the game builds its data anew, so the shop is found again by its name; the
        // earlier object belongs to the closed game.
        shop = UserData.current!.businesses!.First(business => business.dataName == name);
        // The remainder is the distance to the nearest whole number of cycles. With a length of
        // 10, starts 30 seconds apart give 0, while a cycle begun afresh halfway, at 35, would
        // give 5.
        Assert.Equal(0, Math.IEEERemainder((shop.productionStartingTime - start).TotalSeconds, length), 1);
    }
}
