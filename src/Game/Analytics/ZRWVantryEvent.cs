/*
 * Extends the plain event with entries for the game's currencies, cards and shards, and with the
 * naming and number rules they need. Currencies go through the base class's Entry and then get a
 * balance if their kind is whole, while cards and shards go through VariableEntry, which takes a
 * balance as an argument. ContentName gives names their form for time-limited events. Cash amounts
 * of cash events are split into a base and an exponent, and the balances of currencies and cards
 * are read from the current user at the moment of the call.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>An event that knows the game's own currencies, cards and shards.</summary>
public class ZRWVantryEvent(string eventName, params (string key, object value)[] values) : VantryEvent(eventName, values)
{
    const string Balance = "currencyBalance";

    public void AddCurrencyIn(UserData.Currency currency, double amount, string? source, string? subsource, string? itemType,
        string? itemSubType, string? itemName, int numPurchases, int itemCountPerPurchase, string? itemDisplayName, bool isTimeLimitedEvent)
    {
        AddCurrencyIn(NameOf(currency, isTimeLimitedEvent), Truncate(amount), source, subsource, itemType, itemSubType, itemName,
            numPurchases, itemCountPerPurchase, itemDisplayName);
        // The index picks the entry that the call above has just appended, so nothing may be added
        // in between.
        AddCurrencyBalanceField(currency, _currencyIn[^1]);
    }

    public void AddCurrencyOut(UserData.Currency currency, double amount, string? source, string? subsource, string? itemType,
        string? itemSubType, string? itemName, int numPurchases, int itemCountPerPurchase, string? itemDisplayName, bool isTimeLimitedEvent)
    {
        AddCurrencyOut(NameOf(currency, isTimeLimitedEvent), Truncate(amount), source, subsource, itemType, itemSubType, itemName,
            numPurchases, itemCountPerPurchase, itemDisplayName);
        AddCurrencyBalanceField(currency, _currencyOut[^1]);
    }

    /// <summary>
    /// The balance is the number held now plus the amount, so it is the balance after the change
    /// only if the cards are not credited yet: 5 held and 3 received give 8.
    /// </summary>
    public void AddCardsIn(int amount, string? source, string? subsource, IProgressData dataAsset, string? itemName, int itemAmount,
        bool isTimeLimitedEvent) => AddEconomyVariableIn(ContentName("cards", isTimeLimitedEvent), amount, source, subsource,
        AssetName(dataAsset), itemName, itemAmount, CardsOf(dataAsset) + amount);

    /// <summary>
    /// Mirrors AddCardsIn: the amount is taken off the number held now, so call it before the cards
    /// are removed from the user.
    /// </summary>
    public void AddCardsOut(int amount, string? source, string? subsource, IUpgradeable cardAssociation, string? itemName, int itemAmount,
        bool isTimeLimitedEvent) => AddEconomyVariableOut(ContentName("cards", isTimeLimitedEvent), amount, source, subsource,
        AssetName(cardAssociation.GetDataAsset()), itemName, itemAmount, CardsOf(cardAssociation.GetDataAsset()) - amount);

    /// <summary>
    /// The caller supplies the balance here; it is passed on without adding the amount.
    /// </summary>
    public void AddShardsIn(IShardData shardData, int amount, int currencyBalance, string? source, string? subsource, string? itemName,
        int itemAmount) => AddEconomyVariableIn(shardData.GetVantryCurrencyName(), amount, source, subsource, shardData.GetShardType(),
        itemName, itemAmount, currencyBalance);

    public void AddShardsOut(IShardData shardData, int amount, int currencyBalance, string? source, string? subsource, string? itemName,
        int itemAmount, bool isTimeLimitedEvent = false) => AddEconomyVariableOut(shardData.GetVantryCurrencyName(), amount, source,
        subsource, shardData.GetShardType(), itemName, itemAmount, currencyBalance);

    public void AddEconomyVariableIn(string currencyName, int amount, string? source, string? subsource, string? itemType, string? itemName,
        int itemAmount, int currencyBalance) =>
        _currencyIn.Add(VariableEntry(currencyName, amount, source, subsource, itemType, itemName, itemAmount, currencyBalance));

    public void AddEconomyVariableOut(string currencyName, int amount, string? source, string? subsource, string? itemType,
        string? itemName, int itemAmount, int currencyBalance) =>
        _currencyOut.Add(VariableEntry(currencyName, amount, source, subsource, itemType, itemName, itemAmount, currencyBalance));

    /// <summary>Cash grows beyond every number type that the receiver knows: a base of 999 at most and a power of ten.</summary>
    public static float SplitDoubleIntoComponents(double amount, out int exponent)
    {
        exponent = 0;
        // 1,234,567 becomes 1234.567 and then 1.234567, with an exponent of 6. Exactly 999 stays
        // whole, while 999.5 becomes 0.9995 with an exponent of 3. Infinity would never shrink, so
        // the finite check ends the loop.
        while (amount > 999 && double.IsFinite(amount))
        {
            amount /= 1000;
            exponent += 3;
        }
        return (float)amount;
    }

    /// <summary>What was handed out, in one line: "daze coins,10|Dakko card,3|".</summary>
    public static string GenerateRewardString(double cashReward, IEnumerable<CrateItemDataBase> rewards)
    {
        // Cash of zero or less gets no part, so without rewards the result is an empty text.
        var text = cashReward > 0 ? $"cash,{FormattingUtilities.GetFormattedNumber(cashReward, true, true, 3, true, false)}|" : "";
        foreach (var reward in rewards)
            text += string.Create(CultureInfo.InvariantCulture, $"{GetRewardName(reward)},{reward.generatedQuantity:F0}|");
        return text;
    }

    /// <summary>
    /// The currency test comes first and wins over the content type; only items without a known
    /// currency reach the other cases.
    /// </summary>
    public static string GetRewardName(CrateItemDataBase item) => item.GetCrateContentType() switch
    {
        _ when CurrencyKind.Find(item.GetCurrencyType()) is { } money => money.words.reward,
        CrateContentType.Card => item.GetRewardName() + " card",
        CrateContentType.Character => item.GetRewardName() + " character",
        CrateContentType.Costume or CrateContentType.Repeater or CrateContentType.Avatar => item.GetRewardName(),
        CrateContentType.Shard => item.GetDataName(),
        _ => "unknown",
    };

    /// <summary>
    /// Turns "cards" into "eventCards". The name must not be empty, as its first character is read.
    /// </summary>
    public static string PrefixCurrencyForTimeLimitedEvent(string name) => "event" + char.ToUpperInvariant(name[0]) + name[1..];

    public static string ContentName(string name, bool isTimeLimitedEvent) =>
        isTimeLimitedEvent ? PrefixCurrencyForTimeLimitedEvent(name) : name;

    /// <summary>
    /// The exponent is set while the first element is evaluated and read by the second, so their
    /// order matters. An amount of 1,234,567 gives "1.235" and 6; the invariant culture keeps the
    /// decimal point the same on every device.
    /// </summary>
    protected static (string, object)[] Cash(double amount, string? source, string? subsource, string? itemType, string? itemName,
        int itemAmount) =>
    [
        ("amount_base", SplitDoubleIntoComponents(amount, out var exponent).ToString("F3", CultureInfo.InvariantCulture)),
        ("amount_exp", exponent),
        .. Texts(("source", source), ("subsource", subsource), ("item_type", itemType), ("item_name", itemName)),
        ("item_amount", itemAmount),
    ];

    /// <summary>
    /// The enum member's name is what gets sent, so renaming a member changes the data.
    /// </summary>
    static string NameOf(UserData.Currency currency, bool isTimeLimitedEvent) =>
        ContentName(currency.ToString().ToLowerInvariant(), isTimeLimitedEvent);

    /// <summary>
    /// Clamping before the cast keeps large amounts in range: 3e9 becomes 2147483647. The fraction
    /// is dropped toward zero, so 12.9 gives 12.
    /// </summary>
    static int Truncate(double amount) => (int)Math.Clamp(amount, int.MinValue, int.MaxValue);

    /// <summary>
    /// An asset's own name is preferred to its data name; null data gives null, which Entry turns
    /// into an empty text.
    /// </summary>
    static string? AssetName(IProgressData? data) => data is Asset asset ? asset.name : data?.GetDataName();

    /// <summary>
    /// Counts as 0 when there is no current user or no card data.
    /// </summary>
    static int CardsOf(IProgressData? data) => UserDataService.current?.cards?.GetCardAmount(data?.GetLegacyCardType()) ?? 0;

    static void AddCurrencyBalanceField(UserData.Currency currency, Dictionary<string, object?> entry)
    {
        // Kinds that aren't whole get no balance key. The balance is the user's present one,
        // without the entry's amount worked in, and 0 if there is no user.
        if (CurrencyKind.Find(currency) is { isWhole: true } kind)
            entry[Balance] = Math.Truncate(UserData.current is { } user ? kind.balance(user) : 0);
    }

    static Dictionary<string, object?> VariableEntry(string currencyName, int amount, string? source, string? subsource, string? itemType,
        string? itemName, int itemAmount, int currencyBalance)
    {
        // The item name is passed as empty and set below, which keeps it at full length; Entry
        // would cut it to 64 characters.
        var entry = Entry(currencyName, amount, source, subsource, itemType, "", "", itemAmount, 0, "");
        entry["itemName"] = itemName ?? "";
        entry[Balance] = currencyBalance;
        return entry;
    }
}
