using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A strip of colour along or around a shape: border, lip, shine, inner line, outline of letters.</summary>
public readonly record struct Edge(float width, SKColor colour);

public readonly record struct Shadow(float y, float blur, SKColor colour);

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

public enum VerticalAlign { Top, Middle, Bottom }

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
