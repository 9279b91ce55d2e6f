/*
 * Sets up a device copy and a server copy in different states, loads, and reads from the "number"
 * of each part which copy was taken. PrepareLocal writes the device's files through the store,
 * StandIn plays the server, and OpenStore then starts afresh with both, as a restart would. The
 * later tests follow Sittings, the record of play periods in the user node, which tells whether
 * one copy was played on from the other or the player has to be asked through askPlayer.
 */
using System.IO;

namespace Gildenrow.Tests;

/// <summary>Which copy a load goes on with, for every state of the device's files and of the server.</summary>
public class LoadSelectionTests : SaveTest
{
    const int Local = 1, Remote = 2;

    /// <summary>Stands in for the server: answers with a copy, or with what can go wrong instead.</summary>
    sealed class StandIn(GSSelectionType selection, GSObject? root, GSError? error) : IStoreService
    {
        public readonly List<string> saved = [];

        public bool isRemote => true;

        public void Load(Action<GSSelectionType, LoadMethod, GSObject?, GSError?> onComplete) =>
            onComplete(selection, LoadMethod.DEVICE, root, error);

        public void Save(Category category, string data, Action<GSError?> onComplete)
        {
            saved.Add(data);
            onComplete(null);
        }
    }

    /// <summary>
    /// Builds all three parts with number 2 and one common date relative to the clock: positive
    /// seconds make the copy newer than a device save made now, negative ones older.
    /// </summary>
    GSObject RemoteCopy(double secondsLater, bool isOverride = false)
    {
        var root = new GSObject();
        foreach (var category in GenericStore.categories)
        {
            GSObject node = category == Category.User ? new User() : new UserProgressData();
            node.data["number"] = Remote;
            node.data[GenericStore.LAST_MODIFIED] = Clock.utcNow.AddSeconds(secondsLater);
            root.data[GenericStore.GetRootNodeNameByCategory(category)!] = node;
        }
        // The flag sits on the root beside the parts, and makes even a copy that is 60 seconds
        // older win.
        if (isOverride)
            root.data["backendDataOverride"] = "required";
        return root;
    }

    /// <summary>
    /// An answer with an error carries UNKNOWN, whatever selection the case names. There is no
    /// "offline" here: the test passes "newer" for it.
    /// </summary>
    StandIn Server(string remote, GSSelectionType selection) => remote switch
    {
        "newer" => new(selection, RemoteCopy(+60), null),
        "older" => new(selection, RemoteCopy(-60), null),
        "forced" => new(selection, RemoteCopy(-60, isOverride: true), null),
        "empty" => new(selection, new GSObject(), null),
        "malformed" => new(GSSelectionType.UNKNOWN, null, new(GSErrorType.LoadFailed, "malformed")),
        "banned" => new(GSSelectionType.UNKNOWN, null, new(GSErrorType.UserBanned, "banned")),
        _ => throw new ArgumentException(remote),
    };

    void PrepareLocal(string local)
    {
        // The store needs its data before anything can be played and saved, so even "missing"
        // loads first; it then leaves no files of a save behind.
        Load(StoreServiceType.Local);
        if (local == "missing")
            return;
        PlayAndSave(Local);
        var path = PathOf(Category.PermanentProgression);
        if (local == "partial")
            File.Delete(path);
        // Changes the number but not the signature beside it, so the file still parses and yet
        // must not be accepted.
        if (local == "edited")
            File.WriteAllText(path, File.ReadAllText(path).Replace("\"number\":1", "\"number\":9"));
    }

    // The numbers are those of "user", "progress" and "event": 1 from the device, 2 from the server, 0 from nowhere.
    [Theory]
    [InlineData("fine", "newer", GSSelectionType.REMOTE, "222")]
    [InlineData("fine", "older", GSSelectionType.REMOTE, "111")]
    [InlineData("fine", "forced", GSSelectionType.REMOTE, "222")]
    [InlineData("fine", "newer", GSSelectionType.LOCAL, "111")]
    [InlineData("fine", "newer", GSSelectionType.UNKNOWN, "111")]
    [InlineData("fine", "empty", GSSelectionType.REMOTE, "111")]
    [InlineData("fine", "empty", GSSelectionType.UNDECIDED, "111")]
    [InlineData("fine", "malformed", GSSelectionType.REMOTE, "111")]
    [InlineData("fine", "banned", GSSelectionType.REMOTE, "111")]
    [InlineData("fine", "offline", GSSelectionType.REMOTE, "111")]
    [InlineData("missing", "older", GSSelectionType.LOCAL, "222")]
    [InlineData("missing", "newer", GSSelectionType.UNDECIDED, "222")]
    [InlineData("missing", "empty", GSSelectionType.REMOTE, "000")]
    [InlineData("missing", "malformed", GSSelectionType.REMOTE, "000")]
    [InlineData("missing", "banned", GSSelectionType.REMOTE, "000")]
    [InlineData("missing", "offline", GSSelectionType.REMOTE, "000")]
    [InlineData("partial", "older", GSSelectionType.LOCAL, "121")]
    [InlineData("partial", "newer", GSSelectionType.REMOTE, "222")]
    [InlineData("partial", "forced", GSSelectionType.REMOTE, "222")]
    [InlineData("partial", "empty", GSSelectionType.REMOTE, "101")]
    [InlineData("partial", "malformed", GSSelectionType.REMOTE, "101")]
    [InlineData("partial", "banned", GSSelectionType.REMOTE, "101")]
    [InlineData("partial", "offline", GSSelectionType.REMOTE, "101")]
    [InlineData("edited", "older", GSSelectionType.LOCAL, "121")]
    [InlineData("edited", "empty", GSSelectionType.REMOTE, "101")]
    [InlineData("edited", "malformed", GSSelectionType.REMOTE, "101")]
    [InlineData("edited", "banned", GSSelectionType.REMOTE, "101")]
    [InlineData("edited", "offline", GSSelectionType.REMOTE, "101")]
    public void TheBetterCopyWins(string local, string remote, GSSelectionType selection, string expected)
    {
        PrepareLocal(local);
        ConnectionTester.isConnected = remote != "offline";
        // An offline case has a newer copy ready, so a result without any 2 shows that the
        // server's copy was not used.
        OpenStore(Server(remote == "offline" ? "newer" : remote, selection));

        var (_, error) = Load();
        // For "partial" with an older server copy the result is "121": the device keeps its two
        // good parts and takes only the lost one from the server, old as it is. With an empty
        // server the same case gives "101", the lost part starting anew.
        Assert.Equal(expected, string.Concat(Numbers()));
        // Saving to the server is blocked when it gave no usable answer, since its real copy is
        // then unknown. An empty copy is an answer and blocks nothing.
        Assert.Equal(remote is "malformed" or "banned" or "offline", store.blockRemoteDataSave);
        // Works in both directions: a ban must surface with the message "user_banned", and no
        // other case may report one.
        Assert.Equal(remote == "banned", error?.type == GSErrorType.UserBanned && error.message == "user_banned");
        // The flag steers the choice of one load and must not stay in the data that the game goes
        // on with.
        Assert.DoesNotContain(store.data!.GetAllGSObjects(), node => node.data.ContainsKey("backendDataOverride"));
    }

    [Fact]
    public void AnUndecidedServerLeavesItToTheDeviceWhileTheSessionIsNew()
    {
        PrepareLocal("fine");
        ConnectionTester.isConnected = true;
        OpenStore(Server("newer", GSSelectionType.UNDECIDED));
        // Without a session an undecided answer needs no question: the device's copy stays
        // although the server's is 60 seconds newer. No askPlayer is set here.
        Assert.Equal("", store.sessionKey);
        Load();
        Assert.Equal([Local, Local, Local], Numbers());
    }

    // The server has the copy of the first sitting itself (0), or one that was played on there from the copy of the given sitting.
    [Theory]
    [InlineData(2, 300, 0, GSSelectionType.UNDECIDED, "some", false)]
    [InlineData(2, 300, 2, GSSelectionType.REMOTE, "some", false)]
    [InlineData(2, 300, 1, GSSelectionType.REMOTE, "some", true)]
    [InlineData(2, 300, 1, GSSelectionType.LOCAL, "some", true)]
    [InlineData(2, 300, 1, GSSelectionType.UNDECIDED, "", true)]
    // One short look more or less is worth no question, but several are.
    [InlineData(2, 50, 1, GSSelectionType.REMOTE, "some", false)]
    [InlineData(5, 50, 1, GSSelectionType.REMOTE, "some", true)]
    // More than a save lists, and none of them reached the server.
    [InlineData(130, 300, 0, GSSelectionType.LOCAL, "some", false)]
    public void Only_a_copy_that_the_other_one_was_played_on_from_gives_way_unasked(
        int sittings, int seconds, int goneOnFrom, GSSelectionType selection, string session, bool mustAsk)
    {
        // Holds the state after each sitting, so copies[0] is the first one. The store is reopened
        // for every round, which makes each a sitting of its own.
        var copies = new List<LoadedCopy>();
        for (var number = 1; number <= sittings; number++)
        {
            OpenStore();
            Load(StoreServiceType.Local);
            // Only these seconds may count as played, not the eight hours that follow.
            Step(seconds);
            // The machine sleeps with the game open, and nobody plays.
            clock.Advance(8 * 3600);
            PlayAndSave(10 + number);
            copies.Add(new(store.data, null));
        }
        store.sessionKey = session;
        // Who gave way to another computer at home has no session, and may meet that one's street on a common server.
        Preferences.SetNumber("is_choice_open", session == "" ? 1 : 0);
        BackendServiceCallConfiguration.main.Use("http://server/", "secret", isOwnServer: false);
        var there = RemoteCopy(+60);
        // The server's copy takes over the list of the chosen sitting and adds one of 300 seconds.
        // The extra tick keeps its start apart from those on the device, so it can't pass for one
        // of them.
        if (goneOnFrom > 0)
            new LoadedCopy(there, null).Node(Category.User)!.data[Sittings.Key] =
                new Sittings(copies[goneOnFrom - 1]).With(Clock.utcNow.Ticks + 1, 300);
        ConnectionTester.isConnected = true;
        OpenStore(new StandIn(selection, goneOnFrom == 0 ? copies[0].root : there, null));
        var isAsked = false;
        // Picks the device whenever it is asked, so a question always ends with the device's
        // numbers.
        store.askPlayer = (_, _, choose) =>
        {
            isAsked = true;
            choose(GSSelectionType.LOCAL);
        };
        Load();
        Assert.Equal(mustAsk, isAsked);
        // With two sittings of 300 seconds and a server that went on from the second, nothing is
        // lost and its 2 is taken. From the first, the second sitting would be lost, so the player
        // is asked and 12 stays. One lost sitting of 50 seconds passes without a question, but
        // four of them, 200 seconds in all, don't.
        var taken = selection == GSSelectionType.REMOTE && !mustAsk ? Remote : 10 + sittings;
        Assert.Equal([taken, taken, taken], Numbers());
    }

    [Fact]
    public void A_row_of_quick_looks_makes_no_copy_forget_an_evening()
    {
        // Counts up with every sitting, so starts are unique unless a test moves it on purpose.
        var began = 0;
        var street = Play(new(new(null, null)), 20, 300);
        var home = Play(street, 1, 7200);
        var work = Play(street, 150, 20);
        // Home and work both go on from street. The 150 short sittings at work must neither hide
        // that the two hours at home are missing there, nor count as nothing when seen from home.
        Assert.Equal((true, true), (work.Lack(home), home.Lack(work)));

        // On one computer, whose server has heard of nothing since.
        foreach (var atServer in new[] { home, Play(home, 30, 50) })
        {
            var here = Play(atServer, 150, 50);
            // A copy that was played on from the server's lacks nothing of it, even after 150
            // further sittings have been added to the list.
            Assert.Equal((true, false), (here.GoOnFrom(atServer), here.Lack(atServer)));
        }

        // After a clock that was ahead and a backup that was copied back, two sittings may have begun at one moment.
        var doubled = Play(home, 1, 50);
        // Play raises the counter before it uses it, so one step back gives the next sitting the
        // start of the last: 50 and 300 seconds then share one moment.
        began--;
        doubled = Play(doubled, 1, 300);
        Assert.False(doubled.Lack(doubled));

        // Two computers take turns, and the clock of one is ahead.
        for (var turn = 0; turn < 120; turn++)
        {
            // From b the starts run b+1001, b+2, b+1003 and so on, so every other sitting begins
            // before the one it follows. The newer copy must still contain the older, whatever the
            // order of the dates.
            began += turn % 2 == 0 ? 1000 : -1000;
            var before = street;
            street = Play(before, 1, 300);
            Assert.False(street.Lack(before));
        }

        Sittings Play(Sittings copy, int times, int seconds)
        {
            for (; times > 0; times--)
            {
                var user = new User();
                user.data[Sittings.Key] = copy.With(++began, seconds);
                var root = new GSObject();
                root.data["user"] = user;
                copy = new(new(root, null));
            }
            return copy;
        }
    }

    [Fact]
    public void A_game_that_was_closed_at_the_question_asks_again()
    {
        PrepareLocal("fine");
        store.sessionKey = "some";
        ConnectionTester.isConnected = true;
        Action<GSSelectionType>? choose = null;
        // The first round leaves the question unanswered and the second opens the store anew.
        // Although the server now says LOCAL, which alone would ask nothing, the open question has
        // to come back.
        foreach (var selection in (GSSelectionType[])[GSSelectionType.UNDECIDED, GSSelectionType.LOCAL])
        {
            choose = null;
            Ask(selection);
            StepUntil(() => choose != null);
        }
        choose!(GSSelectionType.REMOTE);
        StepUntil(() => store.data != null);
        Assert.Equal([Remote, Remote, Remote], Numbers());

        choose = null;
        // The answer has closed the question, so the same selection now loads without asking.
        Ask(GSSelectionType.LOCAL);
        StepUntil(() => store.data != null);
        Assert.Null(choose);

        void Ask(GSSelectionType selection)
        {
            OpenStore(Server("older", selection));
            store.askPlayer = (_, _, onChoice) => choose = onChoice;
            // Doesn't wait for the result, because the load can't finish while the question is
            // open; the callers step the frames themselves.
            store.LoadAsync(static (_, _) => { });
        }
    }

    // Its files stay beside the new ones for a while, and the newer date wins.
    [Fact]
    public void A_street_that_was_turned_down_stays_so_though_the_clock_was_ahead_when_it_was_saved()
    {
        // Dates the device's files two hours ahead of everything that is saved afterwards.
        clock.Set(Start.AddHours(2));
        PrepareLocal("fine");
        clock.Set(Start);
        store.sessionKey = "some";
        ConnectionTester.isConnected = true;
        OpenStore(Server("older", GSSelectionType.UNDECIDED));
        store.askPlayer = static (_, _, choose) => choose(GSSelectionType.REMOTE);
        Load();
        PlayAndSave(3);
        OpenStore();
        Load(StoreServiceType.Local);
        // The save with 3 was made at Start, but the refused files say two hours later. By date
        // alone the refused street would come back.
        Assert.Equal([3, 3, 3], Numbers());
    }

    [Fact]
    public void APartOfTheWrongKindCountsAsNew()
    {
        var copy = RemoteCopy(0);
        // A plain GSObject stands where progress data belongs. That part counts as new and gives
        // 0, and the other two are still taken.
        copy.data["event"] = new GSObject();
        ConnectionTester.isConnected = true;
        OpenStore(new StandIn(GSSelectionType.REMOTE, copy, null));
        Load();
        Assert.Equal([Remote, Remote, 0], Numbers());
    }

    [Fact]
    public void EachSideRemembersWhatItSaved()
    {
        ConnectionTester.isConnected = true;
        var server = Server("empty", GSSelectionType.REMOTE);
        OpenStore(server);
        Load();
        PlayAndSave(3);

        var isDone = false;
        // The device already has this save, but that must not make the server's copy count as up
        // to date.
        store.SaveAsync(error => isDone = error == null, StoreServiceType.Remote);
        StepUntil(() => isDone);
        store.SaveAsync(null, StoreServiceType.Remote);
        // The second remote save found nothing new, so the server received one text only.
        Assert.Contains("\"number\":3", Assert.Single(server.saved));
    }
}
