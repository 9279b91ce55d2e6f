namespace Gildenrow;

/// <summary>The analytics data of an opened crate.</summary>
public readonly record struct CrateDialogVantryData(string sourceForVantry, string subSourceForVantry, string itemTypeForVantry,
    string itemNameForVantry, double idleCurrencyReward, IReadOnlyList<CrateItemDataBase> rewards);
