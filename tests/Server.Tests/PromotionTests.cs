/*
 * Asks the server for offers through the client and reads the replies with the client's own
 * PromoParser. Season offers depend on the content and the season index that are sent, while
 * global campaigns depend on the clock and on the season in the stored save. The web shop's gift
 * is claimed by its route and then counted in the database.
 */
using System.Globalization;

namespace Gildenrow.Tests;

public class PromotionTests : ServerTest
{
    public PromotionTests()
    {
        OpenStore(folder, new BackendServiceCallStoreWrapper());
        Load();
    }

    /// <summary>
    /// The ids follow the index: index 1 gives 201 to 203 and index 7 gives 801 to 803. An index
    /// without offers gives an empty list, not an error.
    /// </summary>
    [Theory]
    [InlineData("MainGame", 0, "")]
    [InlineData("MainGame", 1, "201 202 203")]
    [InlineData("MainGame", 7, "801 802 803")]
    [InlineData("MainGame", 8, "")]
    [InlineData("MainGame", -3, "")]
    [InlineData("winter-fair-20260304", 0, "1")]
    [InlineData("summer-fair", 1, "")]
    public void EachSeasonAndTheFairHaveTheirOffers(string content, int seasonIndex, string ids)
    {
        var offers = PromoParser.ParseSeason(Ask((done, failed) => backend.GetSeasonPromo(content, seasonIndex, done, failed)))!;
        Assert.Equal(ids, string.Join(' ', offers.Select(offer => offer.promoUniqueId)));
        Assert.All(offers, offer => Assert.Equal(offer.promoUniqueId == 201 ? "promotion" : "", offer.plotPointIntro));
    }

    /// <summary>
    /// A start counts from its very minute and an end is already outside: the fair's 9100 still
    /// runs at 10:59 and is gone at 11:00, while 9000 goes on in town.
    /// </summary>
    [Theory]
    [InlineData(5, "2027-01-01 17:59", null, null)]
    [InlineData(2, "2027-01-01 18:00", null, null)]
    [InlineData(3, "2027-01-01 18:00", 9000, null)]
    [InlineData(3, "2027-01-09 12:00", 9000, 9100)]
    [InlineData(3, "2027-01-11 10:59", 9000, 9100)]
    [InlineData(3, "2027-01-11 11:00", 9000, null)]
    [InlineData(4, "2027-01-11 17:59", 9001, null)]
    [InlineData(4, "2027-01-11 18:00", null, null)]
    public void CampaignsRunByTheClockAndTheSavedSeason(int season, string time, int? inTown, int? atFair)
    {
        // The save is replaced directly in the database, and the connection is closed before the
        // client asks. Seasons are stored from zero, so season 3 is written as 2.
        using (var database = new Server.Database(serverFolder))
            database.Run(
                "INSERT OR REPLACE INTO saves (uid, modified, season, user, progress, event) VALUES ($uid, 1, $at, '{}', '{}', '{}')",
                ("$uid", long.Parse(store.uid)), ("$at", season - 1));
        clock.Advance((DateTime.Parse(time, CultureInfo.InvariantCulture) - Clock.utcNow).TotalSeconds);
        var reply = Ask((done, failed) => backend.GetGlobalPromo(done, failed));
        Assert.Equal(inTown, PromoParser.ParseGlobal(reply, UserData.Content.Permanent)?.promoUniqueId);
        Assert.Equal(atFair, PromoParser.ParseGlobal(reply, UserData.Content.TimeLimitedEvent)?.promoUniqueId);
    }

    [Fact]
    public void TheWebShopMakesOneGiftHoweverOftenItIsAsked()
    {
        static ServerCall Claim(string sku) => (done, failed) => backend.MakeUserServiceCall(
            "webshop/claim", backend.GenerateDefaultUserAuthenticationData(), done, failed, new() { ["sku"] = sku });
        Ask(Claim("welcome"));
        Ask(Claim("welcome"));
        // An unknown article is refused and leaves no gift behind, so the table holds just the one
        // from the two equal claims.
        Assert.Equal(BackendError.BackendErrorTypeKey.MISSING_PARAMETERS, AskInVain(Claim("everything")));
        using var database = new Server.Database(serverFolder);
        Assert.Single(database.Read("SELECT id FROM gifts", static row => row.GetString(0)));
    }
}
