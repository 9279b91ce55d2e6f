using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>How a box looks at any size.</summary>
public sealed record BoxStyle
{
    public SKColor fill { get; init; }
    public (SKColor top, SKColor bottom)? gradient { get; init; }
    public (SKColor done, SKColor rest)? arc { get; init; }
    public Edge border { get; init; }
    public Edge lip { get; init; }
    public Edge shine { get; init; }
    public Edge line { get; init; }
    public Shadow shadow { get; init; }
    /// <summary>Left, top, right, bottom. The lip is part of it, so labels sit in the middle of the face.</summary>
    public SKRect padding { get; init; }
    /// <summary>Corners from the upper left one, clockwise.</summary>
    public float[] radii { get; init; } = [0, 0, 0, 0];
    public bool isRound { get; init; }
}
