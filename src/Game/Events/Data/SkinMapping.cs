/*
 * A plain pair of integers, both zero until set, with no check on either.
 */
namespace Gildenrow;

public sealed class SkinMapping
{
    public int balance, skin;
}
