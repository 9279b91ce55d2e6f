/*
 * Checks the odds shown to players: the chance of each thing to be among several draws without
 * putting back, and the rows that a crate makes of them. Chances are percentages. The last test
 * fills the drop rate cache for a crate and then reads it, in that order.
 */
namespace Gildenrow.Tests.Crates;

public class OddsTests : PeopleTest
{
    /// <summary>
    /// Each item is its own index, so the chances can be compared in the order of the weights.
    /// </summary>
    static float[] Chances(float[] weights, int draws) =>
        [.. GachaUtilities.CalculateDropRates<int, IntWeightedDropItem>([.. weights.Select((weight, index) =>
            new IntWeightedDropItem(weight, index))], draws).Select(odds => odds.chance)];

    /// <summary>
    /// Two draws from weights 1, 1 and 2: the third is missed only if the others come first, 2 ×
    /// 1/4 × 1/3 = 1/6, which leaves 83.33. The first comes with 1/4 + 1/4 × 1/3 + 1/2 × 1/2 =
    /// 58.33 percent.
    /// </summary>
    [Theory]
    [InlineData(1, 25, 25, 50)]
    [InlineData(2, 58.333336, 58.333336, 83.333336)]
    [InlineData(3, 100, 100, 100)]
    public void Chance_to_be_among_the_drawn(int draws, float first, float second, float third) =>
        Assert.Equal([first, second, third], Chances([1, 1, 2], draws));

    [Fact]
    public void What_weighs_nothing_never_comes() => Assert.Equal([100, 0], Chances([1, 0], 1));

    [Fact]
    public void More_draws_than_things_are_refused() => Assert.Throws<IndexOutOfRangeException>(() => Chances([1], 2));

    /// <summary>
    /// Order counts: 10 × 9 × 8 × 7 × 6 = 30240. A product too large for a ulong ends at its
    /// maximum instead of wrapping round.
    /// </summary>
    [Theory]
    [InlineData(10, 5, 30240)]
    [InlineData(4, 4, 24)]
    [InlineData(60, 30, ulong.MaxValue)]
    public void Orders_of_drawing(int things, int draws, ulong orders) =>
        Assert.Equal(orders, GachaUtilities.NumberOfPermutations(things, draws));

    static WeightedCrateContents Entry<T>(double weight, ItemRarity rarity, int most) where T : CrateItemDataBase, new()
    {
        var item = Authored.Make<T>("", ("_rarity", rarity));
        item.SetRewardQuantityEquations(1, most);
        return new(EconomyEquation.Create("weight", $"{weight}"), item);
    }

    [Fact]
    public void One_line_for_each_currency_and_rarity()
    {
        var crate = Authored.Make<CrateData>("trunk", ("_numberOfRewards", 2),
            ("_guaranteedRarity", ItemRarity.Epic), ("_numberOfGuaranteedRarityRewards", 1),
            ("_maximumIdleCurrencyReward", EconomyEquation.Create("cash", "50")),
            ("_contents", new List<WeightedCrateContents>
            {
                Entry<RandomCardCrateItemData>(1, ItemRarity.Common, 3), Entry<RandomCardCrateItemData>(1, ItemRarity.Common, 4),
                Entry<SoftCurrencyCrateItemData>(2, ItemRarity.Common, 30),
            }));
        CrateGachaUtilities.ApplyCrateDropRateCache(crate);
        var rates = CrateGachaUtilities.GetDropRatesFromCache(crate);
        // Cash is certain and stands outside the draws. Liquor weighs 2 against 1 and 1, which
        // gives the 83.33 percent worked out above.
        Assert.Equal([(UserData.Currency.Cash, 50, 100), (UserData.Currency.Liquor, 30, 83.333336f)],
            rates.currencyDropRates.Select(row => (row.type, row.numberOfItems, row.chance)));
        // The two common entries share a row: their largest amounts add up, 3 + 4 = 7, but their
        // chances of 58.33 do not. The guarantee alone gives Epic a row, at 100 percent with no
        // items.
        Assert.Equal([(ItemRarity.Common, 7, 58.333336f), (ItemRarity.Epic, 0, 100)],
            rates.itemDropRates.Select(row => (row.type, row.numberOfItems, row.chance)));
        Assert.True(rates[ItemRarity.Common]! < rates[ItemRarity.Epic]! && rates[ItemRarity.Rare] == null);
        // Equality goes by rarity, so a row without the same odds still matches.
        Assert.True(rates[ItemRarity.Epic] == new ItemDropRate(new(), ItemRarity.Epic));
    }
}
