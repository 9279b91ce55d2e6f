/*
 * Replaces the last card with a grid of all rewards, which a routine fills card by card after a
 * short pause.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Lays out everything that a trunk gave, side by side.</summary>
public sealed class CrateSummary : Component
{
    const float Admire = 0.9f, BetweenCards = 0.07f;
    const int Columns = 3, Rows = 2;

    Text _title = null!;
    Vector2 _distance = new(334, 480);

    public IEnumerator Show(string title, IReadOnlyList<CrateItemDataBase> items, SceneObject lastCard)
    {
        yield return new WaitSeconds(Admire);
        lastCard.SetActive(false);
        _title.text = title;
        _title.sceneObject.SetActive(true);
        // Four items make two rows of two instead of three and one.
        var rows = items.Chunk(items.Count == 4 ? 2 : Columns).ToArray();
        // More than two rows shrink the grid: seven items make three rows and a scale of 2/3.
        placement.scale = new Vector2(MathF.Min(1, Rows / (float)rows.Length));
        foreach (var (line, row) in rows.Index())
            foreach (var (column, item) in row.Index())
            {
                if (DataManager.instance.coreConfigurationData.crateCardStackFactory?.GenerateCard<CardStack>(item) is not { } stack)
                    continue;
                stack.RenderStackIfHidden(item);
                CardPlace.Put(stack.sceneObject, sceneObject);
                // Each row is centred: two cards stand at -167 and 167, three at -334, 0 and 334.
                stack.placement.position = new Vector2(column - (row.Length - 1) / 2f, -line) * _distance;
                yield return new WaitSeconds(BetweenCards);
            }
    }
}
