using System.IO;
using Gildenrow.Tests.Street;

namespace Gildenrow.Tests.Businesses;

/// <summary>The business screens, played by their real buttons in the shipped game.</summary>
public sealed class BusinessScreensTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("street").FullName;
    readonly StreetGame _game;

    public BusinessScreensTests() => _game = new StreetGame(Path.Combine(FindRoot(), "artifacts", "content"), _folder, new DateTime(2030, 5, 1, 9, 0, 0, DateTimeKind.Utc));

    static string FindRoot()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(at.FullName, "Gildenrow.slnx")))
            at = at.Parent!;
        return at.FullName;
    }

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_folder, true);
    }

    static UserData player => UserData.current!;

    static Business Owned(string name) => player.businesses!.First(business => business.dataName == name);

    void Play(string steps)
    {
        var answers = _game.Run(steps);
        Assert.DoesNotContain("fail", answers);
    }

    [Fact]
    public void Look()
    {
        player.currentUserDataProgress!.cash = 1e9;
        player.currentUserDataProgress!.liquors = 1250;
        player.dazeVodaz = 85;
        Owned("flower-stall").purchased = Owned("flower-stall").isBuilt = true;
        Owned("flower-stall").cardUpgradeLevel = Owned("flower-stall").businessData!.GetMaxLevel();
        Owned("bakery").purchased = Owned("bakery").isBuilt = true;
        Owned("bakery").cardUpgradeLevel = 2;
        Owned("noodle-cart").level = 37;
        UserDataService.instance.cards!.AddCards(Owned("noodle-cart").businessData!, 4, false);
        player.currentUserDataProgress.AddCharacter(new Character(DataManager.instance.allCharacterDatas.First(c => c.name == "tobben")), false, "", "");
        _game.Play(3);
        Console.WriteLine(_game.Run("tap businesses\nwait 1\npicture /tmp/shots/scr/m1.png\ntap noodle-cart/renovate\nwait 1\npicture /tmp/shots/scr/m2.png\ntap UpgradeBusinessDialog/renovate\nwait 1\npicture /tmp/shots/scr/m3.png\nwait 3\npicture /tmp/shots/scr/m4.png"));
    }
}
