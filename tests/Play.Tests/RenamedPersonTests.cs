/*
 * Opens a stored data folder and looks for one person under her present name in the places that
 * refer to her: the characters, the cards, the costumes and the chosen avatar. It runs once with
 * the local files and once after deleting them, so that the server's copy has to give the same
 * result.
 */
using System.IO;

namespace Gildenrow.Tests;

/// <summary>
/// A data folder from before Madame Tariff got her name. She lives in its street, has cards there and is the player's face.
/// </summary>
public sealed class RenamedPersonTests()
    : WholeGame(Path.Combine(Content.Folders.FindRoot(), "tests/Play.Tests/OlderFolders/2026-12-renamed"))
{
    const string She = "madame-tariff";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void She_moves_into_todays_game_with_all_that_is_hers(bool isServerAlone)
    {
        if (isServerAlone)
            Array.ForEach(Directory.GetFiles(folder, "local*Store.json"), File.Delete);
        clock.Advance((new DateTime(2026, 3, 4, 7, 0, 0) - Start).TotalSeconds);
        OpenGame();
        if (isServerAlone)
            Play("wait-for accept\nwait 2\ntap accept");
        // The map alone is not enough, because the asserts below also read the avatar list, which
        // has to be filled first.
        PlayUntil(() => ScreenManager.current?.currentScreenID == ScreenID.Map && AvatarService.current?.avatarDataList.Count > 0);

        // Single fails on two matches as well as on none, so a person who was doubled would show
        // here.
        var owned = Assert.Single(player.characters!, person => person.dataName == She);
        Assert.Equal("Madame Tariff", owned.GetDisplayName());
        Assert.Equal(7, progress.cards.GetCardAmount(She));
        Assert.Contains(progress.costumes, costume => costume.GetDataAsset()?.GetDataName() == She + "--everyday");
        Assert.Equal(She, AvatarService.instance.GetEquippedAvatarId());
        Assert.True(AvatarService.instance.GetAvatarData(She)!.IsUnlocked());
        Assert.Empty(errors);
    }
}
