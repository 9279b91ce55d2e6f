/*
 * Deletes a player's account through the settings and checks what is left on the disk, in the next
 * game and on the server's side. The path is the same in each test: open the settings, type the
 * word DELETE, tap the button and wait for the dialog that follows. One test surrounds the game's
 * files with similar ones of the player, one puts the saves back as if deletion had failed, and
 * one swaps the network for a handler that refuses deletions.
 */
using System.IO;
using System.Net.Http;

namespace Gildenrow.Tests;

public sealed class DeletionTests : WholeGame
{
    [Fact]
    public void Only_the_games_own_files_go()
    {
        Machine.dataFolder = Directory.CreateDirectory(folder + "Gildenrow and more").FullName;
        // Sixty-four hexadecimal digits, the kind of name that tells the game's cached files from
        // cat.png and notes.txt in the same folders.
        var hash = new string('a', 64);
        // The player's own files, which must all survive though they lie in the game's folders or
        // have names much like its own.
        string[] own =
        [
            "link.txt", "gildenrow notes.log", "localUserDataStore.json.backup", "local shop.json", "Gildenrow/Gildenrow.dll",
            "Reports/holidays-budget-2026.txt", "Shared/Gildenrow at the sea.png", "AvatarData/grandma.png", "CachedImages/cat.png",
            "BundleCache/notes.txt", "BundleCache/street/notes.txt", "ChallengeSettings/notes.json", "server/players.db.bak",
        ];
        // Leavings of the game, among them damaged, rejected and decrypted copies, none of which
        // may remain.
        string[] traces =
        [
            "gildenrow.log.old", "till.json.damaged", "localUserDataStore.json.older.rejected",
            "loginRewardCacheRegistry-debug-decrypted.json", "Reports/20261228-101500-1234567_.txt",
            "Shared/Gildenrow 2026-12-28 10.15.00.png", $"CachedImages/{hash}.png", $"BundleCache/street/{hash}",
            $"BundleCache/goals/{hash}", "AvatarData/pimbo.png",
            "ChallengeSettings/SeasonPassChallengeSettings-debug-decrypted.json", "AvatarData/madame-levy.png",
            "server/players.db.unreadable", "server/events.db.unreadable",
        ];
        foreach (var file in own.Concat(traces))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(Machine.dataFolder, file))!);
            File.WriteAllText(Path.Combine(Machine.dataFolder, file), "");
        }
        // Empty from the start, so it must stay, whereas BundleCache/goals is emptied by the
        // deletion and must go with its content.
        var emptyFolder = Directory.CreateDirectory(Path.Combine(Machine.dataFolder, "BundleCache/empty")).FullName;
        PlayFirstStart();
        Play(3);
        Tap("settings", "delete-account");
        PlayUntil(() => Helper.Named("delete") != null);
        ScreenManager.instance.GetDialog<DeleteAccDialog>()!.GetInChildren<InputField>()!.text = "DELETE";
        Tap("delete");
        PlayUntil(() => ScreenManager.instance.GetDialog<DeleteConfirmationDialog>() != null);
        Close();
        // Strict equivalence ignores the order but allows no file too many or too few. Besides the
        // player's files, two of the game's remain.
        Assert.Equivalent((string[])[.. own, "installation.txt", "preferences.json"], Directory.GetFiles(Machine.dataFolder, "*",
            SearchOption.AllDirectories).Select(file => Path.GetRelativePath(Machine.dataFolder, file)), strict: true);
        Assert.False(Directory.Exists(Path.Combine(Machine.dataFolder, "BundleCache/goals")));
        Assert.True(Directory.Exists(emptyFolder));
    }

    /// <summary>
    /// The last dialog may be left by its button or by a link that arrives from outside, and either
    /// way the game must quit.
    /// </summary>
    [Theory]
    [InlineData("tap ok")]
    [InlineData("link gildenrow://open?screen=Map\nwait 3")]
    public void A_player_who_types_the_word_is_forgotten_and_may_begin_anew(string lastStep)
    {
        PlayFirstStart();
        UserData.current!.idleCurrency = 5000;
        UserService.instance.SaveData();
        Play(2);
        // The saves with 5000 in cash are kept as bytes, to be put back after the deletion.
        var saves = Directory.GetFiles(folder, "local*").ToDictionary(static file => file, File.ReadAllBytes);

        Play("tap settings\nwait 1\ntap delete-account");
        PlayUntil(() => Helper.Named("delete") != null);
        var question = ScreenManager.instance.GetDialog<DeleteAccDialog>()!;
        // The word must be in capitals: in small letters the button may start nothing.
        question.GetInChildren<InputField>()!.text = "delete";
        Play("wait 0.6\ntap delete");
        Assert.Null(Helper.Named("DeleteAccInProgress(Clone)"));
        question.GetInChildren<InputField>()!.text = "DELETE";
        Tap("delete");

        PlayUntil(() => ScreenManager.instance.GetDialog<DeleteConfirmationDialog>() != null);
        Assert.Empty(Directory.GetFiles(folder, "local*"));
        var hasQuit = false;
        Machine.onQuitAsked += () => hasQuit = true;
        Play("wait 1\n" + lastStep);
        Assert.True(hasQuit);
        // Closing must not write the saves anew from what is still in memory.
        Close();
        Assert.Empty(Directory.GetFiles(folder, "local*"));

        // As if they couldn't be deleted. The next start tries again, and the one after it keeps the new street.
        foreach (var (file, save) in saves)
            File.WriteAllBytes(file, save);
        // This mark tells the next start that a deletion was left undone. The start must remove
        // the restored saves, so the street begins with 10 and not 5000.
        Preferences.SetText(DataFolder.IsUnfinished, "yes");
        PlayFirstStart();
        Assert.Equal(10, UserData.current!.idleCurrency);
        // If the mark outlived that start, the next one would delete this street as well and the
        // 700 would be lost.
        UserData.current.idleCurrency = 700;
        Close();
        OpenGame();
        PlayUntil(IsOnTheStreet);
        Assert.Equal(700, UserData.current!.idleCurrency);
    }

    /// <summary>
    /// Fails each request whose path ends in /deletion and notes it in the list, while others go on
    /// to the real transport. That transport is taken when the handler is made, so it must be made
    /// before UseNetwork puts it in place.
    /// </summary>
    sealed class DeafToDeletions(List<string> refused) : HttpMessageHandler
    {
        readonly HttpMessageInvoker _server = WebRequest.transport;

        protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, System.Threading.CancellationToken cancel)
        {
            if (!request.RequestUri!.AbsolutePath.EndsWith("/deletion"))
                return _server.SendAsync(request, cancel);
            lock (refused)
                refused.Add("deletion");
            throw new HttpRequestException("nobody listens");
        }
    }

    [Fact]
    public void A_player_who_says_no_while_the_request_is_repeated_is_left_alone()
    {
        PlayFirstStart();
        var refused = new List<string>();
        UseNetwork(new DeafToDeletions(refused));
        Tap("settings", "delete-account");
        Play("wait-for delete\nwait 0.6");
        ScreenManager.instance.GetDialog<DeleteAccDialog>()!.GetInChildren<InputField>()!.text = "DELETE";
        Tap("delete");
        PlayUntil(() => ScreenManager.instance.GetDialog<BasicDialog>() != null);
        // The number of attempts in one round, which end before the game asks the player what to
        // do.
        var first = refused.Count;
        // One more refusal shows that a second round has begun, and the player says no in the
        // middle of it.
        PlayUntil(() => refused.Count > first);
        ScreenManager.instance.GetDialog<BasicDialog>()!.HandleCancelButtonPress();

        Play(20);
        Assert.Null(ScreenManager.instance.GetDialog<BasicDialog>());
        // The round under way runs to its end but no third one follows. With 3 attempts to a round
        // the count stops at 6.
        Assert.Equal(2 * first, refused.Count);
    }
}
