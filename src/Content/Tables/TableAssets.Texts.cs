/*
 * Fills the settings for texts, notifications and trunk looks from the JSON files that the
 * constructor read and from the crates table. MakeTexts is the way in: it copies the interface
 * texts, calls MakeTrunkLooks and MakeNotices, and ends with the early texts. Make calls it only
 * for the town, so the event's common texts are put into the fair's bundle from here.
 */
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>The settings that are made of content/texts.</summary>
sealed partial class TableAssets
{
    // The sections of the texts that fill a settings asset of their own, and that asset.
    static readonly (string section, string asset)[] Sections =
    [
        ("LeaderboardConfigurationData", "LeaderboardConfigurationData"), ("FacebookFriendsConfigurationData", "FacebookFriendsSettings"),
        ("ShareConfigurationData", "ShareSettings"), ("OfferwallConfigurationData", "OfferwallSettings"),
        ("AccountDeletionSettings", "AccountDeletionSettings"),
    ];

    void MakeTexts()
    {
        const string file = "interface.json";
        var texts = Asset("UILocalizationSettings", "UILocalizationSettings", file);
        // Values are cloned because a JSON node can have only one parent, and these still belong
        // to the tree of their file. A list is wrapped in an object with the field strings; a JSON
        // null would throw.
        foreach (var (name, value) in Text("UILocalizationSettings").AsObject())
            texts.Set(name, value is JsonArray lines ? new JsonObject { ["strings"] = lines.DeepClone() } : value!.DeepClone());
        Record(Text("EventCommonLocalizationSettings").AsObject(),
            Asset("EventCommonLocalizationSettings", "EventCommonLocalizationSettings", file, Setting.Fair.bundle));
        // A text for which the asset has no field is passed over without an error.
        foreach (var (section, asset) in Sections)
            foreach (var (name, value) in Text(section).AsObject())
                if (Asset(section, asset, file) is var settings && settings.Has(name))
                    settings.Set(name, value!.DeepClone());
        MakeTrunkLooks(file);
        MakeNotices();
        // In the application's own bundle: they are shown while no other is open.
        Record(_early, Asset("EarlyTexts", "EarlyTexts", "early.json", "resources"));
    }

    void MakeNotices()
    {
        const string file = "notifications.json";
        // The list has no keys, so each notification carries its key along as referenceName.
        Asset("NotificationConfigurationData", "NotificationSettings", file)
            .Set("collectorReadyKeyFormat", (string?)_notices["collectorReadyKeyFormat"])
            .Set("notifications", Array(_notices.At(file, "notifications").AsObject().Select(notice =>
                Record(notice.Value!.AsObject(), new Draft("NotificationData", file)).Set("referenceName", notice.Key))));
    }

    void MakeTrunkLooks(string file)
    {
        string[] metals = ["Bronze", "Silver", "Gold", "Legendary"];
        // Types stand in the order in which the crates table first names them, with Promo last if
        // no row has it. That place becomes displayPriority 0, -1, -2 and so on, so moving rows
        // changes the priorities.
        var used = _tables["crates"].Select(static row => row["crateType"]).Append("Promo").Distinct().ToArray();
        foreach (var (place, type) in used.Index())
        {
            // A type that ends in a metal shares the picture of that metal: StoreLegendary gets
            // trunk-legendary. Promo borrows trunk-gold, and any other type uses its own name, as
            // in trunk-timer.
            var picture = "trunk-" + (metals.FirstOrDefault(type.EndsWith) ?? (type == "Promo" ? "Gold" : type)).ToLowerInvariant();
            var look = Record(Text("CrateDisplayData", type).AsObject(), Asset("CrateDisplayData", type, file))
                .Set("closedTrunkIcon", picture).Set("openTrunkIcon", picture + "-open")
                .Set("goalIcon", picture).Set("displayPriority", -place).Set("trunkTemplate", "Trunk");
            // FindIndex gives -1 for a type that ends in no metal, and Max turns that into 0;
            // Promo thus has the gold picture but the frame of the first rarity. The index is then
            // used on Balance.Rarities, so the order of the metals decides which frame each one
            // gets.
            var metal = System.Math.Max(0, System.Array.FindIndex(metals, type.EndsWith));
            var frame = "card-frame-" + Balance.Rarities[metal].ToLowerInvariant();
            look.Set("characterCardBacking", frame).Set("characterCardBackingMini", frame);
            if (StoreCard(type) is { } card)
                look.Set("storeCardTemplate", card);
        }
        Asset("ArtConfigurationData", "ArtSettings", file).Set("crateTypes", Array(used));
    }

    /// <summary>
    /// StoreLegendary begins with Store too, so its arm has to stand before the general one. On
    /// null the caller leaves storeCardTemplate as it is.
    /// </summary>
    static string? StoreCard(string crateType) => crateType switch
    {
        nameof(CrateType.Timer) => "TimerTrunkCard",
        nameof(CrateType.StoreLegendary) => "EpicTrunkCard",
        _ when crateType.StartsWith("Store") => "TrunkCard",
        _ => null,
    };
}
