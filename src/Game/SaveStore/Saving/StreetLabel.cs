namespace Gildenrow;

/// <summary>What the player is shown of a street when there are two to choose from.</summary>
sealed record StreetLabel(string season, string lastSave, int dazecoins, int liquor)
{
    public static StreetLabel OfRunningGame()
    {
        var player = UserData.current!;
        return Of(player.permanentSeasonNumber, new LoadedCopy(GenericStore.instance.data, null).lastPlayed,
            (int)player.dazeVodaz, (int)player.permanentUserDataProgress!.liquors);
    }

    /// <summary>The account's street. Throws on a reply that lacks a value or holds one of another kind.</summary>
    public static StreetLabel Read(JsonData details)
    {
        var played = BackendServiceCallManager.ParseServerDateUTC((string)details["gameServiceLastPlayed"]);
        if (played == DateTime.MinValue)
            throw new FormatException("\"gameServiceLastPlayed\" is no date.");
        return Of((int)details["gameServiceSeason"] + 1, played, (int)details["gameServiceDazevodaz"], (int)details["gameServiceLiquor"]);
    }

    public static StreetLabel Of(LoadedCopy copy)
    {
        var account = (copy.Node(Category.User) as User)?.userData;
        var progress = copy.Node(Category.PermanentProgression) as UserProgressData;
        return new(progress == null ? "" : "Season " + (progress.seasonIndex + 1),
            copy.lastPlayed > DateTime.MinValue ? GenericStore.GetLastSaveLabel(copy.lastPlayed) : "",
            (int)(account?.dazeVodaz ?? -1), (int)(progress?.liquors ?? -1));
    }

    static StreetLabel Of(int seasonNumber, DateTime savedUtc, int dazecoins, int liquor) =>
        new("Season " + seasonNumber, GenericStore.GetLastSaveLabel(savedUtc), dazecoins, liquor);
}
