namespace Gildenrow;

/// <summary>Reads rewards as the server writes them.</summary>
public static class RewardParserUtility
{
    public static Reward ParseReward(JsonData item) => ParseReward(new ItemResponseData(item));

    public static Reward ParseReward(ItemResponseData item) => new(ParseRewardType(item.rewardType), ParseCardType(item.cardType),
        ParseContentMode(item.gameType), item.dataId, item.displayName, item.count);

    public static Reward[] ParseRewardList(ItemResponseData[] items) => Array.ConvertAll(items, ParseReward);

    /// <summary>A fallback table: for each reward, what is given in its place. Throws when a reward is there twice.</summary>
    public static Dictionary<Reward, Reward> ParseRewardList(IEnumerable<KeyValuePair<ItemResponseData, ItemResponseData>> fallbacks) =>
        fallbacks.ToDictionary(pair => ParseReward(pair.Key), pair => ParseReward(pair.Value));

    /// <param name="mainItemCount">Takes no part: a fallback table is never cut.</param>
    public static Dictionary<Reward, Reward> ParseFallbackData(IEnumerable<KeyValuePair<ItemResponseData, ItemResponseData>> fallbacks,
        int mainItemCount) => ParseRewardList(fallbacks);

    public static ICrateContent ParseCrateData(ItemResponseData[] items, UserData.Content content,
        IReadOnlyDictionary<Reward, Reward>? fallbackData, int mainItemCount) =>
        ParseCrateData(ParseRewardList(items), content, fallbackData, mainItemCount);

    /// <summary>
    /// The items of the rewards, in their order. An unlock that the player has makes way for its fallback; without a table it is left
    /// out, and a table that lacks it throws. A reward that names nothing known is left out.
    /// </summary>
    /// <param name="mainItemCount">The most items to keep; 0 keeps all.</param>
    public static ICrateContent ParseCrateData(Reward[] rewards, UserData.Content content,
        IReadOnlyDictionary<Reward, Reward>? fallbackData, int mainItemCount)
    {
        var generator = new CrateItemGenerator();
        var items = rewards.Select(ItemOrFallback).OfType<CrateItemDataBase>().Where(NamesSomethingKnown).ToArray();
        return new CrateContent(mainItemCount == 0 ? items : [.. items.Take(mainItemCount)]);

        CrateItemDataBase? ItemOrFallback(Reward reward)
        {
            var item = generator.GenerateItem(reward);
            if (item is not { IsUnlock: true } || item.CanReward(content))
                return item;
            return fallbackData is { Count: > 0 } ? generator.GenerateItem(fallbackData[reward]) : null;
        }
    }

    // The generator makes cards and shards even for an unknown id; those could be neither shown nor granted.
    static bool NamesSomethingKnown(CrateItemDataBase item) =>
        item is not (CardCrateItemData { asset: null } or ShardCrateItemData { shardData: null });

    public static RewardType ParseRewardType(string? text) => Parse(text, RewardType.None);
    public static CardType ParseCardType(string? text) => Parse(text, CardType.None);

    public static UserData.Content ParseContentMode(string? gameType) =>
        gameType == "main" ? UserData.Content.Permanent : UserData.Content.TimeLimitedEvent;

    // The first letter may be small.
    static T Parse<T>(string? text, T none) where T : struct, Enum
    {
        if (string.IsNullOrEmpty(text))
            return none;
        if (Enum.TryParse<T>(char.ToUpperInvariant(text[0]) + text[1..], out var value) && Enum.IsDefined(value))
            return value;
        Log.Error($"Error parsing {typeof(T).Name}: {text} \n No value has this name.");
        return none;
    }
}
