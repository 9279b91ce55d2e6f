/*
 * Turns one thing that happened in the game into the dictionary of values that is sent for it. A
 * caller creates an event, sets userData, may add currency entries, and calls GetEventData, which
 * has AddEventData fill a new dictionary. Subclasses hand their own keys to the constructor and
 * shape texts with Texts, ActionTexts and Entry. The two currency lists are shared with
 * subclasses, which may add entries or amend them until the data is read.
 */
namespace Gildenrow;

/// <summary>Something that happened in the game: a name, values, and what the player received and gave for it.</summary>
public class VantryEvent(string eventName, params (string key, object value)[] values)
{
    /// <summary>What the receiver keeps of a text, unless its key has a size of its own.</summary>
    protected const int FieldSize = 64;

    /// <summary>
    /// An entry stays open to change after it is added: ZRWVantryEvent puts a balance into the last
    /// one.
    /// </summary>
    protected readonly List<Dictionary<string, object?>> _currencyIn = [], _currencyOut = [];

    public string eventName { get; } = eventName;
    public IVantryUserData? userData { get; set; }

    /// <summary>
    /// Null becomes an empty text and a longer text loses its end: "abcdef" with a size of 4 gives
    /// "abcd". The size counts UTF-16 characters, not bytes.
    /// </summary>
    public static string FormatString(string? input, int fieldSize) =>
        input == null ? "" : input.Length > fieldSize ? input[..fieldSize] : input;

    public void AddCurrencyIn(string? currencyName, int amount, string? source, string? subsource, string? itemType, string? itemSubType,
        string? itemName, int numPurchases, int itemCountPerPurchase, string? displayName) => _currencyIn.Add(
        Entry(currencyName, amount, source, subsource, itemType, itemSubType, itemName, numPurchases, itemCountPerPurchase, displayName));

    public void AddCurrencyOut(string? currencyName, int amount, string? source, string? subsource, string? itemType, string? itemSubType,
        string? itemName, int numPurchases, int itemCountPerPurchase, string? displayName) => _currencyOut.Add(
        Entry(currencyName, amount, source, subsource, itemType, itemSubType, itemName, numPurchases, itemCountPerPurchase, displayName));

    // The lists are copied: a record is written later, and the sender may go on filling its event.
    public virtual void AddEventData(Dictionary<string, object> data)
    {
        data["event"] = eventName;
        // This throws when the user's id or level is missing, so GetEventData then returns nothing
        // at all.
        data["user"] = UserStats();
        // An empty list leaves its key out instead of sending an empty array.
        if (_currencyIn.Count > 0)
            data["currencyIn"] = _currencyIn.ToList();
        if (_currencyOut.Count > 0)
            data["currencyOut"] = _currencyOut.ToList();
        // These are written last, so a value keyed "event" or "user" would replace the one set
        // above.
        foreach (var (key, value) in values)
            data[key] = value;
    }

    public Dictionary<string, object> GetEventData()
    {
        var data = new Dictionary<string, object>();
        AddEventData(data);
        return data;
    }

    protected static (string, object)[] Texts(params (string key, string? value)[] texts) =>
        Array.ConvertAll(texts, static text => (text.key, (object)FormatString(text.value, FieldSize)));

    /// <summary>The keys of every event that is called "action".</summary>
    protected static (string, object)[] ActionTexts(string? actionName, string? source, string? subsource) =>
        string.IsNullOrEmpty(subsource)
            ? Texts(("name", actionName), ("source", source))
            : Texts(("name", actionName), ("source", source), ("subsource", subsource));

    /// <summary>
    /// Currency name, item subtype and display name are kept at full length; the other texts are
    /// cut to FieldSize.
    /// </summary>
    protected static Dictionary<string, object?> Entry(string? currencyName, int amount, string? source, string? subsource,
        string? itemType, string? itemSubType, string? itemName, int itemAmount, int itemCount, string? itemDisplayName) => new()
        {
            ["currencyName"] = currencyName ?? "",
            ["amount"] = amount,
            ["source"] = FormatString(source, FieldSize),
            ["subsource"] = FormatString(subsource, FieldSize),
            ["itemType"] = FormatString(itemType, FieldSize),
            ["itemSubType"] = itemSubType ?? "",
            ["itemName"] = FormatString(itemName, FieldSize),
            ["itemAmount"] = itemAmount,
            ["itemCount"] = itemCount,
            ["itemDisplayName"] = itemDisplayName ?? "",
        };

    Dictionary<string, object?> UserStats()
    {
        // Without user data the stats are empty, so the check below fails at "id".
        var stats = userData?.GetUserStats() ?? [];
        foreach (var key in (ReadOnlySpan<string>)["id", "level"])
        {
            if (stats.GetValueOrDefault(key) == null)
                throw new InvalidOperationException($"User stats are missing required key: {key}");
        }
        // Builds a new dictionary, which leaves the provider's stats untouched while float values
        // are widened to double.
        return stats.ToDictionary(static stat => stat.Key, static stat => stat.Value is float single ? (double)single : stat.Value);
    }
}
