using System.Web;

namespace Gildenrow;

/// <summary>The web shop's stand-in: one package, and a page on the sheet that has the server send it as a gift.</summary>
public sealed class PlayWebShop : IWebShop
{
    const string ClaimRoute = "webshop/claim";

    public LateAnswer answer { get; } = new();

    static JsonData words => Sheet.Words("sheet-webshop");

    public void GetVirtualCurrencyPackages(Action<IReadOnlyList<WebShopPackage>> onSuccess, Action<string> onError) =>
        Answer(onError, () => onSuccess(
            [new("welcome", Word("name"), Word("description"), ["login_promo"], 20, Word("content")) { imageUrl = Word("picture") }]));

    public void GetInventoryItems(Action<IReadOnlyList<string>> onSuccess, Action<string> onError) => Answer(onError, () => onSuccess([]));

    public static SheetContent Page(Uri address, SheetContent page)
    {
        var query = HttpUtility.ParseQueryString(address.Query);
        return query["action"] == "claim" && query["item"] is { Length: > 0 } sku
            ? page with { text = Word("offer"), buttons = [new(Word("take"), _ => Claim(sku, page))] } : page;
    }

    // Saves after the claim, because credits arrive with the reply to a save.
    static void Claim(string sku, SheetContent page) => BackendServiceCallManager.instance.AskAsPlayer(ClaimRoute,
        _ => UserService.instance.SaveData(), _ => Sheet.Show(page with { text = Word("closed") }), ("sku", sku));

    static string Word(string key) => (string)words[key];

    void Answer(Action<string> onError, Action succeed) => answer.Give(succeed, how => onError(how.ToString()));
}
