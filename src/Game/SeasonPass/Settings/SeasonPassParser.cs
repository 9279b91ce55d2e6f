/*
 * Turns the JSON of a pass into SeasonPassChallengeSettings. ParseChallengeSettings unwraps the
 * object and checks its required keys before ParseSeasonPassSettings reads the fields; the
 * purchase screen and its reminders have methods of their own. Damage is handled by level: a pass
 * without a required key gives null, a purchase screen without one gives empty defaults, and an
 * unusable reminder is left out. A value that can't be converted, such as a date out of range,
 * throws, and the caller has to catch it.
 */
using System.Globalization;

namespace Gildenrow;

public sealed class SeasonPassParser : ChallengeParser<SeasonPassChallengeSettings>
{
    const string RemoteSeasonPassKey = "seasonPass";

    public override SeasonPassChallengeSettings? ParseChallengeSettings(JsonData json)
    {
        // The pass may lie under this key or be the object itself. Settings written under their
        // own property names have no such wrapper, and are read by the same path.
        if (json.ContainsKey(RemoteSeasonPassKey))
            json = json[RemoteSeasonPassKey];
        // A key read through Optional may be absent and so isn't listed here.
        if (ValidateJsonData(json, "isChallengeActive", "challengeId", "challengeProgressBarRewards", "goalSettings", "startingQuestIds",
            "purchaseScreenData", "startDate", "endDate", "ftuePlotpoint"))
            return ParseSeasonPassSettings(json);
        Log.Error("#SeasonPassChallenge# JsonData doesn't contain each required keys");
        return null;
    }

    /// <summary>
    /// The active flag must read as true or false in any case; bool.Parse throws a FormatException
    /// on other text, such as 1.
    /// </summary>
    static SeasonPassChallengeSettings ParseSeasonPassSettings(JsonData json) => new()
    {
        ChallengeID = Text(json["challengeId"]),
        IsChallengeActive = bool.Parse(Text(json["isChallengeActive"])),
        ChallengeProgressBarRewards = ParseChallengeProgressBarRewards(json["challengeProgressBarRewards"]),
        GoalsSettings = ParseGoalSettings(json["goalSettings"]),
        StartingQuestIds = ParseStartingQuestIds(json["startingQuestIds"]),
        PurchaseScreenData = ParsePurchaseScreenSettings(json["purchaseScreenData"]),
        ChallengeStartDate = Date(json["startDate"]),
        ChallengeEndDate = Date(json["endDate"]),
        DailyResetTimeInMinutes = Number<int>(json["dailyResetTimeInMinutes"]),
        GradientColor1 = Text(json["gradientColor1"]),
        GradientColor2 = Text(json["gradientColor2"]),
        QuestColor = Text(json["questColor"]),
        DailyColor = Text(json["dailyColor"]),
        DefaultColor = Text(json["defaultColor"]),
        MainBGImageURL = Text(json["mainBGImage"]),
        FeaturedRewardURL = Text(json["featuredReward"]),
        FeaturedRewardTier = Number<int>(json["featuredRewardTier"]),
        AssetBundleVersion = Optional(json, "assetBundleVersion"),
        PurchaseReminderPlotpoint = Optional(json, "purchaseReminderPlotpoint"),
        FTUEPlotPoint = Text(json["ftuePlotpoint"]),
        FTUEDialogDescriptionText = Optional(json, "ftueDialogDescriptionText"),
    };

    // A number that is no date fails here, where the cache can still step in.
    static long Date(JsonData value) => DateTimeOffset.FromUnixTimeMilliseconds(Number<long>(value)).ToUnixTimeMilliseconds();

    static SeasonPassChallengePurchaseScreenSettings ParsePurchaseScreenSettings(JsonData json)
    {
        // A broken offer doesn't cost the player the pass: the rest of the settings is still read.
        // The reminders and their description aren't required.
        if (!ValidateJsonData(json, "productId", "backgroundImageUrl", "exclusiveRewardImageUrl", "description"))
        {
            Log.Error("#SeasonPassChallenge# JsonData doesn't contain each required keys for PurchaseScreenData. "
                + "Returning default data with empty values");
            return new();
        }
        // Sorting gives the rising order that the settings promise. Tiers 5, -1 and 2 from the
        // server come out as 2, 5 and LastTier, which sorts last because it is int.MaxValue.
        // Reminders of equal tier keep the server's order.
        return new()
        {
            ProductId = Text(json["productId"]),
            BackgroundImageUrl = Text(json["backgroundImageUrl"]),
            ExclusiveRewardImageUrl = Text(json["exclusiveRewardImageUrl"]),
            Description = Text(json["description"]),
            PurchaseReminderDescription = Optional(json, "purchaseReminderDescription"),
            PurchaseReminderPlotpoints = json.TryGetArray(out var reminders, "purchaseReminders")
                ? [.. ParsePurchaseReminderPlotPoints(reminders!).OrderBy(reminder => reminder.Tier)] : [],
        };
    }

    static IEnumerable<SeasonPassPurchaseReminderPlotPoint> ParsePurchaseReminderPlotPoints(List<JsonData> entries)
    {
        // An entry without a name or with a tier that is no whole number is skipped silently. Tier
        // -1 means the last one; a tier of 0 passes here and is refused only by IsValidTier.
        foreach (var entry in entries)
            if (entry.ContainsKey("plotpointName") && entry["plotpointName"].IsInitialized()
                && int.TryParse(Optional(entry, "tier"), CultureInfo.InvariantCulture, out var tier))
                yield return new(Text(entry["plotpointName"]), tier == -1 ? SeasonPassPurchaseReminderPlotPoint.LastTier : tier);
    }
}
