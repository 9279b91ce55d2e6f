namespace Gildenrow.Tests.Together;

public sealed class AbsenceTests : WholeGame
{
    const double Hours = 6;

    // The bonus of a film ends in the middle.
    [Theory]
    [InlineData("sleep")]
    [InlineData("restart")]
    [InlineData("crossing")]
    public void Six_hours_pay_the_same_however_they_passed(string how)
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        player.idleCurrency = 1e12;
        var shop = player.businesses!.First(static business => !business.purchased && business.businessData!.baseTimerDuration >= 10);
        shop.Purchase();
        shop.PurchaseAutoCollect();
        VideoAdButtonUtils.GiveVideoReward();
        Settle();
        var (name, began, cycle, payout) = (shop.dataName!, shop.productionStartingTime, shop.GetTimerDuration(), shop.GetPayout(false));
        var (left, bonusEnd) = (Clock.utcNow, player.adBonusEndTimeUtc);

        switch (how)
        {
            case "sleep":
                SleepUntil(left.AddHours(Hours));
                break;
            case "restart":
                Close();
                OpenAt(left.AddHours(Hours));
                break;
            default:
                EnterFair();
                SleepUntil(left.AddHours(Hours));
                Settle();
                LeaveFair();
                break;
        }

        var cycles = ((player.startTime - left) + (bonusEnd - left)).TotalSeconds / cycle;
        Assert.InRange(player.idleCurrencyWhileAway / payout, cycles - 3, cycles + 3);
        Assert.Equal(Hours, (player.startTime - player.lastStartTime).TotalHours, 1);
        Assert.Equal(0, Math.IEEERemainder((Owned(name).productionStartingTime - began).TotalSeconds, cycle), 1);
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
        clock.Set(Clock.utcNow.AddHours(-9));
        Stage.Pause(false);
        Play(5);
        Assert.Equal(Hours, (player.startTime - player.lastStartTime).TotalHours, 1);
        Assert.True(ScreenManager.instance.isWelcomeBackDialogOpen);
        Assert.InRange((player.idleCurrency - cash) / player.businesses![0].GetCurrentIdleCurrencyPerSecond() / 3600, Hours, Hours + 0.1);
    }
}
