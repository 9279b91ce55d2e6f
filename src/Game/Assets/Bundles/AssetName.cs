using System.Text.RegularExpressions;

namespace Gildenrow;

/// <summary>Names and versions that a server may send become parts of file paths: only plain ones are let in.</summary>
static partial class AssetName
{
    public static bool IsPlain(string name) => name.Length <= 100 && Plain().IsMatch(name) && !name.Contains("..");

    [GeneratedRegex(@"^[A-Za-z0-9_\-][A-Za-z0-9._\-]*\z")]
    private static partial Regex Plain();
}
