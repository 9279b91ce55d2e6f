/*
 * Tap tries its steps in a fixed order and stops at the first that returns true, so one call makes
 * at most one purchase or claim. Each step checks for itself whether it can act and otherwise
 * returns false. Everything is read afresh from the current user and season, and no plan is kept
 * between taps. Tap doesn't move on to the next season: the caller watches hasWonSeason and calls
 * StartNextSeason.
 */
namespace Gildenrow;

/// <summary>
/// Taps by a simple rule: takes what is won, buys new shops, automation and upgrades as soon as it can, and gives the rest
/// to the customers who pay back soonest. Saves only for what is near.
/// </summary>
public sealed class GreedyPlayer(Action<string> tell)
{
    /// <summary>
    /// Both are in seconds: Near is how much income may be missing for a wish worth saving for,
    /// Soon how fast customers must pay back.
    /// </summary>
    const double Near = 60, Soon = 120;

    static UserData user => UserData.current!;
    static GoalService goals => GoalService.instance;
    static IEnumerable<Business> street => user.businesses!.Where(business => Season.IsBusinessActive(business.businessData));
    static SeasonData Season => SeasonService.instance.currentSeasonData!;

    /// <summary>
    /// A season without a goal count can't be won.
    /// </summary>
    public bool hasWonSeason => Season.goalsUntilComplete > 0 && user.goal >= Season.goalsUntilComplete;

    /// <summary>One tap.</summary>
    public void Tap()
    {
        // Customers that pay back soon go before collecting. Only when nothing at all was done may
        // slower ones be bought.
        if (!(Claim() || Build() || Automate() || Upgrade() || OpenFreeTrunk() || Trade() || AddCustomers(Soon) || Collect()))
            AddCustomers(double.PositiveInfinity);
    }

    public void StartNextSeason()
    {
        UserDataService.instance.ResetOnAscension(1);
        tell($"season {user.seasonIndex + 1}");
    }

    static bool Claim()
    {
        if (goals.GetClaimableGoal() is not { goalTargetData: { } definition } goal)
            return false;
        goals.GiveAwardsForGoal(definition, "Goal Reward", definition.name);
        goals.CompleteGoal(goal, alreadySimulated: true);
        return true;
    }

    static bool OpenFreeTrunk()
    {
        var trunk = Season.seasonCrates.Find(offer => offer.crateData?.crateType == CrateType.Timer)?.crateData;
        if (trunk == null || UserDataService.instance.timeUntilFreeCrate > TimeSpan.Zero)
            return false;
        UserDataService.instance.AddCrate(CrateType.Timer, 1);
        goals.GiveAwardsForCrate(trunk, "Store", trunk.name);
        return true;
    }

    static bool Collect()
    {
        // One business for each tap, the one with the largest payout waiting.
        if (street.Where(business => business.IsIdleCurrencyWaiting()).MaxBy(business => business.GetCurrentPayout()) is not { } business)
            return false;
        business.CollectProduction(true);
        // Production is started again at once, so the business doesn't stand idle until a later
        // tap.
        business.StartProduction();
        return true;
    }

    bool Build()
    {
        // Only the first unbuilt business on the street counts; a later one isn't bought ahead of
        // it.
        if (street.FirstOrDefault(business => !business.isBuilt) is not { } business || user.idleCurrency < business.businessData!.buyingCost)
            return false;
        if (business.purchased)
            business.Build(true);
        else
            business.Purchase();
        tell($"{business.dataName} built");
        return true;
    }

    bool Automate()
    {
        // CanAutomate is enough to make a wish to save for; buying needs canPurchaseAutoCollect as
        // well.
        if (street.FirstOrDefault(CanAutomate) is not { } business || !Entry(business).canPurchaseAutoCollect)
            return false;
        business.PurchaseAutoCollect();
        tell($"{business.dataName} automated");
        return true;
    }

    static bool CanAutomate(Business business) =>
        business.isBuilt && !business.hasAutoCollect && Entry(business).doesMeetAutoCollectRequirements;

    static ActiveBusinessData Entry(Business business) => Season.GetActiveBusinessData(business.businessData)!;

    static bool Upgrade()
    {
        // The order is the preference: characters, then repeaters, then businesses, and the first
        // affordable one is taken.
        var owned = user.characters!.Concat<IUpgradeable>(user.repeaters!).Concat(street);
        if (owned.FirstOrDefault(user.CanAffordUpgrade) is not { } upgradeable)
            return false;
        upgradeable.Upgrade();
        return true;
    }

    // Only for a goal, or out of plenty: what is traded away is missing for upgrades.
    static bool Trade()
    {
        if (user.currentUserDataProgress!.tradeState.currentTradeData is not { } trade)
            return false;
        Goal[] lanes = [goals.easyGoal, goals.mediumGoal, goals.hardGoal];
        var isWanted = lanes.Any(static goal => goal.goalTargetType == GoalTargetType.DoTrades);
        // A trade that takes 10 needs 20 in hand, unless a current goal asks for trades.
        if ((isWanted || Held(trade) >= 2 * trade.takesQuantity) && TradeService.instance.CompleteTrade(trade))
            return true;
        // An unwanted or failed trade is cancelled, and false lets the same tap go on to
        // customers.
        TradeService.instance.CancelTrade();
        return false;
    }

    /// <summary>
    /// A trade takes either a card, counted in the card collection, or a currency.
    /// </summary>
    static double Held(TradeData trade) => trade.takesAsset is { } asset
        ? UserDataService.instance.cards!.GetCardAmount(asset.GetLegacyCardType()) : user.GetCurrencyQuantity(trade.takesCurrency);

    static bool AddCustomers(double patience)
    {
        var built = street.Where(business => business.isBuilt).ToList();
        var income = built.Sum(business => business.GetPotentialIdleCurrencyPerSecond());
        // At an income of 10 a second, a wish that is 500 short is near, as 500 is less than 600.
        // Patience then falls to 30 seconds, even for the last resort that otherwise takes any
        // offer.
        if (Wishes().Any(price => price - user.idleCurrency < Near * income))
            patience = Math.Min(patience, Near / 2);

        var offers = built.Select(business =>
        {
            var cost = MultiBuyService.GetMultipleLevelUpCost(MultiBuyState.Max, business, true, out var quantity);
            var factor = business.level + quantity == business.nextBreakpointLevel ? 2 : 1;
            // Seconds until the cost is earned back, taking income as proportional to level. At
            // level 10 with 5 a second, 5 more customers for 100 add 2.5 a second and pay back in
            // 40; if they reach the breakpoint, the gain counts double and it is 20.
            return (business, quantity, cost, paysBack: cost * business.level / (business.GetPotentialIdleCurrencyPerSecond() * quantity * factor));
        });
        var best = offers.Where(offer => offer.cost <= user.idleCurrency).OrderBy(offer => offer.paysBack).FirstOrDefault();
        // With no affordable offer the tuple is empty and its business null.
        if (best.business == null || best.paysBack > patience)
            return false;

        // Worked out before the purchase, which changes the level it compares.
        var reachesMilestone = best.business.level + best.quantity == best.business.nextBreakpointLevel;
        best.business.AddCustomers(best.quantity, best.cost);
        if (reachesMilestone)
            goals.GiveAwardsForCrate(Entry(best.business).breakpointCrateData, "Breakpoint", best.business.dataName!);
        return true;
    }

    /// <summary>
    /// Prices worth saving for: the next business to build, and automation wherever its
    /// requirements are met.
    /// </summary>
    static IEnumerable<double> Wishes()
    {
        if (street.FirstOrDefault(business => !business.isBuilt) is { } next)
            yield return next.businessData!.buyingCost;
        foreach (var business in street.Where(CanAutomate))
            yield return Entry(business).autoCollectCost!.Evaluate();
    }
}
