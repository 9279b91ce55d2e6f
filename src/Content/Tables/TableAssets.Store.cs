/*
 * Drafts the store's shelves, the products of the till, their price list and the first-time pack.
 * Product ids are built from one prefix and the till's reference name, both for the products and
 * for the prices, so the two lists must keep using the same parts. Packs and MakeFirstPack combine
 * a table's row with its texts, and the shelves refer to the drafted packs by name.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>The store's shelves and the till's products.</summary>
sealed partial class TableAssets
{
    const string ProductPrefix = "com.gildenrow.", TillTexts = "sheet-till.json";

    /// <summary>
    /// A further country needs a line here and a price column of that name in the till's table.
    /// </summary>
    static readonly Country[] Countries = [new("price", "", "USD", "$"), new("priceCA", "_CA", "CAD", "CA$")];

    /// <summary>A country's column in till.csv, what its ids end with, and its money.</summary>
    sealed record Country(string column, string suffix, string currency, string sign);

    void MakeStore()
    {
        Record(_store, Asset("StoreConfigurationData", "StoreSettings", "store-settings.json"))
            .Set("timeSkipList", Array(_tables["time-skips"].Select(static row => row["dataName"])))
            .Set("softCurrencyCardList", Packs("cider-packs", "StoreSoftCurrencyCardData", "StoreSoftCurrencyCardData"))
            .Set("hardCurrencyCardList", Packs("coin-packs", "StoreHardCurrencyCardData", "StoreHardCurrencyCardData"));
        MakeTill();
        MakePriceList();
    }

    void MakeTill()
    {
        var products = _tables["till"];
        foreach (var product in products)
            Asset("StorePurchaseData", product, "referenceName").Set("referenceName", product["referenceName"])
                .Set("_type", product["type"]).Set("androidProductId", ProductPrefix + product["referenceName"]);
        // The first row of coin-packs becomes the reference for discounts, so the order of that
        // table matters and it can't be empty.
        Asset("PurchaseConfigurationData", "PurchaseSettings", "till.csv")
            .Set("products", Array(products.Select(static product => product["referenceName"])))
            .Set("hardCurrencyDiscountReferenceCardData", _tables["coin-packs"][0]["dataName"])
            .Set("discountSetting",
                Record(Text("OffDiscountSetting").AsObject(), new Draft("OffDiscountSetting", "interface.json")).fields);
    }

    void MakePriceList() => Asset("TillPriceList", "TillPriceList", "till.csv", "resources")
        .Set("entries", new JsonArray([.. _tables["till"].SelectMany(Prices)]));

    /// <summary>
    /// A blank price means the product isn't sold in that country. A product with both prices gives
    /// two entries, one with only the dollar price gives one.
    /// </summary>
    IEnumerable<JsonNode> Prices(Row product) => Countries.Where(country => product[country.column] != "")
        .Select(country => Price(product, country));

    /// <summary>
    /// The price stays a number while its text always has two decimals and a point: 2.5 in the
    /// Canadian column gives "CA$2.50" and an id ending in "_CA".
    /// </summary>
    JsonObject Price(Row product, Country country) => new()
    {
        ["id"] = ProductPrefix + product["referenceName"] + country.suffix,
        ["goods"] = Goods(product["referenceName"]),
        ["price"] = product.Number(country.column),
        ["priceText"] = country.sign + product.Number(country.column).ToString("0.00", CultureInfo.InvariantCulture),
        ["isoCurrencyCode"] = country.currency,
    };

    // A pack of coins may be sold a second time, as another product with a letter at the end.
    string Goods(string product)
    {
        var text = (string)_till.At(TillTexts, "goods", product)!;
        // The underscore added to both sides makes whole parts match: "coins_1_b" belongs to the
        // pack "coins_1", but "coins_10" doesn't.
        var pack = _tables["coin-packs"].FirstOrDefault(pack => (product + "_").StartsWith(pack["storeProductName"] + "_"));
        // Only a pack's text is a format string, with the pack's quantity as its argument {0}.
        // Other goods return their text unchanged.
        return pack == null ? text : string.Format(text, pack["hardCurrencyRewardQuantityA"]);
    }

    /// <summary>Puts the content's first-time pack, if it has one, into its promotions.</summary>
    void MakeFirstPack()
    {
        // Only the table's first row counts; with no rows, nothing is drafted or set.
        if (_tables["first-pack"].FirstOrDefault() is not { } row)
            return;
        // The fair's name here is the one MakeFair gives its promotions, so the pack must keep
        // using the same string to reach them.
        var (texts, promotions) = _tables.isFair ? ("timeLimitedEvent", FairName + "-promos") : ("permanent", "PromoSettings");
        Record(Text("FirstTimeBuyerPackCardData", texts).AsObject(),
            Asset("FirstTimeBuyerPackCardData", row).Take(row, "dataName", "firstTimeBuyerPackSeason"));
        Asset("PromoConfigurationData", promotions, row.place)
            .Set("firstTimeBuyerPackData", row["dataName"]).Set("firstTimeBuyerPackSeason", row["firstTimeBuyerPackSeason"]);
    }

    /// <summary>
    /// Drafts a pack for each row and returns the names in table order. A row's texts are found by
    /// its dataName and written over the columns taken from the table.
    /// </summary>
    JsonArray Packs(string table, string type, string texts) => Array(_tables[table].Select(row =>
    {
        var pack = Record(Text(texts, row["dataName"]).AsObject(), Asset(type, row).Take(row, "dataName"));
        // The flag follows from the text: a ribbon shows only if the pack has words for it. Types
        // without the field are left alone.
        if (pack.Has("shouldDisplayRibbon"))
            pack.Set("shouldDisplayRibbon", pack.Get("ribbonText") != null);
        return row["dataName"];
    }));
}
