/*
 * Checks how BackendServiceCallStoreWrapper.Read turns a server reply into a selection, a load
 * method and a root of nodes, and which replies it must reject by throwing. User and Progress are
 * JSON fragments without outer braces, and each test joins them into a complete reply. The last
 * test is separate and covers the save lock in GameSettings.
 */
namespace Gildenrow.Tests;

/// <summary>What the server may answer to a load. Half a save must never pass for its copy.</summary>
public class RemoteReplyTests : SaveTest
{
    const string User = """ "user":{"uid":"7","user":{"~type":"User","~guid":"1","isNew":false}} """;
    const string Progress = """ "progress":{"progress":{"~type":"UserProgressData","~guid":"2","cash":5.0}} """;

    /// <summary>
    /// dataSource counts only in its exact spelling: "remote" is as good as absent and gives
    /// UNDECIDED. An event marked ~null still counts as a node, hence 3, while a user member
    /// without its inner user object gives none.
    /// </summary>
    [Theory]
    [InlineData(User + "," + Progress, GSSelectionType.UNDECIDED, 2)]
    [InlineData(User + "," + Progress + """ ,"dataSource":"REMOTE" """, GSSelectionType.REMOTE, 2)]
    [InlineData(User + "," + Progress + """ ,"dataSource":"remote" """, GSSelectionType.UNDECIDED, 2)]
    [InlineData(User + "," + Progress + """ ,"event":{"event":{"~null":true}} """, GSSelectionType.UNDECIDED, 3)]
    [InlineData(""" "user":{"uid":"7"} """, GSSelectionType.UNDECIDED, 0)]
    public void AReplyIsRead(string members, GSSelectionType selection, int nodes)
    {
        var (read, method, root) = BackendServiceCallStoreWrapper.Read(JsonData.Parse("{\"loadedFrom\":\"DEVICE\"," + members + "}"));
        Assert.Equal((selection, LoadMethod.DEVICE, nodes), (read, method, root.data.Count));
    }

    /// <summary>
    /// In turn: a progress member without its node, a type nobody knows, an unknown loadedFrom and
    /// a missing one. Each must throw, since returning the readable half would let it replace a
    /// full save.
    /// </summary>
    [Theory]
    [InlineData("""{"loadedFrom":"DEVICE", """ + User + ""","progress":{}}""")]
    [InlineData("""{"loadedFrom":"DEVICE", """ + User + ""","progress":{"progress":{"~type":"Stranger","~guid":"3"}}}""")]
    [InlineData("""{"loadedFrom":"ELSEWHERE", """ + User + "}")]
    [InlineData("{" + User + "}")]
    public void AMalformedReplyIsNoCopy(string reply) =>
        Assert.ThrowsAny<Exception>(() => BackendServiceCallStoreWrapper.Read(JsonData.Parse(reply)));

    /// <summary>
    /// Blocks are held by name, so releasing "story" leaves the one from "boss" in force. The plain
    /// property can also set and lift a block once no named one remains.
    /// </summary>
    [Fact]
    public void SavingStaysBlockedWhileAnybodyBlocksIt()
    {
        var settings = new GameSettings();
        settings.BlockSaving("story");
        settings.BlockSaving("boss");
        settings.ReleaseSaving("story");
        Assert.True(settings.blockSaving);
        settings.ReleaseSaving("boss");
        Assert.False(settings.blockSaving);
        settings.blockSaving = true;
        settings.blockSaving = false;
        Assert.False(settings.blockSaving);
    }
}
