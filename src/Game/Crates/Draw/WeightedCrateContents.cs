namespace Gildenrow;

/// <summary>One thing that may be in a trunk. Without a weight it is never drawn.</summary>
public class WeightedCrateContents
{
    EconomyEquation? _weight;
    CrateItemDataBase? _item;

    public WeightedCrateContents()
    {
    }

    public WeightedCrateContents(EconomyEquation? weight, CrateItemDataBase item) => (_weight, _item) = (weight, item);

    public EconomyEquation? weight => _weight;
    public CrateItemDataBase item => _item ?? throw new InvalidOperationException("A trunk names an item that doesn't exist");
}
