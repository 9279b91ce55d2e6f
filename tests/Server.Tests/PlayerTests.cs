/*
 * Tests how a player's game gets to the server and back, who may save it, and what the studio's
 * orders do. OpenGame plays a start of the game in a data folder, and a second folder with the
 * same installation.txt plays another device of the same player. Tests of the whole store go
 * through SaveToServer and Numbers, while tests of single replies call the backend with texts from
 * Parts.
 */
using System.IO;

namespace Gildenrow.Tests;

public class PlayerTests : ServerTest
{
    /// <summary>A start of the game: the store loads from the folder and from the server.</summary>
    void OpenGame(string dataFolder)
    {
        Machine.dataFolder = dataFolder;
        backend.Reset();
        OpenStore(dataFolder, new BackendServiceCallStoreWrapper());
        Load();
        Assert.False(store.blockRemoteDataSave);
    }

    /// <summary>
    /// Steps the game until the save calls back. Null means that it was saved.
    /// </summary>
    static GSError? SaveToServer()
    {
        var (isDone, error) = (false, (GSError?)null);
        store.SaveAsync(result => (isDone, error) = (true, result), StoreServiceType.Remote);
        StepUntil(() => isDone);
        return error;
    }

    /// <summary>
    /// A folder belongs to a player by its installation.txt, which must exist before it can be
    /// copied, so OpenGame(folder) comes first. Without the copy the new folder is another
    /// player's.
    /// </summary>
    string AnotherFolder(bool isSamePlayer)
    {
        var another = Directory.CreateDirectory(Path.Combine(folder, "another")).FullName + "/";
        if (isSamePlayer)
            File.Copy(folder + "installation.txt", another + "installation.txt");
        return another;
    }

    [Fact]
    public void ASaveComesBackInAnotherFolderOfTheSamePlayer()
    {
        OpenGame(folder);
        Play(7);
        clock.Advance(1);
        Assert.Null(SaveToServer());
        // The restart shows that the save was on disk and not just in the server's memory.
        Stop();
        StartServer();

        OpenGame(AnotherFolder(isSamePlayer: true));
        Assert.Equal([7, 7, 7], Numbers());
        Assert.Empty(errors);
    }

    [Fact]
    public void ADamagedDatabaseCostsNobodyHisGame()
    {
        OpenGame(folder);
        PlayAndSave(7);
        Stop();
        // The folder still holds the 7 from PlayAndSave, and the restarted server has to take a
        // new save in spite of the ruined file.
        File.WriteAllText(Path.Combine(serverFolder, "players.db"), new string('?', 9000));
        StartServer();
        OpenGame(folder);
        Assert.Equal([7, 7, 7], Numbers());
        Play(8);
        clock.Advance(1);
        Assert.Null(SaveToServer());
    }

    [Fact]
    public void WhoeverPlayedOnWithoutTheServerKeepsThat()
    {
        OpenGame(folder);
        Play(7);
        clock.Advance(1);
        Assert.Null(SaveToServer());
        // The 8 is saved without the server, which still has the 7. At the next start the newer
        // one wins.
        PlayAndSave(8);
        OpenGame(folder);
        Assert.Equal([8, 8, 8], Numbers());
    }

    [Fact]
    public void TheLastDeviceThatLoadedIsTheOneThatSaves()
    {
        OpenGame(folder);
        Play(7);
        clock.Advance(1);
        Assert.Null(SaveToServer());
        var ended = store.sessionKey;

        OpenGame(AnotherFolder(isSamePlayer: true));
        // The second start opened a new session for the same player. With the old key put back,
        // the store acts as the first device, whose session has ended by that.
        store.sessionKey = ended;
        DataManager.instance.uiLocalizationSettings = new();
        Play(9);
        clock.Advance(1);
        // The callback must not come; the refusal shows in the log instead.
        store.SaveAsync(_ => Assert.Fail("an ended session has saved"), StoreServiceType.Remote);
        StepUntil(() => errors.Any(text => text.Contains("session has ended")));

        OpenGame(folder);
        Assert.Equal([7, 7, 7], Numbers());
    }

    [Fact]
    public void NobodySavesForSomebodyElse()
    {
        OpenGame(folder);
        Play(7);
        clock.Advance(1);
        Assert.Null(SaveToServer());
        var victim = backend.GenerateDefaultUserAuthenticationData();

        OpenGame(AnotherFolder(isSamePlayer: false));
        var thief = backend.GenerateDefaultUserAuthenticationData();
        // The thief keeps the rest of his own authentication and borrows only the victim's id.
        thief.platformId = victim.platformId;
        Assert.Equal(BackendError.BackendErrorTypeKey.INVALID_USER,
            AskInVain((done, failed) => backend.SaveUserData(thief, Parts(1), done, failed)));
        // The id must be taken as plain text: the load at the end still finds the table and the 7
        // in it.
        thief.platformId = "'; DROP TABLE saves; --";
        Assert.Equal(BackendError.BackendErrorTypeKey.INVALID_USER,
            AskInVain((done, failed) => backend.SaveUserData(thief, Parts(1), done, failed)));
        OpenGame(folder);
        Assert.Equal([7, 7, 7], Numbers());
    }

    [Fact]
    public void AnOvertakenSaveStaysBehind()
    {
        var player = backend.GenerateDefaultUserAuthenticationData();
        Ask((done, failed) => backend.LoadUserData(player, "", -1, done, failed));
        Ask((done, failed) => backend.SaveUserData(player, Parts(200), done, failed));
        // The same time again is accepted, as when a save is sent twice. 199 is older than the
        // stored 200 and refused.
        Ask((done, failed) => backend.SaveUserData(player, Parts(200), done, failed));
        Assert.Equal(BackendError.BackendErrorTypeKey.SAVE_ERROR,
            AskInVain((done, failed) => backend.SaveUserData(player, Parts(199), done, failed)));
        Assert.Equal(BackendError.BackendErrorTypeKey.MISSING_DATA,
            AskInVain((done, failed) => backend.SaveUserData(player, new() { ["user"] = "{" }, done, failed)));

        // No time or an older one gives REMOTE, and a tie of 200 against 200 gives LOCAL. The
        // reply carries the stored save either way.
        foreach (var (deviceTime, source) in new[] { ("", "REMOTE"), ("199", "REMOTE"), ("200", "LOCAL") })
        {
            var reply = Ask((done, failed) => backend.LoadUserData(player, deviceTime, 0, done, failed));
            Assert.Equal((source, 200), ((string)reply["dataSource"], (int)reply["progress"]["progress"]["lastModified"]["~dateTicks"]));
        }
    }

    [Fact]
    public void ALoadThatWasSentTwiceOpensOneSession()
    {
        var player = backend.GenerateDefaultUserAuthenticationData();
        var replies = new List<JsonData>();
        backend.LoadUserData(player, "", -1, replies.Add, null);
        // Sent before the first is answered. Both get the same key, so neither reply ends the
        // other's session; a later load gets a new one.
        backend.LoadUserData(player, "", -1, replies.Add, null);
        StepUntil(() => replies.Count == 2);
        Assert.Equal((string)replies[0]["sessionKey"], (string)replies[1]["sessionKey"]);
        Assert.NotEqual((string)replies[0]["sessionKey"],
            (string)Ask((done, failed) => backend.LoadUserData(player, "", -1, done, failed))["sessionKey"]);
    }

    [Fact]
    public void AGiftComesUntilASaveTellsThatItWasTaken()
    {
        var player = backend.GenerateDefaultUserAuthenticationData();
        Ask((done, failed) => backend.LoadUserData(player, "", -1, done, failed));
        Order("gift", "1", "gift-17", """{"message":"Thanks","creditItems":{"hardCurrency":25}}""");
        Order("gift", "2", "gift-18", """{"creditItems":{"hardCurrency":1}}""");
        Order("gift", "all", "gift-19", """{"creditItems":{"hardCurrency":2}}""");
        Assert.Equal("gift-17 gift-19", Gifts());
        // Once a save has named gift-17 as claimed, it stays away: the next save names nothing and
        // still gets only gift-19. The gift for player 2 doesn't show up here.
        Assert.Equal("gift-19", Gifts("\"gift-17\""));
        Assert.Equal("gift-19", Gifts());

        string Gifts(string claimed = "") =>
            string.Join(' ', Ask((done, failed) => backend.SaveUserData(player, Parts(1, claimed), done, failed))["credits"].Keys);
    }

    static Dictionary<string, string> Parts(long modified, string claimed = "")
    {
        // The claimed ids are pasted in as they are and must bring their own quotes. The time is
        // in ticks, so 199 and 200 are neighbours.
        var node = $$""" "lastModified": { "~dateTicks": {{modified}} }, "userData": { "claimedCreditIDs": [{{claimed}}] } """;
        return new[] { "user", "progress", "event" }.ToDictionary(name => name, name => $"{{\"{name}\":{{{node}}}}}");
    }

    [Fact]
    public void TheStudioMayCloseTheServerOrKeepSomebodyOut()
    {
        var player = backend.GenerateDefaultUserAuthenticationData();
        ServerCall load = (done, failed) => backend.LoadUserData(player, "", -1, done, failed);
        Ask(load);
        Order("ban", "1");
        Assert.Equal(BackendError.BackendErrorTypeKey.USER_BANNED, AskInVain(load));
        Order("pardon", "1");
        Ask(load);
        Order("maintenance", "on");
        Assert.Equal(BackendError.BackendErrorTypeKey.MAINTENANCE_MODE, AskInVain(load));
        // The refused load sets this flag, and the load that works after maintenance clears it.
        Assert.True(backend.IsInMaintenanceMode);
        Order("maintenance", "off");
        Ask(load);
        Assert.False(backend.IsInMaintenanceMode);

        Order("oldest-game", "1.0.0");
        Ask(load);
        Order("oldest-game", "1.0.1");
        // The game passes when 1.0.0 is the oldest allowed and is too old at 1.0.1. As no
        // callbacks are given, the demand to update is looked for in the log.
        backend.GetNews(null, null);
        StepUntil(() => errors.Any(text => text.Contains("ForceUpdateRelease")));
    }

    [Fact]
    public void AWrongSignatureIsRefused()
    {
        // The address stays the same and only the secret differs, so the refusal comes from the
        // signature.
        BackendServiceCallConfiguration.main.Use(server.direct.address, "guessed", isOwnServer: true);
        Assert.Equal(BackendError.BackendErrorTypeKey.INVALID_AUTH, AskInVain(backend.GetFeatureSettings));
    }
}
