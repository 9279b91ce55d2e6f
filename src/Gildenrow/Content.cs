/*
 * Open registers the types of DataManager's assembly, puts resources.bundle in use, then reads the
 * manifest and the appearance. Find searches from the program's own folder and throws an
 * IOException when that yields null.
 */
using System;
using System.IO;
using Gildenrow.Engine;
using Gildenrow.Server;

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

    public static string Find() => BuiltContent.FindFrom(AppContext.BaseDirectory) ?? throw new IOException(
        "The game's content is missing. Its folder \"content\" lies beside the program; in a checkout \"dotnet build\" packs it.");
}
