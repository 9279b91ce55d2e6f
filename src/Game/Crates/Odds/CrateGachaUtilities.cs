namespace Gildenrow;

/// <summary>Turns the odds of single entries into a line for each currency and each rarity.</summary>
public static class CrateGachaUtilities
{
    /// <summary>A trunk with more orders of drawing takes too long to author.</summary>
    public const ulong PERMUTATIONS_BEFORE_WARNING = 1_000_000_000;

    public static ulong GetNumberOfPermutations(CrateData crate) =>
        GachaUtilities.NumberOfPermutations(crate.contents.Count, crate.numberOfRewards);

    public static IntWeightedItemDropRate[] GenerateCrateDropRateCache(CrateData crate) =>
        GenerateCrateDropRateCache(crate.GetWeightedItems(), crate.numberOfRewards);

    public static IntWeightedItemDropRate[] GenerateCrateDropRateCache<T>(WeightedDropItem<T>[] entries, int numberOfRewards) =>
        [.. GachaUtilities.CalculateDropRates<T, WeightedDropItem<T>>(entries, numberOfRewards)
            .Select((odds, index) => new IntWeightedItemDropRate(odds.chance, new IntWeightedDropItem(odds.weight, index)))];

    public static void ApplyCrateDropRateCache(CrateData crate) => crate.weightedItemDropOdds = GenerateCrateDropRateCache(crate);

    public static CrateDropRates GetDropRatesFromCache(CrateData crate) =>
        GenerateDropRates(crate, crate.weightedItemDropOdds.Zip(crate.GetWeightedItems(), (odds, entry) => (entry.item, odds.chance)));

    /// <summary>Computes the odds instead of using those stored in the crate; slow for crates with many entries.</summary>
    public static CrateDropRates GenerateDropRates(ICrate crate) =>
        GenerateDropRates(crate,
            GachaUtilities.CalculateDropRates<CrateItemDataBase, CrateWeightedDropItem>(crate.crateContents, crate.numberOfRewards)
                .Select(odds => (odds.item, odds.chance)));

    // The chance of a line is that of its likeliest entry, its amount what all entries may give together.
    static CrateDropRates GenerateDropRates(ICrate crate, IEnumerable<(CrateItemDataBase item, float chance)> entries)
    {
        var all = entries.ToList();
        var currencies = Group(all.Where(entry => IsMoney(entry.item)), item => item.GetCurrencyType());
        var rarities = Group(all.Where(entry => !IsMoney(entry.item)), item => item.GetRarity());
        if (crate.numberOfGuaranteedRarityRewards > 0)
            rarities[crate.guaranteedRarity] =
                rarities.GetValueOrDefault(crate.guaranteedRarity) with { type = crate.guaranteedRarity, chance = 100 };
        if (crate.maximumIdleCurrencyReward is > 0 and var cash)
            currencies[UserData.Currency.Cash] = new(UserData.Currency.Cash, cash, 100);
        return new CrateDropRates(currencies.Values, rarities.Values);
    }

    static bool IsMoney(CrateItemDataBase item) => CrateItemDataBase.DropItemTypeOf(item) == CrateDropItemType.Currency;

    static Dictionary<T, CrateDropRate<T>> Group<T>(IEnumerable<(CrateItemDataBase item, float chance)> entries,
        Func<CrateItemDataBase, T> kindOf) where T : notnull =>
        entries.GroupBy(entry => kindOf(entry.item)).ToDictionary(group => group.Key, group =>
            new CrateDropRate<T>(group.Key, group.Sum(entry => entry.item.GetMaxRewardQuantity()), group.Max(entry => entry.chance)));
}
