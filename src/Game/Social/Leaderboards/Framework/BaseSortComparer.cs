/*
 * Settles the comparisons that involve null, so a subclass only orders two real items in
 * AreNonNullCompare.
 */
namespace Gildenrow;

/// <summary>A comparer that sorts null first.</summary>
public abstract class BaseSortComparer<T> : IComparer<T> where T : class
{
    public virtual int Compare(T? x, T? y) => x == null ? (y == null ? 0 : -1) : y == null ? 1 : AreNonNullCompare(x, y);

    protected abstract int AreNonNullCompare(T x, T y);
}
