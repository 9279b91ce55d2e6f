/*
 * Helpers that cut, join, reorder and enumerate arrays. Swap changes the array it is given; the
 * others leave it alone and return new arrays. Permutations hands its work to Draw, which calls
 * itself once for each place to fill.
 */
namespace Quenmark.Core;

public static class ArrayExtensions
{
    public static T[] Concat<T>(this T[] target, T[] other) => [.. target, .. other];

    public static T[] Slice<T>(this T[] target, int index) => target[index..];

    /// <summary>
    /// The end is not included: 10, 20, 30, 40 from 1 to 3 gives 20, 30.
    /// </summary>
    public static T[] Slice<T>(this T[] target, int start, int end) => target[start..end];

    public static T[] SliceAndConcat<T>(this T[] target, int sliceEnd, T[] other)
    {
        // A sliceEnd equal to the length is refused too, so at least the last element is dropped,
        // and an empty target throws whatever the index.
        if (sliceEnd < 0 || sliceEnd >= target.Length)
            throw new IndexOutOfRangeException("'sliceEnd' is out of range.");
        return [.. target[..sliceEnd], .. other];
    }

    public static void Swap<T>(this T[] target, int sourceIndex, int destinationIndex) =>
        (target[sourceIndex], target[destinationIndex]) = (target[destinationIndex], target[sourceIndex]);

    /// <summary>
    /// The result follows the indices, which may repeat: a, b, c pulled by 2, 0, 2 gives c, a, c.
    /// </summary>
    public static T[] Pull<T>(this T[] array, int[] indices) => Array.ConvertAll(indices, index => array[index]);

    public static int[] Range(int length) => Range(0, length, 1);

    public static int[] Range(int start, int stop, int step)
    {
        // The step has to lead from start towards stop. If both are equal, any step but 0 will do
        // and the result is empty.
        if (step == 0 || (start != stop && Math.Sign(step) != Math.Sign(stop - start)))
            throw new ArgumentOutOfRangeException(nameof(step));
        // Divides rounding up, as stop itself is left out: from 0 to 10 by 4 is (10 + 3) / 4 = 3
        // numbers, 0, 4 and 8.
        var result = new int[(Math.Abs(start - stop) + Math.Abs(step) - 1) / Math.Abs(step)];
        for (var i = 0; i < result.Length; i++)
            result[i] = start + i * step;
        return result;
    }

    public static IEnumerable<T[]> Permutations<T>(this T[] items) => Permutations(items, items.Length);

    /// <summary>Ordered draws without repetition, by the places they came from; each is made when it is asked for.</summary>
    public static IEnumerable<T[]> Permutations<T>(this T[] pool, int numberOfDraws) =>
        numberOfDraws > pool.Length ? [] : Draw(pool, new bool[pool.Length], new T[numberOfDraws], 0);

    /// <summary>
    /// All levels of the recursion share taken and drawn, and count is the place to fill next. Two
    /// draws from 1, 2, 3 come as 12, 13, 21, 23, 31, 32.
    /// </summary>
    static IEnumerable<T[]> Draw<T>(T[] pool, bool[] taken, T[] drawn, int count)
    {
        if (count == drawn.Length)
        {
            // A copy, because drawn is overwritten for the next result. With no draws this gives
            // one empty array.
            yield return [.. drawn];
            yield break;
        }
        for (var i = 0; i < pool.Length; i++)
        {
            if (taken[i])
                continue;
            taken[i] = true;
            drawn[count] = pool[i];
            foreach (var result in Draw(pool, taken, drawn, count + 1))
                yield return result;
            // Given back so that later results can use this item in another place.
            taken[i] = false;
        }
    }
}
