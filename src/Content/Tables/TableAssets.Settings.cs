using System;
using System.Linq;
using System.Reflection;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>What tables and texts add to the settings that people write by hand.</summary>
sealed partial class TableAssets
{
    static readonly string[] Rarities = ["Common", "Rare", "Epic", "Legendary"];

    // Settings with texts of their own. What their class doesn't show yet waits for it.
    static readonly (string section, string asset)[] Sections =
    [
        ("LeaderboardConfigurationData", "LeaderboardConfigurationData"), ("FacebookFriendsConfigurationData", "FacebookFriendsSettings"),
        ("ShareConfigurationData", "ShareSettings"), ("OfferwallConfigurationData", "OfferwallSettings"),
    ];

    void MakeSettings()
    {
        var core = Asset("CoreConfigurationData", "CoreSettings", "core-settings.json");
        foreach (var (name, value) in _core)
        {
            if (value is JsonValue)
                core.Set(name, value.DeepClone());
            else if (name.EndsWith("Weighting", StringComparison.Ordinal))
                core.Set(name, Record("RandomCardWeighting", value!.AsObject()).fields);
        }
        core.Set("unlockedCharacterCardRewards", new JsonArray([.. _core["unlockedCharacterCardRewards"]!.AsObject()
                .Select(static reward => (JsonNode)new JsonObject { ["_rarity"] = reward.Key, ["_cardCount"] = (int)reward.Value! })]))
            .Set("hudButtonSettings", Array(_core["hudButtonSettings"]!.AsArray().Select(static button => Record("HudButtonSettings", button!.AsObject()))));
        foreach (var (kind, costs) in _core["unlockCosts"]!.AsObject())
            core.Set(kind + "UnlockCosts", new JsonObject(costs!.AsObject().Select(static cost =>
                new System.Collections.Generic.KeyValuePair<string, JsonNode?>($"_{cost.Key.ToLowerInvariant()}UnlockCosts", new JsonObject { ["_shards"] = (int)cost.Value! }))));
        foreach (var group in _tables["upgrade-costs"].GroupBy(static row => row["rarity"].ToLowerInvariant() + row["type"] + "UpgradeCosts"))
            core.Set(group.Key, Array(group.Select(static row => new Draft("UpgradeCosts", row.place).Take(row, "type", "rarity", "level"))));
        var denominations = _texts["CoreConfigurationData"]!["denominations"]!;
        core.Set("denominations", new JsonArray([.. denominations["shortForm"]!.AsArray().Zip(denominations["longForm"]!.AsArray(), static (shortForm, longForm) =>
            (JsonNode)new JsonObject { ["_shortForm"] = (string)shortForm!, ["_longForm"] = (string)longForm! })]));

        Record("StoreConfigurationData", _store, Asset("StoreConfigurationData", "StoreSettings", "store-settings.json"))
            .Set("timeSkipList", Array(_tables["time-skips"].Select(static row => row["dataName"])))
            .Set("softCurrencyCardList", Packs("cider-packs", "StoreSoftCurrencyCardData", "StoreSoftCurrencyCardData"))
            .Set("hardCurrencyCardList", Packs("coin-packs", "HardCurrencyCardData", "StoreHardCurrencyCardData"));
        Record("BossConfigurationData", _boss, Asset("BossConfigurationData", "BossSettings", "boss-settings.json"));

        Asset("DialogConfigurationData", "Dialogs", "Dialogs.asset").Set("assetReferenceDialogs", Array(_dialogs));

        var sounds = Asset("AudioConfigurationData", "AudioSettings", "AudioSettings.asset");
        foreach (var field in typeof(AudioConfigurationData).GetFields(BindingFlags.Instance | BindingFlags.NonPublic))
            if (field.FieldType == typeof(AssetReferenceAudioClip))
                sounds.Set(field.Name[1..], field.Name[1..]);
    }

    JsonArray Packs(string table, string type, string texts) => Array(_tables[table].Select(row =>
    {
        Asset(type, row).Take(row, "dataName").Set("displayName", (string?)_texts[texts]![row["dataName"]]!["displayName"]);
        return row["dataName"];
    }));

    static Draft Record(string type, JsonObject written, Draft? draft = null)
    {
        draft ??= new Draft(type, type);
        foreach (var (name, value) in written)
            draft.Set(name, value!.DeepClone());
        return draft;
    }

    void MakeTexts()
    {
        var texts = Asset("UILocalizationSettings", "UILocalizationSettings", "interface.json");
        foreach (var (name, value) in _texts["UILocalizationSettings"]!.AsObject())
            texts.Set(name, value is JsonArray lines ? new JsonObject { ["strings"] = lines.DeepClone() } : value!.DeepClone());
        Record("EventCommonLocalizationSettings", _texts["EventCommonLocalizationSettings"]!.AsObject(),
            Asset("EventCommonLocalizationSettings", "EventCommonLocalizationSettings", "interface.json", "eventcommon"));
        foreach (var (section, asset) in Sections)
            foreach (var (name, value) in _texts[section]!.AsObject())
                if (Asset(section, asset, "interface.json") is var settings && settings.Has(name))
                    settings.Set(name, value!.DeepClone());
        MakeTrunkLooks();
    }

    void MakeTrunkLooks()
    {
        var used = _tables["crates"].Select(static row => row["crateType"]).Distinct().ToArray();
        foreach (var type in used)
        {
            var metal = Array(["Bronze", "Silver", "Gold", "Legendary"]).Select(static metal => (string)metal!).FirstOrDefault(type.EndsWith) ?? type;
            var picture = "trunk-" + metal.ToLowerInvariant();
            Record("CrateDisplayData", _texts["CrateDisplayData"]![type]!.AsObject(), Asset("CrateDisplayData", type, "interface.json"))
                .Set("closedTrunkIcon", picture).Set("openTrunkIcon", picture + "-open").Set("goalIcon", picture)
                .Set("displayPriority", System.Array.IndexOf(used, type));
        }
        Asset("ArtConfigurationData", "ArtSettings", "ArtSettings.asset").Set("crateTypes", Array(used));
    }
}
