/*
 * Runs the cycle of offers over the pool in _availableTradeData and the saved TradeState.
 * UpdateAvailableTrades loads the pool, then Announce restores the saved offer or turns to the
 * timers. Once the spawn time has come, HandleTradeAvailable picks a valid trade at random and
 * raises onTradeAvailable. CompleteTrade and CancelTrade end the offer and call QueueForTrade,
 * which resets the state and sets the next time. With an empty pool or no season, queueing and
 * picking do nothing.
 */
namespace Gildenrow;

/// <summary>Offers one trade at a time: waits, picks one that the player could make, and makes it when it is accepted.</summary>
public partial class TradeService : ServiceBase, IResettable
{
    TimerService.TimerEventRequest? _tradeIntervalTimer;
    List<TradeData>? _availableTradeData;

    public event Action<AbstractCharacterData>? onTradeAvailable;
    public event Action? onTradeComplete;
    public event Action? onTradeCancelled;
    public event Action? onTradeRefresh;

    /// <summary>Null before its scene is there.</summary>
    public static TradeService? current
    {
        get
        {
            var service = InScene<TradeService>.current;
            service?.RegisterForReset();
            return service;
        }
    }

    public static TradeService instance => current ?? throw new MissingInstanceException(typeof(TradeService));

    public TimerService.TimerEventRequest? tradeIntervalTimer => _tradeIntervalTimer;
    public List<TradeData>? availableTradeData => _availableTradeData;

    /// <summary>While true, the current offer isn't replaced by another.</summary>
    public bool isTradeDialogOpen { get; set; }

    static TradeState state => UserDataService.instance.tradeState!;
    static SeasonData? season => SeasonService.current?.currentSeasonData;

    protected override void OnCreated() => InitLogBreadCrumb("TradeService");

    void IResettable.Reset() => FollowBuildings(false);

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent) => UpdateAvailableTrades(newContent);

    /// <summary>
    /// A cached pool is used even if the season has no rules, which keeps one set by
    /// OverrideAvailableTradeData in place. Without a season or progress, the present pool stays.
    /// The pool must be set before Announce, which looks up the saved offer in it.
    /// </summary>
    public void UpdateAvailableTrades(UserData.Content contentMode)
    {
        if (season is not { } data || UserData.current?.GetUserProgressDataFromContent(contentMode) is not { } progress)
            return;
        var rules = data.availableDynamicTradeData;
        _availableTradeData = rules.Count > 0 || IsCached(contentMode, progress.seasonIndex)
            ? GetTradeDataFromDynamicTradeData(contentMode, rules, data.availableStaticTradeData)
            : data.availableTradeData;
        Announce(progress.tradeState);
    }

    /// <summary>
    /// A saved offer that is still in the pool is announced again as it was; otherwise the spawn
    /// time decides what comes next.
    /// </summary>
    void Announce(TradeState tradeState)
    {
        tradeState.UpdateTradeState();
        if (tradeState.currentTradeData?.tradeCharacter is { } character)
            onTradeAvailable?.Invoke(character);
        else
            UpdateTradeTimers();
    }

    public TradeData? GetTradeDataByName(string? name) =>
        string.IsNullOrEmpty(name) ? null : _availableTradeData?.Find(trade => trade.name == name);

    public void RefreshTrades() => onTradeRefresh?.Invoke();

    /// <summary>
    /// With false, the current offer is kept and just the wait starts anew. With true, the offer is
    /// dropped, but the list of completed trades stays.
    /// </summary>
    public void QueueForTrade(bool resetTradeState)
    {
        if (_availableTradeData is not { Count: > 0 } || season == null)
            return;
        if (resetTradeState)
        {
            state.Reset(false);
            RefreshTrades();
        }
        // The wait below starts even so; the first business built then replaces it with a new one.
        if (!UserData.current!.businesses!.Any(business => business.isBuilt))
            FollowBuildings(true);
        SetTradeSpawnTime();
        UpdateTradeTimers();
    }

    /// <summary>
    /// With a minimum of 60 and a maximum of 90, the wait is 60 seconds plus Chance.Below(30).
    /// Math.Max keeps that argument at 1 or more when the maximum doesn't exceed the minimum.
    /// Callers make sure that there is a season.
    /// </summary>
    void SetTradeSpawnTime()
    {
        var shortest = season!.tradeSpawnIntervalMin;
        var seconds = shortest + Chance.Below(Math.Max(1, season.tradeSpawnIntervalMax - shortest));
        state.tradeSpawnTime = TimerService.instance!.now.AddSeconds(seconds);
    }

    /// <summary>
    /// The minimum date, or a time already past, leads to an offer at once instead of a timer.
    /// </summary>
    public void UpdateTradeTimers()
    {
        var due = state.tradeSpawnTime;
        if (due != DateTime.MinValue && due >= TimerService.instance!.now)
            ArmSpawnTimer(due);
        else
            HandleTradeAvailable();
    }

    void ArmSpawnTimer(DateTime due) =>
        TimerService.instance!.Arm(ref _tradeIntervalTimer, "TRADE SERVICE INTERVAL TIMER", due, HandleTradeAvailable);

    // Nobody comes to trade in an empty street: the wait begins anew with the first business.
    void FollowBuildings(bool follow)
    {
        foreach (var business in UserData.current?.businesses ?? [])
        {
            // Removing first keeps a repeated call from adding the handler twice; removing one
            // that isn't there does nothing.
            business.onBusinessBuilt -= HandleBusinessBuilt;
            if (follow)
                business.onBusinessBuilt += HandleBusinessBuilt;
        }
    }

    void HandleBusinessBuilt(Business business)
    {
        // Let go of the businesses first, so that the next one built doesn't restart the wait
        // again.
        FollowBuildings(false);
        QueueForTrade(false);
    }

    /// <summary>
    /// Moves the due time back: after 3 hours skipped, an offer due at 14:00 is due at 11:00. Does
    /// nothing unless a timer exists and a time is set.
    /// </summary>
    public void SkipTime(double hours)
    {
        if (_availableTradeData is not { Count: > 0 } || _tradeIntervalTimer == null || state.tradeSpawnTime == DateTime.MinValue)
            return;
        state.tradeSpawnTime = state.tradeSpawnTime.AddHours(-hours);
        ArmSpawnTimer(state.tradeSpawnTime);
    }

    public void HandleTradeAvailable()
    {
        // Past the last season the last one's trades are still known.
        if (_availableTradeData is not { Count: > 0 } || season == null)
            return;
        // The player is looking at this offer, so it stays and just the time for the next one
        // moves on.
        if (isTradeDialogOpen && state.currentTradeData != null)
        {
            SetTradeSpawnTime();
            ArmSpawnTimer(state.tradeSpawnTime);
            return;
        }

        var valid = GetValidTradeDatas();
        state.currentTradeData = valid.Count > 0 ? valid[Chance.Below(valid.Count)] : null;
        if (state.currentTradeData is not { } trade)
        {
            // QueueForTrade sets a new time before it looks at the timers. With the minimum date
            // that Reset leaves, the two methods would call each other without end.
            QueueForTrade(true);
            return;
        }
        SetTradeSpawnTime();
        // The character can't be null here, because IsValidTradeData refuses trades without one.
        onTradeAvailable?.Invoke(trade.tradeCharacter!);
    }

    public List<TradeData> GetValidTradeDatas() => (_availableTradeData ?? []).Where(IsValidTradeData).ToList();

    /// <summary>Doesn't check the player's currencies: the dialog does that.</summary>
    public bool IsValidTradeData(TradeData trade)
    {
        if (trade.removeFromPoolWhenComplete && state.HasCompletedTrade(trade))
            return false;
        var user = UserData.current!;
        if (trade.tradeCharacter is not { } character || !user.IsUnlocked(character.GetAssociatedUpgradeableType(), character))
            return false;
        // Ordinary characters trade while their business is built and active in the season;
        // special ones are exempt.
        if (character is CharacterData { specialCharacter: SpecialCharacter.None } person && !IsAtWork(person))
            return false;
        if (trade.givesAsset is { } given && !given.CanAwardCard(user.currentUserDataProgress))
            return false;
        // The trade takes a currency, so there are no cards to check.
        if (trade.takesAsset is not { } taken)
            return true;
        // Having the cards isn't enough for a business: the player must also have purchased it.
        return taken.IsUnlocked() && HasEnoughCards(trade)
            && (taken is not BusinessData business
                || user.GetUpgradeableFromData(UpgradeableType.Business, business) is AbstractBusiness { purchased: true });
    }

    static bool IsAtWork(CharacterData person) =>
        UserData.current!.GetBusinessWithAssociatedCharacter(person) is { isBuilt: true, businessData: { } business }
        && season?.IsBusinessActive(business) == true;

    public bool HasEnoughCards(TradeData trade) =>
        UserDataService.instance.cards!.GetCardAmount(trade.takesAsset?.GetLegacyCardType()) >= trade.takesQuantity;

    /// <summary>Makes exactly the trade that the player accepted, once, and only if it can still be paid.</summary>
    public bool CompleteTrade(TradeData? accepted)
    {
        // Completing a trade clears the current offer, so a second call with the same trade ends
        // here and pays nothing twice.
        if (accepted == null || state.currentTradeData != accepted || !UserDataService.instance.CanAffordTrade(accepted))
            return false;
        Exchange(accepted);
        state.CompleteTrade(accepted);
        onTradeComplete?.Invoke();

        foreach (var lane in UserData.current!.currentUserDataProgress!.goalStates)
            lane.tradesCompleted++;
        QueueForTrade(true);
        return true;
    }

    /// <summary>
    /// The payment is taken before the reward is given. Card quantities are cast to int, which cuts
    /// off fractions, so 2.9 moves 2 cards; currencies keep the full double.
    /// </summary>
    static void Exchange(TradeData trade)
    {
        const string source = "Trade";
        var service = UserDataService.instance;
        var taken = trade.takesAsset;
        if (taken != null)
            service.cards!.RemoveCards(taken.GetLegacyCardType(), (int)trade.takesQuantity, true, source, taken.GetDisplayName(),
                "liquor", "", Convert.ToInt32(trade.givesQuantity));
        else
            service.RemoveCurrency(trade.takesCurrency, trade.takesQuantity, new(source, trade.name));

        if (trade.givesAsset is { } given)
            service.cards!.AddCards(given, (int)trade.givesQuantity, true, source, trade.name);
        else
            service.AddCurrency(trade.givesCurrency, trade.givesQuantity, taken == null ? new(source, trade.name)
                : new(source, trade.name, "card", taken.GetLegacyCardType() ?? "", purchases: Convert.ToInt32(trade.takesQuantity)));
    }

    public void CancelTrade()
    {
        // This drops the object but not its saved name, which goes when QueueForTrade resets the
        // state. Nothing is recorded as completed, so the same trade can be offered again.
        state.CancelTrade();
        onTradeCancelled?.Invoke();
        QueueForTrade(true);
    }
}
