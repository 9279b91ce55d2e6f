/*
 * Checks the product catalogue, which the server gathers from promotions.json, and the day a
 * player was created, both asked for through the client.
 */
using System.IO;

namespace Gildenrow.Tests;

public class StoreTests : ServerTest
{
    public StoreTests()
    {
        OpenStore(folder, new BackendServiceCallStoreWrapper());
        Load();
    }

    static RemoteStoreConfig Catalogue() =>
        RemoteStoreProductsJsonParser.Parse(Ask((onComplete, onError) => backend.GetRemoteStoreProductSettings(onComplete, onError)));

    [Fact]
    public void TheCatalogueNamesEachProductOfThePromotionsOnce()
    {
        var promotions = Path.Combine(contentFolder, "server", "promotions.json");
        // The running server notices the change, and a missing file means an empty catalogue, not
        // an error.
        File.Delete(promotions);
        Assert.Empty(Catalogue());
        File.WriteAllText(promotions,
            """{"a": [{"productId": "z"}, {"productId": null}, {"b": {"productId": "m"}}, {"productId": "z"}]}""");
        // Ids are found at any depth; null is skipped, the second z is dropped and the rest comes
        // sorted.
        Assert.Equal(["m", "z"], Catalogue().Select(product => product.productId));
        Assert.Equal(["CA"], Catalogue().internationalCountryCodes);
    }

    [Fact]
    public void APlayerLearnsOnlyTheirOwnFirstDay()
    {
        // The clock moves on so that the creation time cannot be mistaken for the current one.
        clock.Advance(1000);
        var reply = Ask((onComplete, onError) => backend.GetCreatedTimestamp(store.uid, onComplete, onError));
        Assert.Equal(new DateTimeOffset(Start).ToUnixTimeSeconds(), (long)reply["createdTS"]);
        Assert.Equal(BackendError.BackendErrorTypeKey.INVALID_USER,
            AskInVain((onComplete, onError) => backend.GetCreatedTimestamp(store.uid + "1", onComplete, onError)));
    }
}
