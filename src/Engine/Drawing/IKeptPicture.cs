using System;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A drawing that is worth keeping as pixels.</summary>
interface IKeptPicture
{
    /// <summary>In its own units.</summary>
    Vector2 size { get; }
    /// <summary>What some of its pieces may colour.</summary>
    SKRect Covered(int first, int count);
    /// <summary>How far from the left and the right edge all its columns look alike. None when they never do.</summary>
    float? plainFrom => null;
    void Play(SKCanvas canvas, int first, int count);
}
