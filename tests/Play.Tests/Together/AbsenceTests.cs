/*
 * Checks that the time a player is away pays exactly what the finished production cycles are
 * worth. The tests note the start of a cycle, its length, its payout and the cash, then move the
 * manual clock while the game is paused, closed or killed, and compare the cash afterwards with a
 * count of whole cycles. They vary what could disturb this: the server's answers, a visit to the
 * fair, a changed clock and open dialogs. Order matters, for the values must be read before the
 * absence begins.
 */
using System.Net.Http;

namespace Gildenrow.Tests.Together;

public sealed class AbsenceTests : WholeGame
{
    const double Hours = 6;

    // The bonus of a film ends in the middle.
    [Theory]
    [InlineData("sleep")]
    [InlineData("sleep in which the counter stands")]
    [InlineData("sleep before the server's answers are read")]
    [InlineData("sleep right after the last answer")]
    [InlineData("restart")]
    [InlineData("crossing")]
    [InlineData("crossing before the server has answered")]
    public void Six_hours_pay_the_same_to_the_coin_however_they_passed(string how)
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        // Enough money to buy any shop wanted here. The chosen shop has a base cycle of at least
        // ten seconds, which leaves room for the way out and back.
        player.idleCurrency = 1e12;
        var shop = player.businesses!.First(static business => !business.purchased && business.businessData!.baseTimerDuration >= 10);
        shop.Purchase();
        shop.PurchaseAutoCollect();
        Settle();
        // A cycle has just begun, so what the way out and back takes ends none.
        PlayUntil(() => TimerService.instance!.now - shop.productionStartingTime < TimeSpan.FromSeconds(0.2));
        VideoAdButtonUtils.GiveVideoReward();
        // Kept as plain values because a restart builds new objects; the shop is found again by
        // its name at the end.
        var (name, began, cycle, payout) = (shop.dataName!, shop.productionStartingTime, shop.GetTimerDuration(), shop.GetPayout(false));
        var (left, bonusEnd, cash) = (TimerService.instance!.now, player.adBonusEndTimeUtc, player.idleCurrency);
        var sleeper = new Sleeper(WebRequest.transport, static _ => true);

        switch (how)
        {
            case "sleep":
                SleepUntil(left.AddHours(Hours));
                break;
            case "sleep in which the counter stands":
                // The clock jumps between the two pause calls, so no frame is played during the
                // six hours and the game has to work out the gap when it wakes.
                Stage.Pause(true);
                clock.Set(left.AddHours(Hours));
                Stage.Pause(false);
                Play(1);
                break;
            case "sleep before the server's answers are read":
                StepUntil(static () => !Stage.isClockHeld);
                UseNetwork(sleeper);
                BackendServiceCallManager.instance.GetNews(null, null);
                BackendServiceCallManager.instance.GetServerTime("", null, null);
                UnixTimerService.instance.Initialize();
                sleeper.Wake();
                // Waits in real time, at most 5000 milliseconds, without playing a frame. The
                // answers can thus arrive while the game has not yet read them.
                Assert.True(System.Threading.SpinWait.SpinUntil(static () => !Stage.isClockHeld, 5000));
                SleepUntil(left.AddHours(Hours));
                break;
            case "sleep right after the last answer":
                var isAnswered = false;
                BackendServiceCallManager.instance.GetNews(_ => isAnswered = true, null);
                StepUntil(() => isAnswered);
                // The network goes away only after the answer has been handled, so the return has
                // to do without a new one.
                UseNetwork(new NobodyThere());
                Stage.Pause(true);
                clock.Set(left.AddHours(Hours));
                Stage.Pause(false);
                Play(1);
                break;
            case "restart":
                Close();
                OpenAt(left.AddHours(Hours));
                break;
            case "crossing":
                // The sleep happens at the fair, so the street's earnings are due only on the way
                // back.
                EnterFair();
                SleepUntil(left.AddHours(Hours));
                Settle();
                LeaveFair();
                break;
            default:
                EnterFair();
                // The server is held up from here on and not woken, so the street is entered
                // before the time is confirmed.
                UseNetwork(sleeper);
                Stage.Pause(true);
                clock.Set(left.AddHours(Hours));
                Stage.Pause(false);
                LeaveFair();
                break;
        }

        // The first part counts the cycles of six hours, the second adds one more payout for each
        // cycle that ended under the film's bonus. With a cycle of 10 seconds and a bonus ending
        // 605 seconds after the start, that is 2160 + 60 payouts; the cycle ending at 610 pays
        // once.
        var cycles = Math.Floor(Hours * 3600 / cycle) + Math.Floor((bonusEnd - began).TotalSeconds / cycle);
        Assert.Equal(cycles * payout, player.idleCurrencyWhileAway);
        Assert.Equal(cash + cycles * payout, player.idleCurrency);
        Assert.InRange((player.lastStartTime - left).TotalSeconds, 0, 0.2);
        Assert.InRange((player.startTime - left.AddHours(Hours)).TotalSeconds, 0, cycle / 2);
        // A start that moves on by whole cycles lands exactly six hours later only if the cycle
        // divides 21600 seconds, as 10 or 12 do.
        Assert.Equal(began.AddHours(Hours), Owned(name).productionStartingTime);
    }

    /// <summary>A slow disk holds the window up just when the server has told the time.</summary>
    sealed class LateReader(HttpMessageInvoker server, Action hang) : HttpMessageHandler
    {
        protected override async System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, System.Threading.CancellationToken cancel)
        {
            var answer = await server.SendAsync(request, cancel);
            // The delay comes after the answer was fetched but before the game receives it, so the
            // time it carries is already old when read.
            if (request.RequestUri!.AbsolutePath.EndsWith("time/unix"))
                hang();
            return answer;
        }
    }

    [Fact]
    public void A_start_that_hung_over_the_servers_time_takes_nothing_of_a_later_absence()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        player.idleCurrency = 1e9;
        player.businesses![0].PurchaseAutoCollect();
        Close();
        var right = WebRequest.transport;
        // Eight seconds pass on the game's clock between the server's answer and its arrival.
        UseNetwork(new LateReader(right, () => clock.Advance(8)));
        OpenGame();
        Settle();
        WebRequest.transport = right;
        SleepUntil(Clock.utcNow.AddMinutes(1));
        EnterFair();

        // The player is at the fair now, so the cart and the cash of the street are read from the
        // permanent progress.
        var cart = player.permanentUserDataProgress!.businesses[0];
        var (began, cash) = (cart.productionStartingTime, player.permanentUserDataProgress.cash);
        UseNetwork(new NobodyThere());
        Stage.Pause(true);
        clock.Set(Clock.utcNow.AddHours(2));
        Stage.Pause(false);
        LeaveFair();
        // Counts from the start of the running cycle, not from the moment of leaving, since the
        // part already done belongs to the first payout. An error of eight seconds could change
        // the number of whole cycles.
        var cycles = Math.Floor((Clock.utcNow - began).TotalSeconds / cart.GetTimerDuration());
        Assert.Equal(cycles * cart.GetCurrentPayout(), player.idleCurrency - cash);
    }

    [Fact]
    public void A_clock_that_is_set_back_during_a_sleep_takes_nothing_of_it()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        player.idleCurrency = 1e12;
        player.businesses![0].PurchaseAutoCollect();
        Settle();
        var cash = player.idleCurrency;

        Stage.Pause(true);
        clock.Advance(Hours * 3600);
        // Six hours pass and the clock is then put back by nine, so it shows three hours before
        // the sleep began. The absence must still count as six.
        clock.Set(Clock.utcNow.AddHours(-9));
        Stage.Pause(false);
        Play(5);
        Assert.Equal(Hours, (player.startTime - player.lastStartTime).TotalHours, 1);
        Assert.True(ScreenManager.instance.isWelcomeBackDialogOpen);
        // Dividing the gain by the income per second and by 3600 gives the hours paid. The extra
        // tenth leaves room for the five seconds played afterwards.
        Assert.InRange((player.idleCurrency - cash) / player.businesses![0].GetCurrentIdleCurrencyPerSecond() / 3600, Hours, Hours + 0.1);
    }

    // All that was earned since a cycle began, whatever the last save had seen of it.
    [Theory]
    [InlineData(8, true)]
    [InlineData(30 * 24, false)]
    public void A_game_that_is_killed_loses_no_coin_of_its_absence(double hours, bool hasServer)
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        player.idleCurrency = 1e12;
        var shop = player.businesses!.First(static business => !business.purchased && business.businessData!.baseTimerDuration >= 10);
        shop.Purchase();
        shop.PurchaseAutoCollect();
        VideoAdButtonUtils.GiveVideoReward();
        Settle();
        PlayUntil(() => TimerService.instance!.now - shop.productionStartingTime < TimeSpan.FromSeconds(0.2));
        var (began, cycle, payout) = (shop.productionStartingTime, shop.GetTimerDuration(), shop.GetPayout(false));
        var (cash, bonusEnd) = (player.idleCurrency, player.adBonusEndTimeUtc);
        // Seven seconds of the cycle are played before the kill. They must not be lost, which is
        // why the count below runs from the start of the cycle.
        Play(7);
        Kill();

        if (!hasServer)
            UseNetwork(new NobodyThere());
        clock.Advance(hours * 3600);
        OpenGame();
        PlayUntil(static () => ScreenManager.current is { isWelcomeBackDialogOpen: true });
        // The end is read from the running timer, because opening the game takes time of its own
        // in which another cycle may finish.
        var cycles = Math.Floor((TimerService.instance!.now - began).TotalSeconds / cycle)
            + Math.Floor((bonusEnd - began).TotalSeconds / cycle);
        Assert.Equal(cash + cycles * payout, player.idleCurrency);
    }

    [Fact]
    public void Who_slept_through_a_film_is_welcomed_once_its_dialog_is_closed()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        player.idleCurrency = 1e12;
        player.businesses![0].PurchaseAutoCollect();
        Settle();
        WaitForFilm();
        Play("tap video-ad\nwait-for VideoAdConfirmDialog\nwait 0.3\ntap watch\nwait-for FilmScreen\nwait 1");
        // The three hours pass while the film is open, so the welcome has to wait for the film and
        // then for the bonus dialog.
        SleepUntil(Clock.utcNow.AddHours(3));
        WatchFilm();
        Play("wait-for VideoAdWithBonusConfirmDialog\nwait 1");
        Assert.False(ScreenManager.instance.isWelcomeBackDialogOpen);
        Play("key Escape\nwait-for WelcomeBackDialogWithAd");
        Assert.Equal(3, (player.startTime - player.lastStartTime).TotalHours, 1);
    }

    [Fact]
    public void Who_sleeps_again_over_an_open_welcome_is_welcomed_twice()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        player.idleCurrency = 1e12;
        player.businesses![0].PurchaseAutoCollect();
        Settle();
        SleepUntil(Clock.utcNow.AddHours(8));
        Play("wait-for WelcomeBackDialogWithAd\nwait 1");
        // Read before the second sleep, which replaces the amount.
        var eightHours = player.idleCurrencyWhileAway;
        SleepUntil(Clock.utcNow.AddHours(4));
        // Escape closes the first welcome; the second then has to open by itself.
        Play("wait 2\nkey Escape\nwait 1\nwait-for WelcomeBackDialogWithAd");
        Assert.Equal(4, (player.startTime - player.lastStartTime).TotalHours, 1);
        // Four hours against eight give 0.5. A second welcome that also counted the first sleep
        // would give about 1.5.
        Assert.InRange(player.idleCurrencyWhileAway / eightHours, 0.49, 0.51);
        Play("wait 1\nkey Escape\nwait 3");
        Assert.False(ScreenManager.instance.isWelcomeBackDialogOpen);
    }
}
