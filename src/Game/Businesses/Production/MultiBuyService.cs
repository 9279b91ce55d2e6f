/*
 * Works out how many customers a tap buys and the total price, in a mode that is kept in the
 * preferences. GetCost leads through GetMultipleLevelUpCost to FindMax, which adds up single
 * prices from Price as long as the money lasts. Prices are cached in a static dictionary that
 * isn't checked for age, so after a change to what they depend on, ClearCachedLevelUpPrices or
 * ForgetPrices has to be called.
 */
namespace Gildenrow;

/// <summary>
/// Stored in the preferences as numbers, so reordering the values would change the meaning of a
/// saved choice.
/// </summary>
public enum MultiBuyState { x1, Max }

/// <summary>How many customers one tap buys, and what they cost.</summary>
public class MultiBuyService : ServiceBase, IResettable
{
    const string STATE_MAIN_GAME_KEY = "MultiBuyServiceMainGame";
    const string STATE_EVENT_KEY = "MultiBuyServiceEvent";

    /// <summary>
    /// Economy ID, then the level the customer brings the business to, then the price.
    /// </summary>
    static readonly Dictionary<int, Dictionary<int, double>> _cachedLevelUpPricesPerBusiness = [];

    public event Action? OnMultiBuyStateChanged;

    /// <summary>Null before its scene is there.</summary>
    public static MultiBuyService? current
    {
        get
        {
            // Getting the service also registers it for reset, which matters because the static
            // prices outlive the service of a scene.
            var service = InScene<MultiBuyService>.current;
            service?.RegisterForReset();
            return service;
        }
    }

    public static MultiBuyService instance => current ?? throw new MissingInstanceException(typeof(MultiBuyService));

    public string MultiBuyText { get; private set; } = "";

    public MultiBuyState multiBuyState
    {
        get => (MultiBuyState)Preferences.GetNumber(stateKey);
        set => Preferences.SetNumber(stateKey, (int)value);
    }

    /// <summary>
    /// Main game and event each remember their own mode, so a switch of content can change the mode
    /// without an announcement; UpdateText then brings the text in line.
    /// </summary>
    static string stateKey =>
        UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent ? STATE_EVENT_KEY : STATE_MAIN_GAME_KEY;

    public override void Initialize()
    {
        InitLogBreadCrumb("MultiBuyService");
        base.Initialize();
        Announce();
    }

    /// <summary>The cached prices belong to this save, and a reset may load another account's.</summary>
    public void Reset() => _cachedLevelUpPricesPerBusiness.Clear();

    public void Next()
    {
        multiBuyState = multiBuyState == MultiBuyState.x1 ? MultiBuyState.Max : MultiBuyState.x1;
        Announce();
    }

    void Announce()
    {
        // The text comes first, so listeners already read the new one.
        UpdateText();
        OnMultiBuyStateChanged?.Invoke();
    }

    public void UpdateText() => MultiBuyText = multiBuyState == MultiBuyState.Max ? "MAX" : "x1";

    public void ClearCachedLevelUpPrices()
    {
        _cachedLevelUpPricesPerBusiness.Clear();
        // The mode is the same, but listeners are told so that they ask for the prices again.
        Announce();
    }

    public static void ForgetPrices(AbstractBusiness business) =>
        _cachedLevelUpPricesPerBusiness.Remove(business.GetEconomyID());

    public double GetCost(Business business, bool withIdleCurrencyOffset, out int quantity) =>
        GetMultipleLevelUpCost(multiBuyState, business, withIdleCurrencyOffset, out quantity);

    /// <summary>MAX stops at the next milestone, and offers one customer when not even that one can be paid.</summary>
    public static double GetMultipleLevelUpCost(MultiBuyState mode, Business business, bool withIdleCurrencyOffset, out int numberOfLevels)
    {
        numberOfLevels = 1;
        if (mode == MultiBuyState.x1)
            return GetLevelUpTotalCost(business, 1);
        // At level 18 with the next breakpoint at 25, at most 7 are bought. When no breakpoint
        // lies ahead, the money alone sets the limit.
        var untilBreakpoint = business.nextBreakpointLevel - business.level;
        return FindMax(business, withIdleCurrencyOffset, out numberOfLevels, untilBreakpoint > 0 ? untilBreakpoint : int.MaxValue);
    }

    public static int GetNumberAvailableLevelUps(MultiBuyState mode, Business business, bool withIdleCurrencyOffset)
    {
        // The offer can be a single customer who is too expensive, so the cost is compared with
        // the money once more.
        var cost = GetMultipleLevelUpCost(mode, business, withIdleCurrencyOffset, out var quantity);
        return cost <= Money(withIdleCurrencyOffset) ? quantity : 0;
    }

    /// <summary>
    /// Adds the prices of the next levels without looking at the money; one price that can't be had
    /// makes the whole sum infinite.
    /// </summary>
    public static double GetLevelUpTotalCost(Business business, int numberOfTimes)
    {
        var total = 0.0;
        for (var i = 1; i <= numberOfTimes; i++)
            total += Price(business, business.level + i);
        return total;
    }

    /// <summary>
    /// The first customer is taken unchecked. With 30 to spend and prices of 10, 12 and 15, the
    /// total goes from 10 to 22 and stops before 37, giving 2 customers.
    /// </summary>
    static double FindMax(Business business, bool withIdleCurrencyOffset, out int quantity, int maxQuantity)
    {
        var money = Money(withIdleCurrencyOffset);
        var level = business.level;
        var total = Price(business, level + 1);
        quantity = 1;
        while (quantity < maxQuantity && total + Price(business, level + quantity + 1) is var next && next <= money
            // Even endless cash buys nobody whose price is beyond all numbers.
            && double.IsFinite(next))
        {
            total = next;
            quantity++;
        }
        return total;
    }

    static double Money(bool withIdleCurrencyOffset) => withIdleCurrencyOffset
        ? UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.Cash)
        : UserData.current!.idleCurrency;

    /// <summary>Of the customer who brings the business to this level. A formula that failed sells nothing.</summary>
    static double Price(Business business, int level)
    {
        var id = business.GetEconomyID();
        if (!_cachedLevelUpPricesPerBusiness.TryGetValue(id, out var prices))
            _cachedLevelUpPricesPerBusiness[id] = prices = [];
        if (prices.TryGetValue(level, out var price))
            return price;
        // Rounded up, so 12.3 costs 13. Zero, negative and not-a-number results fail the
        // comparison and aren't cached, so the formula is asked again next time.
        price = Math.Ceiling(business.GetLevelUpgradeCost(level, 1));
        return price > 0 ? prices[level] = price : double.PositiveInfinity;
    }
}
