/*
 * Checks what an automated business earns while nobody plays, and that it is paid once. The first
 * tests ask for the missed cycles and their worth directly. The later ones go through a pause, a
 * restart or a clock that is turned, and then compare `Cash`. Moving `clock` alone lets time pass
 * unseen, as in a sleep, whereas `Wait` plays through it. Cash is often set to zero first, so that
 * the sum is the pay alone.
 */
namespace Gildenrow.Tests;

public class AwayEarningsTests : StreetTest
{
    // The bakery works in cycles of a minute, 80 cash each, and the films double what ends before their bonus does.
    [Theory]
    [InlineData(59, -1, 0, 0, 0)]
    [InlineData(60, -1, 0, 1, 80)]
    [InlineData(630, -1, 0, 10, 800)]
    [InlineData(630, 240, 4, 6, 1120)]
    [InlineData(630, 3600, 10, 0, 1600)]
    [InlineData(630, -600, 0, 10, 800)]
    [InlineData(8 * 3600, -1, 0, 480, 38400)]
    [InlineData(-100, -1, 0, 0, 0)]
    public void CyclesInAndOutOfTheBonus(double away, double bonusLeft, double inBonus, double outside, double pay)
    {
        // Whole cycles count: 630 seconds are ten, and the last 30 pay nothing. With 240 seconds
        // of bonus left, four cycles pay 160 and six pay 80, which makes 1120. A span below zero
        // gives none.
        var business = Automated(bakery);
        // -1 stands for no bonus at all, while -600 sets one that is over already. Both pay the
        // plain amount.
        if (bonusLeft != -1)
            progress.adBonusEndTimeUtc = Clock.utcNow.AddSeconds(bonusLeft);

        var until = UnixTimerService.SafeNow().AddSeconds(away);
        Assert.Equal((inBonus, outside), business.GetMissedCyclesInfos(until));
        Assert.Equal(pay, UserDataService.instance.GetIdleRewardAmount(until));
        // The doubling is worked out from the end time of the bonus, not from the modifier, which
        // isn't active here.
        Assert.False(adBonus.adBonusModifier!.isActive);
    }

    /// <summary>
    /// Without a date the span can't be laid against the end of the bonus. If a bonus is running,
    /// all ten cycles count as inside it, though 240 seconds would cover only four.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, 0, 0)]
    [InlineData(630, -1, 0, 10)]
    [InlineData(630, 240, 10, 0)]
    public void ASpanWithoutADateIsInTheBonusAsAWhole(double away, double bonusLeft, double inBonus, double outside)
    {
        if (bonusLeft != -1)
            progress.adBonusEndTimeUtc = Clock.utcNow.AddSeconds(bonusLeft);
        Assert.Equal((inBonus, outside), Automated(bakery).GetMissedCyclesInfos(TimeSpan.FromSeconds(away)));
    }

    [Fact]
    public void WhatASleepOwesIsNotForgotten()
    {
        var business = Automated(bakery);
        Sleep(150);
        business.CacheProductionStartingTime();
        business.ResetCacheProductionStartingTime();
        // 150 seconds hold two cycles of 60. Caching and restoring the start time must not drop
        // them.
        Assert.Equal(2, business.cyclesOwed);
        // The hour ahead is worth its own 60 cycles, without the two that are owed.
        Assert.Equal(60 * 80, UserDataService.instance.GetTimeSkipRewardAmount(UnixTimerService.SafeNow(false).AddHours(1)));

        business.ResetProductionStartTime(0);
        business.ResetCacheProductionStartingTime();
        Sleep(150);
        Assert.Equal(0, business.cyclesOwed);

        void Sleep(double seconds)
        {
            clock.Advance(seconds);
            TimerService.instance!.ForceUpdateNow();
        }
    }

    /// <summary>
    /// The ten cycles of the sleep pay 800 even though production is started only after the return.
    /// </summary>
    [Fact]
    public void ASleepBeforeTheStreetStandsIsPaid()
    {
        var business = Automated(bakery);
        business.DeactivateBusiness();
        business.ActivateBusiness();
        Cash = 0;
        clock.Advance(600);
        UserDataService.instance.absence.Return();
        business.StartProduction();
        Assert.Equal(800, Cash);
    }

    /// <summary>
    /// Eight hours are 480 cycles. With a bonus for the first four, 240 cycles pay 160 and 240 pay
    /// 80, together 57600.
    /// </summary>
    [Theory]
    [InlineData(-1, 38400)]
    [InlineData(4 * 3600, 57600)]
    public void EightHoursAwayPayOnce(double bonusLeft, double pay)
    {
        var business = Automated(bakery);
        if (bonusLeft > 0)
            progress.adBonusEndTimeUtc = Clock.utcNow.AddSeconds(bonusLeft);
        Cash = 0;
        BaseGameController.instance.InvokeOnApplicationPause(true);
        // The extra 30 seconds are half a cycle. They aren't paid on return, but they must not be
        // lost either.
        clock.Advance(8 * 3600 + 30);
        BaseGameController.instance.InvokeOnApplicationPause(false);
        Stage.Step(0);
        Assert.Equal(pay, Cash);
        Assert.Equal(pay, progress.cashWhileAway);

        // The cycle that ran is half over.
        Wait(29);
        Assert.Equal(pay, Cash);
        Wait(1);
        Assert.Equal(pay + business.GetCurrentPayout(), Cash);
    }

    /// <summary>
    /// The 20 seconds played before closing still count afterwards, so the next pay comes after 40
    /// seconds and not after 60.
    /// </summary>
    [Fact]
    public void AClosedGamePaysAtTheNextStartAndKeepsTheCycleThatRan()
    {
        Automated(bakery);
        Cash = 10;
        Wait(20);
        Restart(8 * 3600);
        Assert.Equal(10 + 38400, Cash);
        Wait(39);
        Assert.Equal(10 + 38400, Cash);
        Wait(1);
        Assert.Equal(10 + 38400 + 80, Cash);
    }

    /// <summary>
    /// Without automation an hour away is worth one cycle, and its 2 cash arrive only when it is
    /// collected.
    /// </summary>
    [Fact]
    public void ACycleByHandIsOverAfterARestartAndWaits()
    {
        Cash = 10;
        Restart(3600);
        Stage.Step(0);
        Assert.True(Noodles.IsIdleCurrencyWaiting());
        Assert.Equal(10, Cash);
        Noodles.CollectProduction(true);
        Assert.Equal(12, Cash);
    }

    // Forwards it ends the cycle that ran, and no other. The guards are asked as the map asks them, after each frame.
    [Theory]
    [InlineData(-7200, 0)]
    [InlineData(7200, 80)]
    public void AClockThatIsTurnedNeverPays(double seconds, double runningCycle)
    {
        var business = Automated(bakery);
        Cash = 0;
        Wait(10);
        var before = UnixTimerService.SafeNow();
        clock.Set(Clock.utcNow.AddSeconds(seconds));
        for (var frame = 0; frame < 5; frame++)
        {
            Stage.Step(0);
            if (business.HasAutomatedBusinessStall() || business.HasAutomatedBusinessTimeTravelled(before))
                business.UnStallAutomatedBusiness();
            before = UnixTimerService.SafeNow();
        }
        // The ten seconds that had run before the jump are gone: a full minute passes before the
        // next pay, whichever way the clock was turned.
        Wait(59);
        Assert.Equal(runningCycle, Cash);
        Wait(1);
        Assert.Equal(runningCycle + 80, Cash);
    }
}
