/*
 * Describes how the text of a date field is to be read, printed and explained, without parsing
 * anything itself. Both constructors end in the first one, which derives the tooltip and the
 * parsing style from its arguments.
 */
using System.Globalization;

namespace Quenmark.Core;

/// <summary>A text field that holds a date.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DateStringAttribute : Attribute
{
    public const string DATE_STRING_PRETTY = "{0:MMMM dd yyyy}";
    /// <summary>
    /// The same pattern as DATE_STRING_FORMAT, but bare, as date parsing wants it; the other two
    /// are composite formats for string.Format.
    /// </summary>
    public const string DATE_STRING_PARSE = "dd/MM/yyyy HH:mm:ss";
    public const string DATE_STRING_FORMAT = "{0:dd/MM/yyyy HH:mm:ss}";

    public DateStringAttribute(
        string format = DATE_STRING_PARSE, bool enforceFutureDate = false, DateTimeKind kind = DateTimeKind.Unspecified)
    {
        parseFormat = format;
        tooltipText = "Expected format is " + format;
        this.enforceFutureDate = enforceFutureDate;
        this.kind = kind;
        // Tells a parser how to take a text that names no time zone: as UTC, as local time, or
        // with no assumption.
        style = kind switch
        {
            DateTimeKind.Utc => DateTimeStyles.AssumeUniversal,
            DateTimeKind.Local => DateTimeStyles.AssumeLocal,
            _ => DateTimeStyles.None,
        };
    }

    /// <summary>
    /// The initializer of printFormat runs first, so the value given here replaces the pretty
    /// default.
    /// </summary>
    public DateStringAttribute(string printFormat, string parseFormat, bool enforceFutureDate, DateTimeKind kind)
        : this(parseFormat, enforceFutureDate, kind) => this.printFormat = printFormat;

    public string parseFormat { get; }
    public string printFormat { get; } = DATE_STRING_PRETTY;
    public string stringFormat { get; } = DATE_STRING_FORMAT;
    public string tooltipText { get; }
    public bool enforceFutureDate { get; }
    public DateTimeKind kind { get; }
    public DateTimeStyles style { get; }
}
