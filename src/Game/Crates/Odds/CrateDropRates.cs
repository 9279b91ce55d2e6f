namespace Gildenrow;

/// <summary>How much of one kind a trunk may give, and how likely any of it is, in percent.</summary>
public readonly record struct CrateDropRate<T>(T type, double numberOfItems, float chance);

/// <summary>The odds of a trunk as the player reads them, in the order in which they are shown.</summary>
public sealed class CrateDropRates(IEnumerable<CrateDropRate<UserData.Currency>> currencies, IEnumerable<CrateDropRate<ItemRarity>> items)
{
    static readonly UserData.Currency[] Order =
        [UserData.Currency.None, UserData.Currency.Cash, UserData.Currency.Liquor, UserData.Currency.DazeVodaz, UserData.Currency.USD];

    public IReadOnlyList<CrateDropRate<UserData.Currency>> currencyDropRates { get; } =
        [.. currencies.OrderBy(row => Array.IndexOf(Order, row.type))];
    public IReadOnlyList<CrateDropRate<ItemRarity>> itemDropRates { get; } = [.. items.OrderBy(row => row.type)];

    public CrateDropRate<UserData.Currency>? this[UserData.Currency currency] => Find(currencyDropRates, currency);
    public CrateDropRate<ItemRarity>? this[ItemRarity rarity] => Find(itemDropRates, rarity);

    static CrateDropRate<T>? Find<T>(IEnumerable<CrateDropRate<T>> rows, T type) where T : Enum =>
        rows.Where(row => row.type.Equals(type)).Cast<CrateDropRate<T>?>().FirstOrDefault();
}
