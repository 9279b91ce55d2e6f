namespace Gildenrow;

/// <summary>Content that has been renamed since older saves were written. They are read as if they had its present name.</summary>
static class FormerNames
{
    static readonly (string former, string present)[] Renamed = [("madame-levy", "madame-tariff")];

    /// <summary>Of a person or whatever is named after one, such as "madame-levy--everyday".</summary>
    public static string Renew(string text)
    {
        foreach (var (former, present) in Renamed)
        {
            if (text.StartsWith(former, StringComparison.Ordinal))
                return present + text[former.Length..];
        }
        return text;
    }
}
