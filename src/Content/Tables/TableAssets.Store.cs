using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>The store's shelves and the till's products.</summary>
sealed partial class TableAssets
{
    void MakeStore()
    {
        Record(_store, Asset("StoreConfigurationData", "StoreSettings", "store-settings.json"))
            .Set("timeSkipList", Array(_tables["time-skips"].Select(static row => row["dataName"])))
            .Set("softCurrencyCardList", Packs("cider-packs", "StoreSoftCurrencyCardData", "StoreSoftCurrencyCardData"))
            .Set("hardCurrencyCardList", Packs("coin-packs", "StoreHardCurrencyCardData", "StoreHardCurrencyCardData", "price"));
        MakeTill();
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

    JsonArray Packs(string table, string type, string texts, params string[] otherColumns) => Array(_tables[table].Select(row =>
    {
        var pack = Record(Text(texts, row["dataName"]).AsObject(), Asset(type, row).Take(row, ["dataName", .. otherColumns]));
        if (pack.Has("shouldDisplayRibbon"))
            pack.Set("shouldDisplayRibbon", pack.Get("ribbonText") != null);
        return row["dataName"];
    }));
}
