using System;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>Shops, their milestones, and the economy that these change.</summary>
sealed partial class TableAssets
{
    // Of the figures of the player that formulas may read, the ones that do occur.
    static readonly string[] ReadFigures = ["seasonIndex", "cashPerSecond"];
    const int DrawnHouses = 3;
    static readonly string[] Priorities = ["Multiply", "Add", "AdBonus"];

    void MakeEconomy()
    {
        var economy = _desk.Asset("Economy", "Main", "Main.asset");
        foreach (var priority in Priorities)
            _desk.Asset("EconomyModifierPriority", priority, "Main.asset");
        _desk.Asset("EconomyBindingProviderReference", "Player", "Main.asset")
            .Set("providerID", UserData.ECONOMY_ID).Set("providerTypeName", nameof(UserData));

        var businesses = _tables["businesses"].SelectMany(static row => new[] { Payout(row["dataName"]), Speed(row["dataName"]) });
        string[] stored = [.. businesses, "customerDiscount", "adPayoutBonus"];
        foreach (var name in stored)
            _desk.Asset("EconomyVariable", name, "Main.asset").Set("baseValue", new JsonObject { ["_storedValue"] = 1 });
        economy.Set("modifierPriorities", Array(Priorities)).Set("auxVariables", Array(stored)).Set("bindingProviderReferences", Array(["Player"]))
            .Set("subscribedPropertyVariables", new JsonArray([.. ReadFigures.Select(Figure)]));

        _desk.Asset("EconomyModifier", "AdPayoutBonusModifier", "Main.asset").Set("priority", "AdBonus").Set("target", "adPayoutBonus")
            .Set("transformationEquation", "adPayoutBonus * 2").Set("displayType", nameof(EconomyModifier.DisplayType.XMultiplier));
        _desk.Asset("AdBonusData", "DefaultAdBonus", "Main.asset").Set("adBonus", "adPayoutBonus").Set("adBonusModifier", "AdPayoutBonusModifier")
            .Set("adBonusDisplay", (string?)_texts["AdBonusData"]!["adBonusDisplay"]);
    }

    static JsonNode Figure(string name) => new JsonObject
    {
        ["name"] = name,
        ["_baseValue"] = new JsonObject { ["_economyValueType"] = nameof(EconomyValueType.Property), ["_providerReference"] = "Player", ["_propertyName"] = name },
    };

    // Formulas know letters and digits only: "noodle-cart" becomes "noodleCart".
    static string Identifier(string dataName) =>
        string.Concat(dataName.Split('-').Select(static (part, index) => index == 0 ? part : char.ToUpperInvariant(part[0]) + part[1..]));

    static string Payout(string business) => Identifier(business) + "Payout";
    static string Speed(string business) => Identifier(business) + "Speed";

    void MakeBusinesses()
    {
        foreach (var row in _tables["businesses"])
        {
            var name = row["dataName"];
            Name(Asset("BusinessData", row), "businesses", name).Take(row, "upgradeBonuses")
                .Set("upgradeBonuses", Perks(row))
                .Set("basePayoutBonus", Payout(name)).Set("baseTimerReduction", Speed(name)).Set("baseUpgradeDiscount", "customerDiscount")
                .Set("iconSprite", "icon-" + name).Set("smallIconSprite", "icon-" + name).Set("flatBusinessVisuals", Houses(name, Perks(row).Count));
        }
        List("BusinessAssetReferenceDataList", "BusinessDataList", _tables["businesses"].Select(static row => row["dataName"]));

        foreach (var row in _tables["active-businesses"])
            _desk.Asset("ActiveBusinessData", ActiveName(row), row.place).Take(row, "season", "breakpoints").Set("breakpoints", Breakpoints(row));
    }

    // The empty plot, then a house for each level of renovation; neighbouring levels share one of the drawn houses.
    static JsonArray Houses(string business, int levels) =>
        Array(Enumerable.Range(0, levels + 1).Select(level => $"building-{business}-{Math.Ceiling(level * (double)DrawnHouses / levels)}"));

    static string ActiveName(Row row) => $"season-{row["season"]}-{row["businessData"]}";

    JsonArray Breakpoints(Row active) => Array(Group("breakpoints", "breakpoints", active["breakpoints"], active)
        .Select((step, index) => new Draft("BusinessData.Breakpoint", step.place)
            // Saves remember reached milestones by this id, so it follows from where the milestone stands.
            .Set("id", $"{ActiveName(active)}-{index + 1}")
            .Set("level", step["level"])
            .Set("unlockActions", new JsonArray([.. new[]
            {
                (variable: Payout(active["businessData"]), factor: step["payout"]),
                (variable: Speed(active["businessData"]), factor: step["speed"]),
            }.Where(static change => change.factor != "1").Select(static change => Multiply(change.variable, change.factor))]))));

    static JsonNode Multiply(string variable, string factor) => new JsonObject
    {
        ["type"] = nameof(GiveModifierUnlockAction),
        ["_modifier"] = new JsonObject
        {
            ["name"] = $"{variable} x{factor}",
            ["_priority"] = "Multiply",
            ["_target"] = variable,
            ["_transformationEquation"] = $"{variable} * {factor}",
            ["_displayType"] = nameof(EconomyModifier.DisplayType.XMultiplier),
        },
    };
}
