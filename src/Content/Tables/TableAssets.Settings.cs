using System.Linq;
using System.Reflection;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>What tables and texts add to the settings that people write by hand.</summary>
sealed partial class TableAssets
{
    // Settings with texts of their own. What their class doesn't show yet waits for it.
    static readonly (string section, string asset)[] Sections =
    [
        ("LeaderboardConfigurationData", "LeaderboardConfigurationData"), ("FacebookFriendsConfigurationData", "FacebookFriendsSettings"),
        ("ShareConfigurationData", "ShareSettings"), ("OfferwallConfigurationData", "OfferwallSettings"),
        ("AccountDeletionSettings", "AccountDeletionSettings"),
    ];

    // These stand in the settings in a way that suits people, not the game.
    static readonly string[] OwnShape = ["unlockCosts", "unlockedCharacterCardRewards", "hudButtonSettings"];

    void MakeSettings()
    {
        MakeCoreSettings();
        Record(_store, Asset("StoreConfigurationData", "StoreSettings", "store-settings.json"))
            .Set("timeSkipList", Array(_tables["time-skips"].Select(static row => row["dataName"])))
            .Set("softCurrencyCardList", Packs("cider-packs", "StoreSoftCurrencyCardData", "StoreSoftCurrencyCardData"))
            .Set("hardCurrencyCardList", Packs("coin-packs", "StoreHardCurrencyCardData", "StoreHardCurrencyCardData", "price"));
        MakeTill();
        Record(_boss, Asset("BossConfigurationData", "BossSettings", "boss-settings.json"));
        Asset("DialogConfigurationData", "Dialogs", "Dialogs.asset").Set("assetReferenceDialogs", Array(_dialogs));

        // Each sound is called like the field that plays it.
        var sounds = Asset("AudioConfigurationData", "AudioSettings", "AudioSettings.asset");
        foreach (var field in typeof(AudioConfigurationData).GetFields(BindingFlags.Instance | BindingFlags.NonPublic))
            if (field.FieldType == typeof(AssetReferenceAudioClip))
                sounds.Set(field.Name[1..], field.Name[1..]);
    }

    void MakeTill()
    {
        var packs = _tables["coin-packs"];
        foreach (var pack in packs)
            Asset("StorePurchaseData", pack, "storeProductName").Set("referenceName", pack["storeProductName"])
                .Set("productId", "com.gildenrow." + pack["storeProductName"]).Set("price", pack["price"]);
        Asset("PurchaseConfigurationData", "PurchaseSettings", "coin-packs.csv")
            .Set("products", Array(packs.Select(static pack => pack["storeProductName"])))
            .Set("hardCurrencyDiscountReferenceCardData", packs[0]["dataName"])
            .Set("discountSetting", Record(Text("OffDiscountSetting").AsObject(), new Draft("OffDiscountSetting", "interface.json")).fields);
    }

    void MakeCoreSettings()
    {
        const string file = "core-settings.json";
        var core = Asset("CoreConfigurationData", "CoreSettings", file);
        foreach (var (name, value) in _core)
            if (!OwnShape.Contains(name))
                core.Set(name, name.EndsWith("Weighting") ? Record(value!.AsObject(), new Draft("RandomCardWeighting", file)).fields : value!.DeepClone());
        core.Set("unlockedCharacterCardRewards", Array(Core("unlockedCharacterCardRewards").AsObject()
            .Select(static reward => new Draft("CharacterUnlockCardReward", file).Set("rarity", reward.Key).Set("cardCount", (int)reward.Value!))));
        core.Set("hudButtonSettings", Array(Core("hudButtonSettings").AsArray()
            .Select(static button => Record(button!.AsObject(), new Draft("HudButtonSettings", file)))));
        foreach (var (kind, costs) in Core("unlockCosts").AsObject())
            foreach (var (rarity, shards) in costs!.AsObject())
                Nested(core, kind + "UnlockCosts")[$"_{rarity.ToLowerInvariant()}UnlockCosts"] = new JsonObject { ["_shards"] = (int)shards! };
        foreach (var group in _tables["upgrade-costs"].GroupBy(static row => row["rarity"].ToLowerInvariant() + row["type"] + "UpgradeCosts"))
            core.Set(group.Key, Array(group.Select(static row => new Draft("UpgradeCosts", row.place).Take(row, "type", "rarity", "level"))));

        core.Set("denominations", Array(Text("CoreConfigurationData", "denominations", "shortForm").AsArray().Zip(Text("CoreConfigurationData", "denominations", "longForm").AsArray(), static (brief, full) =>
            new Draft("Denomination", "interface.json").Set("shortForm", (string?)brief).Set("longForm", (string?)full))));
    }

    static JsonObject Nested(Draft draft, string name)
    {
        if (draft.Get(name) is not JsonObject record)
            draft.Set(name, record = []);
        return record;
    }

    JsonArray Packs(string table, string type, string texts, params string[] otherColumns) => Array(_tables[table].Select(row =>
    {
        var pack = Record(Text(texts, row["dataName"]).AsObject(), Asset(type, row).Take(row, ["dataName", .. otherColumns]));
        if (pack.Has("shouldDisplayRibbon"))
            pack.Set("shouldDisplayRibbon", pack.Get("ribbonText") != null);
        return row["dataName"];
    }));

    static Draft Record(JsonObject written, Draft draft)
    {
        foreach (var (name, value) in written)
            draft.Set(name, value!.DeepClone());
        return draft;
    }

    void MakeTexts()
    {
        const string file = "interface.json";
        var texts = Asset("UILocalizationSettings", "UILocalizationSettings", file);
        foreach (var (name, value) in Text("UILocalizationSettings").AsObject())
            texts.Set(name, value is JsonArray lines ? new JsonObject { ["strings"] = lines.DeepClone() } : value!.DeepClone());
        Record(Text("EventCommonLocalizationSettings").AsObject(),
            Asset("EventCommonLocalizationSettings", "EventCommonLocalizationSettings", file, Setting.Fair.bundle));
        foreach (var (section, asset) in Sections)
            foreach (var (name, value) in Text(section).AsObject())
                if (Asset(section, asset, file) is var settings && settings.Has(name))
                    settings.Set(name, value!.DeepClone());
        MakeTrunkLooks(file);
        MakeNotices();
    }

    void MakeNotices()
    {
        const string file = "notifications.json";
        Asset("NotificationConfigurationData", "NotificationSettings", file).Set("collectorReadyKeyFormat", (string?)_notices["collectorReadyKeyFormat"])
            .Set("notifications", Array(_notices.At(file, "notifications").AsObject().Select(notice =>
                Record(notice.Value!.AsObject(), new Draft("NotificationData", file)).Set("referenceName", notice.Key))));
    }

    void MakeTrunkLooks(string file)
    {
        string[] metals = ["Bronze", "Silver", "Gold", "Legendary"];
        var used = _tables["crates"].Select(static row => row["crateType"]).Distinct().ToArray();
        foreach (var (place, type) in used.Index())
        {
            var picture = "trunk-" + (metals.FirstOrDefault(type.EndsWith) ?? type).ToLowerInvariant();
            var look = Record(Text("CrateDisplayData", type).AsObject(), Asset("CrateDisplayData", type, file))
                .Set("closedTrunkIcon", picture).Set("openTrunkIcon", picture + "-open").Set("goalIcon", picture).Set("displayPriority", -place).Set("trunkTemplate", "Trunk");
            if (StoreCard(type) is { } card)
                look.Set("storeCardTemplate", card);
        }
        Asset("ArtConfigurationData", "ArtSettings", file).Set("crateTypes", Array(used));
    }

    static string? StoreCard(string crateType) => crateType switch
    {
        nameof(CrateType.Timer) => "TimerTrunkCard",
        nameof(CrateType.StoreLegendary) => "EpicTrunkCard",
        _ when crateType.StartsWith("Store") => "TrunkCard",
        _ => null,
    };
}
