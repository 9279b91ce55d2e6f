using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>Where and how large a text may stand.</summary>
/// <param name="width">0: as wide as it likes</param>
/// <param name="height">0: as high as it likes</param>
/// <param name="size">The size it starts with.</param>
/// <param name="minSize">The smallest size it may shrink to; 0 when it keeps its size, whatever happens.</param>
/// <param name="even">Lines of like length, so that no word stands alone below a long line.</param>
public readonly record struct TextFrame(float width, float height, float size, float minSize = 0, bool wrap = false, bool even = false);

readonly record struct TextLine(int start, int end, float width);

/// <summary>
/// Breaks a text into lines and finds its size: what doesn't fit shrinks, then takes a second line, then ends in "…".
/// Widths are in ems, so that another size needs no new measuring.
/// </summary>
sealed class TextLines(List<Letter> letters, Font font, float lineHeight)
{
    // A line may stand out this much of its height before it counts as not fitting.
    const float Tolerance = 0.15f;
    const float Slack = 0.5f;
    // Half a number is a wrong number, so it shrinks further than words do.
    const float SmallestNumber = 10;
    // A label with no room for another line shrinks down to this size before it is cut with dots.
    const float SmallestLabel = 19;

    public List<TextLine> lines { get; } = [];
    public float size { get; private set; }

    /// <summary>The width of the widest line in ems.</summary>
    public float widest
    {
        get
        {
            var widest = 0f;
            foreach (var line in lines)
                widest = Math.Max(widest, line.width);
            return widest;
        }
    }

    public void Fit(TextFrame frame)
    {
        size = frame.size;
        var smallest = Math.Min(frame.minSize > 0 && isNumber ? Math.Min(frame.minSize, SmallestNumber) : frame.minSize, frame.size);
        var isLabel = !frame.wrap || smallest > 0 && frame.height > 0 && Room(frame.height) == 1;
        Break(isLabel ? 0 : frame.width);
        if (smallest <= 0)
            return;
        if (isLabel)
            FitLabel(frame, smallest);
        else if (FitParagraph(frame, Math.Min(smallest, SmallestLabel)) && frame.even && lines.Count > 1)
            BreakEvenly(frame.width);
    }

    // An amount, a price, a time: digits, with units of two letters at the most.
    bool isNumber
    {
        get
        {
            var (hasDigit, word) = (false, 0);
            foreach (var letter in letters)
            {
                hasDigit |= IsDigit(letter);
                word = letter.character < 0x10000 && char.IsLetter((char)letter.character) ? word + 1 : 0;
                if (word > 2)
                    return false;
            }
            return hasDigit;
        }
    }

    void FitLabel(TextFrame frame, float smallest)
    {
        if (frame.width <= 0 || widest * size <= frame.width + Slack)
            return;
        var fitting = size = frame.width / widest;
        if (size >= smallest)
            return;
        size = smallest;
        Break(frame.width);
        if (fitting >= SmallestLabel && frame.height > 0 && !Fits(frame))
        {
            size = fitting;
            Break(0);
            return;
        }
        Cut(frame);
    }

    bool FitParagraph(TextFrame frame, float smallest)
    {
        while (!Fits(frame))
        {
            if (size <= smallest)
            {
                Cut(frame);
                return false;
            }
            size = Math.Max(smallest, size - 1);
            Break(frame.width);
        }
        return true;
    }

    // The narrowest width that needs no further line.
    void BreakEvenly(float width)
    {
        var count = lines.Count;
        var (tooNarrow, enough) = (width / count / 2, width);
        while (enough - tooNarrow > size / 4)
        {
            var middle = (tooNarrow + enough) / 2;
            Break(middle);
            if (lines.Count > count || widest * size > middle + Slack)
                tooNarrow = middle;
            else
                enough = middle;
        }
        Break(enough);
    }

    /// <summary>Breaks at blanks only, so numbers stay whole. Without a width only written breaks count.</summary>
    void Break(float width)
    {
        lines.Clear();
        var limit = width > 0 ? (width + Slack) / size : float.PositiveInfinity;
        int start = 0, lastBlank = -1;
        float x = 0, atBlank = 0;
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (letter.character == '\n')
            {
                lines.Add(new(start, i, x));
                (start, lastBlank, x) = (i + 1, -1, 0);
                continue;
            }
            if (letter.isSpace && !IsInNumber(i) && !IsAfterLoneLetter(i))
                (lastBlank, atBlank) = (i, x);
            x += letter.advance;
            if (x <= limit || lastBlank < 0 || letter.isSpace)
                continue;
            lines.Add(new(start, lastBlank, atBlank));
            start = lastBlank + 1;
            lastBlank = -1;
            x = 0;
            for (var j = start; j <= i; j++)
                x += letters[j].advance;
        }
        lines.Add(new(start, letters.Count, x));
    }

    // "1 250", "1.36 B" and "1.36 ah" stay together.
    bool IsInNumber(int blank)
    {
        if (blank == 0 || blank + 1 >= letters.Count || !IsDigit(letters[blank - 1]))
            return false;
        return IsDigit(letters[blank + 1]) || blank + 3 >= letters.Count || letters[blank + 2].isSpace;
    }

    // "I" and "a" belong to the word that follows.
    bool IsAfterLoneLetter(int blank) =>
        blank > 0 && letters[blank - 1].character < 0x10000 && char.IsLetter((char)letters[blank - 1].character)
            && (blank == 1 || letters[blank - 2].isSpace);

    static bool IsDigit(Letter letter) => letter.character is >= '0' and <= '9';

    bool Fits(TextFrame frame) =>
        (frame.width <= 0 || widest * size <= frame.width + Slack) && (frame.height <= 0 || lines.Count <= Room(frame.height));

    int Room(float height) => Math.Max(1, (int)(height / (lineHeight * size) + Tolerance));

    void Cut(TextFrame frame)
    {
        var room = frame.height > 0 ? Room(frame.height) : frame.wrap ? int.MaxValue : 2;
        var limit = frame.width / size;
        for (var i = 0; i < lines.Count; i++)
        {
            var isLast = i == room - 1 && lines.Count > room;
            if (isLast || frame.width > 0 && lines[i].width * size > frame.width + Slack)
                lines[i] = EndInDots(lines[i], limit);
            if (isLast)
                lines.RemoveRange(room, lines.Count - room);
        }
    }

    // The dots take the place of letters that no other line shows.
    TextLine EndInDots(TextLine line, float limit)
    {
        var (glyph, advance) = font.Find('…');
        var (end, width) = (line.end, line.width);
        while (end > line.start && (width + advance > limit || letters[end - 1].isSpace))
            width -= letters[--end].advance;
        var like = letters[Math.Clamp(end, 0, letters.Count - 1)];
        if (end == letters.Count)
            letters.Add(default);
        letters[end] = new Letter
        {
            character = '…',
            glyph = glyph,
            advance = advance * like.scale,
            scale = like.scale,
            colour = like.colour
        };
        return new(line.start, end + 1, width + advance * like.scale);
    }
}
