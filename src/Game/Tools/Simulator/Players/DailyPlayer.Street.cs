namespace Gildenrow;

// What cash buys: businesses and automation as soon as he can, and of the rest the customers who pay back soonest.
sealed partial class DailyPlayer
{
    // Seconds. While a business or an automation is near, he takes only customers who pay back quickly.
    const double Near = 60, Quickly = 30;

    // Customers who take longer than this to pay back wait until nothing is left to collect.
    const double BeforeCollecting = 120;

    // A business that a goal names seems to pay back in this share of its time.
    const double GoalShare = 0.3;

    (SeasonData? season, List<Business> businesses) _street;

    /// <summary>The season's businesses, from the first upwards.</summary>
    List<Business> street
    {
        get
        {
            if (_street.season != season)
                _street = (season, [.. user.businesses!.Where(static business => season.IsBusinessActive(business.businessData))]);
            return _street.businesses;
        }
    }

    Business? nextBusiness => street.Find(static business => !business.isBuilt);

    int BuildBusiness()
    {
        if (nextBusiness is not { } business || user.idleCurrency < business.businessData!.buyingCost)
            return 0;
        if (business.purchased)
        {
            SimulatedBusiness.Build(business);
            return Bought(OneTap);
        }
        SimulatedBusiness.Purchase(business);
        return Bought(DialogTaps);
    }

    int Automate()
    {
        if (street.Find(static business => AutomationPrice(business) <= user.idleCurrency) is not { } business)
            return 0;
        SimulatedBusiness.Automate(business);
        return Bought(DialogTaps);
    }

    /// <summary>Infinity while more than cash is missing.</summary>
    static double AutomationPrice(Business business) =>
        !business.hasAutoCollect && business.isBuilt && EntryOf(business) is { doesMeetAutoCollectRequirements: true } entry
            ? entry.autoCollectPrice
            : double.PositiveInfinity;

    static ActiveBusinessData EntryOf(Business business) => season.GetActiveBusinessData(business.businessData)!;

    int BuyCustomersOrCollect()
    {
        var offer = BestCustomers();
        var isWorthIt = offer.business != null && (offer.paysBackIn <= Quickly || !IsSaving());
        if (!(isWorthIt && offer.paysBackIn <= BeforeCollecting) && FullestTill() is { } waiting)
        {
            SimulatedBusiness.CollectProduction(waiting);
            return OneTap;
        }
        if (!isWorthIt)
            return 0;
        BuyCustomers(offer.business!, offer.quantity, offer.cost);
        return Bought(OneTap);
    }

    (Business? business, int quantity, double cost, double paysBackIn) BestCustomers()
    {
        (Business? business, int, double, double paysBackIn) best = (null, 0, 0, double.PositiveInfinity);
        var (cash, goals) = (user.idleCurrency, lanes);
        foreach (var business in street)
        {
            if (!business.isBuilt)
                continue;
            var cost = MultiBuyService.GetMultipleLevelUpCost(MultiBuyState.Max, business, false, out var quantity);
            if (cost > cash)
                continue;
            // Every breakpoint at least doubles the payout.
            var level = business.level;
            var growth = (level + quantity) * (level + quantity == business.nextBreakpointLevel ? 2.0 : 1) / level - 1;
            var seconds = cost / (business.GetPotentialIdleCurrencyPerSecond() * growth) * (IsNamed(business, goals) ? GoalShare : 1);
            if (seconds < best.paysBackIn)
                best = (business, quantity, cost, seconds);
        }
        return best;
    }

    bool IsSaving()
    {
        var (income, wish) = (0.0, nextBusiness?.businessData!.buyingCost ?? double.PositiveInfinity);
        foreach (var business in street)
        {
            income += business.isBuilt ? business.GetPotentialIdleCurrencyPerSecond() : 0;
            wish = Math.Min(wish, AutomationPrice(business));
        }
        return wish - user.idleCurrency < Near * income;
    }

    // The business with the most cash waiting; one that a goal wants collected comes first.
    Business? FullestTill()
    {
        Business? fullest = null;
        foreach (var business in street)
        {
            if (!business.IsIdleCurrencyWaiting())
                continue;
            if (IsCollectedForGoal(business))
                return business;
            if (fullest == null || business.GetCurrentPayout() > fullest.GetCurrentPayout())
                fullest = business;
        }
        return fullest;
    }

    static bool IsCollectedForGoal(Business business) =>
        Array.Exists(lanes, goal => goal.goalTargetData?.businessToCollect == business.businessData);

    static bool IsNamed(Business business, Goal[] goals)
    {
        foreach (var goal in goals)
            if (goal.goalTargetData?.businessDataForLevelGoal == business.businessData)
                return true;
        return false;
    }

    static void BuyCustomers(Business business, int quantity, double cost)
    {
        var reachesBreakpoint = business.level + quantity == business.nextBreakpointLevel;
        business.AddCustomers(quantity, cost);
        report.AddEntry($"{quantity} CUSTOMERS bought for {business.GetDisplayName()}");
        if (reachesBreakpoint && EntryOf(business).breakpointCrateData is { } crate)
            Open(crate, $"business {business.dataName} reached breakpoint level {business.level}");
    }
}
