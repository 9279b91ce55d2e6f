using System.Globalization;

namespace Gildenrow;

/// <summary>Tells who plays; the figures "id" and "level" are always among the stats.</summary>
public interface IVantryUserData
{
    Dictionary<string, object?> GetUserStats();
}

/// <summary>Something that happened in the game: a name, values, and what the player received and gave for it.</summary>
public class VantryEvent(string eventName, params (string key, object value)[] values)
{
    protected readonly List<Dictionary<string, object?>> _currencyIn = [], _currencyOut = [];

    public string eventName { get; } = eventName;
    public IVantryUserData? userData { get; set; }

    public static string FormatString(string? input, int fieldSize) =>
        input == null ? "" : input.Length > fieldSize ? input[..fieldSize] : input;

    public virtual void AddEventData(Dictionary<string, object> data)
    {
        data["event"] = eventName;
        data["user"] = UserStats();
        if (_currencyIn.Count > 0)
            data["currencyIn"] = _currencyIn;
        if (_currencyOut.Count > 0)
            data["currencyOut"] = _currencyOut;
        foreach (var (key, value) in values)
            data[key] = value;
    }

    public Dictionary<string, object> GetEventData()
    {
        var data = new Dictionary<string, object>();
        AddEventData(data);
        return data;
    }

    Dictionary<string, object?> UserStats()
    {
        var stats = userData?.GetUserStats() ?? [];
        foreach (var key in new[] { "id", "level" })
            if (stats.GetValueOrDefault(key) == null)
                throw new InvalidOperationException($"User stats are missing required key: {key}");
        return stats.ToDictionary(stat => stat.Key, stat => stat.Value is float single ? (double)single : stat.Value);
    }
}

/// <summary>An event that knows the game's own currencies, cards and shards.</summary>
public class ZRWVantryEvent(string eventName, params (string key, object value)[] values) : VantryEvent(eventName, values)
{
    const int TextSize = 64;

    public void AddCurrencyIn(UserData.Currency currency, double amount, string? source, string? subsource, string? itemType, string? itemSubType,
        string? itemName, int numPurchases, int itemCountPerPurchase, string? itemDisplayName, bool isTimeLimitedEvent) =>
        _currencyIn.Add(CurrencyEntry(currency, amount, source, subsource, itemType, itemSubType, itemName, numPurchases, itemCountPerPurchase, itemDisplayName, isTimeLimitedEvent));

    public void AddCurrencyOut(UserData.Currency currency, double amount, string? source, string? subsource, string? itemType, string? itemSubType,
        string? itemName, int numPurchases, int itemCountPerPurchase, string? itemDisplayName, bool isTimeLimitedEvent) =>
        _currencyOut.Add(CurrencyEntry(currency, amount, source, subsource, itemType, itemSubType, itemName, numPurchases, itemCountPerPurchase, itemDisplayName, isTimeLimitedEvent));

    public void AddCardsIn(int amount, string? source, string? subsource, IProgressData dataAsset, string? itemName, int itemAmount, bool isTimeLimitedEvent) =>
        _currencyIn.Add(Entry(ContentName("cards", isTimeLimitedEvent), amount, source, subsource, dataAsset.GetDataName(), "", itemName, itemAmount, 0, "", CardsOf(dataAsset) + amount));

    public void AddCardsOut(int amount, string? source, string? subsource, IUpgradeable cardAssociation, string? itemName, int itemAmount, bool isTimeLimitedEvent) =>
        _currencyOut.Add(Entry(ContentName("cards", isTimeLimitedEvent), amount, source, subsource, cardAssociation.GetDataAsset()?.GetDataName(), "", itemName, itemAmount, 0, "", cardAssociation.GetNumberOfOwnedCards() - amount));

    public void AddShardsIn(IShardData shardData, int amount, int currencyBalance, string? source, string? subsource, string? itemName, int itemAmount) =>
        _currencyIn.Add(Entry(shardData.GetVantryCurrencyName(), amount, source, subsource, shardData.GetShardType(), "", itemName, itemAmount, 0, "", currencyBalance));

    public void AddShardsOut(IShardData shardData, int amount, int currencyBalance, string? source, string? subsource, string? itemName, int itemAmount, bool isTimeLimitedEvent = false) =>
        _currencyOut.Add(Entry(shardData.GetVantryCurrencyName(), amount, source, subsource, shardData.GetShardType(), "", itemName, itemAmount, 0, "", currencyBalance));

    /// <summary>Cash grows beyond every number type that the receiver knows: a base below 1000 and a power of ten.</summary>
    public static float SplitDoubleIntoComponents(double amount, out int exponent)
    {
        exponent = 0;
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
        var text = cashReward > 0 ? $"cash,{FormattingUtilities.GetFormattedNumber(cashReward, true, true, 3, true, false)}|" : "";
        foreach (var reward in rewards)
            text += string.Create(CultureInfo.InvariantCulture, $"{GetRewardName(reward)},{reward.generatedQuantity:F0}|");
        return text;
    }

    public static string GetRewardName(CrateItemDataBase item) => item.GetCrateContentType() switch
    {
        CrateContentType.Cash => "cash",
        CrateContentType.DazeVodaz => "daze coins",
        CrateContentType.Liquors => "liquors",
        CrateContentType.Card => item.GetRewardName() + " card",
        CrateContentType.Character => item.GetRewardName() + " character",
        CrateContentType.Costume or CrateContentType.Repeater or CrateContentType.Avatar => item.GetRewardName(),
        CrateContentType.Shard => item.GetDataName(),
        _ => "unknown",
    };

    public static string ContentName(string name, bool isTimeLimitedEvent) =>
        isTimeLimitedEvent ? "event" + char.ToUpperInvariant(name[0]) + name[1..] : name;

    static int CardsOf(IProgressData data) => UserDataService.instance?.cards?.GetCardAmount(data.GetLegacyCardType()) ?? 0;

    static Dictionary<string, object?> CurrencyEntry(UserData.Currency currency, double amount, string? source, string? subsource, string? itemType,
        string? itemSubType, string? itemName, int numPurchases, int itemCountPerPurchase, string? itemDisplayName, bool isTimeLimitedEvent) =>
        Entry(ContentName(currency.ToString().ToLowerInvariant(), isTimeLimitedEvent), (int)Math.Clamp(amount, int.MinValue, int.MaxValue),
            source, subsource, itemType, itemSubType, itemName, numPurchases, itemCountPerPurchase, itemDisplayName, currency switch
            {
                UserData.Currency.DazeVodaz => Math.Truncate(UserData.current?.dazeVodaz ?? 0),
                UserData.Currency.Liquor => Math.Truncate(UserData.current?.softCurrency ?? 0),
                _ => null,
            });

    static Dictionary<string, object?> Entry(string name, int amount, string? source, string? subsource, string? itemType, string? itemSubType,
        string? itemName, int itemAmount, int itemCount, string? itemDisplayName, double? balance)
    {
        var entry = new Dictionary<string, object?>
        {
            ["currencyName"] = name,
            ["amount"] = amount,
            ["source"] = FormatString(source, TextSize),
            ["subsource"] = FormatString(subsource, TextSize),
            ["itemType"] = FormatString(itemType, TextSize),
            ["itemSubType"] = itemSubType ?? "",
            ["itemName"] = FormatString(itemName, TextSize),
            ["itemAmount"] = itemAmount,
            ["itemCount"] = itemCount,
            ["itemDisplayName"] = itemDisplayName ?? "",
        };
        if (balance != null)
            entry["currencyBalance"] = balance;
        return entry;
    }

    protected static (string, object)[] Texts(params (string key, string? value)[] texts) =>
        texts.Select(text => (text.key, (object)FormatString(text.value, TextSize))).ToArray();

    protected static (string, object)[] Cash(double amount, string? source, string? subsource, string? itemType, string? itemName, int itemAmount)
    {
        var single = SplitDoubleIntoComponents(amount, out var exponent);
        return [("amount_base", single.ToString("F3", CultureInfo.InvariantCulture)), ("amount_exp", exponent),
            .. Texts(("source", source), ("subsource", subsource), ("item_type", itemType), ("item_name", itemName)), ("item_amount", itemAmount)];
    }
}
