/*
 * Keeps a list property of entries, each pairing a crate type's name with its count. AddCrate and
 * GetCrateTypeAmount both go through Find, which compares names, so renaming an enum member would
 * orphan its count.
 */
namespace Gildenrow;

/// <summary>Counts opened trunks by kind.</summary>
public class CratesOpened : GSObject
{
    const string List = "cratesOpened";

    public class CrateOpenedData : GSObject
    {
        public CrateOpenedData()
        {
        }

        public CrateOpenedData(string crateType, int amount) => (this.crateType, this.amount) = (crateType, amount);

        public string? crateType
        {
            get => GetProperty<string?>("crateType");
            set => SetProperty(value, "crateType");
        }

        public int amount
        {
            get => GetProperty(0, "amount");
            set => SetProperty(value, "amount");
        }
    }

    /// <summary>
    /// The first crate of a kind adds an entry and later ones raise it: adding 1 and then 2 leaves
    /// one entry with 3.
    /// </summary>
    public void AddCrate(CrateType crateType, int amount)
    {
        if (Find(crateType) is { } entry)
            entry.amount += amount;
        else
            AddItemToListProperty(new CrateOpenedData(crateType.ToString(), amount), List);
    }

    /// <summary>
    /// A kind without an entry counts as 0, as does each kind after Reset.
    /// </summary>
    public int GetCrateTypeAmount(CrateType crateType) => Find(crateType)?.amount ?? 0;

    public void Reset() => ClearListProperty(List);

    CrateOpenedData? Find(CrateType crateType) =>
        GetEnumerableForListProperty<CrateOpenedData>(List).FirstOrDefault(entry => entry.crateType == crateType.ToString());
}
