/*
 * Holds two changeable values; pairs compare by reference, not by content.
 */
namespace Quenmark.Core;

public sealed class Pair<T1, T2>(T1 left, T2 right)
{
    public T1 Left { get; set; } = left;
    public T2 Right { get; set; } = right;
}
