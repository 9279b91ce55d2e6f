namespace Gildenrow;

/// <summary>How likely each thing is among several draws by weight, when nothing drawn goes back.</summary>
public static class GachaUtilities
{
    /// <summary>Exact, by trying every order of drawing: costly, so trunks carry the result with them.</summary>
    public static WeightedItemDropRate<TItem, TWeighted>[] CalculateDropRates<TItem, TWeighted>(TWeighted[] weightedItems, int draws)
        where TWeighted : IWeightedDropItem<TItem>
    {
        if (weightedItems.Length < draws)
            throw new IndexOutOfRangeException("Drawing more items that provided list supports.");
        var weights = weightedItems.Select(item => item.weight).ToArray();
        var total = weights.Aggregate(0f, (sum, weight) => sum + weight);
        var chances = new float[weights.Length];
        foreach (var drawn in ArrayExtensions.Range(0, weights.Length, 1).Permutations(draws))
        {
            var rate = GetRate(weights, drawn, total);
            foreach (var index in drawn)
                chances[index] += rate;
        }
        return [.. weightedItems.Select((item, index) => new WeightedItemDropRate<TItem, TWeighted>(chances[index] * 100, item))];
    }

    static float GetRate(float[] weights, int[] drawn, float left)
    {
        var rate = 1f;
        foreach (var index in drawn)
        {
            // Things without weight never come, not even when nothing else is left.
            if (weights[index] <= 0)
                return 0;
            rate *= weights[index] / left;
            left -= weights[index];
        }
        return rate;
    }

    public static ulong Factorial(int n) => NumberOfPermutations(n, n);

    /// <summary>The orders in which k of n things can be drawn; the highest number there is when there are more.</summary>
    public static ulong NumberOfPermutations(int n, int k)
    {
        UInt128 count = 1;
        for (var left = n; left > n - k; left--)
            if ((count *= (ulong)left) > ulong.MaxValue)
                return ulong.MaxValue;
        return (ulong)count;
    }
}
