/*
 * Carries the offset, blur and colour that StyleSheet.ReadBox reads for a box's shadow.
 */
using SkiaSharp;

namespace Gildenrow.Engine;

public readonly record struct Shadow(float y, float blur, SKColor colour);
