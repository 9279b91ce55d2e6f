/*
 * Shuffles a list in place by swapping, from the end towards the front.
 */
namespace Quenmark.Core;

public static class ListExtensions
{
    public static void Shuffle<T>(this IList<T> list)
    {
        // Each round settles position count - 1 and leaves it alone afterwards; four entries take
        // three rounds, and lists of none or one stay untouched.
        for (var count = list.Count; count > 1; count--)
        {
            var picked = Chance.Below(count);
            (list[picked], list[count - 1]) = (list[count - 1], list[picked]);
        }
    }
}
