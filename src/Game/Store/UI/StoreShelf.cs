/*
 * Fill drops the old boards, then makes one board for each three goods and moves the goods onto
 * it. Seven goods give boards of three, three and one.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Sets goods on boards, three on each.</summary>
public sealed class StoreShelf : Component
{
    const int GoodsOnBoard = 3;

    Template _boardTemplate = null!;

    public void Fill(IEnumerable<SceneObject> goods)
    {
        Clear();
        foreach (var row in goods.Chunk(GoodsOnBoard))
        {
            var board = Stage.Create(_boardTemplate, sceneObject);
            // The board keeps its width and grows as high as the tallest ware in its row.
            board.placement.sizeDelta = new Vector2(board.placement.sizeDelta.X, row.Max(ware => ware.placement.size.Y));
            foreach (var ware in row)
                ware.SetParent(board);
        }
    }

    public void Clear()
    {
        // A copy is walked, since destroying a board may change the children during the loop.
        foreach (var board in sceneObject.children.ToArray())
            board.DestroyNow();
    }
}
