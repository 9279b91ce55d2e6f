/*
 * Checks the start of the game: the splash of LoadingSceneController and the Preloader screen that
 * covers the game until it is ready. The splash tests start once, close and open again, so that
 * they see the start of a game that is already there. The others stop while the Preloader is still
 * in place and call its methods directly, with the network, the clock or the sign-in set to
 * misbehave.
 */
namespace Gildenrow.Tests;

public sealed class LoadingScreenTests : WholeGame
{
    [Fact]
    public void The_splash_is_seen_for_a_second_however_fast_the_game_loads()
    {
        PlayFirstStart();
        Close();
        OpenGame();
        PlayUntil(static () => Scenes.active == GameScenes.Main);
        Assert.NotNull(Stage.FindFirst<LoadingSceneController>());
        PlayUntil(static () => Stage.FindFirst<LoadingSceneController>() == null);
        // The upper bound matters too: the splash must not linger much beyond its second.
        Assert.InRange(FrameTime.now, 1, 2);
    }

    [Fact]
    public void The_splash_goes_softly_however_long_the_frames_are()
    {
        PlayFirstStart();
        Close();
        OpenGame();
        // The list starts with full shade, so a jump in the very first frame seen would count as a
        // step as well.
        var shades = new List<float> { 1 };
        Stage.StepUntil(() =>
        {
            if (Stage.FindFirst<LoadingSceneController>() is not { } splash)
                return true;
            shades.Add(splash.sceneObject.Find("overlay")!.Get<Graphic>()!.colour.a);
            return false;
        }, frame: 0.25f);
        // The last shade seen before the splash goes must be 0, else it would vanish while still
        // visible.
        Assert.Equal(0, shades[^1]);
        // Pairs each shade with the next and takes the largest step. A fade such as 1, 0.75, 0.5,
        // 0.25, 0 passes; a long frame that skipped from 1 to 0.5 would give 0.5.
        Assert.Equal(0.25f, shades.Zip(shades.Skip(1), static (last, next) => Math.Abs(next - last)).Max());
    }

    [Fact]
    public void It_reads_tests_from_a_reply_and_gives_up_after_a_minute()
    {
        OpenGame();
        PlayUntil(() => Helper.Named("accept") != null);
        var screen = Preloader.instance;
        Assert.Empty(screen.GetABTestArgs());
        screen.OnTestUrlsReceived(JsonData.Parse("""
            {"url": "http://here", "tests": {"a": {"assetBundle": "one", "expires": 77}, "b": {"assetBundle": "two", "expires": true}}}
            """));
        // Each address is the common url, a slash and the bundle's name. A number in "expires" is
        // kept, and true is read as 1.
        Assert.Equal([new("http://here/one", 77), new ABTestArgs("http://here/two", 1)], screen.GetABTestArgs());
        Assert.False(((GameController)BaseGameController.instance).InitializeFpsCounter().sceneObject.activeSelf);

        // The calls are made after 0, 59 and 61 seconds. Only the last lies beyond the minute, and
        // the repeated call there must not log a second error.
        screen.CheckTimeout();
        Play(59);
        screen.CheckTimeout();
        Assert.Empty(errors);
        Play(2);
        screen.CheckTimeout();
        screen.CheckTimeout();
        Assert.Contains("Connection timeout", Assert.Single(errors));
    }

    [Fact]
    public void Content_of_another_version_asks_again_until_the_player_is_online()
    {
        UseNetwork(new NobodyThere());
        OpenGame();
        PlayUntil(() => Helper.Named("accept") != null);
        Preloader.cachedAssetVersion = "7.0.1";
        var isThrough = false;
        // The check runs as a task beside the test, because it does not finish while the player is
        // offline; Finished tells when it is through.
        var check = TaskManager.CreateTask(Preloader.instance.EnforceAssetAndClientCompatibility());
        check.Finished += _ => isThrough = true;
        check.Start();
        Play(1);
        var message = Helper.Named("error")!;

        // The first ok is pressed offline, so the message has to stand there again and the check
        // must go on waiting. The second is pressed online and ends both.
        foreach (var isOnline in new[] { false, true })
        {
            ConnectionTester.isConnected = isOnline;
            // The terms lie over the message, so no finger reaches it here.
            ClickIfWilling(Helper.Called("ok").First(message.Holds));
            Play(0.5f);
            Assert.Equal((isOnline, !isOnline), (isThrough, message.activeSelf));
        }
    }

    [Fact]
    public void While_a_sign_in_hangs_five_quick_taps_lead_to_support_and_ten_seconds_end_the_wait()
    {
        PlayFirstStart();
        Close();
        ((TownRegister)TownRegister.current).answer.outcome = LateAnswer.Outcome.Hangs;
        OpenGame();
        PlayUntil(static () => ScreenManager.current is { currentScreenID: ScreenID.Map });
        var start = FrameTime.unscaledNowExact;

        // The pause before the fifth tap breaks the row, so nothing opens. That late tap begins a
        // new row, and the four taps of the next script make it five.
        Play("tap logo\ntap logo\ntap logo\ntap logo\nwait 3.2\ntap logo");
        Assert.False(Preloader.instance.coversTheGame);
        Play("tap logo\ntap logo\ntap logo\ntap logo\ntap ok");
        Assert.Contains("version: " + Machine.appVersion, Sheet.shown!.text);
        Play("key Escape");
        Assert.False(Preloader.instance.coversTheGame);

        // The splash may end at any moment. This screen makes way for the street only when it waits for nothing more.
        var seen = Preloader.instance.sceneObject.Get<OpacityGroup>()!;
        // The sign-in still hangs, so this call must leave the screen fully opaque. The loop below
        // repeats it until the wait is over and the screen has faded.
        Preloader.instance.MakeWayInTheDark();
        Assert.Equal(1, seen.alpha);
        PlayUntil(() =>
        {
            Preloader.current?.MakeWayInTheDark();
            return seen.alpha == 0;
        });
        PlayUntil(() => Preloader.current == null);
        // Measured in unscaled time from the moment the map was there, with room on both sides of
        // the ten seconds for frames and the fade.
        Assert.InRange(FrameTime.unscaledNowExact - start, 9, 11.5);
    }

    /// <summary>
    /// For game 1.0.4 a middle part of 104 or 105 is accepted, 103 and 115 are refused. A version
    /// without a middle part is refused as well and must not throw.
    /// </summary>
    [Theory]
    [InlineData("7.104.2", "1.0.4", true)]
    [InlineData("7.105.2", "1.0.4", true)]
    [InlineData("7.103.2", "1.0.4", false)]
    [InlineData("7.115.2", "1.0.4", false)]
    [InlineData("7", "1.0.4", false)]
    public void Content_fits_its_version_and_earlier_patches(string assets, string game, bool fits) =>
        Assert.Equal(fits, Preloader.IsCompatible(assets, game));
}
