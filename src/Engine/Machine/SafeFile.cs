using System;
using System.IO;

namespace Gildenrow.Engine;

/// <summary>Replaces a file whole or not at all, also when the power fails in between.</summary>
public static class SafeFile
{
    public static void Write(string path, byte[] content) => Write(path, stream => stream.Write(content));

    public static void Write(string path, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + ".new";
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

    /// <summary>Removes the file and whatever was kept beside it under a longer name.</summary>
    public static void DeleteAll(string path)
    {
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path) + "*"))
            File.Delete(file);
    }
}
