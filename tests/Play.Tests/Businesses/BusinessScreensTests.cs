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
        foreach (var name in new[] { "orrins-cart", "milk-float", "street-organ" })
            player.currentUserDataProgress!.AddRepeater(new Repeater(DataManager.instance.allCharacterDatas.First(c => c.name == name)), false, "", "");
        player.seasonIndex = 4;
        player.currentUserDataProgress!.liquors = 1250;
        _game.Play(1);
        var trade = RuntimeTradeData.Create(DataManager.instance.allCharacterDatas.First(c => c.name == "dakko"), false, 100, UserData.Currency.Liquor, null, 4, UserData.Currency.None, Owned("noodle-cart").businessData);
        UserDataService.instance.tradeState!.currentTradeData = trade;
        TradeService.instance!.RefreshTrades();
        Console.WriteLine(_game.Run("tap businesses\nwait 1\ntap close\nwait 1\nscroll -20\nwait 2\ntap collector-1/collect\nwait 1\npicture /tmp/shots/scr/m1.png\ntap quay-3/quay-3-trade\nwait 1\npicture /tmp/shots/scr/m2.png\ntap yes\nwait 1\npicture /tmp/shots/scr/m3.png\ntap ok\nwait 1\npicture /tmp/shots/scr/m4.png"));
        Console.WriteLine(player.dazeVodaz + " " + player.softCurrency);
    }
}
