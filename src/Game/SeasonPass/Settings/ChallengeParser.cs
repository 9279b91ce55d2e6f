/*
 * Turns a challenge's JSON into goal groups, reward tracks and starting quests. Both Parse
 * overloads lead to ParseChallengeSettings, which a subclass writes with the protected helpers
 * here. ParseGoalSettings goes down through groups, lanes and goals,
 * ParseChallengeProgressBarRewards through tracks and tiers, and both read rewards with
 * ParseRewards. A reward that lacks a checked key is logged and left out, while a goal or tier
 * that can't be read throws and ends the whole parse.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Reads what all challenges share. A key that is read without a check throws when it is missing or malformed.</summary>
public abstract class ChallengeParser<T> : ICustomParser<T> where T : class
{
    public T? Parse(string data) => ParseChallengeSettings(JsonData.Parse(data));
    public T? Parse(JsonData data) => ParseChallengeSettings(data);

    /// <summary>None when a required key is missing.</summary>
    public abstract T? ParseChallengeSettings(JsonData json);

    /// <summary>
    /// Stops at the first missing key and logs it with the whole object. Only the presence of the
    /// keys is tested, so a value of the wrong kind passes here and fails when it is read.
    /// </summary>
    protected static bool ValidateJsonData(JsonData json, params string[] keys)
    {
        if (Array.Find(keys, key => !json.ContainsKey(key)) is not { } missing)
            return true;
        Log.Error("#Challenge# JsonData doesn't contain key: " + missing);
        Log.Error(json.ToJson());
        return false;
    }

    protected static Dictionary<string, List<ChallengeProgressBarReward>> ParseChallengeProgressBarRewards(JsonData tracks) =>
        tracks.members.ToDictionary(track => track.Key, track => track.Value.elements.Select((tier, index) =>
        {
            // TryParse accepts any number that fits, even one that no member has, so IsDefined
            // must turn those away. A missing or unknown type falls back to the track's key, and a
            // key that can't be parsed throws.
            if (!Enum.TryParse(Optional(tier, "type"), out RewardSettingType type) || !Enum.IsDefined(type))
                type = Enum.Parse<RewardSettingType>(track.Key);
            // The id is made of the type and the tier's place in its track, so the third free tier
            // is "Free_2". Saved claims refer to it: reordering tiers during a pass would move
            // claims to other rewards.
            return new ChallengeProgressBarReward(type, Number<int>(tier["requiredPoints"]), ParseRewards(tier["rewards"]),
                $"{type}_{index}");
        }).ToList());

    protected static Dictionary<string, DefaultChallengeGoalSettings> ParseGoalSettings(JsonData groups) =>
        groups.members.ToDictionary(group => group.Key, group => new DefaultChallengeGoalSettings(
            Named<ChallengeGoalType>(group.Value["type"]), Optional(group.Value, "typeBgColor"), Optional(group.Value, "nextGoalLaneId"),
            ParseGoals(group.Value["goalsLane"])));

    protected static List<string> ParseStartingQuestIds(JsonData ids) => ids.elements.ConvertAll(Text);

    static Dictionary<string, List<ChallengeGoalDataSettings>> ParseGoals(JsonData lanes) =>
        lanes.members.ToDictionary(lane => lane.Key, lane => lane.Value.elements.ConvertAll(ParseGoal));

    static ChallengeGoalDataSettings ParseGoal(JsonData goal)
    {
        // The check only names the missing key; reading it fails all the same.
        ValidateJsonData(goal, "goalTargetType", "contentMode", "id", "description", "rewards");
        // This key is optional and gives an empty array when absent, so readers must check the
        // length before they take the first value.
        double[] secondary = goal.TryGetArray(out var values, "secondaryValues") ? [.. values!.Select(Number<double>)] : [];
        return new(Named<ChallengeGoalTargetType>(goal["goalTargetType"]), Named<UserData.Content>(goal["contentMode"]), Text(goal["id"]),
            Text(goal["dataId"]), Text(goal["description"]), Number<double>(goal["targetQuantity"]), secondary,
            ParseRewards(goal["rewards"]));
    }

    /// <summary>
    /// One incomplete entry doesn't cost the others, so the list may be shorter than the server's,
    /// or empty.
    /// </summary>
    static List<Reward> ParseRewards(JsonData entries)
    {
        List<Reward> rewards = [];
        foreach (var entry in entries.elements)
        {
            if (ValidateJsonData(entry, "rewardType", "contentMode", "dataId", "displayName", "count"))
                rewards.Add(new(Named<RewardType>(entry["rewardType"]), Named<CardType>(entry["cardType"]),
                    Named<UserData.Content>(entry["contentMode"]), Text(entry["dataId"]), Text(entry["displayName"]),
                    Number<double>(entry["count"])));
            else
                Log.Error("invalid data rewardJsonData in rewardsJsonData: " + entries.ToJson());
        }
        return rewards;
    }

    /// <summary>
    /// An uninitialized value becomes empty text. That is accepted for plain text, but Number and
    /// Named throw on it.
    /// </summary>
    protected static string Text(JsonData value) => value.IsInitialized() ? value.ToString() : "";
    protected static string Optional(JsonData json, string key) => json.ContainsKey(key) ? Text(json[key]) : "";

    /// <summary>
    /// The invariant culture reads "1.5" as one and a half even where the device's locale writes a
    /// decimal comma. As an int, "1.5" throws.
    /// </summary>
    protected static TNumber Number<TNumber>(JsonData value) where TNumber : IParsable<TNumber> =>
        TNumber.Parse(Text(value), CultureInfo.InvariantCulture);

    /// <summary>
    /// Names must match in case, and an unknown name throws. Digits are taken as the enum's
    /// underlying value without a check that a member has it.
    /// </summary>
    static TEnum Named<TEnum>(JsonData value) where TEnum : struct, Enum => Enum.Parse<TEnum>(Text(value));
}
