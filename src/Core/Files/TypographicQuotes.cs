using System.Text;

namespace Quenmark.Core;

static class TypographicQuotes
{
    const char Straight = '"';

    /// <summary>Straightens the quotes of a JSON text. Inside a string they are content, so they come out escaped.</summary>
    public static string CleanJson(string text)
    {
        if (text.AsSpan().IndexOfAny('’', '“', '”') < 0)
            return text;
        var result = new StringBuilder(text.Length + 8);
        char? opened = null;
        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            if (letter == '\\' && opened != null && i + 1 < text.Length)
                result.Append(letter).Append(text[++i]);
            else if (letter is not (Straight or '“' or '”'))
                result.Append(letter == '’' ? '\'' : letter);
            else if (opened == null || Closes(opened.Value, letter))
            {
                opened = opened == null ? letter : null;
                result.Append(Straight);
            }
            else
                result.Append('\\').Append(Straight);
        }
        return result.ToString();
    }

    static bool Closes(char opened, char letter) => (opened == Straight) == (letter == Straight);
}
