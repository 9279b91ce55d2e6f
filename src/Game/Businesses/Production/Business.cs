/*
 * Moves a business through its states: bought, built, producing, with cash waiting, automated.
 * Purchase leads to Build, which starts the first cycle; PurchaseAutoCollect then settles whatever
 * state the cycle is in so that it repeats from there, and AddCustomers raises the level. The
 * states live in stored properties, and IsProductionStartable and its neighbours combine them into
 * the checks the steps rely on. ActivateBusiness and DeactivateBusiness attach and detach the
 * formulas and triggers, while the two resets put the progress back.
 */
namespace Gildenrow;

/// <summary>
/// The player's own business. Once built it works in cycles: by hand it waits after each one to be collected,
/// automated it pays by itself and goes on.
/// </summary>
public partial class Business : AbstractBusiness
{
    /// <summary>Cycles as short as this don't pay one by one: their income gathers and is paid at this interval.</summary>
    public const double MIN_COLLECTION_TIME = 0.5;

    const string BreakpointsKey = "unlockedBreakpointIDs";
    const string PendingCratesKey = "pendingBreakpointCrateLevels";

    /// <summary>
    /// Pairs FollowFormulas(true) with FollowFormulas(false): repeated calls to activate or
    /// deactivate follow or unfollow just once.
    /// </summary>
    bool _isActive;

    public event Action<Business>? onProductionCompleted;
    public event Action<Business, double>? onCollected;
    public event Action<Business, int>? onCustomersAdded;
    public event Action<Business>? onAutoCollectPurchased;
    public event Action<Business>? onBusinessBuilt;
    public event Action<Business>? onUpgradeMultiplierUpdated;
    public event Action<BusinessData.Breakpoint>? onBreakpointReached;
    /// <summary>
    /// The accessors are empty, so a handler is accepted but neither kept nor called.
    /// </summary>
    public event Action? onShowBossEvent { add { } remove { } }
    public event Action? onRemoveBossEvent { add { } remove { } }

    public BusinessData? businessData => abstractBusinessData as BusinessData;

    public bool isBuilt
    {
        get => GetProperty(false, "isBuilt");
        set => SetProperty(value, "isBuilt");
    }

    public bool hasAutoCollect
    {
        get => GetProperty(false, "hasAutoCollect");
        set => SetProperty(value, "hasAutoCollect");
    }

    public int numberOfCollect
    {
        get => GetProperty(0, "numberOfCollect");
        set => SetProperty(value, "numberOfCollect");
    }

    /// <summary>
    /// Set while a finished cycle's income is uncollected; until it is cleared,
    /// IsProductionStartable refuses the next cycle.
    /// </summary>
    bool isCashWaiting
    {
        get => GetProperty(false, "isCashWaiting");
        set => SetProperty(value, "isCashWaiting");
    }

    /// <summary>When the running cycle began; the minimum date while none runs.</summary>
    public DateTime productionStartingTime
    {
        // The stored mark tells ConvertTime how to read the date; a date stored without it counts
        // as not in UTC.
        get => UnixTimerService.ConvertTime(GetProperty(DateTime.MinValue, "productionStartingTime"),
            GetProperty(false, "wasProductionTimeInUTC"));
        private set
        {
            SetProperty(true, "wasProductionTimeInUTC");
            SetProperty(value, "productionStartingTime");
        }
    }

    static DateTime now => UnixTimerService.SafeNow();

    /// <summary>
    /// A timer alone isn't enough: with the start at the minimum date nothing counts as producing,
    /// even if a timer is still held.
    /// </summary>
    public bool IsProducing() => _timerCompletion != null && productionStartingTime != DateTime.MinValue;
    public bool IsIdleCurrencyWaiting() => isCashWaiting && purchased && isBuilt;
    public bool IsProductionStartable() => purchased && isBuilt && !isCashWaiting && !IsProducing();

    public double GetCurrentIdleCurrencyPerSecond() => hasAutoCollect ? GetPotentialIdleCurrencyPerSecond() : 0;
    /// <summary>
    /// Ignores whether the business is automated: a payout of 30 over a cycle of 6 seconds gives 5,
    /// also while it is collected by hand.
    /// </summary>
    public double GetPotentialIdleCurrencyPerSecond() => GetCurrentPayout() / GetTimerDuration();

    /// <summary>
    /// Without data the cost is 0, which MultiBuyService takes as a price that can't be paid, not
    /// as a gift.
    /// </summary>
    public double GetLevelUpgradeCost(int level, int offset) => abstractBusinessData?.GetUpgradeCost(level, offset, 1) ?? 0;

    public bool HasTrade() =>
        UserDataService.instance.tradeState?.currentTradeData?.tradeCharacter is CharacterData character
        && businessData != null
        && (DataManager.instance.GetAssociatedCharacters(businessData)?.Contains(character) ?? false);

    public override void Purchase()
    {
        // The base may leave the business unbought, so the flag is read again before building. No
        // initial cost is taken here.
        if (purchased)
            return;
        base.Purchase();
        if (purchased)
            Build(false);
    }

    /// <summary>A new season leaves the player's businesses bought but not built; building them costs the price again.</summary>
    public void Build(bool payInitialCost)
    {
        if (isBuilt || abstractBusinessData is not { } definition)
            return;
        if (payInitialCost)
        {
            // Cash equal to the price is enough. With less, nothing changes and no event is
            // raised, so callers have to look at isBuilt.
            if (UserData.current!.idleCurrency < definition.buyingCost)
                return;
            RemoveCash(definition.buyingCost, "Build Business");
        }
        // IsProductionStartable needs this flag, so it is set before the start. Multipliers and
        // breakpoints are updated before the first cycle, and listeners hear last, when the
        // business is complete.
        isBuilt = true;
        UpdateUpgradeMultipliers();
        UpdateBreakpoints();
        StartProduction();
        onBusinessBuilt?.Invoke(this);
    }

    /// <summary>Doesn't check the season or the price: callers do.</summary>
    public void PurchaseAutoCollect()
    {
        if (!purchased || !isBuilt || hasAutoCollect)
            return;
        var price = seasonEntry?.autoCollectPrice ?? 0;
        if (!UserData.IsAmount(price))
            return;

        RemoveCash(price, "Auto Collect");
        hasAutoCollect = true;
        UserDataService.instance.TellAutomated(businessData!);

        // Cash left from a cycle run by hand would block IsProductionStartable, so it is paid now.
        // Clearing the flag lets the check below start a new cycle.
        if (IsIdleCurrencyWaiting())
        {
            isCashWaiting = false;
            PayOut(GetCurrentPayout());
        }
        // With no cycle running a new one starts; one already under way keeps its progress, and
        // its timer is made to repeat.
        if (IsProductionStartable())
            StartProduction();
        else
            _timerCompletion?.SetRepetitiveness(true);
        if (isShortCycle)
            RegisterCollectionTrigger();

        // Asked for before the listeners run, so one that throws can't prevent the save.
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
        onAutoCollectPurchased?.Invoke(this);
    }

    /// <summary>
    /// Takes the caller's cost as it is. Both balances must cover it: with 100 counting the offset
    /// but 80 in idleCurrency, a cost of 90 is refused.
    /// </summary>
    public void AddCustomers(int quantity, double cost)
    {
        var service = UserDataService.instance;
        // Written so that a price that isn't a number is refused too.
        if (!(cost <= service.GetCurrencyQuantityWithOffset(UserData.Currency.Cash) && cost <= UserData.current!.idleCurrency))
            return;
        service.RemoveCurrency(UserData.Currency.Cash, cost, new("Add Customers", abstractBusinessData?.name ?? "", itemCount: quantity));
        level += quantity;

        foreach (var lane in UserData.current!.currentUserDataProgress!.goalStates)
            lane.customersPurchased += quantity;
        // Comes after the level has risen, so that milestones reached by these customers count at
        // once.
        UpdateBreakpoints();
        onCustomersAdded?.Invoke(this, quantity);
        RecalculateProductionStartTime();
    }

    void RemoveCash(double amount, string source) => UserDataService.instance.RemoveCurrency(UserData.Currency.Cash, amount,
        new(source, abstractBusinessData?.name ?? ""));

    /// <summary>
    /// May be called again while active: the base and the breakpoints are then run again, but the
    /// formulas aren't followed twice.
    /// </summary>
    public override void ActivateBusiness()
    {
        if (abstractBusinessData == null)
        {
            Log.Error($"Cannot activate {dataName} since it doesn't exist in game data.");
            return;
        }
        if (!_isActive)
        {
            _isActive = true;
            FollowFormulas(true);
        }
        base.ActivateBusiness();
        UpdateBreakpoints();
        // DeactivateBusiness drops the triggers, so an automated short cycle needs its own
        // registered again here.
        if (hasAutoCollect && isShortCycle)
            RegisterCollectionTrigger();
    }

    public override void DeactivateBusiness()
    {
        base.DeactivateBusiness();
        // Stands before the check, so triggers go even when the business was never activated.
        DropTriggers();
        if (!_isActive)
            return;
        _isActive = false;
        FollowFormulas(false);
    }

    public override void ResetUserData()
    {
        base.ResetUserData();
        LoseAllBreakpoints();
        _breakpointModifier = 1;
        UpdateUpgradeMultipliers();
    }

    /// <summary>
    /// Leaves the business unbuilt, so Build has to run again before it can produce. Crates still
    /// pending from breakpoints are dropped too. UpdateBreakpoints comes last, to work from the
    /// cleared state.
    /// </summary>
    public override void ResetOnAscension()
    {
        base.ResetOnAscension();
        LoseAllBreakpoints();
        ClearListProperty(PendingCratesKey);
        DropTriggers();
        MoveStart(DateTime.MinValue);
        isCashWaiting = false;
        numberOfCollect = 0;
        isBuilt = false;
        hasAutoCollect = false;
        _breakpointModifier = 1;
        MultiBuyService.ForgetPrices(this);
        UpdateBreakpoints();
    }
}
