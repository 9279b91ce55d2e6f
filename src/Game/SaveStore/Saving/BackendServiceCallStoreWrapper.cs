/*
 * Loads the save from the backend and sends it back, with each category nested in the same way in
 * both directions. Load passes the reply through Read and ReadRoot, which build a tree of
 * GSObjects, and hands a result or an error to onComplete. Save splits the text into one entry per
 * category beside the custom entries, and a problem in any category stops the sending. Save
 * fetches the player and the custom entries on the main thread and queues the call there too.
 */
namespace Gildenrow;

/// <summary>Keeps the copy of the save that the server holds. The server says which copy should win.</summary>
public sealed class BackendServiceCallStoreWrapper : IStoreService
{
    const string Override = BackendServiceCallManager.SERVER_OVERRIDE_KEY;

    static BackendServiceCallManager backend => BackendServiceCallManager.instance;

    public bool isRemote => true;

    /// <summary>
    /// Without a platform and its id no request is made. Success hands over a root and a null
    /// error, failure a null root and an error.
    /// </summary>
    public void Load(Action<GSSelectionType, LoadMethod, GSObject?, GSError?> onComplete)
    {
        var player = backend.GenerateDefaultUserAuthenticationData();
        if (!IsKnown(player))
        {
            Log.Error("Load: Unable to get platform or platformID to request data from the backend.");
            Fail(GSErrorType.LoadFailed, "Failed to get platform or platformID to request player's remote data.");
            return;
        }

        var store = GenericStore.instance;
        backend.LoadUserData(player, store.localDataLastSavedTime, store.currentSeasonLocalData, TakeReply, TakeError);

        void TakeError(BackendError error)
        {
            Log.Error($"Load: the server gave no save ({error.type}), and gets no copy until the next start.");
            // Ban and maintenance keep their own types so that the caller can tell them from other
            // failures, which become LoadFailed.
            Fail(error.type switch
            {
                BackendError.BackendErrorTypeKey.USER_BANNED => GSErrorType.UserBanned,
                BackendError.BackendErrorTypeKey.MAINTENANCE_MODE => GSErrorType.MaintenanceMode,
                _ => GSErrorType.LoadFailed,
            }, error.errorDescription);
        }

        // An unreadable reply counts as a failed load, not as an empty copy: the next save would overwrite the good one on the server.
        void TakeReply(JsonData reply)
        {
            try
            {
                var (selection, method, root) = Read(reply);
                onComplete(selection, method, root, null);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
                Fail(GSErrorType.LoadFailed, "The server's copy of the save can't be read: " + exception.Message);
            }
        }

        void Fail(GSErrorType type, string message) =>
            onComplete(GSSelectionType.UNKNOWN, LoadMethod.GAME_SERVICE, null, new(type, message));
    }

    /// <summary>
    /// A missing or unparseable dataSource gives UNDECIDED instead of a failure. "REMOTE" gives
    /// REMOTE, but "remote" gives UNDECIDED, because the parse is case-sensitive.
    /// </summary>
    public static GSSelectionType GetDataSelection(JsonData reply) =>
        reply.ContainsKey("dataSource") && Enum.TryParse<GSSelectionType>((string)reply["dataSource"], out var selection)
            ? selection
            : GSSelectionType.UNDECIDED;

    /// <summary>
    /// Stricter with loadedFrom than with dataSource: an unknown name throws, and TakeReply turns
    /// that into LoadFailed.
    /// </summary>
    internal static (GSSelectionType, LoadMethod, GSObject) Read(JsonData reply) =>
        (GetDataSelection(reply), Enum.Parse<LoadMethod>((string)reply["loadedFrom"]), ReadRoot(reply));

    static GSObject ReadRoot(JsonData reply)
    {
        var root = new GSObject();
        var isOverride = reply.ContainsKey(Override);
        if (isOverride)
        {
            // Done before the categories are looked at, so an override counts even for a player
            // without a save.
            backend.SendServerOverrideOnNextSave();
            root.data[Override] = reply[Override].ToString();
        }

        // For a player without a save the reply has a "user" with the id only, and no categories.
        if (GenericStore.categories.All(category => Member(reply, category) == null))
            return root;

        // From here at least one category holds a save. One that is absent or of kind None is left
        // out of the root, but one that is present without its inner node makes the whole reply
        // unreadable.
        foreach (var category in GenericStore.categories)
        {
            var name = GenericStore.GetRootNodeNameByCategory(category)!;
            if (!reply.ContainsKey(name) || reply[name].kind == JsonKind.None)
                continue;

            // A node that deserializes to null becomes an empty object, so that Clean has
            // something to run on.
            var node = new JSONParser().RootDeserialize(Member(reply, category) ?? throw new FormatException($"\"{name}\" holds no save."))
                ?? new GSObject();
            node.Clean();
            root.data[name] = node;
        }
        return root;
    }

    /// <summary>
    /// The node lies twice under its name, as reply[name][name], matching how AddNodes wraps it.
    /// Null means that a level is missing or the inner one is of kind None.
    /// </summary>
    static JsonData? Member(JsonData reply, Category category)
    {
        var name = GenericStore.GetRootNodeNameByCategory(category)!;
        return reply.ContainsKey(name) && reply[name].ContainsKey(name)
            && reply[name][name].kind != JsonKind.None ? reply[name][name] : null;
    }

    /// <summary>
    /// Whichever category is asked for, all of them are sent, so data must hold the full root.
    /// </summary>
    public void Save(Category ignoredCategory, string data, Action<GSError?> onComplete)
    {
        var player = ThreadUtility.RunOnMainThread(backend.GenerateDefaultUserAuthenticationData);
        if (!IsKnown(player))
        {
            Log.Error("Save: Unable to get platform or platformID to send data to the backend.");
            onComplete(new(GSErrorType.SaveFailed, "Failed to get platform or platformID to identify the player."));
            return;
        }

        var entries = ThreadUtility.RunOnMainThread(CustomEntries);
        // The custom entries are already in, so AddNodes can spot a category name that is taken.
        if (AddNodes(entries, data) is { } error)
        {
            onComplete(error);
            return;
        }
        ThreadUtility.QueueOnMainThread(() => backend.SaveUserData(player, entries, _ => onComplete(null), failure =>
        {
            // The server also refuses a save that a newer one has overtaken, which loses nothing. A failed call has logged itself.
            Action<string> log = failure.type is BackendError.BackendErrorTypeKey.SAVE_ERROR or BackendError.BackendErrorTypeKey.WWW
                ? Log.Warning : Log.Error;
            log($"Save: the server kept no copy ({failure.type}).");
            // This failure also offers a restart, with an action that sets blockRemoteDataSave.
            if (failure.type == BackendError.BackendErrorTypeKey.INVALID_USER)
                GameController.OfferRestartWhenFree(static () => GenericStore.instance.blockRemoteDataSave = true);
            onComplete(new(GSErrorType.SaveFailed, failure.errorDescription));
        }));
    }

    static bool IsKnown(UserAuthenticationData player) =>
        !string.IsNullOrEmpty(player.platformId) && !string.IsNullOrEmpty(player.platform);

    /// <summary>
    /// Distinct keeps ToDictionary from throwing on a repeated key; keys without a value are
    /// dropped.
    /// </summary>
    static Dictionary<string, string> CustomEntries() => backend.GetCustomSaveUserEntryKeys()
        .Distinct()
        .Select(key => (key, value: backend.GetCustomSaveUserEntryValue(key)))
        .Where(entry => !string.IsNullOrEmpty(entry.key) && !string.IsNullOrEmpty(entry.value))
        .ToDictionary(entry => entry.key, entry => entry.value);

    /// <summary>
    /// Goes on after an error so that each failing category is logged; the last error is returned.
    /// Null means that every category got its entry.
    /// </summary>
    static GSError? AddNodes(Dictionary<string, string> entries, string data)
    {
        GSError? error = null;
        var root = JsonData.Parse(data);
        foreach (var category in GenericStore.categories)
        {
            var name = GenericStore.GetRootNodeNameByCategory(category)!;
            if (!root.ContainsKey(name))
            {
                error = Failed($"can not find data for category[{category}]. Abort.", $"Failed to get data for [{category}].");
            }
            else if (root[name].kind == JsonKind.None)
            {
                error = Failed($"can not extract data subset using key[{name}]. Abort.",
                    $"Failed to extract data subset using key [{name}].");
            }
            else if (entries.ContainsKey(name))
            {
                error = Failed($"unexpected exception occurred:\nAnother feature sends \"{name}\" as well.",
                    $"\"{name}\" would be sent twice.");
            }
            else
            {
                // For a name N, the entry N holds the text of {N: node}, the nesting that Member
                // looks for.
                var entry = JsonData.NewObject();
                entry[name] = root[name];
                entries[name] = SaveText.Print(entry);
            }
        }
        return error;
    }

    static GSError Failed(string log, string message)
    {
        Log.Error("BackendServiceCallManagement.Save: " + log);
        return new(GSErrorType.SaveFailed, message);
    }
}
