/*
 * Turns the business tables into an economy, business cards and milestones. MakeEconomy lays out
 * the variables, the priorities and the ad modifier; MakeBusinesses builds each business with its
 * perks and pictures, then its active seasons, and refers to those variables by asset name. Payout
 * and Speed spell the variable names for both, so these links hold only while every use goes
 * through them. A name has two forms: the bare one stands in formulas, and the one from Own, with
 * the setting's prefix, names the asset.
 */
using System;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>Shops, their milestones, and the economy that these change.</summary>
sealed partial class TableAssets
{
    // The player's figures that the authored formulas read.
    static readonly string[] ReadFigures = ["seasonIndex", "cashPerSecond"];
    /// <summary>
    /// Has to stand below ReadFigures: static fields are filled from top to bottom, so above it the
    /// spread would meet null and the class would fail to load.
    /// </summary>
    static readonly string[] FairFigures = [.. ReadFigures, EventService.LIFE_TIME_IDLE_CURRENCY_EARNED_GOAL_TYPE];
    /// <summary>
    /// Houses spreads these over the levels by rounding up: with 5 levels, level * 3 / 5 gives the
    /// pictures 0, 1, 2, 2, 3, 3. Only level 0 gets the empty plot, and the last level gets house
    /// 3. The number of levels can't be 0 there, since Perks throws for an empty group.
    /// </summary>
    const int DrawnHouses = 3;
    static readonly string[] Priorities = ["Multiply", "Add", "AdBonus"];
    const string Discount = "customerDiscount", AdBonus = "adPayoutBonus", AdMultiplier = "adBonusMultiplier";
    const int AdBonusFactor = 2;

    void MakeEconomy()
    {
        var businesses = _tables["businesses"].SelectMany(static row => new[] { Payout(row["dataName"]), Speed(row["dataName"]) });
        string[] stored = [.. businesses, Discount, AdBonus, AdMultiplier];
        // 1 is the neutral start for factors: a milestone of 3 makes 1 * 3 = 3, where a start at 0
        // would stay 0.
        foreach (var name in stored)
            Own("EconomyVariable", name).Set("baseValue", new JsonObject { ["_storedValue"] = name == AdMultiplier ? AdBonusFactor : 1 });
        foreach (var priority in Priorities)
            Own("EconomyModifierPriority", priority);
        Own("EconomyBindingProviderReference", "Player").Set("providerID", UserData.ECONOMY_ID).Set("providerTypeName", nameof(UserData));
        Asset("Economy", _setting.economy, _setting.economy).Set("modifierPriorities",
            Array(Priorities.Select(Own))).Set("auxVariables", Array(stored.Select(Own)))
            .Set("bindingProviderReferences", Array([Own("Player")]))
            .Set("subscribedPropertyVariables", new JsonArray([.. (_tables.isFair ? FairFigures : ReadFigures).Select(Figure)]));

        // The quoted "AdBonus" is the priority, while the constant AdBonus is the variable
        // adPayoutBonus. With the stored values the equation gives 1 * 2 = 2.
        Own("EconomyModifier", "AdBonusModifier").Set("priority", Own("AdBonus")).Set("target", Own(AdBonus))
            .Set("transformationEquation", $"{AdBonus} * {AdMultiplier}")
            .Set("displayType", nameof(EconomyModifier.DisplayType.XMultiplier));
        Own("AdBonusData", "DefaultAdBonus").Set("adBonus", Own(AdMultiplier)).Set("adBonusModifier", Own("AdBonusModifier"))
            .Set("adBonusDisplay", (string?)Text("AdBonusData", "adBonusDisplay"));
    }

    // The asset name of something that both economies have: formulas use the same name for it, so the files get a prefix.
    string Own(string name) => _setting.prefix + name;
    /// <summary>
    /// Both forms of a name meet here: at the fair, noodleCartPayout becomes the asset
    /// fair-noodleCartPayout, whose name field still says noodleCartPayout.
    /// </summary>
    Draft Own(string type, string name) => Asset(type, Own(name), _setting.economy).Set("name", name);

    JsonNode Figure(string name) => new JsonObject
    {
        ["name"] = name,
        ["_baseValue"] = new JsonObject
        {
            ["_economyValueType"] = nameof(EconomyValueType.Property),
            ["_providerReference"] = Own("Player"),
            ["_propertyName"] = name
        },
    };

    // Formulas know letters and digits only: "noodle-cart" becomes "noodleCart".
    static string Identifier(string dataName) =>
        string.Concat(dataName.Split('-').Select(static (part, index) => index == 0 ? part : char.ToUpperInvariant(part[0]) + part[1..]));

    /// <summary>
    /// A dataName needs a character after each hyphen, because Identifier reads the first one of
    /// each later part and would throw on an empty part.
    /// </summary>
    static string Payout(string business) => Identifier(business) + "Payout";
    static string Speed(string business) => Identifier(business) + "Speed";

    void MakeBusinesses()
    {
        foreach (var row in _tables["businesses"])
        {
            var name = row["dataName"];
            // The upgradeBonuses column holds only the name of a group; the field gets the perks
            // that Perks finds under it. Their number also decides how many houses are listed.
            Record(Text("BusinessData", name).AsObject(), Name(Asset("BusinessData", row), _setting.businesses, name))
                .Take(row, "upgradeBonuses")
                .Set("upgradeBonuses", Perks(row))
                .Set("basePayoutBonus", Own(Payout(name)))
                .Set("baseTimerReduction", Own(Speed(name))).Set("baseUpgradeDiscount", Own(Discount))
                .Set("iconSprite", "icon-" + name).Set("smallIconSprite", "icon-" + name)
                .Set("flatBusinessVisuals", Houses(name, Perks(row).Count));
        }
        List("BusinessAssetReferenceDataList", "BusinessDataList", _tables["businesses"].Select(static row => row["dataName"]));

        foreach (var row in _tables["active-businesses"])
            Asset("ActiveBusinessData", ActiveName(row), row.place).Take(row, "season", "breakpoints").Set("breakpoints", Breakpoints(row));
    }

    // The empty plot, then a house for each level of renovation; neighbouring levels share one of the drawn houses.
    static JsonArray Houses(string business, int levels) =>
        Array(Enumerable.Range(0, levels + 1).Select(level => $"building-{business}-{Math.Ceiling(level * (double)DrawnHouses / levels)}"));

    /// <summary>
    /// The season is in the name so that one business can be active in several. Milestone ids begin
    /// with this name, so another pattern would part the saves from the milestones they remember.
    /// </summary>
    static string ActiveName(Row row) => $"season-{row["season"]}-{row["businessData"]}";

    /// <summary>
    /// The ids count the group's rows from 1 in table order, so a row put in between shifts the ids
    /// after it. Factors are compared as text: "1" makes no action, but "1.0" would make one. Where
    /// both factors are "1", the milestone stays with an empty list.
    /// </summary>
    JsonArray Breakpoints(Row active) => Array(Group("breakpoints", "breakpoints", active["breakpoints"], active)
        .Select((step, index) => new Draft("BusinessData.Breakpoint", step.place)
            // Saves remember reached milestones by this id, so it follows from where the milestone stands.
            .Set("id", $"{ActiveName(active)}-{index + 1}")
            .Set("level", step["level"])
            .Set("unlockActions", new JsonArray([.. new[]
            {
                (variable: Payout(active["businessData"]), factor: step["payout"]),
                (variable: Speed(active["businessData"]), factor: step["speed"]),
            }.Where(static change => change.factor != "1").Select(change => Multiply(change.variable, change.factor))]))));

    /// <summary>
    /// Name and formula take the bare variable, the target takes the asset name: factor 3 at the
    /// fair gives noodleCartPayout * 3, aimed at fair-noodleCartPayout.
    /// </summary>
    JsonObject Multiply(string variable, string factor) => new()
    {
        ["type"] = nameof(GiveModifierUnlockAction),
        ["_modifier"] = new JsonObject
        {
            ["name"] = $"{variable} x{factor}",
            ["_priority"] = Own("Multiply"),
            ["_target"] = Own(variable),
            ["_transformationEquation"] = $"{variable} * {factor}",
            ["_displayType"] = nameof(EconomyModifier.DisplayType.XMultiplier),
        },
    };
}
