using System;
using System.IO;

namespace Gildenrow.Desktop;

/// <summary>One game a data folder: two would write over each other's saves.</summary>
sealed class DataFolderLock : IDisposable
{
    readonly FileStream _held;
    readonly string _knock;

    DataFolderLock(FileStream held, string knock) => (_held, _knock) = (held, knock);

    /// <summary>None when another game has the folder; that one is asked to come forward.</summary>
    public static DataFolderLock? TryTake(string folder)
    {
        var knock = Path.Combine(folder, "come-forward");
        try
        {
            return new DataFolderLock(new FileStream(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), knock);
        }
        catch (IOException)
        {
            File.WriteAllText(knock, "");
            return null;
        }
    }

    /// <summary>True once after somebody tried to start the game again.</summary>
    public bool WasKnocked()
    {
        if (!File.Exists(_knock))
            return false;
        File.Delete(_knock);
        return true;
    }

    public void Dispose() => _held.Dispose();
}
