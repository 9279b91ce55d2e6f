using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Gildenrow.Engine;

/// <summary>Replaces a file whole or not at all, also when the power fails in between.</summary>
public static class SafeFile
{
    /// <summary>What stands behind a file's name when the game keeps another version of it beside it.</summary>
    public const string Older = ".older", Replaced = ".replaced", Rejected = ".rejected", Converted = ".converted", Damaged = ".damaged";

    const string Unfinished = ".new";

    public static void Write(string path, byte[] content) => Write(path, stream => stream.Write(content));

    public static void Write(string path, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + Unfinished;
        using (var stream = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            write(stream);
            stream.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
    }

    /// <summary>Writes a file that can be fetched again; a failure is only logged.</summary>
    public static void Keep(string path, byte[] content)
    {
        try
        {
            Write(path, content);
        }
        catch (Exception fullDisk) when (fullDisk is IOException or UnauthorizedAccessException)
        {
            Log.Exception(fullDisk);
        }
    }

    /// <summary>The file and whatever the game may have kept beside it. Any other longer name is the player's own copy.</summary>
    public static IEnumerable<string> Versions(string path) =>
        ((string[])["", Unfinished, Older, Replaced, Rejected, Converted, Damaged]).Select(ending => path + ending);

    public static void DeleteAll(string path)
    {
        foreach (var file in Versions(path))
            File.Delete(file);
    }
}
