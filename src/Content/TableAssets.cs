using System.Collections.Generic;

namespace Gildenrow.Content;

/// <summary>Makes the game's data assets from the tables that people balance.</summary>
sealed class TableAssets(string content)
{
    public IEnumerable<Piece> Make()
    {
        _ = content;
        yield break;
    }
}
