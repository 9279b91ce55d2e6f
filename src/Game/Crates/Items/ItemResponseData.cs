using System.Globalization;

namespace Gildenrow;

/// <summary>One reward as the server writes it, not yet interpreted.</summary>
public sealed class ItemResponseData(string rewardType, string cardType, string gameType, string dataId, string displayName, double count)
{
    public string rewardType = rewardType, cardType = cardType, gameType = gameType, dataId = dataId, displayName = displayName;
    public double count = count;

    public ItemResponseData() : this("", "", "", "", "", 0)
    {
    }

    /// <summary>Throws when one of the six keys is missing or has no value, or when the count is no number.</summary>
    public ItemResponseData(JsonData item) : this(Text(item, "rewardType"), Text(item, "cardType"), Text(item, "gameType"),
        Text(item, "dataId"), Text(item, "displayName"),
        double.Parse(Text(item, "count"), NumberStyles.Float, CultureInfo.InvariantCulture))
    {
    }

    static string Text(JsonData item, string key) =>
        item[key].IsInitialized() ? item[key].ToString() : throw new FormatException($"The reward's \"{key}\" has no value.");
}
