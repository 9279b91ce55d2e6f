/*
 * Drafts the fair's assets and ties them together by name: the scheduled event names its balance
 * and its skin, and the skin names its theme. Balance and skin lists are matched by position, not
 * by name. Skins returns its names in row order and Mappings writes index pairs over the same
 * tables, so the order of rows carries meaning.
 */
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>Ties the fair's assets together: what can be earned there, how it looks, and which of the two belong together.</summary>
sealed partial class TableAssets
{
    const string FairName = "winter-fair";

    /// <summary>
    /// Part("EventSkin", "skin") drafts "winter-fair-skin". Other assets point to it by that same
    /// string, so a part's name has to change at both ends.
    /// </summary>
    Draft Part(string type, string part) => Asset(type, $"{FairName}-{part}", FairName);

    void MakeFair()
    {
        Part("PromoConfigurationData", "promos");
        // Packs drafts the cider packs as it goes and returns their names, which become the
        // theme's list in table order.
        Part("EventThemeSettings", "theme").Set("liquorCards",
            Packs("cider-packs", "StoreSoftCurrencyCardData", "StoreSoftCurrencyCardData"));
        Part("EventBalanceData", "balance").Set("businesses", Own("BusinessDataList")).Set("characters", Own("CharacterDataList"))
            .Set("seasons", Own("SeasonDataList")).Set("economy", _setting.economy).Set("promoConfiguration", FairName + "-promos")
            .Set("adBonusData", Own("DefaultAdBonus"));
        Part("EventSkin", "skin").Set("themeSettings", FairName + "-theme")
            .Set("businessSkinData", Skins("businesses", "EventBusinessSkinData", _setting.businesses))
            .Set("characterSkinData", Skins("characters", "CharacterSkinData", "people"))
            .Set("seasonSkinData", Skins("seasons", "SeasonSkinData", _setting.seasons))
            .Set("storyDataList", new JsonArray(new JsonObject
            {
                ["themeSettings"] = FairName + "-theme",
                ["displayName"] = (string?)_names.At("names.json", "events", FairName, "name")
            }));
        // The mappings belong here because this asset alone holds both the balance and the skin
        // whose entries they pair.
        Asset("ScheduledEventData", FairName, FairName).Set("balance", FairName + "-balance")
            .Set("skin", FairName + "-skin").Set("mappings", Mappings());
        Asset("EventManagerData", "EventManager", FairName).Set("event", FairName);
    }

    /// <summary>
    /// Drafts one skin per row and returns the names. A skin's position in the array is the "skin"
    /// index that Mappings writes, so rows must not be filtered or sorted here alone.
    /// </summary>
    JsonArray Skins(string table, string type, string texts) => Array(_tables[table].Select(row =>
    {
        var skin = Name(Asset(type, row["dataName"] + "-skin", row.place), texts, row["dataName"]);
        // Three skin types pass through here, and the field is set only on a draft that has it.
        if (skin.Has("businessDisplay"))
            skin.Set("businessDisplay", row["dataName"]);
        return row["dataName"] + "-skin";
    }));

    /// <summary>
    /// Index n of the balance goes with index n of the skin: three characters give the pairs 0-0,
    /// 1-1 and 2-2. People are listed once up front because the stalls refer to them by position.
    /// </summary>
    JsonObject Mappings()
    {
        var people = _tables["characters"].Select(static row => row["dataName"]).ToList();
        return new JsonObject
        {
            ["characters"] = new JsonArray([.. Enumerable.Range(0, people.Count).Select(Pair)]),
            // Everybody at the fair stands at a stall; nobody has a place on its quay.
            ["mapPanelMappings"] = new JsonObject { ["automatedBusinessTravelerKey"] = MapPanelMappings.EMPTY_DATA_MAPPING },
            ["seasons"] = new JsonArray([.. Enumerable.Range(0, _tables["seasons"].Length).Select(Pair)]),
            ["businesses"] = new JsonArray([.. _tables["businesses"].Select((row, index) => (JsonNode)new JsonObject
            {
                // Besides its own pair, a stall lists its people as indices into the characters
                // table: the person in the third row becomes 2. The words in
                // "associatedCharacters" must therefore be dataNames of that table.
                ["business"] = Pair(index),
                ["characters"] = new JsonArray([.. row.Words("associatedCharacters").Select(person => (JsonNode)people.IndexOf(person))]),
            })]),
        };
    }

    /// <summary>
    /// Builds a new object at each call, since a JsonNode can't sit under two parents.
    /// </summary>
    static JsonNode Pair(int index) => new JsonObject { ["balance"] = index, ["skin"] = index };
}
