namespace Gildenrow;

/// <summary>The whole wardrobe in a row, the player's own costumes first.</summary>
public sealed class ScrollCostumeSelector : CostumeSelector
{
    protected override void Arrange(IEnumerable<CostumeData> costumes) => Show(costumes.OrderByDescending(costume => costume.IsUnlocked()));
}
