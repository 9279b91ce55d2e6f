/*
 * Turns one milestone of the server's JSON into plain fields, and those into crate items on
 * request. Parse checks and reads everything at once, so a bad entry throws before any object
 * exists. Items are generated only by GetReward and GetAltReward, anew at each call.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>One milestone as the server describes it, and as the cache keeps it.</summary>
public sealed class EventMilestoneResponseData
{
    static readonly string[] Keys = ["threshold", "isFeatured", "plotpointId", "reward", "fallback"];

    public double threshold;
    public bool isFeatured;
    public string plotpointId = "";
    public Reward reward, fallback;
    public bool hasFallback;

    /// <summary>Throws on a missing key, and on a threshold that isn't a number written as text.</summary>
    public static EventMilestoneResponseData Parse(JsonData milestone)
    {
        // All five keys must be there, even where the milestone has no fallback; this makes the
        // message name the missing one.
        if (Array.Find(Keys, key => !milestone.ContainsKey(key)) is { } missing)
            throw new FormatException($"A milestone has no \"{missing}\".");
        // Anything but an object counts as no fallback, and the flag tells that apart from a
        // default Reward.
        var hasFallback = milestone["fallback"].isObject;
        return new EventMilestoneResponseData
        {
            threshold = double.Parse((string)milestone["threshold"], NumberStyles.Float, CultureInfo.InvariantCulture),
            isFeatured = bool.Parse(milestone["isFeatured"].ToString()),
            plotpointId = milestone["plotpointId"].ToString(),
            reward = RewardParserUtility.ParseReward(milestone["reward"]),
            fallback = hasFallback ? RewardParserUtility.ParseReward(milestone["fallback"]) : default,
            hasFallback = hasFallback,
        };
    }

    public CrateItemDataBase? GetReward() => new CrateItemGenerator().GenerateItem(reward);
    public CrateItemDataBase? GetAltReward() => hasFallback ? new CrateItemGenerator().GenerateItem(fallback) : null;
}
