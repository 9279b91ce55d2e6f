/*
 * Checks the purchase records and the product catalogue: how many transactions the save keeps,
 * that a new ledger doesn't repeat an id, and that a malformed catalogue is refused.
 */
using System.IO;

namespace Gildenrow.Tests.Store;

public sealed class PurchaseTests : StreetTest
{
    [Fact]
    public void The_save_keeps_the_last_two_hundred_transactions()
    {
        var player = UserData.current!;
        for (var number = 0; number <= 200; number++)
            player.AddGrantedPurchase($"t{number}", "coins");
        // The loop adds 201 entries, so t0 has dropped out. Adding t200 again must change nothing;
        // counted as new, it would push out t1.
        player.AddGrantedPurchase("t200", "coins");
        Assert.Equal(Enumerable.Range(1, 200).Select(number => $"t{number}"),
            player.grantedPurchases.Select(bought => bought.transactionID));
    }

    [Fact]
    public void The_till_never_gives_an_id_twice_even_without_its_book()
    {
        var product = new TillProduct(new("coins", IAPProductType.Consumable));
        var first = new TillLedger().Open(product)!;
        // Without the file the second ledger can't look up the earlier id, and it must still open
        // with a different one.
        File.Delete(folder + "till.json");
        Chance.Seed(1);
        Assert.NotEqual(first.id, new TillLedger().Open(product)!.id);
    }

    /// <summary>
    /// A missing list, a string in place of a list and a null entry each throw.
    /// </summary>
    [Theory]
    [InlineData("""{"productIdList": []}""")]
    [InlineData("""{"productIdList": "a", "enabledWappierCountries": []}""")]
    [InlineData("""{"productIdList": [null], "enabledWappierCountries": []}""")]
    public void A_catalogue_needs_both_lists(string reply) =>
        Assert.Throws<FormatException>(() => RemoteStoreProductsJsonParser.Parse(JsonData.Parse(reply)));
}
