/*
 * Maps a weight to a typeface and measures characters in ems, so that a caller multiplies by its
 * text size. Register fills the table that Of searches. Find and Kerning measure a character or a
 * pair on the first request and answer from the font's own dictionaries afterwards.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>One weight of the game's typeface, measured once in ems so that any size is a multiplication.</summary>
public sealed class Font
{
    static readonly SortedDictionary<int, Font> Weights = [];
    static readonly Font Missing = new(SKTypeface.Default);

    readonly Dictionary<int, (ushort glyph, float advance)> _glyphs = [];
    readonly Dictionary<(ushort, ushort), float> _kerning = [];
    readonly SKFont _measure;

    Font(SKTypeface face)
    {
        this.face = face;
        // Measured at size 1000 without hinting, so that the widths stay proportional and dividing
        // by 1000 gives ems.
        _measure = new SKFont(face, 1000) { LinearMetrics = true, Subpixel = true, Hinting = SKFontHinting.None };
        // Skia counts y downwards and gives the ascent as a negative number; the sign is turned to
        // make it a height.
        ascent = -_measure.Metrics.Ascent / 1000;
        descent = _measure.Metrics.Descent / 1000;
    }

    public SKTypeface face { get; }
    public float ascent { get; }
    public float descent { get; }

    public static void Register(int weight, byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        Weights[weight] = new Font(SKTypeface.FromData(data) ?? throw new ArgumentException($"The font of weight {weight} can't be read"));
    }

    /// <summary>
    /// The nearest weight wins. The keys are sorted, so a tie goes to the lighter one: with 400 and
    /// 700 registered, 550 gives 400.
    /// </summary>
    public static Font Of(int weight) =>
        Weights.TryGetValue(weight, out var font) ? font : Weights.Count == 0
            ? Missing
            : Weights.MinBy(w => Math.Abs(w.Key - weight)).Value;

    /// <summary>
    /// Glyph 0 is what a typeface gives for a character it lacks.
    /// </summary>
    public bool CanDraw(int character) => Find(character).glyph != 0;

    internal (ushort glyph, float advance) Find(int character)
    {
        if (_glyphs.TryGetValue(character, out var found))
            return found;
        var glyph = _measure.GetGlyph(character);
        return _glyphs[character] = (glyph, _measure.GetGlyphWidths([glyph])[0] / 1000);
    }

    internal float Kerning(ushort left, ushort right)
    {
        if (_kerning.TryGetValue((left, right), out var found))
            return found;
        var adjustments = face.UnitsPerEm > 0 ? face.GetKerningPairAdjustments([left, right]) : [];
        // Font units become ems: -50 at 1000 units per em is -0.05. No adjustments count as 0,
        // which is remembered too.
        return _kerning[(left, right)] = adjustments.Length == 0 ? 0 : (float)adjustments[0] / face.UnitsPerEm;
    }

    internal SKFont At(float size) => new(face, size) { Subpixel = true, Hinting = SKFontHinting.Slight };
}
