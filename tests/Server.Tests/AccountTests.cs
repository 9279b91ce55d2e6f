/*
 * Asks the server's account functions directly, without playing the game. A ServerCall does
 * nothing until Ask runs it and expects success, or AskInVain runs it and returns the type of the
 * error. Who is asking depends on the last On, which switches the data folder and the store that
 * the calls read. The constructor gives "a" and "b" a saved street each, with the uids 1 and 2,
 * and lets "a" sign in to the account; linking a street to it is left to the tests.
 */
using System.IO;
using System.Net.Http;
using System.Security.Cryptography;
using System.Text;
using static Gildenrow.BackendError.BackendErrorTypeKey;

namespace Gildenrow.Tests;

/// <summary>Two devices, "a" and "b", each with a street of its own, and one account that "a" holds.</summary>
public class AccountTests : ServerTest
{
    const string Service = "playservices";

    readonly string _code = AccountCodes.Make();
    readonly string _account;

    public AccountTests()
    {
        // The achievements that the server knows: "season-3" is accepted, "season-99" is refused.
        File.WriteAllText(contentFolder + "/server/achievements.json", """{ "ids": ["season-2", "season-3"] }""");
        foreach (var (name, coins) in new[] { ("a", 85), ("b", 10) })
        {
            On(name);
            // The first load creates the player, so the order of the names decides the uids: "a"
            // becomes 1, "b" 2, and a later "c" 3.
            Ask(Loading());
            Ask(Saving(coins));
        }
        On("a");
        _account = SignIn(_code);
    }

    static string device => PlayerID.GetPlayerID();

    /// <summary>
    /// A known name finds its folder again, as CreateDirectory leaves an existing one alone. The
    /// store starts afresh, so SignIn and LoadBy belong after this call.
    /// </summary>
    void On(string name)
    {
        Machine.dataFolder = Directory.CreateDirectory(folder + name).FullName;
        GenericStore.ResetInstance();
    }

    static string SignIn(string code) => (string)Ask((done, failed) => backend.SignInToAccount(code, done, failed))["gameServiceId"];
    static void LoadBy(string account) => (store.loadDataUsingGameServiceID, store.gameServicesID) = (true, account);

    /// <summary>
    /// Given a date, the call speaks for a device with a save of its own, and the server may leave
    /// the choice open: "5" yields UNDECIDED, no argument REMOTE.
    /// </summary>
    static ServerCall Loading(string savedAt = "") => (done, failed) =>
        backend.LoadUserData(backend.GenerateDefaultUserAuthenticationData(), savedAt, 0, done, failed);

    /// <summary>
    /// The days move only lastModified; lastActiveTime stays at Start. The tests read back the
    /// coins, the season 3 and the liquors, of which 1250.5 is told as 1250.
    /// </summary>
    static ServerCall Saving(int coins, double daysAhead = 0) => (done, failed) => backend.SaveUserData(backend.GenerateDefaultUserAuthenticationData(), new()
    {
        ["user"] = $$"""{"user": {"lastModified": {"~dateTicks": {{Start.AddDays(daysAhead).Ticks}} }, "userData": {"dazeVodaz": {{coins}}.0} } }""",
        ["progress"] = $$"""
            {"progress": {"season": 3, "liquors": 1250.5, "lastActiveTime": {"~dateTicks": {{Start.Ticks}} } } }
            """,
        ["event"] = """{"event": {} }""",
    }, done, failed);

    /// <summary>
    /// The device is read when the call runs, not when it is built, so these act for whichever
    /// device is on at that moment.
    /// </summary>
    ServerCall details => (done, failed) => backend.GetGameServiceDetails(_account, Service, device, done, failed);
    ServerCall add => (done, failed) => backend.AddGameServicesID(_account, Service, device, done, failed);
    ServerCall move => (done, failed) => backend.UpdateGameServiceIDUser(_account, Service, device, done, failed);
    ServerCall remove => (done, failed) => backend.RemoveGameServicesID(_account, device, done, failed);
    ServerCall achievements => (done, failed) => backend.GetAchievements(_account, done, failed);
    ServerCall Achieving(string id) => (done, failed) => backend.AddAchievement(_account, id, done, failed);

    /// <summary>
    /// Tells whose street was loaded, how it was found and which save counts: "1 GAME_SERVICE
    /// REMOTE" is the street of "a", reached through the account.
    /// </summary>
    static string Told(JsonData load) => $"{load["user"]["uid"]} {load["loadedFrom"]} {load["dataSource"]}";

    /// <summary>
    /// Expects "a" to be on, since its street is the one linked, and leaves "b" on.
    /// </summary>
    void LinkAndFollowOnB()
    {
        Ask(add);
        On("b");
        SignIn(_code);
        LoadBy(_account);
    }

    [Fact]
    public void ADeviceThatFollowsTheAccountSeesItsFriendsStreets()
    {
        LinkAndFollowOnB();
        Ask(Loading());
        Ask((done, failed) => backend.AskFriendsNetwork("connect", done, failed, ("permissions", "public_profile,user_friends")));
        var friends = Ask((done, failed) => backend.AskFriendsNetwork("friends", done, failed))["data"].elements;

        // The ids from the friends' list are passed on as they came; equal counts mean that no
        // friend was left out.
        var streets = Ask((done, failed) => backend.GetFriendsList(device, friends.Select(friend => (string)friend["id"]), done, failed));
        Assert.Equal(friends.Count, streets["friendInfo"].Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnIdOpensNothingWithoutItsKey(bool isOverNetwork)
    {
        if (isOverNetwork)
            Listen();
        Ask(add);
        // Taken while "a" is on. Sent from "b" it carries the right id with the wrong key.
        var victim = backend.GenerateDefaultUserAuthenticationData();
        On("b");
        Assert.Equal(INVALID_USER, AskInVain((done, failed) => backend.LoadUserData(victim, "", 0, done, failed)));
        foreach (var call in new[] { details, add, move, remove, achievements, Achieving("season-2") })
            Assert.Equal(WRONG_USER, AskInVain(call));
        LoadBy(_account);
        // "b" knows the account's id but never signed in with the code, so it gets its own street
        // 2 instead of the linked 1.
        Assert.Equal("2 DEVICE REMOTE", Told(Ask(Loading())));

        On("a");
        WebRequest.transport = new HttpMessageInvoker(new WithoutKey { InnerHandler = server.direct.transport });
        BackendServiceCallConfiguration.main.Use(server.direct.address, server.settings.secret, isOwnServer: true);
        Assert.Equal(INVALID_USER, AskInVain(Loading()));
        // A new device may load without a key, but can't sign in to an account.
        On("older-game");
        Ask(Loading());
        Assert.Equal(INVALID_USER, AskInVain((done, failed) => backend.SignInToAccount(_code, done, failed)));
    }

    sealed class WithoutKey : DelegatingHandler
    {
        protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, System.Threading.CancellationToken cancel)
        {
            // Remove returns false if the header wasn't there, so this also proves that the game
            // sends the key.
            Assert.True(request.Headers.Remove("Device-Key"));
            return base.SendAsync(request, cancel);
        }
    }

    [Fact]
    public void TheIdFollowsFromTheCodeAndNoSecretIsStored()
    {
        var capitals = _code.Replace("-", "");
        // The id is the first 20 hex digits, or 10 bytes, of the SHA-256 of the code without its
        // hyphens. The next check shows that small letters and missing hyphens make no difference.
        Assert.Equal(Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(capitals)))[..20], _account);
        Assert.Equal(_account, SignIn(capitals.ToLowerInvariant()));
        // The last of these swaps the first letter for "B" if it is an "A", otherwise for "A", so
        // it differs from the real code whatever that is.
        foreach (var wrong in new[] { "", _code[..^1], "O" + _code[1..], (_code[0] == 'A' ? "B" : "A") + _code[1..] })
            Assert.Equal(MISSING_PARAMETERS, AskInVain((done, failed) => backend.SignInToAccount(wrong, done, failed)));

        Stop();
        // Latin1 turns each byte into one character, so a binary file can be searched like text.
        // That the account's id is found shows that the search works.
        var stored = string.Concat(Directory.GetFiles(serverFolder).Select(file => File.ReadAllText(file, Encoding.Latin1)));
        StartServer();
        Assert.Contains(_account, stored);
        Assert.DoesNotContain(new[] { _code, capitals, Installation.key }, stored.Contains);
    }

    [Fact]
    public void AStreetHasOneAccountAndAnAccountOneStreet()
    {
        // "a" holds the account, but no street is linked yet. Not holding it gives WRONG_USER
        // instead, as at the end of this test.
        Assert.Equal(INVALID_GAME_SERVICE_ID, AskInVain(details));
        Ask(add);
        Assert.Equal(LINK_EXISTS, AskInVain(add));

        On("b");
        SignIn(_code);
        var street = Ask(details);
        string[] keys = ["gameServiceUID", "gameServiceSeason", "gameServiceLastPlayed", "gameServiceDazevodaz", "gameServiceLiquor"];
        Assert.Equal(["1", "3", "02/03/2026 08:00:00", "85", "1250"], keys.Select(key => street[key].ToString()));
        // The account already has street 1, so "b" can't add its own; it has to move the link,
        // which then shows uid 2 and 10 coins.
        Assert.Equal(USE_LINK_FAILED, AskInVain(add));
        Ask(move);
        Assert.Equal(("2", 10), ((string)Ask(details)["gameServiceUID"], (int)Ask(details)["gameServiceDazevodaz"]));

        var another = SignIn(AccountCodes.Make());
        // Linking street 2 to another account takes it from the first, which is left without a
        // street until "a" adds its own again.
        Ask((done, failed) => backend.AddGameServicesID(another, Service, device, done, failed));
        On("a");
        Assert.Equal(INVALID_GAME_SERVICE_ID, AskInVain(details));
        Ask(add);
        Ask(remove);
        // Removing a link that is already gone is no error.
        Ask(remove);
        Assert.Equal(INVALID_GAME_SERVICE_ID, AskInVain(details));
        Ask(backend.SignOutOfAccount);
        Assert.Equal(WRONG_USER, AskInVain(details));
    }

    [Fact]
    public void AStreetWhoseDateWasOnceAheadTellsWhenItWasReallyPlayed()
    {
        Ask(Saving(85, daysAhead: 700));
        Ask(add);
        Assert.Equal("02/03/2026 08:00:00", (string)Ask(details)["gameServiceLastPlayed"]);
    }

    [Fact]
    public void AStreetWithoutASaveIsDescribedAsNew()
    {
        On("c");
        Ask(Loading());
        SignIn(_code);
        Ask(add);
        // A street without a save tells the time of the question: the answer is a minute after
        // Start, not the moment the player was created.
        clock.Advance(60);
        var street = Ask(details);
        Assert.Equal("3 0 02/03/2026 08:01:00",
            $"{street["gameServiceUID"]} {street["gameServiceLiquor"]} {street["gameServiceLastPlayed"]}");
    }

    [Fact]
    public void AHeldAccountMeansItsStreetAndThePlayerChoosesBetweenTwoSaves()
    {
        LinkAndFollowOnB();
        // Holding a linked account ends the session of the device's own street. Saving works again
        // after a load, and then goes to street 1, where "a" finds the 99.
        Assert.Equal(INVALID_USER, AskInVain(Saving(11)));
        Assert.Equal("1 GAME_SERVICE UNDECIDED", Told(Ask(Loading("5"))));
        Assert.Equal("1 GAME_SERVICE REMOTE", Told(Ask(Loading())));
        Ask(Saving(99));
        Ask((done, failed) => backend.MakeUserServiceCall("player/save", backend.GetConnectorID(), "", done, error =>
        {
            // Only the session of the account's street gets as far as the missing save.
            Assert.Equal(MISSING_DATA, error.type);
            done(JsonData.NewObject());
        }));

        On("a");
        Assert.Equal(99, (int)Ask(details)["gameServiceDazevodaz"]);
        Ask(remove);
        On("b");
        // With the link gone, "b" is back on its own street.
        Assert.Equal("2 DEVICE UNDECIDED", Told(Ask(Loading("5"))));
    }

    [Theory]
    [InlineData("1")]
    [InlineData("2")]
    public void ABanOnEitherStreetKeepsThePlayerOut(string uid)
    {
        LinkAndFollowOnB();
        Ask(Loading());
        // For "b", 1 is the account's street and 2 its own. A ban on one of them stops both saving
        // and loading.
        Order("ban", uid);
        Assert.Equal((USER_BANNED, USER_BANNED), (AskInVain(Saving(1)), AskInVain(Loading())));
    }

    [Fact]
    public void AchievementsFollowTheAccountUntilItIsDeletedWithBothStreets()
    {
        Ask(Achieving("season-3"));
        // Earning it twice is no error and leaves one entry in the list.
        Ask(Achieving("season-3"));
        Assert.Equal(MISSING_PARAMETERS, AskInVain(Achieving("season-99")));
        LinkAndFollowOnB();
        Assert.Equal("""["season-3"]""", Ask(achievements)["achievements"].ToJson());

        Ask(Loading());
        Ask(backend.RequestAccountDeletion);
        // A repeated request succeeds too. It comes from "b", yet the street of "a" has to go as
        // well, or the tables below would not be empty.
        Ask(backend.RequestAccountDeletion);
        Assert.Equal("STATUS_DONE", (string)Ask(backend.RequestAccountDeletionStatus)["status"]);
        using var database = new Database(serverFolder);
        Assert.All(new[] { "players", "saves", "links", "holds", "achievements" },
            table => Assert.Empty(database.Read($"SELECT 1 FROM {table}", static _ => true)));
    }

    [Fact]
    public void ADatabaseFromBeforeTheAccountsKeepsItsPlayers()
    {
        Stop();
        // The server is stopped while its tables are dropped, and the database is closed before it
        // starts again. The load of "a" then has to pass although no key is stored for it.
        using (var database = new Database(serverFolder))
            database.Run("DROP TABLE deviceKeys; DROP TABLE holds; DROP TABLE links; DROP TABLE achievements");
        StartServer();
        Assert.Equal("1 DEVICE REMOTE", Told(Ask(Loading())));
    }
}
