/*
 * Holds a text and turns its authored marks into line breaks and format places when it is read.
 * GetLocalized gives the plain text and FormatLocalized fills the places in, while the implicit
 * conversion lets the object stand in for a string.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Gildenrow;

/// <summary>A text of the design data, as the player reads it.</summary>
public partial class LocalizableString : IAuthoredText
{
    public const string DEFAULT_VALUE_IF_LOCALIZATION_IS_MISSING = "";
    public const string DEFAULT_VALUE_IF_GUID_IS_MISSING = "MISSING GUID";

    string? _guid;
    string? _text;

    public LocalizableString()
    {
    }

    public LocalizableString(string? text) => _text = text;

    public string? guid => _guid;
    public string? text => _text;

    public void SetText(string text) => _text = text;

    /// <summary>
    /// A text that was never set reads as an empty string, not as null.
    /// </summary>
    public string GetLocalized() => TransformSpecialCharacters(_text) ?? DEFAULT_VALUE_IF_LOCALIZATION_IS_MISSING;

    public string FormatLocalized(params object?[] args)
    {
        var localized = GetLocalized();
        // With 5 as argument, "Pay |0| coins" becomes "Pay {0} coins" and then "Pay 5 coins".
        // Braces written in the text itself reach string.Format too, so they must be valid places.
        // The invariant culture keeps 1.5 from becoming 1,5.
        return localized.Length == 0
            ? localized
            : string.Format(CultureInfo.InvariantCulture, TransformSpecialCharacters(localized), args);
    }

    public override string ToString() => GetLocalized();

    /// <summary>
    /// A null object converts to null, but an object without text converts to "".
    /// </summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(value))]
    public static implicit operator string?(LocalizableString? value) => value?.GetLocalized();

    /// <summary>Written "\n" becomes a line break, |0| the place of the first argument.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(input))]
    public static string? TransformSpecialCharacters(string? input) =>
        input == null ? null : InsertPattern().Replace(TransformString(input), "{$1}");

    public static string TransformString(string input) => input.Replace("\\n", "\n");

    public void Reset()
    {
        _guid = null;
        _text = null;
    }

    [GeneratedRegex(@"\|(\d+)\|")]
    private static partial Regex InsertPattern();
}
