using System.Net;

namespace Gildenrow;

/// <summary>Stands in for the system's links: they come from the command line, by way of the data folder.</summary>
public sealed class LocalLinks : Component, ILinks
{
    const string Scheme = "gildenrow://";
    const int LongestLink = 2000;

    readonly Queue<string> _delivered = [];

    public event Action<LinkActivation>? onLinkActivated;

    // Nothing is written outside the data folder, so the system never learns of the scheme.
    public void RegisterIfNeeded() { }

    public void Deliver(string uri) => _delivered.Enqueue(uri);

    // Checks the inbox once at the start: an earlier start may have ended before it took its link.
    protected override void OnCreated() => LinkInbox.mayHoldLink = true;

    protected override void OnFrame()
    {
        if (onLinkActivated == null || (_delivered.TryDequeue(out var next) ? next : LinkInbox.Take()) is not { Length: > 0 } uri)
            return;
        if (Read(uri) is { } link)
        {
            (SingularService.platform as LocalAttribution)?.ResolveLink(uri);
            onLinkActivated(link);
        }
        else
            Log.Warning($"#DEEPLINK# A link was dropped: it must begin with {Scheme} and have {LongestLink} characters at most.");
    }

    /// <summary>None for what is no link of the game. Of a repeated key the first counts.</summary>
    public static LinkActivation? Read(string uri)
    {
        if (uri.Length > LongestLink || !uri.StartsWith(Scheme, StringComparison.Ordinal) || uri.Any(char.IsControl))
            return null;
        var query = new OrderedDictionary<string, string>();
        var pairs = uri.Split('#')[0].Split('?', 2).ElementAtOrDefault(1) ?? "";
        foreach (var pair in pairs.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(static pair => pair.Split('=', 2)))
            query.TryAdd(WebUtility.UrlDecode(pair[0]), WebUtility.UrlDecode(pair.ElementAtOrDefault(1) ?? ""));
        return new(uri, query);
    }
}
