/*
 * Shortens strings at either end, with or without an ellipsis. The start variants reverse the
 * text, cut its end and reverse it back, so both directions share Truncate.
 */
namespace Quenmark.Core;

public static class StringExtensions
{
    const string Ellipsis = "...";

    public static string? Truncate(this string? value, int maxLength, bool trim = false)
    {
        if (string.IsNullOrEmpty(value))
            return value;
        var kept = value.Length > maxLength ? value[..maxLength] : value;
        return trim ? kept.TrimEnd() : kept;
    }

    /// <summary>
    /// The dots count towards maxLength: "abcdefgh" cut to 6 gives "abc...". A text that is too
    /// long therefore needs a maxLength of at least 3.
    /// </summary>
    public static string? TruncateWithEllipsis(this string? value, int maxLength, bool trim = false) =>
        string.IsNullOrEmpty(value) || value.Length <= maxLength
            ? Truncate(value, maxLength, trim)
            : Truncate(value, maxLength - Ellipsis.Length, trim) + Ellipsis;

    /// <summary>
    /// "abcdef" cut to 3 goes through "fedcba" and "fed" to "def"; trim removes white space at the
    /// start here.
    /// </summary>
    public static string? TruncateStart(this string? value, int maxLength, bool trim = false) =>
        Reverse(Truncate(Reverse(value), maxLength, trim));

    public static string? TruncateStartWithEllipsis(this string? value, int maxLength, bool trim = false) =>
        Reverse(TruncateWithEllipsis(Reverse(value), maxLength, trim));

    public static string? Reverse(this string? value) => value == null ? null : string.Create(value.Length, value, (letters, text) =>
    {
        text.CopyTo(letters);
        letters.Reverse();
    });
}
