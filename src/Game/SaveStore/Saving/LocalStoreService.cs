/*
 * Stores and loads a save on the device: one signed JSON file for each category, with a backup of
 * the one before. ActivateCategory must come first, as it registers the paths and makes the
 * signer. Save goes through Write, which moves the current file to the backup only if the last
 * save was complete. Load replaces a missing or damaged key, reads both generations of each
 * category and lets Choose pick a stamp that the categories share. Choose and Write share
 * _olderIsNeeded, so that a half-finished save can't push out the last complete one.
 */
using System.IO;
using System.Text;

namespace Gildenrow;

/// <summary>
/// Keeps the save as three signed files, each with the one before it. A save that was interrupted leaves
/// some files newer than others: loading takes the newest save that all three still have.
/// </summary>
public sealed class LocalStoreService : IStoreService
{
    readonly Dictionary<Category, string> _fullPathByCategory = [];

    // Categories whose backup file belongs to the last complete save, and so must not be overwritten.
    readonly HashSet<Category> _olderIsNeeded = [];
    /// <summary>
    /// The stamp last written for each category by this object. Loading doesn't fill it, so a save
    /// counts as complete only after each registered category was written here.
    /// </summary>
    readonly Dictionary<Category, DateTime> _written = [];
    /// <summary>
    /// Paths that Load refused. They wait here until RejectUnreadableFiles renames them or the next
    /// Load starts over.
    /// </summary>
    readonly List<string> _unreadable = [];
    SaveSigner? _signer;

    sealed record SaveFile(string path, GSObject node, DateTime lastModified);

    public bool isRemote => false;

    public static string DefaultFileName(Category category) => category switch
    {
        Category.User => "localUserDataStore.json",
        Category.PermanentProgression => "localPermanentProgressionStore.json",
        _ => "localEventProgressionStore.json",
    };

    public void ActivateCategory(Category category, string fileName = "", string dataPath = "")
    {
        var folder = string.IsNullOrEmpty(dataPath) ? Machine.dataFolder : dataPath;
        // One signer serves all categories: the first activation settles the folder of the key,
        // and later ones don't change it.
        _signer ??= new SaveSigner(folder);
        _fullPathByCategory[category] = Path.Combine(folder, string.IsNullOrEmpty(fileName) ? DefaultFileName(category) : fileName);
    }

    /// <summary>When the save in a folder was written, without loading it. None without a readable one.</summary>
    public static DateTime? LastSavedIn(string folder) =>
        Peek(Path.Combine(folder, DefaultFileName(Category.User)), Category.User, StampOf);

    /// <summary>
    /// For each file when the game that wrote it had opened the street; 0 where it doesn't tell, and none for a file that can't be read now.
    /// </summary>
    public long?[] ReadOpenings() => [.. GenericStore.categories.Select(category =>
        File.Exists(GetLocalFileFullPath(category)) ? Peek(GetLocalFileFullPath(category), category, OpeningOf) : 0)];

    static long OpeningOf(JsonData node) => node.TryGetNatural(out var opening, GenericStore.OPENED_AT) ? opening : 0;

    /// <summary>
    /// Takes one value from the parsed file without checking the signature or deserializing the
    /// save. A missing file and a failed read both give null, so ReadOpenings tests for the file
    /// itself to tell them apart.
    /// </summary>
    static T? Peek<T>(string? path, Category category, Func<JsonData, T> read) where T : struct
    {
        var name = GenericStore.GetRootNodeNameByCategory(category)!;
        try
        {
            return File.Exists(path) ? read(JsonData.Parse(ReadText(path))[name]) : null;
        }
        catch (Exception unreadable)
        {
            Log.Info($"{path} tells nothing of its save: {unreadable.Message}");
            return null;
        }
    }

    static string ReadText(string path) => SafeFile.Insist(() => File.ReadAllText(path));

    public string? GetLocalFileFullPath(Category category) => _fullPathByCategory.GetValueOrDefault(category);

    /// <summary>
    /// A backup alone is enough: a save broken off between the move and the write leaves no current
    /// file.
    /// </summary>
    public bool isLocalFileAvailable(Category category) => Generations(category).Any(File.Exists);

    /// <summary>Removes the save of this player from the device, with everything that was kept aside.</summary>
    public void Clear()
    {
        foreach (var path in _fullPathByCategory.Values)
            SafeFile.DeleteAll(path);
        // The stamps of deleted files must not count towards the next complete save, and no backup
        // is left to protect.
        _olderIsNeeded.Clear();
        _written.Clear();
    }

    /// <summary>Keeps a copy of the files that another save is about to replace.</summary>
    public void KeepAside()
    {
        // Copies instead of moving, so the current files can still be loaded. Each file has its
        // own Attempt, so one failure doesn't stop the rest.
        foreach (var path in _fullPathByCategory.Values.Where(File.Exists))
            Attempt(() => File.Copy(path, path + SafeFile.Replaced, overwrite: true));
    }

    /// <summary>Renames the files that the last load couldn't use, so that no save overwrites them.</summary>
    public void RejectUnreadableFiles()
    {
        foreach (var path in _unreadable.Where(File.Exists))
            Attempt(() => File.Move(path, path + SafeFile.Rejected, overwrite: true));
        _unreadable.Clear();
    }

    // A full disk or a busy file must not keep the game from starting.
    static bool Attempt(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return false;
        }
    }

    public void Load(Action<GSSelectionType, LoadMethod, GSObject?, GSError?> onComplete)
    {
        var root = new GSObject();
        GSError? error = null;
        _unreadable.Clear();
        if (GenericStore.categories.Any(isLocalFileAvailable))
        {
            // An available file implies an activated category, so _signer is set. If signing anew
            // fails halfway, some files don't fit the new key. Forgetting it makes hasKey look at
            // the key file again, and without one Read accepts the files unchecked.
            if ((!_signer!.hasKey || IsKeyDamaged()) && !Attempt(SignAnew))
                _signer.ForgetKey();
            var found = new Dictionary<Category, List<SaveFile>>();
            foreach (var category in GenericStore.categories)
                found[category] = ReadGenerations(category, ref error);
            Choose(found, root);
            // A damaged generation doesn't matter once each category got a node from somewhere, so
            // its error is dropped. The path stays in _unreadable all the same.
            if (GenericStore.categories.All(category => root.data.ContainsKey(GenericStore.GetRootNodeNameByCategory(category)!)))
                error = null;
        }
        else
        {
            error = new(GSErrorType.LoadFailed, "Empty/missing local save files");
        }
        // Called before Load returns. The root is never null: it is empty without files, and may
        // hold some of the nodes together with an error.
        onComplete(GSSelectionType.UNKNOWN, LoadMethod.GAME_SERVICE, root, error);
    }

    // Doesn't check for blocked saving: that was done at the snapshot, and a later block must not leave only some of the three files
    // written.
    public void Save(Category category, string data, Action<GSError?> onComplete) => onComplete(Save(category, data));

    GSError? Save(Category category, string data)
    {
        if (GetLocalFileFullPath(category) is not { } path)
            return Failed(Unregistered(category), $"Failed to get file name for [{category}].");

        var name = GenericStore.GetRootNodeNameByCategory(category)!;
        try
        {
            var root = JsonData.Parse(data);
            // A missing node and a null one are both refused before Write touches a file, so the
            // stored save stays as it was.
            if (!root.ContainsKey(name))
                return Failed($"can not find data for category[{category}]. Abort.", $"Failed to get data for [{category}].");
            if (root[name].kind == JsonKind.None)
                return Failed($"can not extract data subset using key[{name}]. Abort.",
                    $"Failed to extract data subset using key [{name}].");

            Write(category, path, name, root[name]);
            return null;
        }
        catch (Exception exception)
        {
            return Failed("unexpected exception occurred:\n" + exception, exception.Message);
        }
    }

    static string Unregistered(Category category) =>
        $"path for category[{category}] is not registered. Did you register it using SetStorage?";

    static GSError Failed(string log, string message)
    {
        Log.Error("LocalStoreService.Save: " + log);
        return new(GSErrorType.SaveFailed, message);
    }

    void Write(Category category, string path, string name, JsonData node)
    {
        // The text is finished before any file is moved, so a failure in signing or printing
        // changes nothing on disk. ASCII loses nothing, because SaveText escapes all other
        // characters.
        var text = Encoding.ASCII.GetBytes(SaveText.Print(Signed(name, node)));
        if (!_olderIsNeeded.Contains(category) && File.Exists(path))
            SafeFile.Insist(() => File.Move(path, path + SafeFile.Older, overwrite: true));
        // Marked before writing: if the write fails, the backup is the copy to keep, and the next
        // try must not move a broken file over it.
        _olderIsNeeded.Add(category);
        SafeFile.Write(path, text);

        _written[category] = StampOf(node);
        // The save is complete when all registered categories carry one stamp. With User at 5 and
        // the other two still at 4 there are two distinct stamps, so the backups stay protected;
        // when the last one reaches 5, they may be replaced.
        if (_written.Count == _fullPathByCategory.Count && _written.Values.Distinct().Count() == 1)
            _olderIsNeeded.Clear();
    }

    JsonData Signed(string name, JsonData node)
    {
        var file = JsonData.NewObject();
        file[name] = node;
        // The signature covers the node only, not the name it is stored under.
        file["signature"] = _signer!.GenerateUserHash(node);
        return file;
    }

    static DateTime StampOf(JsonData node) =>
        node.ContainsKey(GenericStore.LAST_MODIFIED)
            ? new DateTime((long)node[GenericStore.LAST_MODIFIED]["~dateTicks"])
            : DateTime.MinValue;

    /// <summary>
    /// The current file comes first, so it wins in Choose when both have the same stamp. An
    /// unregistered category has no generations.
    /// </summary>
    IEnumerable<string> Generations(Category category) =>
        GetLocalFileFullPath(category) is { } path ? [path, path + SafeFile.Older] : [];

    // When every file is readable and none fits the key, the key is what was damaged.
    bool IsKeyDamaged()
    {
        try
        {
            // One file that fits, one that can't be parsed or one category without files is enough
            // to acquit the key. Then the single files are judged by Read instead.
            return GenericStore.categories.All(category => isLocalFileAvailable(category)
                && Generations(category).Where(File.Exists).All(path => IsWholeButUnfit(category, path)));
        }
        catch (Exception held) when (held is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    bool IsWholeButUnfit(Category category, string path)
    {
        var name = GenericStore.GetRootNodeNameByCategory(category)!;
        return JsonData.TryParse(ReadText(path), out var file) && file.ContainsKey(name) && file.ContainsKey("signature")
            && _signer!.GenerateUserHash(file[name]) != file["signature"].ToString();
    }

    // The key went missing, so nothing can be checked. It is stored last: until then the files go on being accepted.
    void SignAnew()
    {
        _signer!.MakeKey();
        foreach (var category in GenericStore.categories)
        {
            var name = GenericStore.GetRootNodeNameByCategory(category)!;
            foreach (var path in Generations(category).Where(File.Exists))
            {
                // Both generations are signed again, or the backup would be refused under the new
                // key. A file that can't be parsed or lacks its node is left alone.
                if (JsonData.TryParse(ReadText(path), out var file) && file.ContainsKey(name))
                    SafeFile.Write(path, Encoding.ASCII.GetBytes(SaveText.Print(Signed(name, file[name]))));
            }
        }
        _signer.StoreKey();
    }

    /// <summary>
    /// Reads each generation by itself, so a damaged current file doesn't keep the backup from
    /// being used. A later failure replaces the earlier one in the error.
    /// </summary>
    List<SaveFile> ReadGenerations(Category category, ref GSError? error)
    {
        if (GetLocalFileFullPath(category) is not { } current)
            Log.Error("LocalStoreService.Load: " + Unregistered(category));
        else if (!File.Exists(current))
            Log.Warning($"No local save found for {category} at {current}");

        var files = new List<SaveFile>();
        foreach (var path in Generations(category).Where(File.Exists))
        {
            try
            {
                files.Add(Read(category, path));
            }
            catch (Exception exception)
            {
                var unfit = exception as UnfitException ?? new(GSErrorType.LoadFailed,
                    $"could not load from local storage for [{category}]:\n{exception}",
                    $"Could not load from local storage for [{category}]: {exception.Message}");
                Log.Error("LocalStoreService.Load: " + unfit.log);
                error = new(unfit.type, unfit.Message);
                _unreadable.Add(path);
            }
        }
        // Says that there is no file only if nothing was reported before, for this category or an
        // earlier one.
        if (files.Count == 0)
            error ??= new(GSErrorType.LoadFailed, "Could not load from local storage for [" + category + "]: there is no file.");
        return files;
    }

    /// <summary>
    /// Carries two texts: the log gets the detailed one, the caller gets the message.
    /// </summary>
    sealed class UnfitException(GSErrorType type, string log, string message) : Exception(message)
    {
        public readonly GSErrorType type = type;
        public readonly string log = log;
    }

    SaveFile Read(Category category, string path)
    {
        var name = GenericStore.GetRootNodeNameByCategory(category)!;
        var file = JsonData.Parse(ReadText(path));
        var node = file[name];
        // Checked before the node is used. Without a key there is nothing to compare with, and the
        // file is accepted.
        if (_signer!.hasKey && _signer.GenerateUserHash(node) != (string)file["signature"])
            throw new UnfitException(GSErrorType.SaveTampered,
                $"loaded data for [{category}] does not match the expected hashed signature.",
                $"Local file for [{category}] has been tampered with.");
        if (node.kind == JsonKind.None)
            throw new UnfitException(GSErrorType.LoadFailed, $"could not extract data subset [{name}] from loaded local data.",
                $"Failed to extract data subset [{name}] from local file for [{category}].");

        var data = new JSONParser().RootDeserialize(node)
            ?? throw new UnfitException(GSErrorType.LoadFailed, $"could not deserialize data [{name}].",
                $"Failed to deserialize data [{name}].");
        return new(path, data, StampOf(node));
    }

    void Choose(Dictionary<Category, List<SaveFile>> found, GSObject root)
    {
        // Keeps the stamps found in every category, oldest first. With User and
        // PermanentProgression at 8 and 7 and the third at 7 and 6, only 7 is left: the first two
        // come from their backups, the third from its current file. A category without readable
        // files leaves no shared stamp.
        var complete = found.Values
            .Select(files => files.Select(file => file.lastModified))
            .Aggregate((shared, stamps) => shared.Intersect(stamps))
            .Order().ToList();

        _olderIsNeeded.Clear();
        foreach (var (category, files) in found)
        {
            // Without a shared stamp each category gives its newest file, so the parts may come
            // from different saves. A category without files gives null and is left out of the
            // root.
            var chosen = complete.Count > 0
                ? files.Find(file => file.lastModified == complete[^1])
                : files.MaxBy(file => file.lastModified);
            if (chosen == null)
                continue;

            chosen.node.Clean();
            root.data[GenericStore.GetRootNodeNameByCategory(category)!] = chosen.node;
            // The game goes on from the backup, so the next save must overwrite the current file
            // and leave the backup in place.
            if (chosen.path.EndsWith(SafeFile.Older, StringComparison.Ordinal))
                _olderIsNeeded.Add(category);
        }
    }
}
