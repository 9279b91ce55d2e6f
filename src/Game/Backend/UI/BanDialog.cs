/*
 * Opens the support page with the player's details appended as a query, and ignores the back key
 * so that the notice stays.
 */
namespace Gildenrow;

/// <summary>Tells a banned player where to get help.</summary>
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
        // The query is appended without a separator, so the configured address must already end
        // with one.
        if (_zenDeskURL.Length > 0)
            return _zenDeskURL + SupportQuery.Write(GenericStore.instance.Get(() => new User(), "user"));
        Log.Error("The URL of ZenDesk for Ban Tool is not configured, please check the BanDialog in Loading scene");
        return "";
    }

    public override void HandleBackButtonPressed() { }
}
