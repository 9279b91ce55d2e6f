/*
 * Pairs a business with its skin and lists its characters as indexes into the balance's
 * characters.
 */
namespace Gildenrow;

public sealed class BusinessSkinMapping
{
    public const int MAX_CHARACTERS = 2;

    public SkinMapping business = new();
    public List<int> characters = [];
}
