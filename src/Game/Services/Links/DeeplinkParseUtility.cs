/*
 * Turns a link into its content and actions. The scheme decides the content, Permanent if none
 * matches, and that content then filters the configured keys.
 */
namespace Gildenrow;

public static class DeeplinkParseUtility
{
    /// <summary>The actions come in the order of the configuration, not of the query.</summary>
    public static DeeplinkData ParseURL(string url, OrderedDictionary<string, string> query, DeeplinkConfigurationData configuration)
    {
        var type = configuration.deeplinkHost.Find(host => url.StartsWith(host.scheme, StringComparison.Ordinal))?.category
            ?? UserData.Content.Permanent;
        // A key's index is its place in the query: with action first and type second they have 0
        // and 1, so an entry with the default position [0] applies only to a leading key.
        var applying = configuration.deeplinkArgs.Where(entry => query.ContainsKey(entry.arg)
            && CheckIndexCompatibility(query.IndexOf(entry.arg), entry) && CheckModeCompatibility(type, entry));
        return new(type, url, [.. query.Keys], [.. applying.SelectMany(static entry => entry.actions)]);
    }

    public static bool CheckIndexCompatibility(int index, DeeplinkURLData entry) => entry.compatibleQueryPosition.Contains(index);

    public static bool CheckModeCompatibility(UserData.Content content, DeeplinkURLData entry) =>
        entry.compatibleMode == UserData.Content.Both || entry.compatibleMode == content;
}
