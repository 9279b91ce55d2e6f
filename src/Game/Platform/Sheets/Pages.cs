using System.Web;

namespace Gildenrow;

/// <summary>The game's own addresses. No such host exists, so the sheet shows them in place of a browser.</summary>
public static class Pages
{
    public const string Host = "gildenrow.example";

    // Not in the design data: the terms are shown before that is loaded.
    public const string Terms = $"https://{Host}/terms-of-service/", Privacy = $"https://{Host}/privacy-policy/";
    public const string StorePage = $"https://{Host}/store-page/", FontLicence = $"https://{Host}/font-licence/";

    // Pages that are more than their entry in sheet-pages.json, by the first part of their path.
    static readonly Dictionary<string, Func<Uri, SheetContent, SheetContent>> Special = new()
    {
        ["terms-of-service"] = static (_, page) => Written(Sheet.Words("legal")["terms"], page.no) with { isMeant = true },
        ["privacy-policy"] = static (_, page) => Written(Sheet.Words("legal")["privacy"], page.no) with { isMeant = true },
        ["support"] = Support,
        ["subscriptions"] = PlayTill.Manage,
        ["shop"] = PlayWebShop.Page,
    };

    /// <summary>Closing a page is what coming back from a browser would be.</summary>
    public static event Action<Uri>? onClosed;

    /// <summary>False for an address of somebody else.</summary>
    public static bool TryShow(Uri address)
    {
        if (address.Host != Host)
            return false;
        var words = Sheet.Words("sheet-pages");
        var name = address.AbsolutePath.Trim('/').Split('/')[0];
        var close = new SheetButton((string)words["close"], _ => onClosed?.Invoke(address));
        var page = Written(words["pages"].ContainsKey(name) ? words["pages"][name] : words["unknown"], close);
        Sheet.Show(Special.TryGetValue(name, out var complete) ? complete(address, page) : page);
        return true;
    }

    static SheetContent Written(JsonData page, SheetButton close) =>
        new((string)page["title"], string.Join("\n\n", page["paragraphs"].elements), close)
        {
            picture = page.ContainsKey("picture") ? Sheet.Picture((string)page["picture"]) : null,
        };

    static SheetContent Support(Uri address, SheetContent page)
    {
        var query = HttpUtility.ParseQueryString(address.Query);
        var values = string.Join('\n', query.AllKeys.Where(key => query[key] != "").Select(key => $"{key}: {query[key]}"));
        return page with { text = string.Format(page.text, Machine.dataFolder, values), isMeant = true };
    }
}
