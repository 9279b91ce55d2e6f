/*
 * Checks that a fault in the balance tables is reported with a message that begins with the place
 * to look. Each case works on its own copy of the shipped tables in a temporary folder, swaps one
 * piece of text there and reads everything anew. The fault may come back from the rules or be
 * thrown as a ContentException, and FirstFault turns either into one message. Dispose deletes the
 * copy.
 */
using System.IO;
using Gildenrow.Content;

namespace Gildenrow.Tests;

/// <summary>Somebody changes one cell of the shipped tables and hears at once what that breaks.</summary>
public sealed class BalanceRuleTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("gildenrow-balance-").FullName;

    /// <summary>
    /// xUnit makes a new instance for each row of data, so no row sees the edit of another.
    /// </summary>
    public BalanceRuleTests()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(Folders.FindRoot(), "content", "balance")))
            File.Copy(file, Path.Combine(_folder, Path.GetFileName(file)));
    }

    [Theory]
    [InlineData("businesses.csv", "bakery,Common,1500,", "bakery,Common,15,",
        "businesses.csv, line 4, buyingCost: bakery must cost and pay more")]
    [InlineData("businesses.csv", "bakery,Common,1500,", "bakery,Common,much,",
        "businesses.csv, line 4, buyingCost: \"much\" is no number")]
    [InlineData("characters.csv", "tobben,Common", "mirelle,Common", "characters.csv, line 6, dataName: is there twice")]
    [InlineData("breakpoints.csv", "street,25,2,1", "street,25,0,1", "breakpoints.csv, line 3, payout: 0 is too little")]
    [InlineData("breakpoints.csv", "street,25,2,1", "street,60,2,1", "breakpoints.csv, line 4, level: the milestones of street don't rise")]
    [InlineData("upgrade-bonuses.csv", "renovation,1,1,", "renovation,1,2,",
        "upgrade-bonuses.csv, line 2, upgradeBonuses: the first level")]
    [InlineData("characters.csv", "Pimbo,One", "Vossler,One", "characters.csv, specialCharacter: Vossler is there 2 times")]
    [InlineData("coin-packs.csv", "coins_500", "coins_5", "coin-packs.csv, line 3, storeProductName: till.csv has no product")]
    [InlineData("till.csv", "Consumable,0.99", "Consumable,", "till.csv, line 3, price: coins_500 has no price")]
    [InlineData("first-pack.csv", "first_order", "coins_100", "first-pack.csv, line 2, storeProductName: another pack is sold as")]
    [InlineData("trades.csv", "mirelle,Liquor,,40", "mirelle,None,,40",
        "trades.csv, line 2, takesQuantity: it takes either cards or money")]
    [InlineData("crates.csv", "free,Timer,2", "free,Timer,9", "seasons.json, season-1: free can be too empty")]
    [InlineData("crate-contents.csv", "free,50,", "fre,50,", "crate-contents.csv, line 2, crate: there is no trunk \"fre\"")]
    [InlineData("crate-contents.csv", "free,30,SoftCurrency", "free,30,Currency", "crate-contents.csv, line 4, data: names no currency")]
    [InlineData("crate-contents.csv", "HardCurrencyCrateItemData,Common", "HardCurrencyCrateItemData,Epic",
        "crate-contents.csv, line 5, rarity: money must be Common")]
    [InlineData("crate-contents.csv", "free,50,", "store-gold-1,1,RandomCardCrateItemData,Rare,1,1,,Character Business\nfree,50,",
        "crate-contents.csv, line 2, rarity: nobody can receive this in season-1")]
    [InlineData("goals.csv", "OwnBusiness,bakery,1", "OwnBusiness,sky-pier,1", "goals.csv, line 5, of: season 1 has no \"sky-pier\"")]
    [InlineData("goals.csv", "OwnBusiness,flower-stall,1", "CollectDynamicIdleCurrency,,60",
        "goals.csv, line 2, number: nobody has an income yet")]
    [InlineData("goals.csv", ",Liquor,50", ",None,50", "goals.csv, line 6, reward: it needs one reward")]
    [InlineData("seasons.json", "\"goalsUntilComplete\": 14", "\"goalsUntilComplete\": 90", "seasons.json, season-1, goalsUntilComplete")]
    public void A_broken_rule_names_file_line_and_column(string file, string good, string bad, string message)
    {
        // Without this, a fault already in the shipped tables could pass for the result of the
        // edit.
        Assert.Empty(BalanceRules.Broken(new Tables(_folder)));
        var path = Path.Combine(_folder, file);
        var text = File.ReadAllText(path);
        // Only the first match is replaced. If there is none, the index is -1 and the slice below
        // throws, so an outdated row fails.
        var at = text.IndexOf(good, StringComparison.Ordinal);
        File.WriteAllText(path, text[..at] + bad + text[(at + good.Length)..]);
        // Only the beginning has to match, so a row may leave out the end of a long message.
        Assert.StartsWith(message, FirstFault());
    }

    // A cell that isn't even a number ends the reading.
    string FirstFault()
    {
        try
        {
            // Reading the tables and taking the first fault both happen inside the try, so an
            // exception from either is caught. No fault gives an empty text, which fails the
            // comparison.
            return BalanceRules.Broken(new Tables(_folder)).FirstOrDefault()?.Message ?? "";
        }
        catch (ContentException fault)
        {
            return fault.Message;
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
