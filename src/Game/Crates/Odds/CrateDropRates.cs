namespace Gildenrow;

/// <summary>A line of the odds while its entries are gathered.</summary>
public sealed class MutableCrateDropRate
{
    public double numberOfItems;
    public float chance;
}

/// <summary>
/// How much of one kind a trunk may give, and how likely any of it is, in percent. Lines compare by their place in the list alone.
/// </summary>
public abstract class CrateDropRate<T>(MutableCrateDropRate row, T type, int place) : IComparable<CrateDropRate<T>>
{
    readonly int _place = place;

    public T type { get; } = type;
    public float chance { get; } = row.chance;
    public double numberOfItems { get; } = row.numberOfItems;

    public int CompareTo(CrateDropRate<T>? other) => other is null ? 1 : _place.CompareTo(other._place);
    public override bool Equals(object? other) => other is CrateDropRate<T> rate && rate._place == _place;
    public override int GetHashCode() => _place;

    public static bool operator <(CrateDropRate<T> a, CrateDropRate<T> b) => a.CompareTo(b) < 0;
    public static bool operator >(CrateDropRate<T> a, CrateDropRate<T> b) => a.CompareTo(b) > 0;
    public static bool operator ==(CrateDropRate<T>? a, CrateDropRate<T>? b) => Equals(a, b);
    public static bool operator !=(CrateDropRate<T>? a, CrateDropRate<T>? b) => !Equals(a, b);
}

public sealed class ItemDropRate(MutableCrateDropRate row, ItemRarity rarity) : CrateDropRate<ItemRarity>(row, rarity, (int)rarity);

public sealed class CurrencyDropRate(MutableCrateDropRate row, UserData.Currency currency)
    : CrateDropRate<UserData.Currency>(row, currency, Array.IndexOf(Order, currency))
{
    static readonly UserData.Currency[] Order =
        [UserData.Currency.None, .. CurrencyKind.All.Select(static kind => kind.currency), UserData.Currency.USD];
}

/// <summary>The odds of a trunk as the player reads them, in the order in which they are shown.</summary>
public sealed class CrateDropRates(IEnumerable<ItemDropRate> items, IEnumerable<CurrencyDropRate> currencies)
{
    public IReadOnlyList<ItemDropRate> itemDropRates { get; } = [.. items.Order()];
    public IReadOnlyList<CurrencyDropRate> currencyDropRates { get; } = [.. currencies.Order()];

    public CurrencyDropRate? this[UserData.Currency currency] => currencyDropRates.FirstOrDefault(row => row.type == currency);
    public ItemDropRate? this[ItemRarity rarity] => itemDropRates.FirstOrDefault(row => row.type == rarity);
}
