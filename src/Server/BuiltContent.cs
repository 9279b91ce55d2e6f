using System.IO;

namespace Gildenrow.Server;

/// <summary>Finds the packed content: beside the program when installed, in the checkout while it is being built.</summary>
public static class BuiltContent
{
    /// <summary>None while no content was packed.</summary>
    public static string? FindFrom(string start)
    {
        for (var at = new DirectoryInfo(start); at != null; at = at.Parent)
        {
            // A checkout's authored content has a "server" folder too, but no bundles.
            foreach (var place in (string[])[Path.Combine(at.FullName, "content"), Path.Combine(at.FullName, "artifacts", "content")])
            {
                if (Directory.Exists(Path.Combine(place, "AssetBundles")))
                    return place;
            }
        }
        return null;
    }
}
