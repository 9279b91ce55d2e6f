/*
 * Saves through a store, harms or blocks its files, and opens the store again to see what a
 * restart finds. Each category has its own file, and a save counts only when all of them belong to
 * it; otherwise the load falls back to the save before. Play and PlayAndSave mark the parts with a
 * number that Numbers reads back, 0 standing for a part that started anew. The last tests cover
 * the older single file, which is verified with the key and converted on load.
 */
using System.IO;
using System.Text;

namespace Gildenrow.Tests;

public class LocalFilesTests : SaveTest
{
    [Fact]
    public void ARestartBringsBackWhatWasSaved()
    {
        // With no files the load reports LoadFailed, but it still leaves usable new nodes, which
        // the next lines write to.
        Assert.Equal(GSErrorType.LoadFailed, Load().error!.type);
        var cards = new Cards();
        Node(Category.User).SetProperty(cards, "mine");
        Node(Category.PermanentProgression).SetProperty(cards, "shared");
        Node(Category.PermanentProgression).SetProperty(cards, "again");
        PlayAndSave(1);

        OpenStore();
        Assert.Null(Load().error);
        Assert.Equal([1, 1, 1], Numbers());
        // Two names for one object inside a part must come back as one object, or a change through
        // one name would no longer show under the other.
        Assert.Same(Node(Category.PermanentProgression).data["shared"], Node(Category.PermanentProgression).data["again"]);
        Assert.IsType<Cards>(Node(Category.User).data["mine"]);
        Assert.Equal(Clock.utcNow, store.LastModifiedTime(Category.EventProgression));
    }

    [Fact]
    public void AWorkerWaitsForItsLoad()
    {
        Load();
        PlayAndSave(1);
        OpenStore();
        // The test's own thread drives the frames that the load needs, so LoadSync refuses to
        // block it.
        Assert.Throws<InvalidOperationException>(() => store.LoadSync((_, _) => { }));

        // Starts as an error, so the null seen by the worker proves that the callback ran before
        // LoadSync returned.
        GSError? error = new(GSErrorType.LoadFailed, "never called");
        var worker = System.Threading.Tasks.Task.Run(() =>
        {
            store.LoadSync((_, result) => error = result);
            Assert.Null(error);
        });
        // Keeps the frames going while the worker is blocked; simply waiting for the task here
        // would leave the load without frames.
        StepUntil(() => worker.IsCompleted);
        Assert.True(worker.IsCompletedSuccessfully);
        Assert.Equal([1, 1, 1], Numbers());
    }

    [Fact]
    public void NothingChangedMeansNothingWritten()
    {
        Load();
        PlayAndSave(1);
        var written = File.ReadAllText(PathOf(Category.User));
        // Moves the time on, so a save that wrote again would carry another date and the texts
        // would differ.
        clock.Advance(10);
        store.SaveSync(StoreServiceType.Local);
        Assert.Equal(written, File.ReadAllText(PathOf(Category.User)));
    }

    [Fact]
    public void AFailedSaveIsTriedAgain()
    {
        Load();
        PlayAndSave(1);
        var path = PathOf(Category.EventProgression);
        // A directory under the name of the temporary file makes it impossible to write this one
        // part, so the save with 2 fails half way.
        Directory.CreateDirectory(path + ".new");
        PlayAndSave(2);
        Directory.Delete(path + ".new");
        // Nothing was changed since the failed save, yet it has to write: the failed part must not
        // be remembered as saved.
        store.SaveSync(StoreServiceType.Local);

        OpenStore();
        Assert.Null(Load().error);
        Assert.Equal([2, 2, 2], Numbers());
    }

    /// <summary>What may happen to a file while the game isn't looking.</summary>
    public static readonly TheoryData<string> Damages = ["missing", "emptied", "cut", "flipped", "junk", "edited", "stranger"];

    /// <summary>
    /// Only "missing" takes the file away; the others write changed bytes back. "edited" and
    /// "stranger" still parse, the one with a signature that no longer fits and the other with a
    /// type the game doesn't know. The fixed seed gives the same junk in every run.
    /// </summary>
    static void Damage(string path, string how)
    {
        var bytes = File.ReadAllBytes(path);
        switch (how)
        {
            case "missing":
                File.Delete(path);
                return;
            case "emptied":
                bytes = [];
                break;
            case "cut":
                bytes = bytes[..(bytes.Length / 2)];
                break;
            case "flipped":
                bytes[0] ^= 4;
                break;
            case "junk":
                new Random(1).NextBytes(bytes);
                break;
            case "edited":
                bytes = Encoding.ASCII.GetBytes(Encoding.ASCII.GetString(bytes).Replace("\"number\":3", "\"number\":4"));
                break;
            case "stranger":
                bytes = Encoding.ASCII.GetBytes("""{"user":{"~type":"Stranger","~guid":"1"},"signature":"x"}""");
                break;
        }
        File.WriteAllBytes(path, bytes);
    }

    [Theory]
    [MemberData(nameof(Damages))]
    public void ADamagedFileCostsNoMoreThanTheLastSave(string how)
    {
        Load();
        // Two saves are needed, so that there is an earlier one to fall back on.
        PlayAndSave(2);
        PlayAndSave(3);
        Damage(PathOf(Category.PermanentProgression), how);

        OpenStore();
        Assert.Null(Load().error);
        // The two undamaged files still hold 3, but parts of different saves are not mixed: all
        // three go back to 2.
        Assert.Equal([2, 2, 2], Numbers());

        // The next save must not write over the one that was just rescued before it is complete itself.
        PlayAndSave(4);
        OpenStore();
        Load();
        Assert.Equal([4, 4, 4], Numbers());
    }

    [Theory]
    [MemberData(nameof(Damages))]
    public void WithoutAnyCopyOfOnePartTheOthersStay(string how)
    {
        Load();
        // A single save leaves no earlier copy, so here the parts have to be treated one by one.
        PlayAndSave(3);
        Damage(PathOf(Category.PermanentProgression), how);

        OpenStore();
        var (_, error) = Load();
        // An edited file parses but fails its signature and is told apart as tampered; the rest
        // count as failed loads.
        Assert.Equal(how == "edited" ? GSErrorType.SaveTampered : GSErrorType.LoadFailed, error!.type);
        Assert.Equal([3, 0, 3], Numbers());
        // A file that was refused is kept under another name rather than lost. If it was missing,
        // there is nothing to keep.
        Assert.Equal(how != "missing", File.Exists(PathOf(Category.PermanentProgression) + ".rejected"));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void AnInterruptedSaveLeavesTheOneBefore(int filesWritten, bool restarts)
    {
        Load();
        PlayAndSave(1);
        PlayAndSave(2);

        // The third save stops after some of its files, and so does the one after the restart.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Play(3 + attempt);
            clock.Advance(1);
            // All files of one save get the same text, made once. Writing just the first one or
            // two of the three looks like a save that was stopped in between.
            var text = SaveText.Print(new JSONParser().RootSerialize(Stamped()));
            foreach (var category in GenericStore.categories.Take(filesWritten))
                files.Save(category, text, Assert.Null);
            // Without a restart the second broken save follows in the same session and meets the
            // leavings of the first; the check comes only after both.
            if (!restarts && attempt == 0)
                continue;

            OpenStore();
            Assert.Null(Load().error);
            // Neither 3 nor 4 ever became complete, so the save with 2 must survive both attempts.
            Assert.Equal([2, 2, 2], Numbers());
        }
    }

    /// <summary>
    /// Gives all parts one common date. The test calls files.Save directly, so it has to set the
    /// dates itself.
    /// </summary>
    GSObject Stamped()
    {
        foreach (var category in GenericStore.categories)
            Node(category).data[GenericStore.LAST_MODIFIED] = Clock.utcNow;
        return store.data!;
    }

    [Fact]
    public void AClockSetBackDoesntMakeTheNewerSaveOlder()
    {
        Load();
        PlayAndSave(1);
        // The second save is made with a clock one year behind the first, and must still be taken
        // as the newer one.
        clock.Set(Start.AddYears(-1));
        PlayAndSave(2);
        OpenStore();
        Load();
        Assert.Equal([2, 2, 2], Numbers());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WithoutItsKeyASaveIsAcceptedAndSignedAnew(bool isOnlyFlipped)
    {
        Load();
        PlayAndSave(1);
        PlayAndSave(2);
        var key = File.ReadAllBytes(folder + "save.key");
        // One changed bit gives a key of the right length that fits no signature; the other case
        // has no key file at all.
        key[7] ^= 1;
        File.Delete(folder + "save.key");
        if (isOnlyFlipped)
            File.WriteAllBytes(folder + "save.key", key);

        // The second start shows that the first left a key and signatures that fit each other. All
        // parts stay at 2, so the missing key is not taken for tampering.
        for (var start = 0; start < 2; start++)
        {
            OpenStore();
            Assert.Null(Load().error);
            Assert.Equal([2, 2, 2], Numbers());
        }
    }

    /// <summary>A program that makes copies has opened the file for itself alone, until the game was refused five times.</summary>
    sealed class HeldFile : IDisposable
    {
        readonly FileStream _held;
        int _refusals;

        public HeldFile(string path)
        {
            _held = new(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            // This event fires when an exception is thrown, before any catch, so refusals that the
            // game handles quietly are counted too.
            AppDomain.CurrentDomain.FirstChanceException += LetGo;
        }

        void LetGo(object? sender, System.Runtime.ExceptionServices.FirstChanceExceptionEventArgs refusal)
        {
            // Counts each IOException of the process and lets go at the fifth. Code that gives up
            // sooner, or takes the first refusal for a missing file, fails the test.
            if (refusal.Exception is IOException && ++_refusals == 5)
                _held.Dispose();
        }

        public void Dispose()
        {
            // The event belongs to the whole process, so the handler has to be removed or it would
            // go on counting during other tests.
            AppDomain.CurrentDomain.FirstChanceException -= LetGo;
            _held.Dispose();
        }
    }

    [Theory]
    [InlineData("localUserDataStore.json")]
    [InlineData("save.key")]
    [InlineData("preferences.json")]
    [InlineData("installation.txt")]
    public void AFileThatIsHeldForAMomentIsNotTakenForAMissingOne(string name)
    {
        Load();
        PlayAndSave(1);
        store.uid = "7";
        var id = PlayerID.GetPlayerID();
        // Whoever looks into another folder meanwhile reads these files anew, like the next start.
        Machine.dataFolder = folder + "another";
        // Proves that the other folder really was read: there the pair of uid and player id is a
        // different one.
        Assert.NotEqual(("7", id), (store.uid, PlayerID.GetPlayerID()));
        Machine.dataFolder = folder;

        using var held = new HeldFile(folder + name);
        OpenStore();
        Assert.Null(Load().error);
        Assert.Equal([1, 1, 1], Numbers());
        Assert.Equal(("7", id), (store.uid, PlayerID.GetPlayerID()));
    }

    [Fact]
    public void ClearingLeavesNothingOfThePlayer()
    {
        Load();
        PlayAndSave(1);
        PlayAndSave(2);
        // Plants leavings that an ordinary save doesn't produce, a refused file and a converted
        // old one, since clearing has to find these as well.
        foreach (var trace in new[] { PathOf(Category.User) + ".rejected", folder + "localDataStore.json.converted" })
            File.WriteAllText(trace, "");
        store.ClearLocalStoreFiles();
        Assert.Empty(Directory.GetFiles(folder, "local*"));
        OpenStore();
        Load();
        Assert.Empty(store.data!.data);
    }

    /// <summary>
    /// Writes the single file of the older format with its key. The signature covers signedText and
    /// not the data itself, so the caller decides whether it fits the values set here.
    /// </summary>
    void WriteOldSingleFile(string signedText)
    {
        var old = new GSObject();
        old.data["cash"] = 12.5;
        old.data["season"] = 4;
        old.data["dazeVodaz"] = 120.9;
        old.data["bossState"] = new GSObject();
        old.data["lastCrateCollectTime"] = Clock.OnTheWall(Start);
        var root = new GSObject { data = { ["lastModified"] = "03/01/2026 07:30:00" } };
        var key = Encoding.ASCII.GetBytes(new string('k', 63));
        var signature = Convert.ToBase64String(System.Security.Cryptography.HMACSHA1.HashData(key, Encoding.ASCII.GetBytes(signedText)));
        root.data["user"] = new GSObject { data = { ["userData"] = old, ["signature"] = signature } };
        File.WriteAllBytes(folder + "save.key", key);
        File.WriteAllText(folder + "localDataStore.json", SaveText.Print(new JSONParser().RootSerialize(root)));
    }

    [Fact]
    public void AnOldSingleFileThatWasEditedIsNoSave()
    {
        // The old format signs its values joined together. This text is not the one that belongs
        // to the values in the file, so it is refused and the game starts empty.
        WriteOldSingleFile("12.514");
        Assert.NotNull(Load().error);
        Assert.Empty(store.data!.data);
    }

    [Theory]
    [InlineData("Bo \\\"\n")]
    [InlineData("🎪")]
    public void ANameCutAnywhereComesBack(string name)
    {
        // Each cut makes one half the name and the other the value, including an empty half at
        // either end. The emoji is two chars long, so a cut at 1 leaves half a surrogate pair on
        // both sides.
        for (var length = 0; length <= name.Length; length++)
        {
            var saved = SavedAgain(new GSObject { data = { [name[..length]] = name[length..] } });
            Assert.True(saved.GetProperty<string>(name[..length]) == name[length..]);
            Assert.True(JsonData.TryParse(new JSONParser().RootSerialize(saved).ToJson(), out _));
        }
    }

    [Fact]
    public void NumbersInAListThatWasReadAreFoundAndRemoved()
    {
        // Numbers that were read back may have another type than the int and float they are
        // searched with, so they have to be compared by value.
        var saved = SavedAgain(new GSObject { data = { ["list"] = new List<object?> { 3, 3, 0.5f } } });
        Assert.True(saved.ListPropertyContains(3, "list") && saved.RemoveItemFromListProperty(0.5f, "list"));
        // Removes one match per call: of the two threes one is left here, and the next line takes
        // that one too.
        Assert.True(saved.RemoveItemFromListProperty(3, "list") && saved.ListPropertyContains(3, "list"));
        Assert.True(saved.RemoveItemFromListProperty(3, "list") && !saved.ListPropertyContains(3, "list"));
    }

    [Fact]
    public void TheOldSingleFileIsConvertedOnce()
    {
        // The signed text is cash 12.5, dazeVodaz 120.9, season 4 and the ticks of the crate time,
        // joined without separators.
        WriteOldSingleFile("12.5120.94" + Clock.OnTheWall(Start).Ticks);
        // The old file is held for the first refusals, so the conversion has to try again instead
        // of starting a new game.
        using (new HeldFile(folder + "localDataStore.json"))
            Assert.Null(Load().error);
        var user = (User)Node(Category.User);
        var progress = (UserProgressData)Node(Category.PermanentProgression);
        // The fraction of 120.9 is cut off, not rounded, while the cash keeps its half.
        Assert.Equal((false, 120, 12.5, 4), (user.isNew, user.userData.dazeVodaz, progress.cash, progress.seasonIndex));
        // The old date is written with the month first, so 03/01/2026 is the first of March.
        Assert.Equal((Start, new(2026, 3, 1, 7, 30, 0)), (progress.lastCrateCollectTime, progress.lastActiveTime));

        PlayAndSave(1);
        // After the first save in the new format the old file is gone from its name, so no later
        // start can convert it over newer progress.
        Assert.False(File.Exists(folder + "localDataStore.json"));
    }
}
