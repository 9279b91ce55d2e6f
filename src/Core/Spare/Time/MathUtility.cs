/*
 * Orders values by CompareTo alone. The pair forms and Clamp reject null arguments; the list forms
 * go through Pick, which rejects a null or empty array but doesn't check the elements. Two
 * arguments bind to the pair form rather than the params one.
 */
namespace Quenmark.Core;

/// <summary>Smallest, largest and nearest of anything that can be compared.</summary>
public static class MathUtility
{
    public static T Min<T>(T a, T b) where T : IComparable<T>
    {
        CheckPair(a, b);
        // A tie gives b, as it does in the pair form of Max.
        return a.CompareTo(b) < 0 ? a : b;
    }

    public static T Max<T>(T a, T b) where T : IComparable<T>
    {
        CheckPair(a, b);
        return a.CompareTo(b) <= 0 ? b : a;
    }

    public static T Min<T>(params T[] args) where T : IComparable<T> => Pick(args, (next, held) => next.CompareTo(held) < 0);

    public static T Max<T>(params T[] args) where T : IComparable<T> => Pick(args, (next, held) => next.CompareTo(held) > 0);

    public static T Clamp<T>(T value, T min, T max) where T : IComparable<T>
    {
        ArgumentNullException.ThrowIfNull(value);
        ArgumentNullException.ThrowIfNull(min);
        ArgumentNullException.ThrowIfNull(max);
        // Swapped bounds are put in order: Clamp(12, 10, 0) uses 0 to 10 and gives 10.
        var (low, high) = min.CompareTo(max) <= 0 ? (min, max) : (max, min);
        return value.CompareTo(low) < 0 ? low : value.CompareTo(high) <= 0 ? value : high;
    }

    static T Pick<T>(T[] args, Func<T, T, bool> isBetter)
    {
        ArgumentNullException.ThrowIfNull(args);
        if (args.Length == 0)
            throw new ArgumentException("'args' cannot cannot have a length of 0");
        // Both callers compare strictly, so the first of equal values stays.
        return args.Skip(1).Aggregate(args[0], (held, next) => isBetter(next, held) ? next : held);
    }

    static void CheckPair<T>(T a, T b)
    {
        ArgumentNullException.ThrowIfNull(a);
        ArgumentNullException.ThrowIfNull(b);
    }
}
