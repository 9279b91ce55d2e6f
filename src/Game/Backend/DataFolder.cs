using System.IO;

namespace Gildenrow;

/// <summary>The folder with everything that the game wrote on this machine.</summary>
static class DataFolder
{
    // In use by the running game or its server, or needed to ask how far the deletion is.
    static readonly string[] Kept = ["running.lock", "gildenrow.log", "preferences.json", "installation.txt"];
    const string Server = "server";

    /// <summary>Removes all of it, and refuses a folder that may hold anything else. What a link points to stays.</summary>
    public static bool TryWipe()
    {
        var folder = new DirectoryInfo(Machine.dataFolder);
        if (!folder.Exists || folder.LinkTarget != null || !folder.Name.Contains(Machine.productName, StringComparison.OrdinalIgnoreCase))
            return false;
        foreach (var file in folder.GetFiles().Where(static file => !Kept.Contains(file.Name)))
            file.Delete();
        foreach (var inner in folder.GetDirectories().Where(static inner => inner.Name != Server))
            inner.Delete(recursive: inner.LinkTarget == null);
        return true;
    }
}
