/*
 * Builds a form-style query, name=value pairs joined by "&", without a leading "?". Names go in as
 * they are, and only values are escaped.
 */
namespace Gildenrow;

/// <summary>What the support desk is told about the player and the machine.</summary>
public static class SupportQuery
{
    public static string Write(User player)
    {
        var gameServiceId = GenericStore.instance.gameServicesID;
        var fields = new List<(string name, string value)>
        {
            ("deviceModel", Machine.deviceModel),
            ("deviceOS", System.Runtime.InteropServices.RuntimeInformation.OSDescription),
            ("version", Machine.appVersion),
            ("platformId", player.playerId),
            ("platform", ""),
        };
        // Optional fields are left out entirely rather than sent empty or as "no".
        if (gameServiceId.Length > 0)
            fields.Add(("gameServiceId", gameServiceId));
        if (player.purchased)
            fields.Add(("mvp", "yes"));
        return string.Join('&', fields.Select(field => field.name + "=" + Escape(field.value)));
    }

    /// <summary>
    /// Works on UTF-8 bytes, so a character may become several codes: "a b/é" gives "a+b%2f%c3%a9".
    /// Bytes above 127 are neither ASCII letters nor in the list, so they take the last branch.
    /// </summary>
    static string Escape(string value) => string.Concat(System.Text.Encoding.UTF8.GetBytes(value).Select(static code => (char)code switch
    {
        ' ' => "+",
        var sign when char.IsAsciiLetterOrDigit(sign) || "-._~*()".Contains(sign) => sign.ToString(),
        _ => $"%{code:x2}",
    }));
}
