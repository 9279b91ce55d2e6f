using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>A picture whose named groups move on their own.</summary>
public sealed partial class Sprite : Asset
{
    public Vector2 size { get; init; }
}
