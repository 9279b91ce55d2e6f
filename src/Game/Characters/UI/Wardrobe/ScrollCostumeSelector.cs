namespace Gildenrow;

/// <summary>The whole wardrobe in a row, the player's own costumes first.</summary>
public sealed class ScrollCostumeSelector : CostumeSelector
{
    protected override void Arrange(IEnumerable<CostumeData> costumes)
    {
        var row = costumes.ToArray();
        // Each own costume changes places with the first that isn't.
        var front = 0;
        for (var i = 0; i < row.Length; i++)
            if (row[i].IsUnlocked())
            {
                (row[i], row[front]) = (row[front], row[i]);
                front++;
            }
        Show(row);
    }
}
