/*
 * Asks for reward films under bad conditions and checks that the request ends, who is rewarded and
 * what stays open. Projector is told how the next load or showing turns out, AdMediation handles
 * the request, and a Requester or the television's bonus shows the result. Several tests change
 * static state such as ConnectionTester, PlatformUtility or MemoryWatcherService, so it matters
 * whether that happens before the game opens or after a film has loaded.
 */
namespace Gildenrow.Tests.Ads;

/// <summary>Every way in which a film may fail, and the question that iOS asks first.</summary>
public sealed class TroubledFilmTests : WholeGame
{
    static AdMediation ads => AdMediation.instance;
    static Projector projector => Projector.instance;
    static AdBonusData bonus => DataManager.instance.adBonusData;

    /// <summary>
    /// Writes down each callback in the order it comes, so that a test can compare the whole list:
    /// a missing, doubled or swapped call shows, not just the final result.
    /// </summary>
    sealed class Requester : IAdMediationDelegate
    {
        public List<string> heard { get; } = [];

        public string Source() => "test";
        public AdRewardType GetAdRewardType() => AdRewardType.Multiplier;
        public void GiveVideoReward(bool hasError) => heard.Add(hasError ? "reward despite error" : "reward");
        public void HandleVideoRewardFailed(string error) => heard.Add("failed");
    }

    void Open()
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
    }

    void WatchFromTheTelevision()
    {
        WaitForFilm();
        Play("tap video-ad\nwait-for watch\nwait 0.3\ntap watch");
    }

    [Fact]
    public void Every_request_ends_and_its_requester_hears_how()
    {
        // Order matters among the cases. The loop itself puts back just the connection, and "torn
        // without a connection" and "another error" name no outcome of their own: they build on
        // the Fails that "torn" has set.
        Open();
        (string name, Action prepare, Action then, string[] heard)[] cases =
        [
            ("closed before the reward", () => projector.closesBeforeReward = true, WatchFilm, ["reward"]),
            ("skipped", () => { }, () => Play("wait-for FilmScreen\nkey Escape"), []),
            ("torn", () => projector.showOutcome = LateAnswer.Outcome.Fails, () => { }, ["reward despite error", "failed"]),
            ("torn without a connection", () => ConnectionTester.isConnected = false, () => { }, ["failed"]),
            ("another error", () => projector.showError = Projector.NoFill, () => { }, ["failed"]),
            ("no answer", () => projector.showOutcome = LateAnswer.Outcome.Hangs, () => Play(15), ["failed"]),
            ("forced time-out", () => AdMediation.FORCE_AD_TIMEOUT = true, () => Play(3), ["reward despite error", "failed"]),
        ];
        foreach (var (name, prepare, then, heard) in cases)
        {
            // The film must be loaded before prepare runs, so that the trouble strikes the showing
            // and not the load. The connection is restored here because an earlier case cuts it.
            WaitForFilm();
            ConnectionTester.isConnected = true;
            var requester = new Requester();
            prepare();
            ads.ShowSimulatedRewardedVideoAd(requester);
            then();
            Play(0.3f);
            // Joining the calls checks their number and order. A torn film must give "reward
            // despite error, failed", a skipped one nothing at all. The name stands on both sides
            // only to tell which case failed.
            Assert.Equal($"{name}: {string.Join(", ", heard)}", $"{name}: {string.Join(", ", requester.heard)}");
            Assert.False(ads.isAdPlaying || ScreenManager.instance.isDialogOpen || AudioController.instance.isAudioPaused, name);
        }
    }

    [Fact]
    public void A_film_halts_in_a_sleep_and_loads_that_fail_are_tried_ever_later()
    {
        Open();
        WatchFromTheTelevision();
        Play("wait-for FilmScreen");
        Stage.Pause(true);
        // Sixteen seconds is longer than the fifteen after which the unanswered request in the
        // cases above has failed, so a time-out that ran on during the pause would show here.
        Play(16);
        Assert.True(ads.isAdPlaying && projector.isPlaying);
        Stage.Pause(false);

        var failures = new List<double>();
        // Set while the film is still on the screen, so that the loads which follow it fail.
        projector.loadOutcome = LateAnswer.Outcome.Fails;
        projector.onAdEvent += ad => failures.AddRange(ad.callback == AdCallback.LoadFailed ? [FrameTime.nowExact] : []);
        WatchFilm();

        // Without a film the dialog's button waits five seconds, and then rewards anyway.
        Play("tap VideoAdWithBonusConfirmDialog/watch\nwait 1");
        // These four hours come from the film just watched; a second after the tap the dialog is
        // still waiting and has added nothing. The second tap below brings 4 + 4 = 8.
        Assert.Equal(4, bonus.GetRemainingTime().TotalHours, 1);
        Play("wait-gone waiting\ntap VideoAdWithBonusConfirmDialog/watch\nwait-for BasicDialog");
        Assert.Equal(8, bonus.GetRemainingTime().TotalHours, 1);

        PlayUntil(() => failures.Count == 4);
        // Four failures give three gaps, by pairing the list with itself shifted by one. Each gap
        // holds the pause and one load, so the load's length is taken off: failures at 0, L + 2,
        // 2L + 6 and 3L + 14 leave 2, 4 and 8.
        Assert.Equal([2, 4, 8], failures.Zip(failures.Skip(1), (before, after) => Math.Round(after - before - Projector.LoadSeconds)));
    }

    [Fact]
    public void A_welcome_whose_film_failed_isnt_doubled_by_the_next_film()
    {
        Open();
        UserData.current!.idleCurrency = 1e6;
        UserData.current.businesses![0].PurchaseAutoCollect();
        Close();
        ComeBack(30);
        Play("wait-for WelcomeBackDialogWithAd");
        // The sum already contains what was earned while away; the welcome's film would add the
        // same amount again.
        var (cash, away) = (UserData.current.idleCurrency, UserData.current.idleCurrencyWhileAway);
        // NoFill is the error that brings no reward, unlike a torn film, so the earnings must stay
        // single.
        WaitForFilm();
        (projector.showOutcome, projector.showError) = (LateAnswer.Outcome.Fails, Projector.NoFill);
        Play("tap watch-video\nwait-for BasicDialog");
        Settle();

        projector.showOutcome = LateAnswer.Outcome.Succeeds;
        WatchFromTheTelevision();
        WatchFilm();
        // A doubling left pending by the failed film would add the whole of away. A hundredth of
        // it leaves room for what the business earns meanwhile.
        Assert.InRange(UserData.current.idleCurrency, cash, cash + away / 100);
    }

    [Fact]
    public void On_iOS_the_tracking_question_comes_once_and_any_answer_lets_the_film_play()
    {
        Open();
        PlatformUtility.isiOS = true;
        WatchFromTheTelevision();
        Play("wait-for ATTSoftPromptDialog\nwait 0.3\ntap ok\nwait-for sheet-no\nkey Escape");
        WatchFilm();
        Settle();
        Assert.Equal(TrackingStatus.Denied, new TrackingSheet().status);

        // Nothing answers a prompt this time: WatchFilm would wait in vain if the question came
        // again. The two films together make 4 + 4 = 8 hours, so the refusal cost no reward.
        WatchFromTheTelevision();
        WatchFilm();
        Assert.Equal(8, bonus.GetRemainingTime().TotalHours, 1);

        var answers = new List<bool>();
        Preferences.SetNumber(TrackingSheet.StatusKey, (int)TrackingStatus.Restricted);
        var provider = new NativeATTProvider(new TrackingSheet());
        // A status that is already settled must answer every request, not just the first, hence
        // two answers of false. The short Play lets the callback arrive.
        for (var request = 0; request < 2; request++)
        {
            provider.RequestTrackingPermission(answers.Add);
            Play(0.1f);
        }
        Assert.Equal([false, false], answers);
    }

    [Fact]
    public void A_blocked_device_gets_no_films()
    {
        PlayTo(2);
        OpenGame();
        // The list of blocked devices can be put in only once the remote settings exist, and has
        // to be there before the ads start. IsEnabled stays true, so it is the entry for this
        // device that keeps the films away.
        PlayUntil(() => RemoteConfigService.current is { isInitialized: true });
        var gate = new AdMediationDeviceSettings { IsEnabled = true, DisabledDevices = [Machine.deviceModel] };
        RemoteConfigService.instance.FindSettings<AdMediationRemoteSettings>().Android = gate;
        Settle();
        Play("wait 3\ntap video-ad\nwait 3");
        Assert.False(ads.isInitialized || ads.isAdAvailable || ScreenManager.instance.isDialogOpen);
    }

    [Fact]
    public void While_memory_is_short_the_reward_comes_without_a_film_and_films_return_with_the_memory()
    {
        PlayTo(2);
        var free = 800L;
        // The function reads the local variable anew at each call; raising free further down is
        // therefore enough to end the shortage, without opening the game again.
        MemoryWatcherService.platform = new LocalSystemMemory { readMachine = () => (free, 16000) };
        OpenAt(Clock.utcNow);
        Play(3);
        Assert.Equal((true, false), (ads.isInitialized, ads.isAdAvailable));

        var requester = new Requester();
        ads.ShowSimulatedRewardedVideoAd(requester);
        Play(0.3f);
        Assert.Equal(["reward"], requester.heard);

        free = 8000;
        PlayUntil(() => ads.isAdAvailable, 70);
    }

    [Fact]
    public void The_debug_view_forces_no_films_and_the_chosen_error()
    {
        Machine.isProduction = false;
        Open();
        WaitForFilm();
        // While films are forced off, the tap on force-error has no effect, as the next assertion
        // shows. Films must be allowed again before an error can be chosen.
        Play("key BackQuote\ntap debug-films\nwait 0.1\ntap force-no-ads\ntap force-error\nwait-gone hud-ads/screen");
        Assert.False(ads.isAdAvailable || AdMediation.FORCE_DEBUG_ERRORS);
        Play("tap force-no-ads\nwait 0.3\ntap force-error\ntap errors\ntap option-2");
        Assert.Equal((true, new AdMediationError(Projector.Torn)), (AdMediation.FORCE_DEBUG_ERRORS, AdMediation.DEBUG_ERROR));
        Play("key Escape");

        var requester = new Requester();
        ads.ShowSimulatedRewardedVideoAd(requester);
        WatchFilm();
        // A forced error lets the film run to its end and then rewards once, without the "failed"
        // that a torn film adds.
        Assert.Equal(["reward despite error"], requester.heard);
    }

    [Fact]
    public void Without_a_server_there_are_no_films_and_no_offers_until_it_is_back()
    {
        PlayTo(2);
        var network = WebRequest.transport;
        UseNetwork(new NobodyThere());
        ConnectionTester.isConnected = false;
        OpenAt(Clock.utcNow);
        Play("wait 3\ntap video-ad\ntap store\nwait 0.3");
        ScreenManager.instance.storeScreen!.ScrollToOfferwallBannerAndClick(0);
        Play($"wait-for OfferwallInfoDialog\nexpect content {UILocalizationSettings.main.offerwallInfoDialogConnectionIssueContent}");
        Play("key Escape");
        Assert.False(ads.isAdAvailable);

        // The same transport as before is put back while the game runs, so films and offers must
        // return without a restart.
        WebRequest.transport = network;
        PlayUntil(() => ads.isAdAvailable && OfferwallTapjoy.instance.CheckOfferwallAvailability());
    }

    public override void Dispose()
    {
        // The platform flag is static and would otherwise turn the tests that follow into iOS
        // ones.
        PlatformUtility.isiOS = false;
        base.Dispose();
    }
}
