using System;
using System.Diagnostics;
using System.IO;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>One game a data folder: two would write over each other's saves.</summary>
sealed class DataFolderLock : IDisposable
{
    const double SecondsBetweenLooks = 0.9;

    readonly FileStream _held;
    readonly string _knock;
    readonly Stopwatch _sinceLook = Stopwatch.StartNew();

    DataFolderLock(FileStream held, string knock) => (_held, _knock) = (held, knock);

    /// <summary>None when another game has the folder; that one is asked to come forward.</summary>
    public static DataFolderLock? TryTake(string folder)
    {
        var knock = Path.Combine(folder, "come-forward");
        try
        {
            FileStream? held = null;
            SafeFile.Insist(() =>
                held = new(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            return new DataFolderLock(held!, knock);
        }
        catch (IOException)
        {
            WindowsShell.LetOthersComeForward();
            // A knock that nobody has heard yet does for this one too.
            if (!File.Exists(knock))
                SafeFile.Insist(() => File.WriteAllText(knock, ""));
            return null;
        }
    }

    /// <summary>True once after somebody tried to start the game again, perhaps with a link. May be asked in every frame.</summary>
    public bool WasKnocked()
    {
        if (_sinceLook.Elapsed.TotalSeconds < SecondsBetweenLooks)
            return false;
        _sinceLook.Restart();
        if (!File.Exists(_knock))
            return false;
        try
        {
            File.Delete(_knock);
        }
        catch (Exception held) when (held is IOException or UnauthorizedAccessException)
        {
            // Whoever knocked may have it open still. The next look finds it again.
            return false;
        }
        LinkInbox.mayHoldLink = true;
        return true;
    }

    public void Dispose() => _held.Dispose();
}
