namespace Gildenrow;

// Two computers may share the data folder. Each save tells when its game opened the street, so a game that was left open notices that
// another has gone on, and gives way to it.
public sealed partial class GenericStore
{
    public const string OPENED_AT = "openedAt";

    // This game's own moment, and those that its load found in the three files: a slow synchronisation may bring either back.
    long _openedAt;
    long[] _openingsFound = [];

    // What was played before this sitting, and the frames' time at which this one began. While the window is minimised or the machine
    // sleeps there are no frames, and nobody plays.
    Sittings _earlierSittings = new(new LoadedCopy(null, null));
    double _playedSince;

    void NoteOpening()
    {
        var openings = localFiles?.ReadOpenings() ?? [];
        // Later than all that was found, even if a clock was ahead, and another moment than that of a game that found the same.
        var now = Clock.utcNow.Ticks;
        _openedAt = Math.Max(now, (openings.Max() ?? 0) + 1 + now % TimeSpan.TicksPerSecond);
        // A file that another program holds may well be this game's own, so it never tells of another computer.
        _openingsFound = [.. openings.Select(static opening => opening ?? long.MaxValue)];
    }

    bool IsOvertaken(Picture picture)
    {
        lock (_fileWriting)
            return picture.local.OfType<LocalStoreService>().Any(files => files.ReadOpenings().Zip(_openingsFound)
                .Any(opening => opening.First > opening.Second && opening.First != _openedAt));
    }

    void GiveWay()
    {
        BackendServiceCallManager.instance.PromptInvalidSessionGameReset();
        // The game's own server knows only this computer's street, perhaps with a later date. Without a session the files go on.
        if (BackendServiceCallConfiguration.main.isOwnServer)
            (isChoiceOpen, sessionKey) = (true, "");
    }
}
