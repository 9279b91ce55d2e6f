/*
 * Pairs a costume's skin with the balance data it dresses.
 */
namespace Gildenrow;

public class CostumeMapping(ICostumeSkin skin, CostumeData balance)
    : GenericMapping<ICostumeSkin, CostumeData>(skin, balance);
