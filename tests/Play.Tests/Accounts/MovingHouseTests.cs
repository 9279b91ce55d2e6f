/*
 * Plays whole games on several devices that share one server and follows a street as it is linked,
 * switched, signed out of and deleted. Most tests start with PlayOnBoth, which leaves device a
 * with a linked street of 85 coins and device b open with its own street of 10, so the coins tell
 * which street is open. On and ReopenOn change the device, and Arrive comes before the coins of a
 * newly loaded street are read. Steps are written as taps or as short scripts given to Play.
 */
using System.IO;
using Gildenrow.Tests.Monkeys;
using static Gildenrow.Tests.Accounts.Account;

namespace Gildenrow.Tests.Accounts;

public sealed class MovingHouseTests : WholeGame
{
    /// <summary>
    /// Returns the code of a's street, with b running and not signed in. On the way it checks that
    /// both link dialogs show this code, that the copied text holds the two ids, and that the code
    /// does not stand readable in the preferences.
    /// </summary>
    string PlayOnBoth()
    {
        On("a");
        PlayFirstStart();
        coins = 85;
        SignInAnew();
        var shown = code;
        Tap("settings", "link-device", "same-kind");
        Play($"wait-for code\nexpect code {shown}\nexpect game-services-id Account: {store.gameServicesID}");
        var copied = "";
        Machine.writeClipboard = text => copied = text;
        Tap("LinkSamePlatformDialog/ok", "copy", "link-device", "another-kind");
        Assert.Equal($"playerId={PlayerID.GetPlayerID()} gameServicesId={store.gameServicesID}", copied);
        Play($"wait-for code\nexpect code {shown}");
        // The preferences may hold the code only in a form in which the shown text cannot be
        // found.
        Assert.DoesNotContain(shown, File.ReadAllText(Path.Combine(Machine.dataFolder, "preferences.json")));
        Close();
        On("b");
        PlayFirstStart();
        coins = 10;
        return shown;
    }

    [Fact]
    public void Two_devices_take_turns_in_one_street()
    {
        var typed = PlayOnBoth();
        // Changes the first letter to one that surely differs, so the code is wrong in a single
        // place. It is refused while the field keeps the focus.
        SignInWith((typed[0] == 'A' ? "B" : "A") + typed[1..]);
        Play("expect sheet-refusal");
        Assert.True(InputField.isTyping);
        Play("key Escape");
        // The right code is accepted without its dashes and in small letters.
        SignInWith(typed.Replace("-", "").ToLowerInvariant());
        // Both streets are offered with their coins, and Escape declines: no sign-in, no stored
        // id, and b keeps its 10.
        Play("wait-for remote-choose\nwait 0.6\nexpect remote-daze-coins 85\nexpect local-daze-coins 10\nkey Escape\nwait 1");
        Assert.Equal((false, "", 10), (sync.IsPlayerAuthenticated(), store.gameServicesID, coins));

        // The code is not typed again after the cancelled choice; the sheet's second button is
        // enough.
        OpenSheet();
        Tap("sheet-second", "remote-choose", "LinkDeviceSuccessDialog/ok");
        Arrive();
        Assert.Equal(85, coins);
        Tap("collect", "add-customers");
        // The server gets a copy once a minute.
        Play(61);
        // Counted before closing, so that device a can be compared with what was really played on
        // b.
        var customers = UserData.current!.businesses!.Sum(business => business.level);
        Close();
        OpenGame();
        Arrive();

        ReopenOn("a");
        Arrive();
        Assert.Equal(customers, UserData.current!.businesses!.Sum(business => business.level));
        // Makes sure the added customers are in the count, as two untouched streets would be equal
        // as well.
        Assert.True(customers > 1);

        ReopenOn("b");
        Arrive();
        SignOut();
        Play("wait-for BasicDialog/ok\nwait 0.6\nkey Escape\nwait 1");
        Arrive();
        // Signing out gives b its own street back, with the 10 coins from before the link.
        Assert.Equal((10, ""), (coins, store.gameServicesID));

        ReopenOn("a");
        Arrive();
        Tap("settings", "delete-account");
        Play("wait-for delete\nwait 0.6");
        Dialog<DeleteAccDialog>()!.GetInChildren<InputField>()!.text = "DELETE";
        Tap("delete", "DeleteAccConfirm/ok");
        Assert.False(TownRegister.current.isAuthenticated);
        // The account was deleted on a; b had left it and must still open its own street.
        ReopenOn("b");
        Arrive();
        Assert.Equal(10, coins);
    }

    [Fact]
    public void A_code_that_leads_to_no_street_links_nothing_and_can_be_mended_unless_the_device_knows_it()
    {
        var typed = PlayOnBoth();
        SignInWith(AccountCodes.Make());
        // A well-formed code that no street has is refused with a message and changes nothing on
        // the device.
        Play("wait-for sheet-refusal\nexpect sheet-refusal No street on this server has that code.\nwait 12");
        Assert.Equal((false, "", 10), (sync.IsPlayerAuthenticated(), store.gameServicesID, coins));

        // The refused code is still in the field and has to be erased before the right one is
        // typed.
        Play(string.Concat(Enumerable.Repeat("key Backspace\n", 19)) + $"type {typed}\ntap sheet-second");
        Tap("remote-choose", "LinkDeviceSuccessDialog/ok");
        Arrive();
        Assert.Equal(85, coins);

        // Device a made the code and still knows it after signing out, so the second button links
        // it again without typing, to the same code and the same 85 coins.
        ReopenOn("a");
        Arrive();
        SignOut();
        PlayUntil(static () => !sync.IsPlayerAuthenticated());
        OpenSheet();
        Tap("sheet-second");
        PlayUntil(static () => store.loadDataUsingGameServiceID);
        Assert.Equal((typed, 85), (code, coins));
    }

    [Fact]
    public void Who_signs_in_during_the_first_lesson_reaches_the_accounts_street()
    {
        var typed = PlayOnBoth();
        Close();
        On("c");
        // Device c has only come to its first lesson, so the sign-in has to work before the first
        // start is finished.
        PlayToFirstLesson();
        SignInWith(typed);
        Tap("remote-choose", "LinkDeviceSuccessDialog/ok");
        Arrive();
        Assert.Equal(85, coins);
    }

    [Fact]
    public void A_choice_that_was_left_open_comes_again_and_so_does_the_one_after_the_link_has_ended()
    {
        SignInWith(PlayOnBoth());
        Play("wait-for remote-choose");
        // Closes the game while the question is open. The next start has to ask again before it
        // opens a street.
        Close();
        OpenGame();
        // Neither street is lost: whoever signs out finds the device's own again.
        Play("wait-for saves/remote-choose 30\nwait-for saves/link-question\nwait-gone saves/warning\nwait 12\ntap saves/remote-choose\nwait 3");
        Arrive();
        Assert.Equal(85, coins);

        ReopenOn("a");
        Arrive();
        // Keeps the working transport, because the next lines cut the connection and the second
        // sign-out needs it back.
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        Tap("settings", "sign-in", "sign-out", "BasicDialog/ok");
        // Without the server the sign-out does not go through, and the device has to stay linked.
        Assert.True(sync.ShouldForceGameServiceLink());
        WebRequest.transport = server;
        SignOut();
        PlayUntil(() => !sync.IsPlayerAuthenticated());
        // Once the sign-out succeeds, a keeps the street with 85 coins but no longer has a stored
        // id.
        Assert.Equal((85, ""), (coins, store.gameServicesID));

        ReopenOn("b");
        // The link has ended on a, so b is asked at its start; closing the game must not count as
        // an answer. Choosing the remote street then tells that b is signed out and leads to its
        // own 10 coins.
        Play("wait-for saves/remote-choose 30");
        Close();
        OpenGame();
        Play("wait-for saves/remote-choose 30\nwait 4\ntap saves/remote-choose");
        Arrive();
        Play("expect BasicDialog Signed out");
        Assert.Equal((10, false), (coins, sync.IsPlayerAuthenticated()));
    }

    [Fact]
    public void A_link_that_closes_the_choice_cancels_it_and_the_switch_needs_no_last_word()
    {
        SignInWith(PlayOnBoth());
        // Opening a link closes the dialog without a choice, and that has to count as a cancel and
        // not leave a half-made sign-in.
        Play("wait-for remote-choose\nlink gildenrow://open?screen=Map\nwait-gone remote-choose");
        PlayUntil(() => !sync.IsPlayerAuthenticated());
        Assert.Equal(("", 10), (store.gameServicesID, coins));

        // Points the reference to a dialog that does not exist, so the last dialog cannot open.
        // The switch to the street with 85 coins must be complete without it.
        DataManager.instance.GetDialogAssetReference("LinkDeviceSuccessDialog")!.SetText("NoSuchDialog");
        OpenSheet();
        Tap("sheet-second", "remote-choose");
        Arrive();
        Assert.Equal(85, coins);
        // The missing dialog is expected to leave errors behind, so they are dropped here.
        errors.Clear();
    }

    [Fact]
    public void A_game_that_ended_before_it_saved_its_new_street_finds_it_again_and_asks_for_no_terms()
    {
        SignInWith(PlayOnBoth());
        Tap("remote-choose", "LinkDeviceSuccessDialog/ok");
        Arrive();
        Close();
        // Deleting the local files after closing stands for a game that ended before its first
        // save; the 85 coins can then only come from the server.
        foreach (var file in Directory.GetFiles(Machine.dataFolder, "local*"))
            File.Delete(file);
        OpenGame();
        Arrive();
        Assert.Equal(85, coins);
    }

    // Closed in the middle of a sign-in, the game links its street while it loads, before or after the street has opened.
    [Fact]
    public void A_street_that_is_linked_while_the_game_loads_is_not_signed_out()
    {
        PlayFirstStart();
        SignInAnew();
        // Turned off before closing, so that the next start begins without the connection and the
        // test decides when it returns.
        sync.SetConnectionStatus(false);
        Close();
        OpenGame();
        // Waits for the moment when the store is loaded and the sync service exists, but the
        // street need not be open yet. Both are read through current, which may still be null
        // during loading.
        PlayUntil(() => BaseGameController.current is GameController { isGenericStoreLoaded: true } && PlatformSyncService.current != null);
        sync.SetConnectionStatus(true);
        Arrive();
        Assert.Null(Dialog<BasicDialog>());
        Assert.True(sync.ShouldForceGameServiceLink());
    }

    [Fact]
    public void A_game_that_started_without_the_server_is_offered_the_restart_that_lets_it_switch()
    {
        var (typed, server) = (PlayOnBoth(), WebRequest.transport);
        UseNetwork(new NobodyThere());
        Close();
        OpenGame();
        Arrive();
        WebRequest.transport = server;
        SignInWith(typed);
        // A game started without the server cannot switch right away; it offers a restart instead.
        // After it b still has its 10 coins, and only the next choice brings the 85.
        Tap("remote-choose", "YesNoDialog/yes");
        Play(1);
        Arrive();
        Assert.Equal(10, coins);
        OpenSheet();
        Tap("sheet-second", "remote-choose", "LinkDeviceSuccessDialog/ok");
        Arrive();
        Assert.Equal(85, coins);
    }

    [Fact]
    public void The_start_after_a_first_sign_in_keeps_its_files_and_does_not_restart()
    {
        PlayFirstStart();
        SignInAnew();
        Close();
        OpenGame();
        PlayUntil(static () => BaseGameController.current != null);
        var game = BaseGameController.instance;
        Arrive();
        // The same instance before and after arriving means that no restart took place in between.
        Assert.Same(game, BaseGameController.instance);
        Assert.True(sync.ShouldForceGameServiceLink());
    }

    [Fact]
    public void A_present_and_a_gift_come_once_a_street()
    {
        var typed = PlayOnBoth();
        SignInWith(typed);
        Tap("remote-choose", "LinkDeviceSuccessDialog/ok");
        Arrive();
        UserData.current!.permanentUserDataProgress!.seasonIndex = 1;
        // The gift of 25 comes on top of the 85 coins, which makes the 110 expected below on both
        // devices.
        Order("gift", store.uid, "gift-1", """{"message": "Thanks", "source": "support", "creditItems": {"hardCurrency": 25}}""");
        foreach (var device in (string[])["b", "a", "b"])
        {
            ReopenOn(device);
            // Two rounds of 35 seconds last longer than the minute after which the server gets its
            // copy, so the next device sees what this one has received.
            for (var minute = 0; minute < 2; minute++)
            {
                Assert.True(new Hand(Play).GoHome());
                Play(35);
            }
            // The device stands on both sides only so that a failure names it. A second gift on
            // any visit would show as 135 coins.
            Assert.Equal((device, 110, 20), (device, coins, UserData.current!.softCurrency));
        }
    }

    [Fact]
    public void A_deletion_whose_answer_never_came_ends_at_the_next_start()
    {
        On("a");
        PlayFirstStart();
        // The empty answer leaves the game not knowing whether the deletion went through.
        Answer(new() { ["account/deletion"] = "{}" });
        Tap("settings", "delete-account");
        Play("wait-for delete\nwait 0.6");
        Dialog<DeleteAccDialog>()!.GetInChildren<InputField>()!.text = "DELETE";
        Tap("delete");
        Answer(new() { ["account/deletion/status"] = """{"success":1,"status":"STATUS_DONE"}""" });
        Close();
        OpenGame();
        // The next start asks for the status and learns that the deletion is done; only then are
        // the local files removed.
        PlayUntil(() => Preferences.GetText(Constants.ACCOUNT_DELETION_STATUS) == "STATUS_DONE");
        Assert.Empty(Directory.GetFiles(Machine.dataFolder, "local*"));
    }
}
