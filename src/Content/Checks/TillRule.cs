/*
 * Checks the prices of the products in one set of tables, then that each pack on sale names an
 * existing product which no other pack uses. The fair's tables know the town's, and its pack is
 * compared with the town's packs and products.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Every product has a price, and every card a product of its own: the product alone tells what a purchase brings.</summary>
static class TillRule
{
    public static IEnumerable<ContentException> Check(Balance balance)
    {
        // Tables without a town are the town's own.
        var town = balance.tables.town ?? balance.tables;
        foreach (var product in balance.tables["till"])
            if (product["price"] == "" || product.Number("price") == 0)
                yield return new(product.place, "price", $"{product["referenceName"]} has no price.");

        var sold = new HashSet<string>();
        // For the town the last table is one that was already added; Union drops rows it has met,
        // so they don't seem to be sold twice.
        foreach (var card in town["coin-packs"].Concat(town["first-pack"]).Union(balance.tables["first-pack"]))
        {
            var name = card["storeProductName"];
            if (town.Find("till", "referenceName", name) == null)
                yield return new(card.place, "storeProductName", $"till.csv has no product \"{name}\".");
            else if (!sold.Add(name))
                yield return new(card.place, "storeProductName", $"another pack is sold as \"{name}\".");
        }
    }
}
