/*
 * Checks how an installation gets and keeps its identifier, how it picks its stage server from the
 * build's manifest, and how one answer reaches several listeners. The identifier belongs to the
 * data folder, so the first test moves Machine.dataFolder to act as another installation.
 */
using System.IO;

namespace Gildenrow.Tests;

public class IdentityTests : GameTest
{
    [Fact]
    public void EveryInstallationIsSomebodyElseAndStaysWhoItIs()
    {
        var first = PlayerID.GetPlayerID();
        Assert.Matches("^[0-9a-f]{32}$", first);
        Preferences.DeleteAll();
        // With the preferences gone, the identifier has to come from the data folder.
        Assert.Equal(first, PlayerID.GetPlayerID());

        Machine.dataFolder = Path.Combine(folder, "another");
        Assert.NotEqual(first, PlayerID.GetPlayerID());
        File.Copy(Path.Combine(folder, "installation.txt"), Path.Combine(folder, "another", "installation.txt"), overwrite: true);
        Machine.dataFolder = folder;
        Assert.Equal(first, PlayerID.GetPlayerID());
    }

    [Fact]
    public void TheLoadingScreenHearsOnceOfTheAdvertisingId()
    {
        var answers = 0;
        PlayerID.CacheAdvertisingID(_ => answers++);
        Step(frames: 3);
        Assert.Equal((1, ""), (answers, PlayerID.GetAdvertisingID()));
    }

    /// <summary>
    /// The index counts from zero, so "2" is the third address. Text that is no number and an index
    /// past the end both give the first.
    /// </summary>
    [Theory]
    [InlineData("2", "second")]
    [InlineData("abc", "first")]
    [InlineData("7", "first")]
    public void TheBuildNamesItsServer(string index, string address)
    {
        ManifestInfo.SetPair(ManifestInfoHelper.STAGE_SERVER_INDEX, index);
        Assert.Equal(
            address, BackendServiceCallConfiguration.StageAddress(["first", "between", "second"], ManifestInfoHelper.stageServerIndex));
        ManifestInfo.Clear();
    }

    [Fact]
    public void OneAnswerServesAllWhoAsked()
    {
        var heard = new List<string>();
        var request = new AsyncServiceRequest<string, string>();
        // This listener adds another while the answer is being handed out. The new one must not
        // hear "yes" but wait, and so it gets the later "no".
        request.AddListener(answer => { heard.Add("first " + answer); request.AddListener(heard.Add, heard.Add); }, heard.Add);
        request.AddListener(answer => heard.Add("second " + answer), heard.Add);
        request.Success("yes");
        Assert.Equal(["first yes", "second yes"], heard);
        Assert.True(request.HasPendingRequest());
        request.Error("no");
        Assert.Equal("no", heard[^1]);
    }
}
