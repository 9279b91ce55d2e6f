/*
 * Moves players between two servers and several device folders, and checks which street survives.
 * Use picks the server and On the folder for the game that is opened next; Earn leaves a
 * recognisable number of coins in a save, and these numbers later tell the streets apart. The
 * helpers close the game where a test has to switch, since a running game keeps the street it has
 * loaded.
 */
using System.IO;
using Gildenrow.Server;
using static Gildenrow.Tests.Accounts.Account;

namespace Gildenrow.Tests.Accounts;

/// <summary>One folder is played with its own server and with a common one, which other folders use too.</summary>
public sealed class VisitTests : WholeGame
{
    readonly GameServer _home, _common;

    public VisitTests()
    {
        (_home, _common) = (Open("home"), Open("common"));

        GameServer Open(string name) => new(folder + name, Machine.contentFolder, new GameTime(), Log.Error);
    }

    public override void Dispose()
    {
        // The base is disposed first, so the servers outlast whatever it still does with them.
        base.Dispose();
        foreach (var server in (GameServer[])[_home, _common])
            server.DisposeAsync().AsTask().Wait();
    }

    /// <summary>
    /// Address, secret, tested endpoint and network door must change together, or the game would
    /// look for one server and reach the other.
    /// </summary>
    static void Use(GameServer server, bool isOwn)
    {
        var (address, door) = server.direct;
        BackendServiceCallConfiguration.main.Use(address, server.settings.secret, isOwn);
        ConnectionTester.endpoints = [address];
        UseNetwork(door);
    }

    /// <summary>
    /// Leaves a closed game on the common server and returns its account code, which is read before
    /// Close.
    /// </summary>
    string BeginOnCommon(string device, int earned)
    {
        Use(_common, isOwn: false);
        On(device);
        PlayFirstStart();
        coins = earned;
        SignInAnew();
        var shown = code;
        Close();
        return shown;
    }

    void Visit(string typed)
    {
        SignInWith(typed);
        Tap("remote-choose", "LinkDeviceSuccessDialog/ok");
        Arrive();
    }

    void Earn(int sum)
    {
        Arrive();
        coins = sum;
        Play(180);
        Close();
        clock.Advance(3600);
    }

    /// <summary>
    /// The first number is the server's street, the second the one in this folder; the tap then
    /// keeps the server's.
    /// </summary>
    void AssertAsked(int there, int here) => Play("wait-for saves/remote-choose 30\nwait 4\n"
        + $"expect saves/remote-daze-coins {there}\nexpect saves/local-daze-coins {here}\ntap saves/remote-choose");

    // The first street of every server has the number 1.
    [Fact]
    public void Who_visited_a_street_on_another_server_is_asked_at_home_before_it_takes_the_place_of_his_own()
    {
        var typed = BeginOnCommon("a", 85);
        Use(_home, isOwn: true);
        On("b");
        PlayFirstStart();
        Earn(500);
        Use(_common, isOwn: false);
        OpenGame();
        Arrive();
        Visit(typed);
        Assert.Equal(85, coins);
        Close();

        Use(_home, isOwn: true);
        OpenGame();
        // Home still has the 500 earned there, while the folder holds the 85 brought from the
        // visit.
        AssertAsked(500, 85);
        Arrive();
        Assert.Equal(500, coins);
    }

    [Fact]
    public void An_evening_without_the_common_server_is_not_lost_to_what_was_played_there_meanwhile()
    {
        var typed = BeginOnCommon("a", 85);
        On("b");
        PlayFirstStart();
        Visit(typed);
        Close();

        Use(_home, isOwn: true);
        On("a");
        OpenGame();
        Earn(300);
        Use(_common, isOwn: false);
        On("b");
        OpenGame();
        Earn(90);

        On("a");
        OpenGame();
        // Device b left 90 on the common server while a earned 300 at home, so neither may vanish
        // unasked.
        AssertAsked(90, 300);
    }

    // Its folder is synchronised with the other computer's, but slowly.
    [Fact]
    public void A_game_that_gives_way_to_another_computer_goes_on_with_the_newest_street_of_the_common_server()
    {
        BeginOnCommon("there", 85);
        // The copy goes where On("here") will look, so both computers begin with the same account.
        CopyFolder(Machine.dataFolder, folder + "gildenrow-here");
        OpenGame();
        Earn(200);
        // Kept as text while the save holds 200; the next evening takes the server to 300.
        var older = Directory.GetFiles(Machine.dataFolder, "local*.json").ToDictionary(static file => Path.GetFileName(file)!, File.ReadAllText);
        OpenGame();
        Earn(300);

        UseNetwork(new NobodyThere());
        On("here");
        OpenGame();
        Arrive();
        Use(_common, isOwn: false);
        // The late synchronisation puts the 200 under the running game. After the ok it must show
        // neither these nor its own 85, but the server's 300.
        foreach (var (name, text) in older)
            File.WriteAllText(Path.Combine(Machine.dataFolder, name), text);
        Play(70);
        Tap("ok");
        Arrive();
        Assert.Equal(300, coins);
    }
}
