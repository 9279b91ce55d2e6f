/*
 * Checks offers in the store from the reply or authored file to their expiry. Most tests build a
 * SeasonPromo from a piece of JSON with fixed goods and a duration of 3600 seconds, varying only
 * the fields in question. Others read whole replies, where one bad entry makes the parser return
 * null, or load authored settings from a bundle. Time comes from the test clock, so an offer ages
 * only when a test advances it.
 */
using System.Text;

namespace Gildenrow.Tests.Store;

public sealed class PromoTests : GameTest
{
    /// <summary>
    /// A property without the braces around it, so that it can be set into the object Offer puts
    /// together.
    /// </summary>
    const string Goods = """
        "contentsList": [{"rewardType": "softCurrency", "cardType": "", "gameType": "main", "dataId": "", "displayName": "", "count": 5}]
        """;

    public PromoTests() => new SceneObject("Services").Add<UserDataService>();

    static SeasonPromo Offer(string fields) =>
        new(new(JsonData.Parse($$"""{"promoUniqueId": 7, "duration": 3600, {{Goods}}, {{fields}} }""")), new());

    /// <summary>
    /// A cost of 0 is a price, but a missing or negative one isn't. An unknown currency is refused
    /// too, and a productId doesn't make up for a missing price. Whatever is refused stays in the
    /// state DEFAULT.
    /// </summary>
    [Theory]
    [InlineData(""" "purchaseType": "hardCurrency", "purchaseCost": 0, "productId": null """, true)]
    [InlineData(""" "purchaseType": "hardCurrency" """, false)]
    [InlineData(""" "purchaseType": "softCurrency", "purchaseCost": -1 """, false)]
    [InlineData(""" "purchaseType": "buttons", "purchaseCost": 5 """, false)]
    [InlineData(""" "productId": "pack" """, false)]
    [InlineData(""" "productId": "pack", "purchaseType": "hardCurrency" """, false)]
    public void Nothing_is_offered_without_a_sound_price(string fields, bool isOffered)
    {
        var promo = Offer(fields);
        Assert.Equal((isOffered, isOffered ? PromoRepoState.NEW : PromoRepoState.DEFAULT), (promo.IsActive(), promo.state));
    }

    [Fact]
    public void An_offer_lasts_from_its_presentation_and_a_bought_one_is_never_dismissed()
    {
        var promo = Offer(""" "purchaseType": "cash", "purchaseCost": 1 """);
        // 9000 seconds are longer than the duration, but the offer hasn't been activated: it is
        // neither expired nor has it time left.
        clock.Advance(9000);
        Assert.Equal((false, TimeSpan.Zero), (promo.IsExpired(), promo.GetTimeRemaining()));
        promo.controller.ActivatePromo(promo);
        clock.Advance(1800);
        // A second activation must not start the time anew: 3600 - 1800 leaves 30 minutes. The
        // 1801 seconds that follow bring the total to 3601, one past the end.
        promo.controller.ActivatePromo(promo);
        Assert.Equal(TimeSpan.FromMinutes(30), promo.GetTimeRemaining());
        clock.Advance(1801);
        Assert.True(promo.IsExpired());
        promo.SetState(PromoRepoState.PURCHASED);
        // PURCHASED is final here: dismissing the offer must not overwrite it.
        promo.controller.DismissPromo(promo);
        Assert.Equal(PromoRepoState.PURCHASED, promo.state);
    }

    /// <summary>
    /// The list itself is missing, one offer of two has no title, or a title is null. In each case
    /// the whole reply is given up, including any offer that could be read.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"promos": [{"title": "A", "promoUniqueId": 1}, {"promoUniqueId": 2}]}""")]
    [InlineData("""{"promos": [{"title": null, "promoUniqueId": 1}]}""")]
    public void One_invalid_offer_spoils_the_reply(string reply) => Assert.Null(PromoParser.ParseSeason(JsonData.Parse(reply)));

    /// <summary>
    /// The cooldown is read from a string of digits. A word, an entry without rewards or an empty
    /// cycle gives null and no exception.
    /// </summary>
    [Theory]
    [InlineData("""{"repeaterLevel": 1, "cooldownSeconds": "3600", "rewards": {"hardCurrency": 5}}""", 3600)]
    [InlineData("""{"repeaterLevel": 1, "cooldownSeconds": "soon", "rewards": {"hardCurrency": 5}}""", null)]
    [InlineData("""{"repeaterLevel": 1, "cooldownSeconds": 60}""", null)]
    [InlineData("", null)]
    public void Unreadable_repeater_values_are_none(string cycle, int? seconds) => Assert.Equal(seconds, RepeaterConfigurations.Read(
        JsonData.Parse($$"""{"repeaterConfigurations": {"hardCurrencyRepeater": {"rewardsPerCycle": [{{cycle}}]} } }"""))?.collectTime);

    [Fact]
    public void A_trial_offer_has_a_look_and_no_goods()
    {
        Assert.True(new TestPromoResponse() is { title: "##", purchaseCost: -1, mainItemCount: -1, productId: "", contentsList: [] });
        var sold = Offer(""" "title": "Parcel", "productId": "pack", "colour": "#f00" """).response;
        // Only the look is copied. The sold offer has the product "pack" and one item, but the
        // trial copy has an empty productId and no contents. The short colour #f00 is read as full
        // red.
        Assert.True(new TestPromoResponse(sold) is { title: "Parcel", color: { r: 1, g: 0 }, purchaseCost: 0, productId: "", contentsList: [] });
    }

    [Fact]
    public void Authored_offers_and_their_settings_load()
    {
        // The files set only a few fields. The values 5 and 20 checked below aren't among them, so
        // they must come from the types' own defaults.
        var bundle = Bundle.FromBytes("offers", BundleFile.Write(
        [
            ("parcel.asset", """{"type": "SeasonalPromoData", "_purchaseCurrencyType": "Liquor", "_eventMilestoneIndexTrigger": 2}"""u8
                .ToArray()),
            ("skin.asset", """{"type": "PromoSkinData", "_displaySubtitle": true}"""u8.ToArray()),
            ("town.asset", """{"type": "PromoConfigurationData", "_firstTimeBuyerPackSeason": 4}"""u8.ToArray()),
            ("weekend.asset", """{"type": "GlobalPromoConfigurationData", "fetchPromosOnTimer": false}"""u8.ToArray()),
        ]))!;
        var parcel = bundle.Load<SeasonalPromoData>("parcel")!;
        Assert.Equal((true, "Liquor"), (parcel.hasValidEventThresholdIndexTrigger, parcel.GetPromoAbResource().currencyType));
        Assert.True(bundle.Load<PromoSkinData>("skin")!.displaySubtitle);
        Assert.True(bundle.Load<PromoConfigurationData>("town") is { firstTimeBuyerPackSeason: 4, canShowPromoCheckIntervalSeconds: 5 });
        Assert.True(bundle.Load<GlobalPromoConfigurationData>("weekend") is { fetchPromosOnTimer: false, fetchFrequencyInMinutes: 20 });
    }

    /// <summary>
    /// A round trip wouldn't prove much, because applying the same keystream twice restores the
    /// text even when the keystream is wrong. A known answer does.
    /// </summary>
    [Fact]
    public void The_sign_up_cipher_is_the_published_one() =>
        Assert.Equal("BBF316E8D940AF0AD3", Convert.ToHexString(RC4.Encrypt(Encoding.ASCII.GetBytes("Key"), "Plaintext"u8.ToArray())));

    [Fact]
    public void A_subscription_without_goods_or_product_is_refused_by_name()
    {
        Assert.False(DataAsset.Create<SubscriptionData>("pigeons").CheckDataForNull());
        // Both gaps are reported, not just the first, and the second word of each message is the
        // name of what is missing.
        Assert.Equal(["AbstractCharacterDataForUnlocking", "RelatedStorePurchaseData"], errors.Select(static line => line.Split(' ')[1]));
    }

    [Fact]
    public void An_authored_offer_sells_at_the_till_and_leaves_its_end_in_an_old_save()
    {
        var data = new SeasonalPromoData { _promoReferenceName = "parcel", _duration = TimeSpan.FromHours(2) };
        Assert.True(data.GetPromoAbResource() is { showPromo: true, currencyType: "USD", purchaseValueMultiplier: 5 });
        var state = new PromoState();
        state.SetPromoData(data);
        // The clock stands still between the two calls, so the end can be compared exactly with
        // two hours from now.
        Assert.Equal(("parcel", Clock.utcNow.AddHours(2)), (state.currentPromoReferenceName, state.promoExpirationTime));
    }
}
