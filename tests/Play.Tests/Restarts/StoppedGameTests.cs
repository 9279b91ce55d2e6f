/*
 * Stops a running game for one of several reasons and checks that its closing message stays until
 * the player taps ok, or that the right save comes back afterwards. The tests mix scripted input
 * through Play and Tap with direct calls on the services, and AssertStopped holds the conditions
 * of a stopped game for them. Where another computer is needed, ReadStreet and LayStreet swap the
 * save files on disk, beneath a running game too. A save is given two seconds of play before its
 * outcome is checked.
 */
using System.IO;

namespace Gildenrow.Tests.Restarts;

/// <summary>Escape where it hurts.</summary>
public sealed class StoppedGameTests : WholeGame
{
    /// <summary>
    /// Exactly one dialog may stay for good: Assert.Single fails on none as well as on two.
    /// </summary>
    static void AssertStopped()
    {
        var message = Assert.Single(Stage.FindAll<BasicDialog>(), dialog => dialog.staysForGood);
        Assert.True(BaseGameController.instance.settings.blockSaving);
        // A button for which FreePoint finds no spot is left out, so covered buttons may remain on
        // the stage. One reachable button outside the message is enough to fail.
        Assert.All(Stage.FindAll<Button>().Where(button => Helper.FreePoint(button.sceneObject) != null),
            button => Assert.Contains(button, message.GetAllInChildren<Button>()));
    }

    [Theory]
    [InlineData("session")]
    [InlineData("update")]
    [InlineData("override")]
    [InlineData("turned clock")]
    [InlineData("turned clock behind an open window")]
    public void Nothing_takes_away_the_message_that_ends_the_game(string reason)
    {
        PlayFirstStart();
        PlayUntil(() => Preloader.current == null);
        Cause(reason);
        Play("wait 1\nkey escape\nwait 0.5\nkey escape");
        // Closing all dialogs and opening another go past the keyboard, as the game's own code
        // could. The settings may open, but AssertStopped then demands that none of their buttons
        // can be reached.
        ScreenManager.instance.CloseAllDialogs();
        ScreenManager.instance.ShowDialogAsync<SettingsDialog>("SettingsDialog", true, false);
        Play(1);
        AssertStopped();
    }

    /// <summary>
    /// The first three reasons change something and then save, since the save brings the stop
    /// about. The two clock reasons save nothing: they need the game to pause and resume.
    /// </summary>
    void Cause(string reason)
    {
        switch (reason)
        {
            case "session":
                GenericStore.instance.sessionKey = "another";
                UserService.instance.SaveData();
                break;
            case "update":
                Order("oldest-game", "9.0.0");
                UserService.instance.SaveData();
                break;
            case "override":
                Order("override", GenericStore.instance.uid);
                UserService.instance.SaveData();
                break;
            case "turned clock":
                // The clock jumps 400 days while the game is paused, so the resume is the first to
                // meet the new time. The default case jumps while the game runs and pauses only
                // afterwards.
                Stage.Pause(true);
                clock.Advance(400 * 24 * 3600);
                Stage.Pause(false);
                break;
            default:
                clock.Advance(400 * 24 * 3600);
                Stage.Pause(true);
                Stage.Pause(false);
                break;
        }
    }

    [Fact]
    public void A_street_that_the_studio_has_mended_takes_the_place_of_the_players_copy_once()
    {
        PlayFirstStart();
        UserData.current!.dazeVodaz = 10;
        UserService.instance.SaveData();
        Play(2);
        // The 99 is never to be seen again: the order stands when it is saved, so the next start
        // must bring back the 10.
        UserData.current.dazeVodaz = 99;
        Order("override", GenericStore.instance.uid);
        UserService.instance.SaveData();
        Play("wait-for BasicDialog\nwait 1");
        AssertStopped();

        // The first start shows 10 and saves 11. The second must show 11, because an order carried
        // out twice would put the 10 back.
        for (var start = 0; start < 2; start++)
        {
            Close();
            OpenGame();
            ReadOn(IsOnTheStreet);
            Assert.Equal(10 + start, UserData.current.dazeVodaz);
            UserData.current.dazeVodaz++;
            UserService.instance.SaveData();
            Play(2);
            Assert.Null(Dialog<BasicDialog>());
        }
    }

    [Fact]
    public void A_game_left_open_gives_way_to_what_another_computer_has_saved_since()
    {
        OpenNewStreet();
        Close();
        // Both copies are read after Close, and evening, with its 77, is the later one.
        var morning = ReadStreet();
        OpenGame();
        PlayUntil(IsOnTheStreet);
        player.dazeVodaz = 77;
        Close();
        var evening = ReadStreet();

        LayStreet(morning);
        OpenGame();
        PlayUntil(IsOnTheStreet);
        player.dazeVodaz = 5;
        UserService.instance.SaveData();
        Play(2);
        // The later copy appears beneath a game that began from the morning. Its next save, with
        // 6, must stop the game and leave the evening's files as they are.
        LayStreet(evening);
        player.dazeVodaz = 6;
        UserService.instance.SaveData();
        Play(2);
        AssertStopped();
        Assert.Equal(evening, ReadStreet());

        // This computer's server has the later copy, but of the older street.
        Tap("ok");
        PlayUntil(() => IsOnTheStreet() && Dialog<BasicDialog>() == null);
        // The restart takes the evening's 77, so both the 5 and the 6 of the stopped game are
        // gone.
        Assert.Equal(77, player.dazeVodaz);

        // What the other computer saved before it noticed disturbs nobody.
        LayStreet(morning);
        player.dazeVodaz = 78;
        UserService.instance.SaveData();
        Play(2);
        Assert.Null(Dialog<BasicDialog>());
        Close();
        OpenGame();
        PlayUntil(IsOnTheStreet);
        Assert.Equal(78, player.dazeVodaz);
    }

    /// <summary>
    /// The keys are paths that include the folder, so LayStreet can write each text straight back
    /// to its place.
    /// </summary>
    Dictionary<string, string> ReadStreet() => Directory.GetFiles(folder, "local*").Order().ToDictionary(file => file, File.ReadAllText);

    /// <summary>
    /// Overwrites the files of the copy and leaves others in the folder alone.
    /// </summary>
    static void LayStreet(Dictionary<string, string> files)
    {
        foreach (var (file, text) in files)
            File.WriteAllText(file, text);
    }

    [Fact]
    public void A_message_over_the_intro_holds_its_page_and_leads_to_a_new_start()
    {
        OpenGame();
        Tap("accept", "next-button");
        Play("wait-for next-button");
        // The page is read before the message comes up, to prove first that escape doesn't turn it
        // and later that the new start leads to the same one.
        var page = ReadIntro();
        BackendServiceCallManager.instance.PromptInvalidSessionGameReset();
        Play("wait 1\nkey escape\nwait 1");
        AssertStopped();
        Assert.Equal(page, ReadIntro());

        Tap("ok", "accept", "next-button");
        Play("wait-for next-button");
        Assert.Equal(page, ReadIntro());

        static string ReadIntro() =>
            string.Join('\n', Assert.Single(Stage.FindAll<IntroSequence>()).GetAllInChildren<Text>().Select(text => text.text));
    }

    [Fact]
    public void The_back_key_puts_away_a_picture_of_the_intro()
    {
        OpenGame();
        Tap("accept", "next-button");
        Play("wait-for next-button\ntap share\nwait 2");
        Assert.NotNull(Dialog<ShareDialog>());
        Play("key escape\nwait 0.5");
        // One escape closes the picture only; the intro beneath it must still be there.
        Assert.Null(Dialog<ShareDialog>());
        Assert.NotEmpty(Stage.FindAll<IntroSequence>());
    }

    [Fact]
    public void The_intro_keeps_the_back_key_to_itself_and_the_loading_screen_its_message()
    {
        OpenGame();
        Tap("accept");
        PlayUntil(() => ScreenManager.current?.GetDialog<NewSeasonDialog>() != null);
        // Two escapes on each of three panels: the first could be swallowed by a panel still in
        // motion, and the dialog must outlive both.
        for (var panel = 0; panel < 3; panel++)
            Play("wait-for next-button\nkey escape\nkey escape");
        Assert.NotNull(ScreenManager.instance.GetDialog<NewSeasonDialog>());

        BackendServiceCallManager.instance.PromptInvalidSessionGameReset();
        Play("wait 5\nkey escape\nwait 1");
        AssertStopped();
        Play("tap ok\nwait 0.5");
        // Tapping ok has to lift the block on saving, or the game that follows could keep nothing.
        Assert.False(BaseGameController.instance.settings.blockSaving);
    }
}
