using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A strip of colour along or around a shape: border, lip, shine, inner line, outline of letters.</summary>
public readonly record struct Edge(float width, SKColor colour);
