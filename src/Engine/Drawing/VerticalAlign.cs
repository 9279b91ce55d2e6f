using SkiaSharp;

namespace Gildenrow.Engine;

public enum VerticalAlign { Top, Middle, Bottom }
