/*
 * Plays whole starts of the game under trouble: no server, a false one, a silent one, maintenance,
 * a ban, missing content, damaged or rival saves. A test swaps WebRequest.transport, edits the
 * files in the test's folder or moves the clock, then drives the game by frames until a screen or
 * text appears. Close and OpenGame stand for a restart, so what is found afterwards has to come
 * from the disk or from the server. The order matters: content, network and files are changed
 * before the start that should meet them.
 */
using System.IO;
using System.Net.Http;
using System.Threading;

namespace Gildenrow.Tests;

/// <summary>The game starts whatever is missing, or says what is wrong.</summary>
public sealed class TroubledStartTests : WholeGame
{
    /// <summary>
    /// Answers each request with status 200 and a page of HTML, as a hotel's login page does. The
    /// call succeeds as HTTP, and only the body shows that this isn't the game's server.
    /// </summary>
    sealed class Babbler : HttpMessageHandler
    {
        protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, CancellationToken cancel) =>
            System.Threading.Tasks.Task.FromResult(new HttpResponseMessage
            {
                Content = new StringContent("<html>Welcome to the hotel's network!</html>")
            });
    }

    [Theory]
    [InlineData(typeof(NobodyThere))]
    [InlineData(typeof(Babbler))]
    public void Without_a_server_it_starts_and_starts_again(Type network)
    {
        // CreateInstance needs a constructor without parameters, which is why NobodyThere declares
        // one beside the one that takes an action.
        UseNetwork((HttpMessageHandler)Activator.CreateInstance(network)!);
        PlayFirstStart();
        UserData.current!.idleCurrency = 77;
        Close();
        OpenGame();
        PlayUntil(IsOnTheStreet);
        Assert.Equal(77, UserData.current!.idleCurrency);
    }

    [Fact]
    public void A_street_that_was_begun_without_the_server_meets_it_as_soon_as_it_answers()
    {
        // The base constructor has put the door of the test's server here. It is kept so that line
        // by line the same server, with the same data, can come back later in the test.
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        PlayFirstStart();
        Assert.Equal("", GenericStore.instance.uid);
        UserData.current!.dazeVodaz = 7;
        // The refused calls may have left errors. They are dropped here, so that the check below
        // judges only the time after the server is back.
        errors.Clear();
        WebRequest.transport = server;
        PlayUntil(() => StoreService.instance is { isInitialized: true }, 90);
        UserService.instance.SaveData();
        Play(70);
        Assert.Empty(errors);

        Close();
        // Without the local files the 7 can only come from the server, which proves that the save
        // got there. GetFiles stays in the top folder and doesn't touch the server's own.
        foreach (var file in Directory.GetFiles(folder, "local*"))
            File.Delete(file);
        OpenGame();
        Tap("accept");
        PlayUntil(IsOnTheStreet);
        Assert.Equal(7, UserData.current!.dazeVodaz);
    }

    [Theory]
    [InlineData("tap ok")]
    [InlineData("key Escape")]
    public void During_maintenance_it_starts_with_a_notice_and_the_welcome_comes_after_it(string answer)
    {
        PlayFirstStart();
        player.idleCurrency = 1e6;
        Owned("noodle-cart").PurchaseAutoCollect();
        Play(1);
        Close();
        // The three hours pass while the game is closed, so the next start finds an absence to
        // welcome the player back from.
        clock.Advance(3 * 3600);
        Order("maintenance", "on");
        OpenGame();
        PlayUntil(static () => ScreenManager.current is { currentScreenID: ScreenID.Map });
        // Being on the map isn't enough: these seconds give the welcome time to open too early,
        // which the check below would catch.
        Play(3);
        Assert.Contains("MAINTENANCE", Read());
        Assert.False(ScreenManager.instance.isWelcomeBackDialogOpen);
        Play(answer);
        PlayUntil(static () => ScreenManager.instance.isWelcomeBackDialogOpen);
        Assert.DoesNotContain("MAINTENANCE", Read());
        Assert.Null(Preloader.current);
    }

    [Fact]
    public void A_banned_player_is_told_where_to_get_help()
    {
        PlayFirstStart();
        // The first start can be over before the server has given a uid, and the ban needs one to
        // name.
        PlayUntil(() => GenericStore.instance.uid.Length > 0);
        Order("ban", GenericStore.instance.uid);
        Close();
        OpenGame();
        PlayUntil(() => Helper.Named("contact") != null);
        Play(5);
        Assert.False(IsOnTheStreet());
        Play("tap contact");
        Assert.Contains("platformId: " + PlayerID.GetPlayerID(), Sheet.shown!.text);
    }

    [Fact]
    public void A_missing_bundle_is_said_and_can_be_put_back()
    {
        // The test renames a bundle, so it works on a copy; the packed folder serves the other
        // tests too.
        CopyContent();
        var bundle = LocalAssetSource.FolderIn(Machine.contentFolder, "Local") + "data";
        File.Move(bundle, bundle + ".away");
        OpenGame();
        Tap("accept");
        PlayUntil(() => Read().Contains("GAME DATA\nNOT FOUND"));
        // The bundle returns before the tap on "ok", and the same run then goes on to the story
        // without a restart.
        File.Move(bundle + ".away", bundle);
        Tap("ok");
        PlayUntil(() => Helper.Named("next-button") != null);
    }

    /// <summary>
    /// Points each entry of the checklist at the one online source; Single throws if there are none
    /// or several. Call it before OpenGame. The keys are copied first because the loop writes to
    /// the dictionary it walks.
    /// </summary>
    static void UseContentOfTheServer()
    {
        var data = Resources.Load<AssetManagerData>("Data/Settings/AssetManagerData")!;
        var remote = data.sources.OfType<OnlineAssetSource>().Single();
        foreach (var generator in data.checklist.dictionary.Keys.ToArray())
            data.checklist.dictionary[generator] = remote;
    }

    [Fact]
    public void The_same_content_comes_from_the_server_and_lasts_without_it()
    {
        UseContentOfTheServer();
        OpenGame();
        Tap("accept");
        PlayUntil(() => Read().Exists(text => text.Contains("MB of paint and people")));
        Tap("ok");
        PlayUntil(() => Helper.Named("next-button") != null);
        Assert.Equal("1.0.0", AssetManager.Instance.GetOnlineAssetVersion("Remote"));
        // The story begins before all is loaded, and the consent is noted only afterwards.
        PlayUntil(static () => player.HasAcceptedAnyTos());

        Close();
        UseNetwork(new NobodyThere());
        OpenGame();
        // No "accept" is tapped this time, so the start has to find both the consent and the
        // content that the first run kept.
        PlayUntil(() => Helper.Named("next-button") != null);
    }

    [Fact]
    public void A_service_that_fails_is_said_instead_of_a_bar_that_stands_still()
    {
        OpenGame();
        PlayUntil(() => ServiceManager.instance != null);
        // The service can be added only once the manager exists, and it has to be there before
        // "accept" lets the start go on.
        ServiceManager.instance!.AddService<Grumbler>();
        Tap("accept");
        PlayUntil(() => Read().Contains("I won't."), 60);
    }

    sealed class Grumbler : ServiceBase
    {
        int _asked;

        public override void Initialize()
        {
            // The first call counts to 1 and passes; the second counts to 2 and throws.
            if (++_asked > 1)
                throw new InvalidOperationException("I won't.");
        }
    }

    /// <summary>
    /// Leaves 4321 on the server and unreadable local files. The 62 seconds give the game time to
    /// save to the server, and the files are spoiled only after Close, which could write them
    /// again.
    /// </summary>
    void MakeStreetThatOnlyTheServerKeeps()
    {
        PlayFirstStart();
        UserData.current!.idleCurrency = 4321;
        Play(62);
        Close();
        foreach (var file in Directory.GetFiles(folder, "local*"))
            File.WriteAllText(file, "}{");
    }

    [Fact]
    public void A_damaged_save_counts_as_none()
    {
        MakeStreetThatOnlyTheServerKeeps();
        OpenGame();
        Tap("accept");
        PlayUntil(IsOnTheStreet);
        Assert.Equal(4321, UserData.current!.idleCurrency);
    }

    [Theory]
    [InlineData("remote-choose", 0, 4321)]
    [InlineData("local-choose", 0, 10)]
    [InlineData("local-choose", 365, 10)]
    public void A_game_begun_without_the_server_replaces_its_copy_only_if_the_player_says_so(string choice, int daysAhead, double cash)
    {
        // With 365 the server's copy is saved a year ahead and the clock then goes back to an hour
        // after the start, so that copy looks newer than the local one. The player's choice must
        // win all the same.
        clock.Set(Start.AddDays(daysAhead));
        MakeStreetThatOnlyTheServerKeeps();
        clock.Set(Start.AddHours(1));
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        PlayFirstStart();
        Close();
        errors.Clear();
        WebRequest.transport = server;
        OpenGame();
        Play($"wait-for {choice}\nwait 3\ntap {choice}");
        PlayUntil(IsOnTheStreet);
        // The second start taps nothing. It would not reach the street if the question came again,
        // and it shows that the chosen game was kept.
        Close();
        OpenGame();
        PlayUntil(IsOnTheStreet);
        Assert.Equal(cash, UserData.current!.idleCurrency);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_never_answers_holds_the_start_for_ten_seconds_at_most(bool seemsConnected)
    {
        PlayFirstStart();
        var usual = GameSecondsOfNextStart();
        // The condition picks the requests that hang: all of them, or only POST, so that a GET
        // still gets its answer and the device seems connected. The lower limit of 1 second shows
        // that the silence was felt at all; the upper one is 10 seconds plus a tenth for each of
        // the two measurements.
        UseNetwork(new Sleeper(WebRequest.transport, request => !seemsConnected || request.Method == HttpMethod.Post));
        // Each start is measured to a tenth.
        Assert.InRange(GameSecondsOfNextStart() - usual, 1, 10.2);

        double GameSecondsOfNextStart()
        {
            Close();
            OpenGame();
            PlayUntil(IsOnTheStreet, 90);
            return FrameTime.unscaledNowExact;
        }
    }

    [Theory]
    [InlineData("data")]
    [InlineData("Remote")]
    public void A_bundle_or_a_manifest_that_stalls_is_said(string file)
    {
        UseContentOfTheServer();
        UseNetwork(new Sleeper(WebRequest.transport,
            request => request.Method == HttpMethod.Get && request.RequestUri!.Segments[^1] == file));
        OpenGame();
        Tap("accept");
        // Only the stalled bundle gets as far as the question about the download. With a stalled
        // manifest there is no "ok" to tap yet.
        if (file == "data")
            Tap("ok");
        PlayUntil(() => Read().Contains("GAME DATA\nNOT FOUND"), 90);
    }

    [Fact]
    public void A_sleep_on_the_loading_screen_does_not_leave_the_clock_behind()
    {
        OpenGame();
        // The service must already run on UTC before the sleep, or the checks at the end would
        // only prove a first synchronisation.
        PlayUntil(() => Helper.Named("accept") != null && UnixTimerService.instance.isUsingUtc);
        Stage.Pause(true);
        clock.Set(Clock.utcNow.AddHours(8));
        Stage.Pause(false);
        Tap("accept");
        PlayUntil(() => Helper.Named("next-button") != null);
        Assert.True(UnixTimerService.instance.isUsingUtc);
        Assert.InRange((Clock.utcNow - UnixTimerService.instance.UTCNow()).TotalSeconds, -2, 2);
    }

    // Who learns of the other session before it saves has the older game; who slept meanwhile has saved a newer one.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_played_on_another_device_is_not_lost(bool sleeps)
    {
        PlayFirstStart();
        Play(70);

        var (store, backend) = (GenericStore.instance, BackendServiceCallManager.instance);
        // One process plays both devices. The load below changes the store's session key, so the
        // test keeps both keys and puts in the one whose device acts next.
        var ownSession = store.sessionKey;
        JsonData? save = null;
        backend.LoadUserData(backend.GenerateDefaultUserAuthenticationData(), "", -1, reply => save = reply, null);
        PlayUntil(() => save != null);
        var otherSession = store.sessionKey;
        store.sessionKey = ownSession;
        if (!sleeps)
            Play(130);

        save!["progress"]["progress"]["cash"] = 987.0;
        // There the street was opened after a minute of this sitting, and played for three.
        save["user"]["user"]["sittings"] = $"{save["user"]["user"]["openedAt"]}+60 {Clock.utcNow.Ticks}+180";
        foreach (var name in GenericStore.categories.Select(category => GenericStore.GetRootNodeNameByCategory(category)!))
            save[name][name]["lastModified"]["~dateTicks"] = UnixTimerService.SafeNow(true).Ticks;
        var isSaved = false;
        store.sessionKey = otherSession;
        backend.SaveUserData(backend.GenerateDefaultUserAuthenticationData(),
            new[] { "user", "progress", "event" }.ToDictionary(name => name, name => SaveText.Print(save[name])), _ =>
                isSaved = true, null);
        // The own key returns only after the reply, so the whole save runs in the other device's
        // session.
        PlayUntil(() => isSaved);
        store.sessionKey = ownSession;
        // This local save is later than the dates just given to the other one, so two rival games
        // exist and the player is asked; hence the extra "remote-choose" below.
        if (sleeps)
            UserService.instance.SaveData(StoreServiceType.Local);

        Play(130);
        Tap("ok");
        if (sleeps)
            Tap("remote-choose");
        // The old run still stands on the street, where the next wait would end at once. This one
        // lasts until that game is gone; a missing controller counts as gone too.
        PlayUntil(() => BaseGameController.current is not { isInitialized: true });
        PlayUntil(IsOnTheStreet);
        Assert.Equal(987, UserData.current!.idleCurrency);
    }

    void CopyContent()
    {
        var from = Machine.contentFolder;
        Machine.contentFolder = folder + "content";
        CopyFolder(from, Machine.contentFolder);
    }

    /// <summary>
    /// Contains on this list needs a whole text to be equal, line break included; for a part of a
    /// text use Exists.
    /// </summary>
    static List<string> Read() => Stage.FindAll<Text>().Select(text => text.text).ToList();
}
