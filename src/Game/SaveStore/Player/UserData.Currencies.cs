/*
 * Answers whether the player can pay and moves amounts in and out of the balances. Calls that name
 * a currency look up its CurrencyKind and use that kind's delegates; the methods for idle, soft
 * and hard currency do the arithmetic themselves. Those refuse a non-finite amount through
 * IsAmount before they touch anything, so counters and balance change together or not at all. Idle
 * and soft currency belong to the progression passed in, while the hard balance is the account's
 * own.
 */
namespace Gildenrow;

// Plain arithmetic on the balances. Nothing here checks that the player can pay: callers ask first.
public sealed partial class UserData
{
    public double GetCurrencyQuantity(Currency currencyType) => CurrencyKind.Find(currencyType)?.balance(this) ?? 0;

    /// <summary>
    /// An unknown currency is not affordable, even at a price of 0. A NaN price is refused too,
    /// since each comparison with NaN is false.
    /// </summary>
    public bool CanAfford(Currency currencyType, double currencyAmount) =>
        CurrencyKind.Find(currencyType) is { } kind && currencyAmount <= kind.balance(this);

    /// <summary>
    /// No costs at all means no upgrade. A part that costs 0 or less is skipped, so it cannot block
    /// the upgrade; the others must be covered in full, an exact match included.
    /// </summary>
    public bool CanAffordUpgrade(IUpgradeable cardUpgradeable) =>
        cardUpgradeable.GetUpgradeCosts() is { } costs
        && (costs.cards <= 0 || cardUpgradeable.GetNumberOfOwnedCards() >= costs.cards)
        && (costs.softCurrency <= 0 || softCurrency >= costs.softCurrency)
        && (costs.idleCurrency <= 0 || idleCurrency >= costs.idleCurrency);

    /// <summary>A price below one coin still costs one.</summary>
    public static int CastDazecoinCurrencyToInt(double amount) =>
        amount is > 0 and < 1 ? 1 : (int)Math.Clamp(amount, int.MinValue, int.MaxValue);

    /// <summary>An infinite or NaN amount would spoil a balance for good, so it is logged and refused.</summary>
    public static bool IsAmount(double amount)
    {
        if (double.IsFinite(amount))
            return true;
        Log.Error($"UserData: {amount} is no amount of a currency.");
        return false;
    }

    /// <summary>
    /// An unknown currency is passed over without an error, and no balance changes.
    /// </summary>
    public void AddCurrency(Currency currencyType, double amount, UserProgressData? userProgressData) =>
        CurrencyKind.Find(currencyType)?.add(this, amount, userProgressData);

    public void RemoveCurrency(Currency currencyType, double amount, UserProgressData? userProgressData) =>
        CurrencyKind.Find(currencyType)?.remove(this, amount, userProgressData);

    /// <summary>The counters are raised before the cash, so that listeners of the cash see up-to-date goals.</summary>
    public void AddIdleCurrency(double amount, UserProgressData userProgressData)
    {
        if (!IsAmount(amount))
            return;
        userProgressData.cashEarnedSinceAscension += amount;
        userProgressData.lifeTimeCashEarned += amount;
        foreach (var lane in userProgressData.goalStates)
            lane.cashCollected += amount;
        userProgressData.cash += amount;
    }

    public void RemoveIdleCurrency(double amount, UserProgressData userProgressData)
    {
        // Spending lowers only the balance; the earned totals and the goals' collected cash stay
        // as they are.
        if (IsAmount(amount))
            userProgressData.cash -= amount;
    }

    public void AddSoftCurrency(double amount, UserProgressData userProgressData)
    {
        if (!IsAmount(amount))
            return;
        // The fraction is dropped once and the same whole is used for goals and balance, so they
        // agree: 2.9 adds 2 to each.
        var whole = Math.Truncate(amount);
        foreach (var lane in userProgressData.goalStates)
            lane.liquorCollected += whole;
        userProgressData.liquors += whole;
    }

    public void RemoveSoftCurrency(double amount, UserProgressData userProgressData)
    {
        if (!IsAmount(amount))
            return;
        var whole = Math.Truncate(amount);
        foreach (var lane in userProgressData.goalStates)
            lane.liquorSpent += whole;
        userProgressData.liquors -= whole;
    }

    public void AddHardCurrency(double amount)
    {
        if (IsAmount(amount))
            dazeVodaz += Math.Truncate(amount);
    }

    public void RemoveHardCurrency(double amount)
    {
        if (IsAmount(amount))
            SpendDazecoins(Math.Truncate(amount));
    }

    internal void SpendDazecoins(double whole)
    {
        // Goals count first, so listeners of the balance see them up to date. This needs an active
        // progression: without one it throws before the balance is touched.
        foreach (var lane in active.goalStates)
            lane.dazeVodazSpent += whole;
        dazeVodaz -= whole;
    }
}
