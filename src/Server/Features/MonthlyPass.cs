/*
 * Builds the JSON settings of a month's pass from the authored tables and the month's start date.
 * Write lays out the whole reply: Track fills the two reward tracks, and Group gathers the
 * repeating, daily and quest lanes, whose entries all come from Task. Reward shapes both the
 * tiers' prizes and the points of a task. The tables are only read; each call of Write builds a
 * new tree, so the nodes put into it must be new or cloned.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Writes the settings of one month's pass from the authored tables.</summary>
sealed class MonthlyPass(JsonObject tables, DateTime start)
{
    /// <summary>
    /// The list is picked by calendar month alone, so January takes entry 0 and December entry 11,
    /// in every year. It needs twelve entries.
    /// </summary>
    JsonNode month => tables["months"]![start.Month - 1]!;
    JsonNode daily => tables["daily"]!;
    JsonNode quests => tables["quests"]!;
    JsonNode repeating => tables["repeating"]!;
    string costume => (string)month["costume"]!;

    public JsonObject Write(string id) => new()
    {
        ["challengeId"] = id,
        ["isChallengeActive"] = true,
        ["startDate"] = Dates.UnixMilliseconds(start),
        ["endDate"] = Dates.UnixMilliseconds(start.AddMonths(1)),
        ["challengeProgressBarRewards"] = new JsonObject { ["Free"] = Track("Free"), ["Paid"] = Track("Paid") },
        ["goalSettings"] = new JsonObject
        {
            ["Default"] = Group("Default", [("Default", [Task("default", repeating, repeating["quantity"]!, repeating)])]),
            ["Daily"] = Group("Daily", Enumerable.Range(1, (int)daily["lanes"]!).Select(lane => ($"{lane}", DailyLane(lane)))),
            ["Quest"] = Group("Quest", Rows(quests["lanes"]).Select(lane => ((string)lane["id"]!, QuestLane(lane)))),
        },
        ["startingQuestIds"] = List(Rows(quests["lanes"]).Select(lane => lane["id"]!.DeepClone())),
        ["dailyResetTimeInMinutes"] = (int)daily["everyMinutes"]!,
        ["gradientColor1"] = (string?)month["colours"]![0],
        ["gradientColor2"] = (string?)month["colours"]![1],
        ["questColor"] = (string?)quests["colour"],
        ["dailyColor"] = (string?)daily["colour"],
        ["defaultColor"] = (string?)repeating["colour"],
        ["mainBGImage"] = (string?)tables["backdrop"],
        ["featuredReward"] = costume,
        ["featuredRewardTier"] = (int)tables["featuredTier"]!,
        ["ftuePlotpoint"] = (string?)tables["story"],
        ["ftueDialogDescriptionText"] = Text("ftueDialogDescriptionText"),
        ["purchaseScreenData"] = new JsonObject
        {
            ["productId"] = (string?)tables["productId"],
            ["backgroundImageUrl"] = (string?)tables["pattern"],
            ["exclusiveRewardImageUrl"] = costume,
            ["description"] = Text("purchaseScreenData", "description"),
            ["purchaseReminderDescription"] = Text("purchaseScreenData", "purchaseReminderDescription"),
            ["purchaseReminders"] = List(Rows(tables["reminderTiers"]).Select(tier =>
                new JsonObject { ["plotpointName"] = (string?)tables["reminderStory"], ["tier"] = (int)tier })),
        },
    };

    JsonArray Track(string name) => List(Rows(tables["tiers"]).Select(tier =>
    {
        // A tier holds one item for each track, under the track's own name. An item's own dataId
        // wins; a "Costume" without one gets the month's costume, and other types get an empty id.
        var item = tier[name]!;
        var type = (string)item["rewardType"]!;
        var reward = Reward(type, (int)item["count"]!, (string?)item["dataId"] ?? (type == "Costume" ? costume : ""),
            (string?)item["cardType"] ?? "None");
        return new JsonObject { ["type"] = name, ["requiredPoints"] = (int)tier["points"]!, ["rewards"] = reward };
    }));

    // Lanes and the pool's entries are both counted from 1.
    IEnumerable<JsonNode> DailyLane(int lane) => Rows(daily["picks"]).Select((step, place) =>
    {
        // The remainder wraps the choice round the pool: with 5 entries, lane 2 and step 4 give (1
        // + 4) % 5 = 0, the first entry. Its id ends in the lane and the place among the picks,
        // not in the pool's index.
        var pool = daily["pool"]!.AsArray();
        var entry = pool[(lane - 1 + (int)step) % pool.Count]!;
        return Task($"daily-{lane}-{place + 1}", entry, entry["quantity"]!, daily);
    });

    /// <summary>
    /// The steps of a lane are bare quantities that share the lane's target: steps 5 and 10 of lane
    /// "x" become the tasks "x-1" and "x-2".
    /// </summary>
    IEnumerable<JsonNode> QuestLane(JsonNode lane) =>
        Rows(lane["steps"]).Select((quantity, step) => Task($"{lane["id"]}-{step + 1}", lane, quantity, quests));

    /// <summary>
    /// The target comes from the entry but the points from the group, so all tasks of a group earn
    /// the same.
    /// </summary>
    JsonObject Task(string id, JsonNode entry, JsonNode quantity, JsonNode group) => new()
    {
        ["id"] = id,
        ["goalTargetType"] = (string?)entry["target"],
        ["contentMode"] = "Both",
        ["dataId"] = "",
        ["description"] = Text("goalDescriptions", (string)entry["target"]!),
        ["targetQuantity"] = (double)quantity,
        ["rewards"] = Reward("SeasonPassPoints", (int)group["points"]!, "", "None"),
    };

    /// <summary>
    /// The keys become property names, so two lanes of a group can't share one.
    /// </summary>
    static JsonObject Group(string type, IEnumerable<(string key, IEnumerable<JsonNode> tasks)> lanes) => new()
    {
        ["type"] = type,
        ["goalsLane"] = new JsonObject(lanes.Select(lane => KeyValuePair.Create(lane.key, (JsonNode?)List(lane.tasks)))),
    };

    static JsonArray Reward(string type, int count, string dataId, string cardType) => new(new JsonObject
    {
        ["rewardType"] = type,
        ["cardType"] = cardType,
        ["contentMode"] = "Permanent",
        ["dataId"] = dataId,
        ["displayName"] = dataId == "" ? type : dataId,
        ["count"] = count,
    });

    /// <summary>
    /// Walks down the texts key by key; a key that is missing on the way gives an empty text
    /// instead of an error.
    /// </summary>
    string Text(params string[] path) => (string?)path.Aggregate(tables["texts"], static (at, key) => at?[key]) ?? "";

    /// <summary>
    /// Null entries are skipped, but a missing list is an error.
    /// </summary>
    static IEnumerable<JsonNode> Rows(JsonNode? list) => list!.AsArray().OfType<JsonNode>();
    /// <summary>
    /// A node can have only one parent, so whatever already sits in the tables must be cloned
    /// before it comes here.
    /// </summary>
    static JsonArray List(IEnumerable<JsonNode> items) => [.. items];
}
