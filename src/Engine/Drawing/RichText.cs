/*
 * Turns tagged text into a flat list of letters in two passes. Read walks the text once and holds
 * what the tags have set so far in one `Letter` value, which it copies for each character or
 * picture. FindSprite gets the first look at a tag and Apply the second; when both refuse it, its
 * characters go in as plain text. Kern then tightens pairs in the finished list, and Plain reuses
 * Read to get the bare text back.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>One letter, or one picture between letters, with what the tags before it said.</summary>
struct Letter
{
    /// <summary>
    /// A whole Unicode code point, not half of a surrogate pair; 0 for a picture.
    /// </summary>
    public int character;
    /// <summary>
    /// Stays 0 for line breaks and pictures, which Kern relies on to leave them alone.
    /// </summary>
    public ushort glyph;
    /// <summary>How far the next letter stands, in ems of the text's own size.</summary>
    public float advance;
    /// <summary>Its size compared with the text's own.</summary>
    public float scale;
    public SKColor? colour;
    public string? link;
    public Sprite? sprite;

    public readonly bool isSpace => character == ' ';
}

/// <summary>Turns a text with tags into letters. What isn't a known tag is text.</summary>
static class RichText
{
    /// <summary>
    /// Height in ems that a picture's advance is reckoned from: one of 40 by 20 at scale 1 advances
    /// 1.15 * 40 / 20 = 2.3 ems.
    /// </summary>
    const float SpriteSize = 1.15f;

    public static List<Letter> Read(string text, Font font, float size, bool tags, SpriteSet? sprites)
    {
        var letters = new List<Letter>(text.Length);
        var now = new Letter { scale = 1 };
        var colours = new Stack<SKColor?>();
        var scales = new Stack<float>();
        for (var i = 0; i < text.Length; i++)
        {
            // A `<` with no `>` after it fails here and is added as an ordinary letter.
            if (tags && text[i] == '<' && text.IndexOf('>', i) is var end and > 0)
            {
                var tag = text.AsSpan(i + 1, end - i - 1);
                if (FindSprite(tag, sprites, out var sprite, out var tint))
                {
                    // An unknown picture adds nothing, but its tag is still swallowed. The colour
                    // is the tag's own or null, not that of the text around it.
                    if (sprite != null)
                        letters.Add(now with
                        {
                            sprite = sprite,
                            colour = tint,
                            advance = now.scale * SpriteSize * sprite.size.X / sprite.size.Y
                        });
                    // Stops on the `>`; the loop's own step moves past it.
                    i = end;
                    continue;
                }
                if (Apply(tag, ref now, size, colours, scales))
                {
                    i = end;
                    continue;
                }
            }
            // Dropped, so that a Windows line end gives one break and not an extra letter.
            if (text[i] == '\r')
                continue;
            // `i++` hands over the first half of a pair and leaves `i` on the second, so the loop
            // goes on behind both.
            var character = char.IsSurrogatePair(text, i) ? char.ConvertToUtf32(text, i++) : text[i];
            // A line break isn't looked up in the font: it keeps glyph 0 and no width.
            var (glyph, advance) = character == '\n' ? default : font.Find(character);
            letters.Add(now with { character = character, glyph = glyph, advance = advance * now.scale });
        }
        Kern(letters, font);
        return letters;
    }

    /// <summary>What a person reads: without tags and pictures.</summary>
    public static string Plain(string text, Font font, bool tags)
    {
        var plain = new StringBuilder();
        // The size of 1 only changes scales, which nobody reads here. Pictures have character 0
        // and so fall through both branches.
        foreach (var letter in Read(text, font, 1, tags, null))
            if (letter.character >= 0x10000)
                plain.Append(char.ConvertFromUtf32(letter.character));
            else if (letter.character > 0)
                plain.Append((char)letter.character);
        return plain.ToString();
    }

    /// <summary>
    /// Returns false, with nothing changed, for a tag it doesn't know. Colours and sizes nest
    /// through their stacks, and a surplus closing tag goes back to null or 1. Links don't nest:
    /// one `/link` ends whatever link is set.
    /// </summary>
    static bool Apply(ReadOnlySpan<char> tag, ref Letter now, float size, Stack<SKColor?> colours, Stack<float> scales)
    {
        if (tag is "/color")
            now.colour = colours.TryPop(out var before) ? before : null;
        else if (tag is "/size")
            now.scale = scales.TryPop(out var before) ? before : 1;
        else if (tag is "/link")
            now.link = null;
        else if (tag.StartsWith("link="))
            now.link = Value(tag[5..]).ToString();
        else if (FindColour(tag.StartsWith("color=") ? Value(tag[6..]) : tag) is { } colour)
        {
            // The colour before the tag is kept, not the new one, so that `/color` can return to
            // it.
            colours.Push(now.colour);
            now.colour = colour;
        }
        else if (tag.StartsWith("size=") && ReadScale(Value(tag[5..]), size) is { } scale)
        {
            scales.Push(now.scale);
            now.scale = scale;
        }
        else
            return false;
        return true;
    }

    /// <summary>
    /// Gives a factor of the text's own size: "150%" is 1.5, and "48" in a text of size 32 is 1.5
    /// too. Zero, negative or unreadable values give null, and the tag then stays visible as text.
    /// </summary>
    static float? ReadScale(ReadOnlySpan<char> value, float size)
    {
        var isShare = value.EndsWith("%");
        if (!float.TryParse(isShare ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) || number <= 0)
            return null;
        return isShare ? number / 100 : number / size;
    }

    // <sprite=2>, <sprite name=Timer>, both with or without color=#RRGGBBAA
    static bool FindSprite(ReadOnlySpan<char> tag, SpriteSet? sprites, out Sprite? sprite, out SKColor? tint)
    {
        sprite = null;
        tint = null;
        if (!tag.StartsWith("sprite=") && !tag.StartsWith("sprite name="))
            return false;
        var value = tag[(tag.IndexOf('=') + 1)..];
        var colourAt = value.IndexOf(" color=");
        if (colourAt >= 0)
        {
            tint = FindColour(Value(value[(colourAt + 7)..]));
            value = value[..colourAt];
        }
        value = Value(value);
        // Index 6 is `=` only in the short form, so `sprite name=2` looks for a picture named "2",
        // while `sprite=Timer` falls back to the name because it is no number.
        sprite = tag[6] == '=' && int.TryParse(value, out var index)
            ? (sprites ?? SpriteSet.common).At(index)
            : (sprites ?? SpriteSet.common).Find(value.ToString());
        return true;
    }

    /// <summary>
    /// Without the leading `#` nothing counts as a colour, which keeps words in angle brackets as
    /// text.
    /// </summary>
    static SKColor? FindColour(ReadOnlySpan<char> text) =>
        text.StartsWith("#") && Colour.TryParse(text.ToString(), out var colour) ? colour.ToSkia() : null;

    static ReadOnlySpan<char> Value(ReadOnlySpan<char> text) => text.Trim().Trim('"');

    // Figures keep their one width, so that running numbers stand still.
    static void Kern(List<Letter> letters, Font font)
    {
        for (var i = 1; i < letters.Count; i++)
        {
            var (left, right) = (letters[i - 1], letters[i]);
            if (left.glyph == 0 || right.glyph == 0 || left.scale != right.scale || IsFigure(left.character) || IsFigure(right.character))
                continue;
            // The advance is already scaled, so the kerning has to be scaled as well. `Letter` is
            // a struct: the changed copy must be written back into the list.
            left.advance += font.Kerning(left.glyph, right.glyph) * left.scale;
            letters[i - 1] = left;
        }
    }

    static bool IsFigure(int character) => character is >= '0' and <= '9' or '.' or ',';
}
