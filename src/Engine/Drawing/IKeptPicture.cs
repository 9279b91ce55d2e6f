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
    void Play(SKCanvas canvas, int first, int count);
}
