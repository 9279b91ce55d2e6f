/*
 * Checks who may renovate a business, and that missing cards and liquor can be bought with daze
 * coins while missing cash can't. The constructor sets the costs and a purse of 100 coins, and
 * `Give` sets what the player holds. The tests then go through the direct purchase, the dialog
 * that sells what is missing, and the button that chooses between them.
 */
namespace Gildenrow.Tests;

/// <summary>A renovation that also costs cash: 4 cards, 10 liquor, 500 cash; a missing card costs one daze coin, liquor 0.2 each.</summary>
public sealed class RenovationTests : ScreenTest
{
    public RenovationTests()
    {
        var settings = DataManager.instance.coreConfigurationData;
        var art = Authored.Make<ArtConfigurationData>("art");
        Authored.With(settings, ("_commonBusinessUpgradeCosts", new List<UpgradeCosts> { new(4, 10, 500) }),
            ("_artConfigurationData", new AssetReferenceArtConfigurationData { asset = art }),
            ("_businessCardHardCurrencyCost", Price(1)),
            ("_softCurrencyHardCurrencyCost", Price(0.2f)), ("_upsellDialogSeasonActivate", 0));
        UserData.current!.dazeVodaz = 100;
    }

    /// <summary>
    /// The price is the base cost times the number missing, so ten liquor at 0.2 cost two coins.
    /// </summary>
    static MissingResourceEquation Price(float each) =>
        Authored.With(new MissingResourceEquation(), ("_baseCost", each), ("_equation", EconomyEquation.Create("price", "b * n")));

    /// <summary>
    /// Cards are added to those already held, while liquor and cash are replaced.
    /// </summary>
    void Give(int cards, int liquor, double cash)
    {
        UserDataService.instance.cards!.AddCards(noodles, cards, false);
        (progress.liquors, Cash) = (liquor, cash);
    }

    /// <summary>
    /// The first case has exactly enough, and each other is short by one of a single resource. A
    /// refusal must leave the cash as it was.
    /// </summary>
    [Theory]
    [InlineData(4, 10, 500, true)]
    [InlineData(3, 10, 500, false)]
    [InlineData(4, 9, 500, false)]
    [InlineData(4, 10, 499, false)]
    public void Only_what_can_be_paid_is_renovated(int cards, int liquor, double cash, bool isRenovated)
    {
        Give(cards, liquor, cash);
        BusinessUpgradeScreen.HandleUpgradePurchased(Noodles);
        Assert.Equal(isRenovated ? (2, 0.0) : (1, cash), (Noodles.cardUpgradeLevel, Cash));
    }

    [Fact]
    public void Daze_coins_buy_cards_and_liquor_but_never_cash()
    {
        Give(3, 0, 500);
        var dialog = Stage.Create<BuyUpgradeBusinessDialog>(PlainTemplate.Of(typeof(BuyUpgradeBusinessDialog)));
        dialog.Setup(Noodles, BusinessUpgradeScreen.HandleUpgradePurchased);
        // Cash drops after the dialog was set up, so it has to be checked again at the press. No
        // coins may be taken for a renovation that then fails.
        Cash = 499;
        dialog.OnPurchaseButtonPressed();
        Assert.Equal((1, 100.0, 499.0), (Noodles.cardUpgradeLevel, UserData.current!.dazeVodaz, Cash));

        Cash = 500;
        dialog = Stage.Create<BuyUpgradeBusinessDialog>(PlainTemplate.Of(typeof(BuyUpgradeBusinessDialog)));
        dialog.Setup(Noodles, BusinessUpgradeScreen.HandleUpgradePurchased);
        dialog.OnPurchaseButtonPressed();
        // One card and ten liquor cost 1 + 2 coins, which leaves 97, and the 500 cash are paid as
        // well.
        Assert.Equal((2, 97.0, 0.0), (Noodles.cardUpgradeLevel, UserData.current.dazeVodaz, Cash));
    }

    /// <summary>
    /// Missing cards still lead to a dialog, because coins can buy them. One cash too few leads to
    /// none, even with all four cards.
    /// </summary>
    [Theory]
    [InlineData(0, 500, true)]
    [InlineData(0, 499, false)]
    [InlineData(4, 499, false)]
    public void The_button_offers_only_what_can_be_bought(int cards, double cash, bool isOffered)
    {
        Give(cards, 10, cash);
        var button = Stage.Create<RenovateButton>(PlainTemplate.Of(typeof(RenovateButton)));
        button.Setup(Noodles, _ => Assert.Fail("it can't be paid"));
        // Only errors logged after the press may count, since they are how the request for a
        // dialog is recognised.
        errors.Clear();
        button.HandleUpgradeButtonPressed();
        Step(frames: 3);
        // There is no such dialog on this street, but it is asked for.
        Assert.Equal(isOffered,
            errors.Exists(error => error.Contains("NeedLegendaryCardsDialog") || error.Contains("BuyUpgradeBusinessDialog")));
    }
}
