using System;
using System.IO;
using System.Linq;
using System.Threading;

namespace Gildenrow.Engine;

/// <summary>Replaces a file whole or not at all, also when the power fails in between.</summary>
public static class SafeFile
{
    /// <summary>Endings under which the game keeps other versions of a file beside it. Two may follow each other.</summary>
    public const string Older = ".older", Replaced = ".replaced", Rejected = ".rejected", Converted = ".converted", Damaged = ".damaged";

    const string Unfinished = ".new";
    const int Attempts = 12, MillisecondsBetween = 15;

    static readonly string[] Endings = [Unfinished, Older, Replaced, Rejected, Converted, Damaged];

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
        Insist(() => File.Move(beside, path, overwrite: true));
    }

    /// <summary>
    /// Tries a change again for a sixth of a second: a virus scanner opens every new file for a moment, and Windows neither moves, replaces
    /// nor deletes what is open.
    /// </summary>
    public static void Insist(Action change) => Insist(() =>
    {
        change();
        return true;
    });

    /// <summary>
    /// The same for reading. Some programs that make copies let nobody else open a file meanwhile, and one that is taken for damaged or
    /// missing costs the player what lies in it.
    /// </summary>
    public static T Insist<T>(Func<T> read)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                return read();
            }
            catch (Exception held) when (attempt < Attempts && held is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(MillisecondsBetween);
            }
        }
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

    /// <summary>The name of the file that this is a version of. With any other ending it is a copy that the player made.</summary>
    public static string WithoutEndings(string name)
    {
        while (Endings.Contains(Path.GetExtension(name)))
            name = Path.GetFileNameWithoutExtension(name);
        return name;
    }

    /// <summary>Removes the file and the versions that the game kept of it.</summary>
    public static void DeleteAll(string path)
    {
        var name = Path.GetFileName(path);
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(Path.GetFullPath(path))!, name + "*"))
            if (WithoutEndings(Path.GetFileName(file)) == name)
                Insist(() => File.Delete(file));
    }
}
