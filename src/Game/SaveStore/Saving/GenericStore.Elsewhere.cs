namespace Gildenrow;

// Two computers may share the data folder. Each save tells when its game opened the street, so a game that was left open notices that
// another has gone on, and gives way to it.
public sealed partial class GenericStore
{
    public const string OPENED_AT = "openedAt";

    // This game's own moment, and those that its load found in the three files: a slow synchronisation may bring either back.
    long _openedAt;
    long[] _openingsFound = [];

    void NoteOpening()
    {
        _openingsFound = localFiles?.ReadOpenings() ?? [];
        // Later than all that was found, even if the other computer's clock is ahead.
        _openedAt = Math.Max(Clock.utcNow.Ticks, _openingsFound.DefaultIfEmpty().Max() + 1);
    }

    bool IsOvertaken(Picture picture)
    {
        lock (_fileWriting)
            return picture.local.OfType<LocalStoreService>().Any(files => files.ReadOpenings().Zip(_openingsFound)
                .Any(opening => opening.First > opening.Second && opening.First != _openedAt));
    }

    // The game's own server hears only of what is played on its computer, and other files may have taken the place of its own.
    static bool IsUnknownToOwnServer(LoadedCopy local, LoadedCopy remote) =>
        BackendServiceCallConfiguration.main.isOwnServer && local.openedAt > remote.openedAt;

    void GiveWay()
    {
        BackendServiceCallManager.instance.PromptInvalidSessionGameReset();
        // This computer's own server may have a later copy, but of the older street. A device without a session keeps its files.
        (isChoiceOpen, sessionKey) = (true, "");
    }
}
