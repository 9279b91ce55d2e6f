using System.Globalization;

namespace Gildenrow;

/// <summary>Reads rewards as the server writes them.</summary>
public static class RewardParserUtility
{
    public static Reward ParseReward(JsonData item) => new(
        ParseRewardType(item["rewardType"].ToString()), ParseCardType(item["cardType"].ToString()), ParseContentMode(item["gameType"].ToString()),
        item["dataId"].ToString(), item["displayName"].ToString(), double.Parse(item["count"].ToString(), NumberStyles.Float, CultureInfo.InvariantCulture));

    public static RewardType ParseRewardType(string text) => Parse(text, RewardType.None);
    public static CardType ParseCardType(string text) => Parse(text, CardType.None);

    public static UserData.Content ParseContentMode(string gameType) =>
        gameType == "main" ? UserData.Content.Permanent : UserData.Content.TimeLimitedEvent;

    // The first letter may be small.
    static T Parse<T>(string text, T none) where T : struct, Enum
    {
        if (text.Length == 0)
            return none;
        if (Enum.TryParse<T>(char.ToUpperInvariant(text[0]) + text[1..], out var value) && Enum.IsDefined(value))
            return value;
        Debug.LogError($"Error parsing {typeof(T).Name}: {text}");
        return none;
    }
}
