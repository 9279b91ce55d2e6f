/*
 * Merges hand-written settings with values from tables, texts and the game's own types.
 * MakeSettings drafts the core settings and the store, then the boss, dialog and audio settings.
 * Keys whose JSON already has the game's form are copied by Record or cloned directly;
 * MakeCoreSettings rebuilds the others piece by piece.
 */
using System.Linq;
using System.Reflection;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>What tables and texts add to the settings that people write by hand.</summary>
sealed partial class TableAssets
{
    // Keys whose authored form differs from the game's fields, so they aren't copied as they stand.
    static readonly string[] OwnShape = ["unlockCosts", "unlockedCharacterCardRewards", "hudButtonSettings"];

    void MakeSettings()
    {
        MakeCoreSettings();
        MakeStore();
        Record(_boss, Asset("BossConfigurationData", "BossSettings", "boss-settings.json"));
        Asset("DialogConfigurationData", "Dialogs", "Dialogs.asset").Set("assetReferenceDialogs", Array(_dialogs));

        // Each sound is called like the field that plays it.
        var sounds = Asset("AudioConfigurationData", "AudioSettings", "AudioSettings.asset");
        // Reflection finds the private clip fields, so a new one is filled without a change here
        // but needs a sound of its name. The slice drops the leading character: "_click" gives the
        // field "click" and the sound "click".
        foreach (var field in typeof(AudioConfigurationData).GetFields(BindingFlags.Instance | BindingFlags.NonPublic))
            if (field.FieldType == typeof(AssetReferenceAudioClip))
                sounds.Set(field.Name[1..], field.Name[1..]);
    }

    void MakeCoreSettings()
    {
        const string file = "core-settings.json";
        var core = Asset("CoreConfigurationData", "CoreSettings", file);
        // Keys in OwnShape are skipped here and built below. A key ending in "Weighting" goes
        // through a draft of its record type; the rest are cloned as they stand.
        foreach (var (name, value) in _core)
            if (!OwnShape.Contains(name))
                core.Set(name, name.EndsWith("Weighting")
                    ? Record(value!.AsObject(), new Draft("RandomCardWeighting", file)).fields
                    : value!.DeepClone());
        // The JSON is a map from rarity to count, but the game wants a list: "Rare": 3 becomes a
        // record with that rarity and a cardCount of 3.
        core.Set("unlockedCharacterCardRewards", Array(Core("unlockedCharacterCardRewards").AsObject()
            .Select(static reward =>
                new Draft("CharacterUnlockCardReward", file).Set("rarity", reward.Key).Set("cardCount", (int)reward.Value!))));
        core.Set("hudButtonSettings", Array(Core("hudButtonSettings").AsArray()
            .Select(static button => Record(button!.AsObject(), new Draft("HudButtonSettings", file)))));
        // Three levels of JSON become nested records: "character", "Rare" and 10 end up as
        // characterUnlockCosts, _rareUnlockCosts and _shards = 10.
        foreach (var (kind, costs) in Core("unlockCosts").AsObject())
            foreach (var (rarity, shards) in costs!.AsObject())
                Nested(core, kind + "UnlockCosts")[$"_{rarity.ToLowerInvariant()}UnlockCosts"] =
                    new JsonObject { ["_shards"] = (int)shards! };
        // The key names the setting: rarity "Rare" and type "Character" give
        // "rareCharacterUpgradeCosts". Grouping keeps the table's order, so the costs are listed
        // as the rows stand.
        foreach (var group in _tables["upgrade-costs"].GroupBy(static row =>
            row["rarity"].ToLowerInvariant() + row["type"] + "UpgradeCosts"))
            core.Set(group.Key,
                Array(group.Select(static row => new Draft("UpgradeCosts", row.place).Take(row, "type", "rarity", "level"))));

        // Short and long forms are paired by position, and Zip stops at the shorter list, so the
        // two must be equally long.
        core.Set("denominations",
            Array(Text("CoreConfigurationData", "denominations", "shortForm").AsArray()
                .Zip(Text("CoreConfigurationData", "denominations", "longForm").AsArray(), static (brief, full) =>
            new Draft("Denomination", "interface.json").Set("shortForm", (string?)brief).Set("longForm", (string?)full))));
    }

    /// <summary>
    /// Returns the record that sits in the draft, so what the caller writes into it lands there.
    /// The first rarity of a kind creates it and later ones add to it.
    /// </summary>
    static JsonObject Nested(Draft draft, string name)
    {
        if (draft.Get(name) is not JsonObject record)
            draft.Set(name, record = []);
        return record;
    }

    /// <summary>
    /// Copies each written field onto the draft and returns the same draft for chaining. Values are
    /// cloned because they still belong to the tree they were read from; a JSON null isn't allowed.
    /// </summary>
    static Draft Record(JsonObject written, Draft draft)
    {
        foreach (var (name, value) in written)
            draft.Set(name, value!.DeepClone());
        return draft;
    }
}
