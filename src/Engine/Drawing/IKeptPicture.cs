using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A drawing that is worth keeping as pixels.</summary>
interface IKeptPicture
{
    /// <summary>The picture's size in its own units.</summary>
    Vector2 size { get; }
    /// <summary>The bounds of a run of the picture's pieces.</summary>
    SKRect Covered(int first, int count);
    /// <summary>How far from the left and the right edge all its columns look alike. None when they never do.</summary>
    float? plainFrom => null;
    void Play(SKCanvas canvas, int first, int count);
}
