using System;
using System.IO;
using System.Text;

namespace Gildenrow.Engine;

/// <summary>The link that the game was last asked to follow. It is a file: another process can leave it, and it outlives a start.</summary>
public static class LinkInbox
{
    /// <summary>Spares the reader a look at the disk in every frame.</summary>
    public static bool mayHoldLink { get; set; }

    static string file => Path.Combine(Machine.dataFolder, "gildenrow.link");

    public static void Leave(string link)
    {
        SafeFile.Write(file, Encoding.UTF8.GetBytes(link));
        mayHoldLink = true;
    }

    public static string? Take()
    {
        if (!mayHoldLink)
            return null;
        mayHoldLink = false;
        try
        {
            if (!File.Exists(file))
                return null;
            // Moved first: a link that is left meanwhile must not be deleted unread.
            var taken = file + ".taken";
            SafeFile.Insist(() => File.Move(file, taken, overwrite: true));
            var link = File.ReadAllText(taken);
            SafeFile.Insist(() => File.Delete(taken));
            return link;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The link can't be read: {failure.Message}");
            return null;
        }
    }
}
