/*
 * Finds the checkout by climbing from the program's own directory to the nearest one that holds
 * Gildenrow.slnx, with the working directory as fallback; packed lies below it.
 */
using System;
using System.IO;

namespace Gildenrow.Content;

static class Folders
{
    public static string packed => Path.Combine(FindRoot(), "artifacts", "content");

    /// <summary>The checkout that this program was built from.</summary>
    public static string FindRoot()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "Gildenrow.slnx")))
                return at.FullName;
        return Directory.GetCurrentDirectory();
    }
}
