using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Offers, goals and seasons.</summary>
sealed partial class TableAssets
{
    static readonly string[] GoalLists = ["easyGoals", "mediumGoals", "hardGoals"];

    void MakeOffers()
    {
        foreach (var row in _tables["time-skips"])
            Name(Asset("TimeSkipCardData", row), "timeSkips", row["dataName"]).Take(row, "dataName").Set("iconSprite", "time-skip");
        foreach (var row in _tables["trades"])
            Asset("TradeData", row).Take(row, "dataName");
        foreach (var row in _tables["shards"])
        {
            var (kind, icon) = row["timeSkipCardData"] == "" ? ("AbstractCharacterUnlockShardData", "shard-unlock") : ("TimeSkipShardData", "shard-time");
            Asset(kind + "Asset", row).Set("data", new Draft(kind, row.place).Take(row).Set("shardType", row["dataName"]).fields);
            _desk.Asset("ShardViewDataAsset", row["dataName"] + "View", row.place)
                .Set("displayIcon", icon).Set("smallDisplayIcon", icon).Set("repeaterRewardIcon", icon);
        }
        List("ShardsAssetReferenceDataList", "ShardDataList", _tables["shards"].Select(static row => row["dataName"]));
        List("ShardViewsAssetReferenceDataList", "ShardViewDataList", _tables["shards"].Select(static row => row["dataName"] + "View"));
    }

    void MakeSeasons()
    {
        for (var number = 1; number <= _seasons.Count; number++)
            MakeSeason(_seasons[number - 1]!.AsObject(), number.ToString());
        List("SeasonAssetReferenceDataList", "SeasonDataList", _seasons.Select(static season => (string)season!["dataName"]!));
    }

    void MakeSeason(JsonObject written, string number)
    {
        var name = (string)written["dataName"]!;
        var season = Name(_desk.Asset("SeasonData", name, $"seasons.json, {name}"), "seasons", name);
        foreach (var (field, value) in written)
            if (field is not ("dataName" or "finaleBossData"))
                season.Set(field, value!.DeepClone());
        var businesses = _tables.Group("active-businesses", "season", number);
        season.Set("activeBusinesses", Array(businesses.Select(ActiveName)))
            .Set("finaleBossData", MakeBoss(written["finaleBossData"]!.AsObject(), name))
            .Set("storeTimeSkips", Array(_tables["time-skips"].Select(static row => row["dataName"])))
            .Set("storeAssetReferences", Array(businesses.Select(static row => row["businessData"])
                .Concat(_tables["characters"].Where(row => int.Parse(row["unlockSeason"]) <= int.Parse(number)).Select(static row => row["dataName"]))))
            .Set("achievementReferenceName", "season_" + number);
        foreach (var list in GoalLists)
            season.Set(list, Array(_tables.Group("goals", "season", number).Where(row => row["list"] == list)
                .Select((row, index) => MakeGoal(row, $"{name}-{list[..^5]}-{index + 1}"))));
    }

    string MakeBoss(JsonObject written, string season)
    {
        var boss = _desk.Asset("FinaleBossData", season + "-boss", $"seasons.json, {season}");
        foreach (var (field, value) in written)
            if (field != "rewardBars")
                boss.Set(field, value!.DeepClone());
        boss.Set("rewardBars", new JsonArray([.. written["rewardBars"]!.AsArray().Select(static bar =>
            (JsonNode)new JsonObject { ["_barHealth"] = (double)bar!["barHealth"]!, ["_rewardCrate"] = (string)bar["rewardCrate"]! })]));
        return season + "-boss";
    }

    string MakeGoal(Row row, string name)
    {
        var goal = _desk.Asset("GoalTargetData", name, row.place).Take(row, "season", "list", "goalTargetType", "of", "amount", "number", "rewardAsset")
            .Set("rewardDescription", (string?)_texts["GoalTargetData"]!["rewardDescription"]);
        var fields = _tables.Find("goal-fields", "goalTargetType", row["goalTargetType"])
            ?? throw new ContentException(row.place, "goalTargetType", $"there is no goal \"{row["goalTargetType"]}\".");
        foreach (var column in (IEnumerable<string>)["of", "amount", "number"])
            if (fields[column] != "")
                goal.Set(fields[column], row[column]);
        if (row["goalTargetType"] == "CollectDynamicIdleCurrency")
            goal.Set("dynamicIdleCurrencyCollectRequired", $"cashPerSecond * {row["amount"]}");
        if (row["goalTargetType"] == "OpenCrates")
            goal.Set("crateDisplayDataType", Looks(row["of"]));
        if (row["rewardAsset"] != "")
        {
            _desk.Asset("CardCrateItemData", name + "-cards", row.place)
                .Set("data", row["rewardAsset"]).Set("rewardQuantityMin", row["rewardAmount"]).Set("rewardQuantityMax", row["rewardAmount"]);
            goal.Set("rewardAsset", name + "-cards");
        }
        return name;
    }
}
