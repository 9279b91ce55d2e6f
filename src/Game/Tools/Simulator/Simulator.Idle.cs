/*
 * Decides when the default player leaves, suspends its play for the absence and takes it up again
 * afterwards. HandleCheckSlowMinutes hangs on the timer's tick and calls GoInactive, which
 * schedules HandleReturnFromInactive as the "IDLE" trigger. The return settles the businesses
 * first, then either restarts the input actions or hands over to the daily player. All times are
 * simulated time.
 */
namespace Gildenrow;

// Going away and coming back. No trigger fires for an automated business meanwhile, so an absence costs the same however long it is.
public sealed partial class Simulator
{
    bool _isIdle;
    /// <summary>
    /// The slow time begins anew only with a busy minute; the last slow minute marks the start of
    /// the minute now being counted.
    /// </summary>
    DateTime _slowTimeStarted, _lastSlowMinute, _idleStartTime, _idleEndTime;
    int _significantActions;

    public bool isIdle => _isIdle;
    public DateTime idleEndTime => _idleEndTime;
    /// <summary>
    /// Needs the completion trigger that Initialize arms, so it can't be read before the first run.
    /// </summary>
    public TimeSpan remainingTime => _timerCompletionReq!.scheduledTime - timer.now;

    public void IncrementSignificantActions()
    {
        // The count isn't cleared here, so further actions in the same minute push both marks on.
        // With the default 5 and 5, a fifth action at 10:00:40 and nothing after it means leaving
        // at 10:05:40.
        if (++_significantActions >= _settings.significantActionsPerMinute)
            _slowTimeStarted = _lastSlowMinute = timer.now;
    }

    /// <summary>Once a frame: the player leaves when the last busy minute is long enough ago.</summary>
    public void HandleCheckSlowMinutes()
    {
        var (sinceTheMinute, slow) = (timer.now - _lastSlowMinute, timer.now - _slowTimeStarted);
        if (sinceTheMinute.TotalMinutes >= 1)
            (_lastSlowMinute, _significantActions) = (timer.now, 0);
        if (slow.TotalMinutes >= _settings.slowMinutesBeforeIdle)
            GoInactive(Chance.Range((int)_settings.minIdleTime.TotalSeconds, (int)_settings.maxIdleTime.TotalSeconds));
    }

    public void GoInactive(int seconds)
    {
        // An absence longer than the rest of the run ends the run at once: 3000 seconds left don't
        // hold an idle time of 3600.
        if ((long)remainingTime.TotalSeconds < seconds)
        {
            report.AddEntry("SIMULATION ENDED DURING IDLE PERIOD");
            HandleSimulationCompleted();
            return;
        }
        (_idleStartTime, _idleEndTime) = (timer.now, timer.now.AddSeconds(seconds));
        timer.CreateTrigger(_idleStartTime, _idleEndTime, HandleReturnFromInactive).id = "IDLE";
        Listen(false);
        timer.onTick -= HandleCheckSlowMinutes;
        foreach (var business in user.businesses!)
            business.SimulateIdlePeriod();
        CollectAtCycleEnd(false);
        // Only the default player has a mass collection. Left at its old time, it would collect
        // during the absence.
        if (_collectionEvent != null)
            ArmMassCollection(_idleEndTime);
        _isIdle = true;
        var span = TimeSpan.FromSeconds(seconds);
        report.AddEntry($"Idle For: {span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}");
    }

    public void HandleReturnFromInactive()
    {
        report.AddEntry("Idle Ended");
        _isIdle = false;
        UserDataService.instance.BusinessAwayReward();
        foreach (var business in user.businesses!)
        {
            // Without season data the comparison is null against true, so the business is skipped.
            if (SeasonService.instance.currentSeasonData?.IsBusinessActive(business.businessData) != true)
                continue;
            if (business.hasAutoCollect)
                ResumeProduction(business);
            else if (_dailyPlayer == null)
                SimulatedBusiness.CollectProduction(business);
        }
        if (_dailyPlayer == null)
            ResumeInputActions();
        else
            _dailyPlayer.Return();
    }

    void ResumeProduction(Business business)
    {
        var cycle = business.GetTimerDuration();
        // Only the begun cycle counts: 3600 seconds away with a cycle of 7 leave 2, passed on as
        // -2. Decimal keeps a cycle of 0.1 from leaving almost a whole cycle. A cycle of 0 would
        // throw.
        var remainder = (decimal)(_idleEndTime - _idleStartTime).TotalSeconds % (decimal)cycle;
        business.StartProduction();
        if (cycle < Business.MIN_COLLECTION_TIME)
            business.RegisterCollectionTrigger();
        business.ResetProductionStartTime(-(double)remainder);
    }

    void ResumeInputActions()
    {
        // Any of these actions may complete the game and so end the run. The tick handler must
        // then not be added again, because StopRun has already removed it.
        var run = _currentRun;
        CollectAtCycleEnd(true);
        Listen(true);
        HandleCashActionsAvailable();
        HandleLiquorActionsAvailable();
        HandleCardActionsAvailable();
        HandleDazecoinActionsAvailable();
        HandleVideoAdAvailable();
        HandleClaimGoalActionsAvailable();
        if (run != _currentRun)
            return;
        HandleFreeCrateActionAvailable();
        // Must come before the tick handler: the marks still date from before the absence, and the
        // next tick could send the player away again.
        RestartSlowTime();
        timer.onTick += HandleCheckSlowMinutes;
    }

    void RestartSlowTime() => (_lastSlowMinute, _slowTimeStarted, _significantActions) = (timer.now, timer.now, 0);

    static void CollectAtCycleEnd(bool isOn)
    {
        foreach (var business in user.businesses!)
        {
            // Removing first keeps a repeated call from subscribing twice, which would collect
            // each cycle two times.
            business.onProductionCompleted -= SimulatedBusiness.CollectProduction;
            if (isOn)
                business.onProductionCompleted += SimulatedBusiness.CollectProduction;
        }
    }
}
