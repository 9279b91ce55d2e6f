namespace Gildenrow;

// Away earnings, time skips, and repairs after the clock has jumped.
public partial class Business
{
    bool _isCatchingUp;

    /// <summary>How many cycles end until then: inside the window of the ad bonus, and outside of it.</summary>
    public (double inBonus, double outside) GetMissedCyclesInfos(DateTime finishingTime)
    {
        var start = productionStartingTime;
        if (start == DateTime.MinValue || finishingTime < start)
            return (0, 0);

        var all = CyclesBetween(start, finishingTime);
        var bonusEnd = UserData.current!.currentUserDataProgress!.adBonusPaysUntilUtc;
        if (bonusEnd == DateTime.MinValue)
            return (0, all);
        var inBonus = Math.Max(0, CyclesBetween(start, finishingTime < bonusEnd ? finishingTime : bonusEnd));
        return (inBonus, all - inBonus);
    }

    /// <summary>The same for a length of time without a date: if there is an ad bonus at all, every cycle counts as inside it.</summary>
    public (double inBonus, double outside) GetMissedCyclesInfos(TimeSpan awayTime)
    {
        var all = Math.Max(0, awayTime.Ticks / cycle.Ticks);
        return UserData.current!.currentUserDataProgress!.adBonusPaysUntilUtc == DateTime.MinValue ? (0, all) : (all, 0);
    }

    long CyclesBetween(DateTime start, DateTime finish) => (finish - start).Ticks / cycle.Ticks;

    /// <summary>From here until the time away is known, cycles wait to be paid all at once.</summary>
    public void CacheProductionStartingTime()
    {
        _isCatchingUp = hasAutoCollect && _isActive;
        // Income that short cycles have gathered is paid as part of the missed cycles, so it must not be paid here too.
        ForgetGathered();
    }

    /// <summary>Ends the wait that <see cref="CacheProductionStartingTime"/> began, unless cycles of the sleep are still owed.</summary>
    public void ResetCacheProductionStartingTime()
    {
        if (cyclesOwed == 0)
            _isCatchingUp = false;
    }

    /// <summary>The cycles of a sleep that are about to be paid.</summary>
    public double cyclesOwed => _isCatchingUp && GetMissedCyclesInfos(now) is var (inBonus, outside) ? inBonus + outside : 0;

    /// <summary>The one place where the production start moves. Cycles that a sleep left unpaid are paid before it passes them.</summary>
    void MoveStart(DateTime start)
    {
        if (_isCatchingUp)
            AwardIdleCurrency(GetMissedCyclesInfos(start));
        productionStartingTime = start;
    }

    /// <summary>Pays the whole cycles up to the end of an absence. The one that ran then goes on.</summary>
    public void PayAbsence(DateTime opening, DateTime end)
    {
        _isCatchingUp = false;
        ForgetGathered();
        var start = productionStartingTime = productionStartingTime.NotBefore(opening);
        if (start == DateTime.MinValue)
            return;
        var cycles = GetMissedCyclesInfos(end);
        // Nothing is earned between the fair's close and now.
        productionStartingTime = end < now ? now : start + cycle * (cycles.inBonus + cycles.outside);
        RecalculateProductionStartTime();
        AwardIdleCurrency(cycles);
    }

    void AwardIdleCurrency((double inBonus, double outside) cycles)
    {
        Award(cycles.inBonus, true, "With Ad Bonus");
        Award(cycles.outside, false, "Without Ad Bonus");
    }

    void Award(double cycles, bool withAdBonus, string subSource)
    {
        if (cycles <= 0)
            return;
        var service = UserDataService.instance;
        var content = businessData?.collectionMode ?? UserData.Content.None;
        var amount = GetPayout(withAdBonus) * cycles;
        service.AddCurrency(UserData.Currency.Cash, amount, new("Return To Game", subSource), content);
        if (content == UserData.Content.None || content == service.contentMode)
            UserData.current!.idleCurrencyWhileAway += amount;
    }

    /// <summary>Moves the cycle to where it would stand after that time. Pays nothing: the time skip's purchase has.</summary>
    public void SkipTime(double timeInHours) => Skip(TimeSpan.FromHours(timeInHours));

    /// <summary>A developer's way to let time pass.</summary>
    public void SimulateTime(int elapsedDuration)
    {
        if (!purchased)
            return;
        var span = TimeSpan.FromSeconds(elapsedDuration);
        if (hasAutoCollect)
            AwardIdleCurrency(GetMissedCyclesInfos(now + span));
        Skip(span);
    }

    void Skip(TimeSpan span)
    {
        var start = productionStartingTime;
        if (!isBuilt || start == DateTime.MinValue)
            return;
        if (hasAutoCollect)
            start += cycle * Math.Max(0, CyclesBetween(start, now + span));
        start -= span;
        if (_timerCompletion != null)
            MoveProduction(start);
        else
            MoveStart(start);
    }

    /// <summary>The simulator pays idle time by itself.</summary>
    public void SimulateIdlePeriod()
    {
        if (hasAutoCollect)
            DropTriggers();
    }

    // Clocks that jump. The repairs start the cycle anew; the jump itself pays nothing.
    public bool HasAutomatedBusinessTimeTravelled(DateTime cachedTime)
    {
        if (!isGuarded || _cachedTimerDuration <= MIN_COLLECTION_TIME || cachedTime == DateTime.MinValue
            || !ClockGuards.HasTravelled(cachedTime, now, _timerCompletion!.scheduledTime))
            return false;
        TimerService.instance?.ForceUpdateNow();
        return true;
    }

    public bool HasAutomatedBusinessStall() =>
        isGuarded && _cachedTimerDuration > MIN_COLLECTION_TIME
        && ClockGuards.HasStalled(_timerCompletion!.remainingTime, cycle);

    public bool HasNonAutomatedBusinessStall() =>
        isGuarded && ClockGuards.HasManualStalled(productionStartingTime, now, _timerCompletion!.scheduledTime,
            _timerCompletion.remainingTime, cycle);

    bool isGuarded => _timerCompletion != null && TimerService.instance != null && !_isCatchingUp;

    public void UnStallAutomatedBusiness()
    {
        if (TimerService.instance is not { } timer)
            return;
        timer.ForceUpdateNow();
        ResetProductionStartTime(0);
    }

    public void UnStallNonAutomatedBusiness() => UnStallAutomatedBusiness();

    public void ResetProductionStartTime(double startTimeOffset)
    {
        if (IsProducing())
            MoveProduction(now.AddSeconds(startTimeOffset));
    }
}
