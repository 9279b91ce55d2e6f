/*
 * Drafts characters, repeaters, costumes and bosses, and links each to its outfits by name.
 * Wardrobe and Look draft an asset and return names for the caller to store, so calling them also
 * adds content. In MakePeople the characters come before the bosses, because a boss is drafted
 * only if no asset of that name exists yet.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>People, repeaters and what they wear.</summary>
sealed partial class TableAssets
{
    /// <summary>
    /// The fair keeps its costumes in its own bundle, while the town's go into a shared one called
    /// "costumes".
    /// </summary>
    string Clothes => _tables.isFair ? _setting.bundle : "costumes";

    void MakePeople()
    {
        foreach (var row in _tables["characters"])
            Name(Asset("CharacterData", row), "people", row["dataName"]).Take(row, "upgradeBonuses")
                .Set("upgradeBonuses", Perks(row)).Set("allCostumeData", Wardrobe(row["dataName"], row.place));

        // The table gives the collecting time in whole seconds and the asset wants a time span's
        // text: 90 becomes "00:01:30". A fraction makes int.Parse throw.
        foreach (var row in _tables["repeaters"])
            Name(Asset("RepeaterData", row), "repeaters", row["dataName"]).Take(row, "baseCollectTime", "upgradeBonuses")
                .Set("baseCollectTime", TimeSpan.FromSeconds(int.Parse(row["baseCollectTime"], CultureInfo.InvariantCulture)).ToString("c"))
                .Set("upgradeBonuses", Gifts(row)).Set("allCostumeData", Wardrobe(row["dataName"], row.place));

        foreach (var row in _tables["costumes"])
        {
            // The costume refers to its bonus by this name, and the bonus asset is drafted under
            // it just below; both must use the same string.
            var bonus = row["dataName"] + "-bonus";
            Name(Asset("CostumeData", row["dataName"], row.place, Clothes), "outfits", row["dataName"])
                .Set("dataName", row["dataName"]).Set("rarity", row["rarity"]).Set("unlockSeason", row["unlockSeason"])
                .Set("bonuses", Array([bonus])).Set("display", Look(row["dataName"], row.place));
            Asset("CostumeBonusData", bonus, row.place, Clothes)
                .Set("businessInfluence", row["businessInfluence"])
                .Set("upgradeBusinessData", row["upgradeBusinessData"]).Set("perksPerLevel", Perks(row));
        }

        // A boss whom nobody can win over still has a name and a face. The fair's bosses may be people of the town.
        foreach (var row in _tables["seasons"])
            if (row["bossCharacterData"] is var boss && !_drafts.Has(boss))
                Name(Asset("CharacterData", row, "bossCharacterData"), "bosses", boss)
                    .Set("dataName", boss).Set("allCostumeData", Wardrobe(boss, row.place));

        // Characters and repeaters share one list. A boss drafted only by the loop above isn't in
        // it.
        List("CharacterAssetReferenceDataList", "CharacterDataList",
            _tables["characters"].Concat(_tables["repeaters"]).Select(static row => row["dataName"]));
    }

    /// <summary>A character's costumes: the everyday one first, then those that can be won.</summary>
    JsonArray Wardrobe(string person, string place)
    {
        var everyday = person + "--everyday";
        // The everyday costume has no row in the costumes table, so its rarity and season are set
        // here: common, and open from season 1.
        Asset("CostumeData", everyday, place, Clothes).Set("dataName", everyday)
            .Set("rarity", nameof(ItemRarity.Common)).Set("unlockSeason", 1).Set("display", Look(person, place));
        // Prepending keeps the everyday costume at index 0; a person without rows in costumes
        // still gets a list of one.
        return Array(_tables.Group("costumes", "character", person).Select(static row => row["dataName"]).Prepend(everyday));
    }

    string Look(string picture, string place)
    {
        var look = Asset("CostumeDisplay", picture + "-look", place, Clothes).Set("largeTemplate", picture);
        // The head picture is optional. Without one, both templates stay as the draft has them,
        // and only the large picture is set.
        if (_pictures.Contains(picture + "-head"))
            look.Set("headTemplate", picture + "-head").Set("cardTemplate", picture + "-head");
        return picture + "-look";
    }

    JsonArray Gifts(Row repeater) => Array(Group("repeater-bonuses", "upgradeBonuses", repeater["upgradeBonuses"], repeater).Select(row =>
    {
        // The repeater's name is part of the gift's name, so two repeaters can share a group of
        // bonuses and still get gifts of their own. Within a group the level must be unique, or
        // two gifts would share one name.
        var gift = $"{repeater["dataName"]}-gift-{row["level"]}";
        CrateItem(Asset(row["type"], gift, row.place), row);
        return new Draft("RepeaterUpgradePerk", row.place).Set("speedMultiplier", row["speedMultiplier"]).Set("reward", gift);
    }));
}
