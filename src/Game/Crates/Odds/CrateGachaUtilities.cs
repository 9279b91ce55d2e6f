/*
 * Condenses the odds of a crate's single entries into one row per currency and per rarity. The
 * odds come either from the cache stored in the crate or from a fresh calculation, and both ways
 * meet in GenerateDropRates with a GenerateDropRatesInput. There GenerateBaseDropRates gathers the
 * rows, ApplyGuaranteedRewardOdds overwrites the guaranteed ones in the same tables, and the
 * result is turned into sorted lines. The guarantees must come last, since they replace gathered
 * values.
 */
using ItemOdds = Gildenrow.WeightedItemDropRate<Gildenrow.CrateItemDataBase, Gildenrow.CrateWeightedDropItem>;

namespace Gildenrow;

/// <summary>Turns the odds of single entries into a line for each currency and each rarity.</summary>
public static class CrateGachaUtilities
{
    /// <summary>A trunk with more orders of drawing takes too long to author.</summary>
    public const ulong PERMUTATIONS_BEFORE_WARNING = 1_000_000_000;

    public readonly record struct GenerateDropRatesInput(ItemOdds[] weightedItemDropOdds, int numberOfRewards, ItemRarity guaranteedRarity,
        int numberOfGuaranteedRarityRewards, double maximumIdleCurrencyReward, double minimumIdleCurrencyReward);

    public readonly record struct MutableCrateDropRates(Dictionary<ItemRarity, MutableCrateDropRate> itemDropRatesTable,
        Dictionary<UserData.Currency, MutableCrateDropRate> currencyDropRatesTable);

    public static ulong GetNumberOfPermutations(CrateData crate) =>
        GachaUtilities.NumberOfPermutations(crate.contents.Count, crate.numberOfRewards);

    public static IntWeightedItemDropRate[] GenerateCrateDropRateCache(CrateData crate) =>
        GenerateCrateDropRateCache(crate.GetWeightedItems(), crate.numberOfRewards);

    /// <summary>
    /// Stores the index of each entry instead of the entry itself, so the cache fits only the order
    /// the entries had when it was built.
    /// </summary>
    public static IntWeightedItemDropRate[] GenerateCrateDropRateCache<T>(WeightedDropItem<T>[] entries, int numberOfRewards) =>
        [.. GachaUtilities.CalculateDropRates<T, WeightedDropItem<T>>(entries, numberOfRewards)
            .Select((odds, index) => new IntWeightedItemDropRate(odds.chance, new IntWeightedDropItem(odds.weight, index)))];

    public static void ApplyCrateDropRateCache(CrateData crate) => crate.weightedItemDropOdds = GenerateCrateDropRateCache(crate);

    /// <summary>
    /// Pairs odds and entries by position, and Zip stops at the shorter list without an error.
    /// After entries are added, removed or moved, ApplyCrateDropRateCache must run again, or
    /// chances end up with the wrong items.
    /// </summary>
    public static CrateDropRates GetDropRatesFromCache(CrateData crate) =>
        GenerateDropRates(crate,
            [.. crate.weightedItemDropOdds.Zip(crate.GetWeightedItems(), (odds, entry) => new ItemOdds(odds.chance, entry))]);

    /// <summary>Computes the odds instead of using those stored in the crate; slow for crates with many entries.</summary>
    public static CrateDropRates GenerateDropRates(ICrate crate) => GenerateDropRates(crate,
        GachaUtilities.CalculateDropRates<CrateItemDataBase, CrateWeightedDropItem>(crate.crateContents, crate.numberOfRewards));

    static CrateDropRates GenerateDropRates(ICrate crate, ItemOdds[] odds) => GenerateDropRates(
        new GenerateDropRatesInput(odds, crate.numberOfRewards, crate.guaranteedRarity, crate.numberOfGuaranteedRarityRewards,
            crate.maximumIdleCurrencyReward, crate.minimumIdleCurrencyReward));

    public static CrateDropRates GenerateDropRates(GenerateDropRatesInput input) =>
        GenerateDropRates(ApplyGuaranteedRewardOdds(input, GenerateBaseDropRates(input)));

    /// <summary>
    /// The order of the dictionaries does not matter, as CrateDropRates sorts both lists.
    /// </summary>
    public static CrateDropRates GenerateDropRates(MutableCrateDropRates rates) => new(
        rates.itemDropRatesTable.Select(row => new ItemDropRate(row.Value, row.Key)),
        rates.currencyDropRatesTable.Select(row => new CurrencyDropRate(row.Value, row.Key)));

    /// <summary>The chance of a line is that of its likeliest entry, its amount what all entries may give together.</summary>
    public static MutableCrateDropRates GenerateBaseDropRates(GenerateDropRatesInput input)
    {
        var rates = new MutableCrateDropRates([], []);
        foreach (var odds in input.weightedItemDropOdds)
        {
            var item = odds.item;
            var isMoney = CrateItemDataBase.DropItemTypeOf(item) == CrateDropItemType.Currency;
            if (!isMoney)
                Log.Info($"GenerateBaseDropRates: rarity: {item.GetRarity()} name {item.name}");
            var row = isMoney
                ? RowOf(rates.currencyDropRatesTable, item.GetCurrencyType()) : RowOf(rates.itemDropRatesTable, item.GetRarity());
            // Two entries of one rarity with at most 5 and 10 items and chances of 20 and 35 make
            // a row of 15 items at 35, not 55.
            row.numberOfItems += item.GetMaxRewardQuantity();
            row.chance = Math.Max(row.chance, odds.chance);
        }
        return rates;
    }

    public static MutableCrateDropRates ApplyGuaranteedRewardOdds(GenerateDropRatesInput input, MutableCrateDropRates rates)
    {
        // Only the chance is raised. A rarity without entries gets a new row with zero items,
        // which GachaOddsDialogContainer leaves out.
        if (input.numberOfGuaranteedRarityRewards > 0)
            RowOf(rates.itemDropRatesTable, input.guaranteedRarity).chance = 100;
        if (input.maximumIdleCurrencyReward > 0)
        {
            // Replaces the amount gathered from the entries rather than adding to it.
            var cash = RowOf(rates.currencyDropRatesTable, UserData.Currency.Cash);
            (cash.chance, cash.numberOfItems) = (100, input.maximumIdleCurrencyReward);
        }
        return rates;
    }

    /// <summary>
    /// Creates the row on first use and returns the stored object, so what the caller writes to it
    /// lands in the table.
    /// </summary>
    static MutableCrateDropRate RowOf<T>(Dictionary<T, MutableCrateDropRate> table, T type) where T : notnull =>
        table.TryGetValue(type, out var row) ? row : table[type] = new();
}
