/*
 * Fixes the generic weighted drop to string items, adding no behaviour.
 */
namespace Gildenrow;

public class StringWeightedDropOdd : WeightedDropItem<string>
{
    public StringWeightedDropOdd()
    {
    }

    public StringWeightedDropOdd(float weight, string item) : base(weight, item)
    {
    }
}
