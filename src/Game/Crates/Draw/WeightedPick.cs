namespace Gildenrow;

public static class WeightedPick
{
    /// <summary>One entry by chance, in proportion to its weight. Nothing for an empty list.</summary>
    public static T? From<T>(IReadOnlyList<T> entries, Func<T, double> weightOf)
    {
        var weights = entries.Select(weightOf).ToList();
        var target = weights.Sum() * Chance.Value();
        var sum = 0.0;
        for (var i = 0; i < entries.Count; i++)
        {
            sum += weights[i];
            if (target <= sum)
                return entries[i];
        }
        return default;
    }
}
