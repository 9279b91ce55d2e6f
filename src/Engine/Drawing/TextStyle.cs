using SkiaSharp;

namespace Gildenrow.Engine;

public sealed record TextStyle
{
    public int weight { get; init; } = 700;
    public float size { get; init; } = 32;
    public float line { get; init; } = 38.4f;
    public SKColor colour { get; init; } = SKColors.White;
    public TextAlign align { get; init; } = TextAlign.Center;
    /// <summary>The whole stroke, drawn under the letters: half of it shows.</summary>
    public Edge outline { get; init; }
}
