namespace Gildenrow;

/// <summary>The text of a table that is signed. The server writes it again, so every byte is agreed.</summary>
public static class QueryWriter
{
    public static string WriteData(Dictionary<string, object> data) => string.Join('&', data
        .OrderBy(static entry => entry.Key, StringComparer.Ordinal)
        .Select(static entry => entry.Key + "=" + EncodeForPHP(EventJson.Flatten(entry.Value))));

    /// <summary>Letters, digits, "-", "_" and "." stay, a space is "+", every other byte is "%" and two capital digits.</summary>
    public static string EncodeForPHP(string text) => Uri.EscapeDataString(text).Replace("%20", "+").Replace("~", "%7E");
}
