using System;
using System.IO;
using Gildenrow.Desktop;
using Gildenrow.Engine;

var options = Options.Read(args);
// A game that is played stays off it: Windows ends a program with the console that it uses.
if (!options.isForPlay || options.help || options.problem != null)
    WindowsShell.UseCallersConsole();
if (options.help || options.problem != null)
{
    (options.problem == null ? Console.Out : Console.Error).WriteLine(options.problem ?? Options.Help);
    return options.problem == null ? 0 : 2;
}

MainThread.Claim();
Machine.isProduction = !options.debug;
// What a tester forces must not reach the real street.
if (options.dataDir != null || options.debug)
    Machine.dataFolder = options.dataDir ?? Path.Combine(Machine.dataFolder, "debug");
// Said last, when the data folder is free again: the box may stay open for long.
string? lastWords = null;
var result = Start();
return lastWords == null ? result : LastWords.Say(lastWords, onBox: options.isForPlay);

int Start()
{
    try
    {
        return options.isSimulation ? new SimulationRun(options).Play() : OpenFolder();
    }
    catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
    {
        lastWords = $"Gildenrow can't keep anything in {Machine.dataFolder}: {failure.Message}";
        return 1;
    }
}

int OpenFolder()
{
    MakeFolder(Path.GetFullPath(Machine.dataFolder));
    if (options.link != null)
        LinkInbox.Leave(options.link);
    using var folder = DataFolderLock.TryTake(Machine.dataFolder);
    if (folder == null)
    {
        Console.Error.WriteLine("Gildenrow is open already; its window comes forward.");
        // A headless or scripted run has failed; a plain start or a link has been handed to the running game.
        return options.link == null && (options.headless || options.script != null) ? 1 : 0;
    }
    TryRoom();
    // Without its id the game can ask the server nothing. If the id can't be read or made, the start ends here and says why.
    Gildenrow.PlayerID.GetPlayerID();
    // Opened only with the lock held, so that the log of a running game isn't replaced.
    using var log = new LogFile(toConsole: options.headless || options.script != null);
    return Play(folder, log);
}

// It is its owner's alone: the keys of the street lie there. So are those above it, as "--debug" may come before the street.
static void MakeFolder(string folder)
{
    if (Path.GetDirectoryName(folder) is { } above && !Directory.Exists(above))
        MakeFolder(above);
    if (OperatingSystem.IsWindows())
        Directory.CreateDirectory(folder);
    else
        Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
}

// On a full disk the street isn't opened: nothing in it could be saved.
static void TryRoom()
{
    const int roomForSaves = 1 << 17;
    var trial = Path.Combine(Machine.dataFolder, "gildenrow.room");
    try
    {
        SafeFile.Write(trial, new byte[roomForSaves]);
    }
    finally
    {
        SafeFile.DeleteAll(trial);
    }
}

int Play(DataFolderLock folder, LogFile log)
{
    if (options.seed is { } seed)
        Chance.Seed(seed);
    try
    {
        Machine.contentFolder = Content.Find();
        using var server = new ServerLink(options);
        return options.headless ? new HeadlessRun(options, server, folder).Play() : new WindowRun(options, server, folder).Play();
    }
    catch (Exception failure)
    {
        log.RecordCrash(failure);
        lastWords = failure.Message;
        return 1;
    }
}
