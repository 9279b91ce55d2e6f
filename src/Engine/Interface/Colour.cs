/*
 * Keeps a colour as four floats, where 0 to 1 spans a byte, and converts it from and to hex text
 * and Skia's bytes.
 */
using System;
using System.Globalization;
using System.Linq;
using SkiaSharp;

namespace Gildenrow.Engine;

public readonly record struct Colour(float r, float g, float b, float a = 1)
{
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    public Colour WithAlpha(float alpha) => this with { a = alpha };
    public static Colour Lerp(Colour from, Colour to, float t) =>
        new(from.r + (to.r - from.r) * t, from.g + (to.g - from.g) * t, from.b + (to.b - from.b) * t, from.a + (to.a - from.a) * t);

    /// <summary>Takes what <see cref="TryParse"/> takes, and throws at anything else.</summary>
    public static Colour Parse(string text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"\"{text}\" is no colour like #RGB, #RGBA, #RRGGBB or #RRGGBBAA.");

    /// <summary>RGB, RGBA, RRGGBB or RRGGBBAA, with or without "#".</summary>
    public static bool TryParse(string text, out Colour colour)
    {
        // Set first, so a caller that ignores a false result is left with white.
        colour = White;
        var digits = text is ['#', .. var rest] ? rest : text;
        // A short form doubles its digits: "F80" becomes "FF8800".
        if (digits.Length is 3 or 4)
            digits = string.Concat(digits.Select(static digit => new string(digit, 2)));
        if (digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        // Six digits move up to make room for an opaque alpha, so both lengths unpack alike:
        // FF8800 becomes FF8800FF.
        if (digits.Length == 6)
            value = value << 8 | 0xFF;
        colour = new Colour((value >> 24) / 255f, (value >> 16 & 0xFF) / 255f, (value >> 8 & 0xFF) / 255f, (value & 0xFF) / 255f);
        return true;
    }

    internal SKColor ToSkia() => new(Byte(r), Byte(g), Byte(b), Byte(a));
    public override string ToString() => $"#{Byte(r):X2}{Byte(g):X2}{Byte(b):X2}{Byte(a):X2}";
    /// <summary>
    /// Clamped before the cast, so 1.2 gives 255 and -0.1 gives 0 instead of some wrapped byte.
    /// Parts that came from bytes return to the same bytes.
    /// </summary>
    static byte Byte(float part) => (byte)Math.Clamp(MathF.Round(part * 255), 0, 255);
}
