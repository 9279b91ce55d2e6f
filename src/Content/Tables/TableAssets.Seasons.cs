/*
 * Drafts the store's offers, then the seasons with their goals and final bosses. A season is known
 * by two keys: its row's position, counted from 1, finds its businesses and goals, and its
 * dataName finds its reward bars. MakeSeason gathers these and calls MakeGoal for each goal, which
 * drafts the goal, and its reward if it has one, and returns the name the season stores.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Offers, goals and seasons.</summary>
sealed partial class TableAssets
{
    /// <summary>
    /// These words serve twice: as values of the "list" column in goals and as the season's field
    /// names.
    /// </summary>
    static readonly string[] GoalLists = ["easyGoals", "mediumGoals", "hardGoals"];

    void MakeOffers()
    {
        foreach (var row in _tables["time-skips"])
            Name(Asset("TimeSkipCardData", row), "timeSkips", row["dataName"]).Take(row, "dataName").Set("iconSprite", "time-skip");
        foreach (var row in _tables["trades"])
            Name(Asset("TradeData", row), "trades", row["dataName"]).Take(row, "dataName");
        foreach (var row in _tables["trade-rules"])
            Name(Asset("DynamicTradeData", row), "trades", row["dataName"]).Take(row, "dataName");
        foreach (var row in _tables["shards"])
        {
            // A blank "timeSkipCardData" makes the row a character's shard; anything else makes it
            // a time skip's. The kind then names both the inner record and, with "Asset" added,
            // the asset around it.
            var (kind, icon) = (row["timeSkipCardData"] == "" ? "AbstractCharacterUnlockShardData" : "TimeSkipShardData", row["icon"]);
            Asset(kind + "Asset", row).Set("data", new Draft(kind, row.place).Take(row, "icon").Set("shardType", row["dataName"]).fields);
            // The table has one icon, so the view uses it in all three places. The "View" ending
            // must match the list of views below.
            Asset("ShardViewDataAsset", row["dataName"] + "View", row.place)
                .Set("displayIcon", icon).Set("smallDisplayIcon", icon).Set("repeaterRewardIcon", icon);
        }
        List("ShardsAssetReferenceDataList", "ShardDataList", _tables["shards"].Select(static row => row["dataName"]));
        List("ShardViewsAssetReferenceDataList", "ShardViewDataList", _tables["shards"].Select(static row => row["dataName"] + "View"));
    }

    void MakeSeasons()
    {
        // The first row is season "1". Moving a row therefore gives the season other businesses
        // and goals, though its name stays the same.
        foreach (var (index, row) in _tables["seasons"].Index())
            MakeSeason(row, (index + 1).ToString(CultureInfo.InvariantCulture));
        List("SeasonAssetReferenceDataList", "SeasonDataList", _tables["seasons"].Select(static row => row["dataName"]));
    }

    void MakeSeason(Row row, string number)
    {
        var name = row["dataName"];
        var businesses = _tables.Group("active-businesses", "season", number);
        // The store offers the season's businesses first, then the characters unlocked so far:
        // season 3 takes those with an unlockSeason of 1, 2 or 3. The boss is named here and
        // drafted further down under the same name.
        var season = Name(Asset("SeasonData", row), _setting.seasons, name).Take(row, "dataName", "bossCharacterData", "duration")
            .Set("activeBusinesses", Array(businesses.Select(ActiveName)))
            .Set("storeTimeSkips", Array(_tables["time-skips"].Select(static row => row["dataName"])))
            .Set("storeAssetReferences", Array(businesses.Select(static row => row["businessData"])
                .Concat(_tables["characters"].Where(person => person.Number("unlockSeason") <= int.Parse(number))
                .Select(static row => row["dataName"]))))
            .Set("finaleBossData", name + "-boss");
        // Goals are counted within their own list, after the filter: the second easy goal of
        // "harvest" becomes "harvest-easy-2". The slice cuts "Goals" off the list's name.
        foreach (var list in GoalLists)
            season.Set(list, Array(_tables.Group("goals", "season", number).Where(goal => goal["list"] == list)
                .Select((goal, index) => MakeGoal(goal, $"{name}-{list[..^"Goals".Length]}-{index + 1}"))));

        // Reward bars are grouped by the season's name, not by its number as the goals are.
        Asset("FinaleBossData", name + "-boss", row.place)
            .Set("bossCharacterData", row["bossCharacterData"]).Set("duration", row["duration"])
            .Set("rewardBars",
                Array(_tables.Group("reward-bars", "season", name).Select(static bar =>
                    new Draft("FinaleBossData.RewardBar", bar.place).Take(bar, "season"))));
    }

    string MakeGoal(Row row, string name)
    {
        var goal = Asset("GoalTargetData", name, row.place).Take(row, "season",
            "list", "goalTargetType", "of", "amount", "number", "rewardAsset")
            .Set("rewardDescription", (string?)Text("GoalTargetData", "rewardDescription"));
        // This row tells which fields a type of goal uses. Without it the goal would have no
        // target, so an unknown type throws.
        var fields = _tables.Find("goal-fields", "goalTargetType", row["goalTargetType"])
            ?? throw new ContentException(row.place, "goalTargetType", $"there is no goal \"{row["goalTargetType"]}\".");
        // The columns are general and goal-fields holds the real field name for each. If it says
        // "coinsRequired" under "amount", the goal's amount goes into that field; a blank means
        // the type doesn't use the column.
        foreach (var column in (IEnumerable<string>)["of", "amount", "number"])
            if (fields[column] != "")
                goal.Set(fields[column], row[column]);
        // This target depends on the player's income, so it is written as an expression: an amount
        // of 600 gives "cashPerSecond * 600".
        if (row["goalTargetType"] == "CollectDynamicIdleCurrency")
            goal.Set("dynamicIdleCurrencyCollectRequired", $"cashPerSecond * {row["amount"]}");
        if (row["goalTargetType"] == "OpenCrates")
            goal.Set("crateDisplayDataType", Looks(row["of"]));
        // Minimum and maximum take the same amount, which fixes the quantity. A goal with a blank
        // "rewardAsset" gets no card asset.
        if (row["rewardAsset"] != "")
        {
            Asset("CardCrateItemData", name + "-cards", row.place)
                .Set("data", row["rewardAsset"]).Set("rewardQuantityMin", row["rewardAmount"])
                .Set("rewardQuantityMax", row["rewardAmount"]);
            goal.Set("rewardAsset", name + "-cards");
        }
        return name;
    }
}
