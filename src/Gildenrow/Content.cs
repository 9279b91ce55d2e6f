using System;
using System.IO;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>Finds the packed content and opens what belongs to the application itself.</summary>
static class Content
{
    public static void Open()
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        Resources.Use(Bundle.Open(Path.Combine(Machine.contentFolder, "resources.bundle")));
        ManifestInfo.ReadFromFile();
        Appearance.Load();
    }

    // Beside the program when installed, in the checkout while it is being built.
    public static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            foreach (var place in (string[])["content", "artifacts/content"])
                if (File.Exists(Path.Combine(at.FullName, place, "resources.bundle")))
                    return Path.Combine(at.FullName, place);
        throw new IOException("The game's content is missing. Its folder \"content\" lies beside the program; in a checkout \"dotnet build\" packs it.");
    }
}
