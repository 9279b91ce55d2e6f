/*
 * Turns a JsonData tree into the text that LocalStoreService writes to its save files. The public
 * Print starts a StringBuilder, and the private one walks the tree, calling itself for the
 * elements of arrays and, through PrintMembers, for the values of objects. Strings and numbers
 * have their own helpers, which keep the output within printable ASCII and independent of the
 * culture of the device.
 */
using System.Buffers;
using System.Globalization;
using System.Text;

namespace Gildenrow;

/// <summary>Prints a save as compact, plain ASCII JSON, in which real numbers stay real numbers.</summary>
public static class SaveText
{
    /// <summary>
    /// The characters from space to tilde are 126 - 32 + 1 = 95; without the quote and the
    /// backslash, 93 can be printed as they are.
    /// </summary>
    static readonly SearchValues<char> Plain =
        SearchValues.Create([.. Enumerable.Range(' ', '~' - ' ' + 1).Select(code => (char)code).Where(c => c is not ('"' or '\\'))]);

    public static string Print(JsonData data)
    {
        var text = new StringBuilder();
        Print(data, text);
        return text.ToString();
    }

    static void Print(JsonData data, StringBuilder text)
    {
        switch (data.kind)
        {
            case JsonKind.Object:
                PrintMembers(data, text);
                break;
            case JsonKind.Array:
                text.Append('[');
                foreach (var element in data.elements)
                {
                    // Only the first element finds the opening bracket at the end of the text. No
                    // printed element ends in one: in [[],1] the inner array ends in a closing
                    // bracket, so the comma follows.
                    if (text[^1] != '[')
                        text.Append(',');
                    Print(element, text);
                }
                text.Append(']');
                break;
            case JsonKind.String:
                PrintString((string)data, text);
                break;
            case JsonKind.Natural:
                text.Append(CultureInfo.InvariantCulture, $"{(long)data}");
                break;
            case JsonKind.Real:
                text.Append(RealText((double)data));
                break;
            case JsonKind.Boolean:
                text.Append((bool)data ? "true" : "false");
                break;
            default:
                text.Append("null");
                break;
        }
    }

    static void PrintMembers(JsonData data, StringBuilder text)
    {
        text.Append('{');
        var isFirst = true;
        foreach (var (name, value) in data.members)
        {
            if (!isFirst)
                text.Append(',');
            isFirst = false;
            PrintString(name, text);
            text.Append(':');
            Print(value, text);
        }
        text.Append('}');
    }

    static void PrintString(string value, StringBuilder text)
    {
        text.Append('"');
        // Most of the work is saved for a string without special characters, which is appended
        // whole; PrintEscaped would give the same text.
        if (value.AsSpan().ContainsAnyExcept(Plain))
            PrintEscaped(value, text);
        else
            text.Append(value);
        text.Append('"');
    }

    static void PrintEscaped(string value, StringBuilder text)
    {
        foreach (var c in value)
        {
            switch (c)
            {
                // Has to come before the range from space to tilde, which contains both
                // characters.
                case '"' or '\\':
                    text.Append('\\').Append(c);
                    break;
                case '\b':
                    text.Append("\\b");
                    break;
                case '\t':
                    text.Append("\\t");
                    break;
                case '\n':
                    text.Append("\\n");
                    break;
                case '\f':
                    text.Append("\\f");
                    break;
                case '\r':
                    text.Append("\\r");
                    break;
                case >= ' ' and <= '~':
                    text.Append(c);
                    break;
                default:
                    text.Append("\\u").Append(((int)c).ToString("X4", CultureInfo.InvariantCulture));
                    break;
            }
        }
    }

    // An endless number is written as one too large to be read otherwise; what isn't a number at all becomes zero.
    internal static string RealText(double value)
    {
        // Both special cases come first, because JSON has no literal for the names that ToString
        // would give them.
        if (double.IsNaN(value))
            return "0.0";
        if (double.IsInfinity(value))
            return value > 0 ? "1E+999" : "-1E+999";

        // Fifteen digits keep the text short, as 0.1 stays 0.1. If they don't read back as the
        // same number, seventeen do: 0.1 + 0.2 would shrink to 0.3 and is written as
        // 0.30000000000000004.
        var text = value.ToString("G15", CultureInfo.InvariantCulture);
        if (double.Parse(text, CultureInfo.InvariantCulture) != value)
            text = value.ToString("G17", CultureInfo.InvariantCulture);
        // A whole number gets a fraction, so 5 is written as 5.0 and isn't taken for a natural
        // number. 1E+20 already has its exponent and stays as it is.
        return text.AsSpan().IndexOfAny('.', 'E') < 0 ? text + ".0" : text;
    }
}
