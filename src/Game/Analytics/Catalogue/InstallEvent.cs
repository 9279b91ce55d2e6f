/*
 * Tells whether an install is new or a reactivation, and where it came from, with more room for
 * the source than FieldSize gives the subsource.
 */
namespace Gildenrow;

public sealed class InstallEvent(InstallEvent.InstallType type, string? source, string? subsource) : VantryEvent("install",
    ("type", type.ToString().ToLowerInvariant()), ("source", FormatString(source, 256)), ("subsource", FormatString(subsource, FieldSize)))
{
    /// <summary>
    /// The member names are sent in lower case, so renaming one changes the data.
    /// </summary>
    public enum InstallType { New, Reactivate }
}
