namespace Gildenrow;

/// <summary>One side of a load: what came, and what went wrong.</summary>
sealed record LoadedCopy(GSObject? root, GSError? error)
{
    public const string BegunUnasked = "begunUnasked";

    /// <summary>
    /// True for a game begun without a readable save and without the server, which may still hold a game with more progress.
    /// </summary>
    public bool isBegunUnasked => GenericStore.categories.Any(category => Node(category)?.data.ContainsKey(BegunUnasked) == true);

    public bool hasNodes => GenericStore.categories.Any(category => Node(category) != null);

    public DateTime lastModified => GenericStore.categories.Max(category => StampOf(Node(category)));

    /// <summary>When the game opened the street that saved this copy; 0 for one of an older version.</summary>
    public long openedAt => GenericStore.categories.Max(category =>
        Node(category)?.data.GetValueOrDefault(GenericStore.OPENED_AT) is long opening ? opening : 0);

    /// <summary>A date that was once ahead stays in the stamps, which only grow, but not in the last active moment.</summary>
    public DateTime lastPlayed => GenericStore.categories.Select(Node).OfType<UserProgressData>()
        .Select(static progress => progress.lastActiveTime).DefaultIfEmpty().Max() is var active
        && active > DateTime.MinValue && active < lastModified ? active : lastModified;

    public GSObject? Node(Category category) => root?.data.GetValueOrDefault(GenericStore.GetRootNodeNameByCategory(category)!) as GSObject;

    public static DateTime StampOf(GSObject? node) =>
        node?.data.GetValueOrDefault(GenericStore.LAST_MODIFIED) is DateTime stamp ? stamp : DateTime.MinValue;
}

/// <summary>
/// Decides which copy of the save the game goes on with. This is where players would lose games: a copy gives way unasked only to one that
/// was played on from it, as far as the copies tell.
/// </summary>
static class SaveSelection
{
    public static GSSelectionType Decide(
        GSSelectionType asked, bool isSessionNew, LoadedCopy local, LoadedCopy remote, bool isOverride)
    {
        if (!remote.hasNodes || remote.error != null)
            return GSSelectionType.LOCAL;
        if (local.error != null || !local.hasNodes)
            return GSSelectionType.REMOTE;

        if (local.isBegunUnasked && !isOverride)
            return GSSelectionType.UNDECIDED;

        var (here, there) = (new Sittings(local), new Sittings(remote));
        return asked switch
        {
            GSSelectionType.UNDECIDED when here.GoOnFrom(there) || isSessionNew && !here.Lack(there) => GSSelectionType.LOCAL,
            // The device played on since the server's copy was made.
            GSSelectionType.REMOTE when !isOverride && local.lastModified > remote.lastModified => GSSelectionType.LOCAL,
            GSSelectionType.REMOTE when !isOverride && there.Lack(here) => GSSelectionType.UNDECIDED,
            GSSelectionType.LOCAL when here.Lack(there) => GSSelectionType.UNDECIDED,
            _ => asked,
        };
    }

    /// <summary>The server's copy fills what the device lacks, but never takes the place of a newer part that could be read.</summary>
    public static GSObject TakeRemote(LoadedCopy local, LoadedCopy remote, bool isOverride)
    {
        var selected = new GSObject();
        foreach (var category in GenericStore.categories)
        {
            var (here, there) = (local.Node(category), remote.Node(category));
            var isPartialButNewer = local.error != null && here != null && LoadedCopy.StampOf(here) >= LoadedCopy.StampOf(there);
            if ((there == null || (isPartialButNewer && !isOverride && !local.isBegunUnasked) ? here : there) is { } node)
                selected.data[GenericStore.GetRootNodeNameByCategory(category)!] = node;
        }
        return selected;
    }
}
