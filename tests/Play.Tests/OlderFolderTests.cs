/*
 * Opens the game on a stored data folder and compares the player it finds with fixed numbers. The
 * same test runs with files and server together, with the files alone and with the server alone.
 * What is to be missing is taken away before the game opens, because opening decides where the
 * player is read from. Shared asserts then hold every source to the same street, people and cards.
 */
using System.IO;

namespace Gildenrow.Tests;

/// <summary>A data folder as the game of December 2026 left it, in season 3. It holds the names of what is saved: never write it anew.</summary>
public sealed class OlderFolderTests() : WholeGame(Path.Combine(Content.Folders.FindRoot(), "tests/Play.Tests/OlderFolders/2026-12"))
{
    public enum From { Both, FilesAlone, ServerAlone }

    [Theory]
    [InlineData(From.Both)]
    [InlineData(From.FilesAlone)]
    [InlineData(From.ServerAlone)]
    public void It_opens_with_everything_in_it(From source)
    {
        if (source == From.FilesAlone)
            UseNetwork(new NobodyThere());
        if (source == From.ServerAlone)
            Array.ForEach(Directory.GetFiles(folder, "local*Store.json"), File.Delete);
        // The clock is moved before the opening, so each run opens the folder at the same game
        // time.
        clock.Advance((new DateTime(2026, 3, 4, 6, 0, 0) - Start).TotalSeconds);
        OpenGame();
        // Without local files the game first asks for acceptance, and the map is not reached until
        // that is tapped.
        if (source == From.ServerAlone)
            Play("wait-for accept\nwait 2\ntap accept");
        PlayUntil(() => ScreenManager.instance?.currentScreenID == ScreenID.Map);

        var player = UserData.current!;
        Assert.Equal((2, 4), (player.seasonIndex, player.goal));
        Assert.Equal((91, 31), (player.softCurrency, player.GetCurrencyQuantity(UserData.Currency.DazeVodaz)));
        Assert.True(player.idleCurrency > 1e13);
        Assert.Equal(["flower-stall 107", "bakery 90", "barber-shop 83", "clock-workshop 64", "cider-house 11"],
            player.businesses!.Where(business => business.hasAutoCollect).Select(business => $"{business.dataName} {business.level}"));
        Assert.Equal("vossler 1, pimbo 3, dakko 3, mirelle 5, tobben 4, juna 5, ostwin 3, elwin 2, mossby 2, brida 2",
            string.Join(", ", player.characters!.Select(person => $"{person.dataName} {person.level}")));
        var cards = player.permanentUserDataProgress!.cards!;
        Assert.Equal((70, 23), (cards.GetCardAmount("mirelle"), cards.GetCardAmount("tobben")));
        // With the files alone nobody answers on the network, so neither a signed-in id nor an
        // empty error list can be expected.
        if (source != From.FilesAlone)
        {
            Assert.Equal("1", GenericStore.instance.uid);
            Assert.Empty(errors);
        }
    }
}
