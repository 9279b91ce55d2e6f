/*
 * Asks a fresh server for what the client needs at start, without opening a store first. The time
 * must equal Start, which shows that the server goes by the test's clock.
 */
namespace Gildenrow.Tests;

public class StartUpTests : ServerTest
{
    [Fact]
    public void TheLoadingScreenGetsItsAnswers()
    {
        Assert.Equal("local-1", (string)Ask(backend.GetServerMetadata)["serverVersion"]);
        Assert.Equal("1.0.0", (string)Ask((done, failed) => backend.GetAssetVersion(PlayerID.GetPlayerID(), done, failed))["assetVersion"]);
        Assert.Equal(new DateTimeOffset(Start).ToUnixTimeSeconds(), (long)Ask(backend.GetUnixTimeStamp)["unixTime"]);
        Assert.True((bool)Ask(backend.GetFeatureSettings)["seasonPassEnabled"]);
        Assert.Empty(errors);
    }
}
