namespace Gildenrow;

// The production cycle. All that was earned up to the production start has been paid, nothing after it:
// whoever pays moves the start in the same step.
public partial class Business
{
    // A lower limit in seconds, so that a broken formula can't make a cycle pay endless cash.
    const double ShortestCycle = 0.01;

    // What is noticed later was a sleep, which the away earnings pay. A shorter hang of the window is caught up, a cycle a frame.
    static readonly TimeSpan LongestHang = TimeSpan.FromSeconds(Stage.SleepSeconds);

    TimerService.TimerEventRequest? _timerCompletion;
    TimerService.TimerEventRequest? _onCollectedTrigger;
    double _cachedOnCollectedAmount;
    DateTime _gatheredUntil;

    double _cachedTimerDuration;
    bool _isTimerEconomyDependencyDirty = true;
    double _cachedCurrentPayout;
    int _cachedLevelForCurrentPayout;
    bool _isCurrentPayoutEconomyDependencyDirty = true;

    public TimeSpan RemainingTimeBeforeCompletion() => _timerCompletion?.remainingTime ?? TimeSpan.Zero;

    public float ProductionCompletionPercent() => _timerCompletion switch
    {
        null => 0,
        { initialTimerDuration.Ticks: <= 0 } => 1,
        _ => _timerCompletion.progressionPercent,
    };

    bool isShortCycle => GetTimerDuration() <= MIN_COLLECTION_TIME;

    // In the same ticks in which the timer service steps, so that counted and waited cycles agree.
    TimeSpan cycle => DateTime.UnixEpoch.AddSeconds(GetTimerDuration()) - DateTime.UnixEpoch;

    public double GetTimerDuration()
    {
        if (!_isTimerEconomyDependencyDirty)
            return _cachedTimerDuration;
        _isTimerEconomyDependencyDirty = !_isActive;
        var seconds = businessData?.GetTimerDuration(level, _timerReductionMultiplier) ?? 0;
        return _cachedTimerDuration = double.IsFinite(seconds) && seconds > 0
            ? Math.Max(seconds, ShortestCycle)
            : Math.Max(businessData?.baseTimerDuration ?? 0, 1);
    }

    public double GetCurrentPayout()
    {
        var customers = level;
        if (!_isCurrentPayoutEconomyDependencyDirty && _cachedLevelForCurrentPayout == customers)
            return _cachedCurrentPayout;
        _isCurrentPayoutEconomyDependencyDirty = !_isActive;
        _cachedLevelForCurrentPayout = customers;
        return _cachedCurrentPayout = businessData?.GetPayout(customers, _payoutMultiplier) ?? 0;
    }

    /// <summary>What a cycle pays with or without the bonus of the films, whichever holds now.</summary>
    public double GetPayout(bool withAdBonus)
    {
        var modifier = DataManager.instance.adBonusData?.adBonusModifier;
        if (modifier == null || modifier.isActive == withAdBonus)
            return GetCurrentPayout();

        Switch(modifier, withAdBonus);
        try
        {
            return GetCurrentPayout();
        }
        finally
        {
            Switch(modifier, !withAdBonus);
        }
    }

    static void Switch(EconomyModifier modifier, bool on)
    {
        if (on)
            modifier.Activate(null);
        else
            modifier.Deactivate();
    }

    void FollowFormulas(bool follow)
    {
        var rules = DataManager.instance.coreConfigurationData;
        Follow(rules.businessTimer, HandleTimerDependencyChanged);
        Follow(businessData?.baseTimerReduction, HandleTimerDependencyChanged);
        Follow(rules.businessPayout, HandlePayoutDependencyChanged);
        Follow(businessData?.basePayoutBonus, HandlePayoutDependencyChanged);
        Follow(rules.businessUpgradeCost, HandlePriceDependencyChanged);
        Follow(abstractBusinessData?.baseUpgradeDiscount, HandlePriceDependencyChanged);
        ForgetResults();

        void Follow(IEconomyDependency? source, DependencyResultChangedDelegate handler)
        {
            if (source == null)
                return;
            source.onDependencyValueChanged -= handler;
            if (follow)
                source.onDependencyValueChanged += handler;
        }
    }

    void HandleTimerDependencyChanged(IEconomyDependency source) => _isTimerEconomyDependencyDirty = true;
    void HandlePayoutDependencyChanged(IEconomyDependency source) => _isCurrentPayoutEconomyDependencyDirty = true;
    void HandlePriceDependencyChanged(IEconomyDependency source) => MultiBuyService.ForgetPrices(this);

    void ForgetResults()
    {
        _isTimerEconomyDependencyDirty = true;
        _isCurrentPayoutEconomyDependencyDirty = true;
        MultiBuyService.ForgetPrices(this);
    }

    /// <summary>Starts a cycle, or takes up the one that ran when the game was left. Whole cycles since then are
    /// skipped here: the away earnings have paid them.</summary>
    public void StartProduction()
    {
        if (!IsProductionStartable())
            return;
        var start = productionStartingTime;
        if (start == DateTime.MinValue)
            start = now;
        else if (hasAutoCollect && now > start)
            start += cycle * CyclesBetween(start, now);
        MoveProduction(start);
        if (hasAutoCollect && isShortCycle)
            RegisterCollectionTrigger();
    }

    void HandleProductionComplete()
    {
        if (_isCatchingUp)
            return;
        if (!hasAutoCollect)
        {
            MoveStart(DateTime.MinValue);
            isCashWaiting = true;
            onProductionCompleted?.Invoke(this);
            return;
        }
        if (_timerCompletion == null)
        {
            Log.Error("Lost timer for auto-collecting business. Restarting production.");
            StartProduction();
            return;
        }

        var pays = !isShortCycle;
        if (pays)
            BeginNextCycle(_timerCompletion.initialTime);
        onProductionCompleted?.Invoke(this);
        CollectProduction(pays);
        if (_timerCompletion != null && _timerCompletion.interval != GetTimerDuration())
            RecalculateProductionStartTime();
    }

    // The next cycle begins when the last one ended, not at the frame that noticed it: else fewer frames would earn less.
    void BeginNextCycle(DateTime noticed)
    {
        var ended = productionStartingTime + cycle;
        if (ended >= noticed || noticed - ended > LongestHang)
        {
            MoveStart(noticed);
            return;
        }
        MoveStart(ended);
        ArmProduction(ended, ended + cycle);
    }

    /// <summary>The map collects by hand with false: it adds the cash itself, as loot, and then starts the next cycle.</summary>
    public void CollectProduction(bool addIdleCurrency)
    {
        isCashWaiting = false;
        if (!hasAutoCollect)
        {
            numberOfCollect++;
            var amount = GetCurrentPayout();
            if (addIdleCurrency)
                PayOut(amount);
            else
                onCollected?.Invoke(this, amount);
        }
        else if (isShortCycle)
        {
            Gather();
        }
        else if (addIdleCurrency)
        {
            PayOut(GetCurrentPayout());
        }
    }

    void PayOut(double amount)
    {
        UserDataService.instance.AddIdleCurrency(amount, businessData?.collectionMode ?? UserData.Content.None);
        onCollected?.Invoke(this, amount);
    }

    void Gather()
    {
        if (_onCollectedTrigger == null)
            RegisterCollectionTrigger();
        var time = now;
        // The clock was set back; the start went along.
        if (_gatheredUntil > time)
            ForgetGathered();
        var since = productionStartingTime;
        if (_gatheredUntil > since)
            since = _gatheredUntil;
        if (since == DateTime.MinValue || time <= since)
            return;
        _cachedOnCollectedAmount += GetCurrentIdleCurrencyPerSecond() * (time - since).TotalSeconds;
        _gatheredUntil = time;
    }

    public void RegisterCollectionTrigger()
    {
        var time = now;
        Arm(ref _onCollectedTrigger, "ON COLLECTED ", time, time.AddSeconds(MIN_COLLECTION_TIME), OnCollectionTriggerComplete,
            false, MIN_COLLECTION_TIME);
    }

    void OnCollectionTriggerComplete()
    {
        var amount = _cachedOnCollectedAmount;
        if (_gatheredUntil != DateTime.MinValue)
            MoveStart(_gatheredUntil);
        ForgetGathered();
        if (hasAutoCollect && (isShortCycle || _isCatchingUp))
            RegisterCollectionTrigger();
        PayOut(amount);
    }

    void ForgetGathered()
    {
        _cachedOnCollectedAmount = 0;
        _gatheredUntil = DateTime.MinValue;
    }

    /// <summary>After a change of speed: the cycle keeps its start, so a faster one may be over at once.</summary>
    public void RecalculateProductionStartTime()
    {
        if (IsProducing())
            ArmProduction(productionStartingTime, productionStartingTime + cycle);
    }

    /// <summary>Shows the cycle as finished already, without moving its real end.</summary>
    public void SpeedUp()
    {
        var finish = productionStartingTime + cycle;
        if (IsProducing())
            ArmProduction(finish, finish);
    }

    void MoveProduction(DateTime start)
    {
        MoveStart(start);
        ForgetGathered();
        ArmProduction(start, start + cycle);
    }

    void ArmProduction(DateTime start, DateTime finish)
    {
        // A trigger keeps the interval it was made with.
        if (_timerCompletion != null && _timerCompletion.interval != GetTimerDuration())
            Drop(ref _timerCompletion);
        Arm(ref _timerCompletion, "PRODUCT COMPLETE:", start, finish, HandleProductionComplete, hasAutoCollect, GetTimerDuration());
    }

    void Arm(ref TimerService.TimerEventRequest? trigger, string label, DateTime start, DateTime finish, Action callback,
        bool repeats, double interval)
    {
        if (TimerService.instance is not { } timer)
            return;
        if (trigger == null)
        {
            trigger = timer.CreateTrigger(start, finish, callback, repeats, interval: interval);
            trigger.id = label + GetDisplayName();
        }
        else
        {
            timer.AmendTrigger(trigger, start, finish, callback, repeats);
        }
    }

    static void Drop(ref TimerService.TimerEventRequest? trigger)
    {
        if (trigger != null)
            TimerService.instance?.DeleteEventRequest(trigger);
        trigger = null;
    }

    void DropTriggers()
    {
        Drop(ref _timerCompletion);
        Drop(ref _onCollectedTrigger);
        ForgetGathered();
        _isCatchingUp = false;
    }
}
