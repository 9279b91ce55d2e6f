namespace Gildenrow;

/// <summary>
/// Plays as people do, for the balance's sake: in sittings at fixed hours, one thing a tap, by the rules of the live game.
/// Takes the place of the input actions and of the slow-minute rule.
/// </summary>
sealed partial class DailyPlayer
{
    const int OneTap = 1, DialogTaps = 3, BossFightTaps = 30;
    const int LastSeasonWatchedForStalls = 3;

    static readonly TimeSpan FirstEventSitting = TimeSpan.FromMinutes(15);

    readonly PlayerHabit _habit;
    readonly Simulator _simulator;
    readonly Action _tap;

    // What the player looks for, in his order. Each answers the taps that it took; 0 when there was nothing to do.
    readonly Func<int>[] _choices;

    TimerService.TimerEventRequest? _nextTap;
    TimeSpan _sittingEnd, _lastPurchase;
    bool _hasBought, _hasWon;

    public DailyPlayer(PlayerHabit habit, Simulator simulator)
    {
        (_habit, _simulator, _tap) = (habit, simulator, Tap);
        _choices =
        [
            FightBoss, ClaimGoal, WatchAd, BuildBusiness, Automate, UnlockFromShards, Upgrade, CollectFromRepeater, OpenFreeCrate,
            BuyStoreCrate, Trade, BuyCustomersOrCollect,
        ];
        for (var season = 1; !isEvent && season < DataManager.instance.allPermanentSeasonsData.Count; season++)
            simulator.pacing.ExpectTime($"boss {season}");
        // In town he stays until the first season is won.
        _sittingEnd = isEvent ? FirstEventSitting : TimeSpan.MaxValue;
        WaitTaps(OneTap);
    }

    static UserData user => UserData.current!;
    static SeasonData season => SeasonService.instance.currentSeasonData!;
    static ReportBuilder report => ReportBuilder.instance;
    static TimeSpan played => TimerService.instance!.simulationTime;
    static bool isEvent => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;
    static bool isStoreOpen => DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(ScreenID.Store);

    TimeSpan sitting => TimeSpan.FromMinutes(_habit.sittingMinutes);

    /// <summary>Begins a sitting; the simulator has paid the time away.</summary>
    public void Return()
    {
        (_sittingEnd, _hasBought, _hasWon) = (played + sitting, false, false);
        if (!isEvent && user.seasonIndex < LastSeasonWatchedForStalls)
            _simulator.pacing.Add("stalled sittings up to season 3", lanes.All(CashCannotMove) ? 1 : 0);
        WaitTaps(OneTap);
    }

    void Tap()
    {
        if (played >= _sittingEnd)
        {
            Leave();
            return;
        }
        var (taps, run) = (0, report.currRun);
        for (var i = 0; i < _choices.Length && taps == 0; i++)
            taps = _choices[i]();
        // A boss fight may have completed the game, and the next run has a player of its own.
        if (run == report.currRun)
            WaitTaps(Math.Max(taps, OneTap));
    }

    void WaitTaps(int taps) =>
        TimerService.instance!.Arm(ref _nextTap, "DAILY PLAYER", TimerService.instance.now.AddSeconds(taps * _habit.secondsPerTap), _tap);

    void Leave()
    {
        _simulator.pacing.Add("sittings without a purchase", _hasBought ? 0 : 1);
        _simulator.pacing.Add("sittings without purchase or prize", _hasBought || _hasWon ? 0 : 1);
        var away = _habit.NextSitting(played) - played;
        // An event counts what is earned until its close, so he is there for the last second.
        if (isEvent && away >= _simulator.remainingTime)
            away = _simulator.remainingTime - TimeSpan.FromSeconds(1);
        _simulator.GoInactive(Math.Max(0, (int)away.TotalSeconds));
    }

    int Bought(int taps)
    {
        if (!isEvent && user.seasonIndex == 0)
            _simulator.pacing.NoteLongest("longest wait to buy in season 1", played - _lastPurchase);
        (_hasBought, _lastPurchase) = (true, played);
        return taps;
    }

    int Won(int taps)
    {
        _hasWon = true;
        return taps;
    }

    static bool CashCannotMove(Goal goal) => goal.goalTargetType is not (GoalTargetType.None or GoalTargetType.OwnBusiness
        or GoalTargetType.PurchaseAutoCollectForBusiness or GoalTargetType.PurchaseCustomers or GoalTargetType.HaveCustomers
        or GoalTargetType.HaveBusinessAtCustomerLevel or GoalTargetType.HaveBusinessesAtCustomerLevel or GoalTargetType.HaveIdleCurrency
        or GoalTargetType.CollectIdleCurrency or GoalTargetType.CollectDynamicIdleCurrency)
        && goal.goalTargetData!.crateTypeToOpen != CrateType.Breakpoint && !goal.CanClaimGoal();
}
