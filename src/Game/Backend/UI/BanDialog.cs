namespace Gildenrow;

/// <summary>Tells a banned player where to write to.</summary>
public sealed class BanDialog : DialogBase
{
    string _zenDeskURL = "";

    public void HandleContactClicked()
    {
        if (GetZenDeskUrl() is { Length: > 0 } address)
            Machine.OpenAddress(address);
    }

    public string GetZenDeskUrl()
    {
        if (_zenDeskURL.Length > 0)
            return _zenDeskURL + SupportQuery.Write(GenericStore.instance.Get(() => new User(), "user"));
        Debug.LogError("The URL of ZenDesk for Ban Tool is not configured, please check the BanDialog in Loading scene");
        return "";
    }

    public override void HandleBackButtonPressed() { }
}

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
            ("platform", "android"),
        };
        if (gameServiceId.Length > 0)
            fields.Add(("gameServiceId", gameServiceId));
        if (player.purchased)
            fields.Add(("mvp", "yes"));
        return string.Join('&', fields.Select(field => field.name + "=" + Escape(field.value)));
    }

    static string Escape(string value) => string.Concat(System.Text.Encoding.UTF8.GetBytes(value).Select(static code => (char)code switch
    {
        ' ' => "+",
        var sign when char.IsAsciiLetterOrDigit(sign) || "-._~*()".Contains(sign) => sign.ToString(),
        _ => $"%{code:x2}",
    }));
}
