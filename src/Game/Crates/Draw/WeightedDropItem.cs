/*
 * Pairs items with weights, and such pairs with their chance of being drawn. WeightedDropItem
 * holds the pair; WeightedItemDropRate wraps one and reads weight and item through it. The chance
 * comes from the caller and isn't computed here.
 */
namespace Gildenrow;

public interface IWeightedDropItem<T>
{
    /// <summary>
    /// A share relative to the other entries, not a percentage: in a proportional draw, weights 1
    /// and 3 give 25 and 75 percent.
    /// </summary>
    float weight { get; }
    T item { get; }
}

public class WeightedDropItem<T> : IWeightedDropItem<T>
{
    float _weight;
    /// <summary>
    /// Stays at its default, null for a reference type, when the parameterless constructor is used
    /// and nothing fills the field.
    /// </summary>
    T _item = default!;

    public WeightedDropItem()
    {
    }

    public WeightedDropItem(float weight, T item) => (_weight, _item) = (weight, item);

    public float weight => _weight;
    public T item => _item;
}

public class CrateWeightedDropItem(float weight, CrateItemDataBase item) : WeightedDropItem<CrateItemDataBase>(weight, item);

public class IntWeightedDropItem : WeightedDropItem<int>
{
    public IntWeightedDropItem()
    {
    }

    public IntWeightedDropItem(float weight, int item) : base(weight, item)
    {
    }
}

/// <summary>The odds, in percent, that an opening gives this item.</summary>
public class WeightedItemDropRate<TItem, TWeighted> where TWeighted : IWeightedDropItem<TItem>
{
    float _chance;
    TWeighted _weightedDropItem = default!;

    public WeightedItemDropRate()
    {
    }

    public WeightedItemDropRate(float chance, TWeighted weightedDropItem) => (_chance, _weightedDropItem) = (chance, weightedDropItem);

    public float chance => _chance;
    public TWeighted WeightedDropItem => _weightedDropItem;
    /// <summary>
    /// Needs a wrapped item, which the parameterless constructor doesn't supply.
    /// </summary>
    public float weight => _weightedDropItem.weight;
    public TItem item => _weightedDropItem.item;
}

public class IntWeightedItemDropRate : WeightedItemDropRate<int, IntWeightedDropItem>
{
    public IntWeightedItemDropRate()
    {
    }

    public IntWeightedItemDropRate(float chance, IntWeightedDropItem weightedDropItem) : base(chance, weightedDropItem)
    {
    }
}
