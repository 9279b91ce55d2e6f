/*
 * Tests the life of a trade: which ones may be offered, what accepting one moves, when the next
 * appears, and which trades a rule generates. Trade builds a trade by hand, and Offer makes it the
 * season's only one and lets TradeService pick it up into the progress's trade state. The service
 * then reads cards and characters from the running game, so tests change those to make an offer
 * valid or not.
 */
namespace Gildenrow.Tests;

public class TradeTests : StreetTest
{
    static TradeService trades => TradeService.instance;
    static Cards cards => UserDataService.instance.cards!;

    /// <summary>
    /// Pimbo has to be won over first, since a trade by somebody who is not is refused.
    /// </summary>
    public TradeTests() => progress.AddCharacter(new Character(pimbo), false, "", "");

    /// <summary>
    /// The season's list is replaced before the update, so the service has this trade alone to
    /// choose from.
    /// </summary>
    TradeData Offer(TradeData trade)
    {
        Authored.With(season, ("_availableTradeDataAssetReference", new[] { new AssetReferenceTradeData { asset = trade } }));
        trades.UpdateAvailableTrades(UserData.Content.Permanent);
        return trade;
    }

    /// <summary>
    /// Each side is either cards or liquor: without an item the currency is Liquor, with one it is
    /// None. Taking 2.7 noodle cards needs more than 2 in hand, yet accepting the trade removes 2,
    /// as the tests below show. The name stays the same for each trade made here.
    /// </summary>
    static RuntimeTradeData Trade(CharacterData? who, IProgressData? takes, IProgressData? gives, bool once = false)
    {
        var trade = RuntimeTradeData.Create(who, once,
            2.7, takes == null ? UserData.Currency.Liquor : UserData.Currency.None, takes,
            30, gives == null ? UserData.Currency.Liquor : UserData.Currency.None, gives);
        trade.name = "trade";
        return trade;
    }

    [Theory]
    [InlineData("as it should be", true)]
    [InlineData("made once and offered once", false)]
    [InlineData("nobody offers it", false)]
    [InlineData("by somebody not won over", false)]
    [InlineData("whose business is not built", false)]
    [InlineData("gives cards of a business not bought", false)]
    [InlineData("takes more cards than there are", false)]
    [InlineData("takes a currency, which the dialog asks for", true)]
    public void WhatIsOffered(string trade, bool valid)
    {
        // Three cards cover the 2.7 asked for and two do not, so this number alone decides that
        // case.
        cards.AddCards(noodles, trade == "takes more cards than there are" ? 2 : 3, false);
        progress.tradeState.Reset(true);
        // The trade completed here and the one checked below are separate objects, so the service
        // has to recognise a one-time trade by something other than identity.
        if (trade == "made once and offered once")
            progress.tradeState.CompleteTrade(Trade(pimbo, noodles, null));
        if (trade == "whose business is not built")
            Noodles.isBuilt = false;
        // The default arm serves three cases: the plain one and the two whose difference was set
        // up above. The currency case is valid although the player owns no liquor, so validity
        // does not cover the price in currency.
        Assert.Equal(valid, trades.IsValidTradeData(trade switch
        {
            "made once and offered once" => Trade(pimbo, noodles, null, once: true),
            "nobody offers it" => Trade(null, noodles, null),
            "by somebody not won over" => Trade(mirelle, noodles, null),
            "gives cards of a business not bought" => Trade(pimbo, noodles, flowers),
            "takes a currency, which the dialog asks for" => Trade(pimbo, null, noodles),
            _ => Trade(pimbo, noodles, null),
        }));
    }

    [Fact]
    public void AnAcceptedTradeIsMadeOnceAndTheNextOneIsAwaited()
    {
        cards.AddCards(noodles, 6, false);
        CharacterData? offeredBy = null;
        trades.onTradeAvailable += character => offeredBy = character as CharacterData;
        var trade = Offer(Trade(pimbo, noodles, null));
        Assert.Same(pimbo, offeredBy);

        Assert.True(trades.CompleteTrade(trade));
        // The first call has used up the offer, so the second one changes nothing: 6 - 2 = 4
        // cards, 30 liquor and one completed trade.
        Assert.False(trades.CompleteTrade(trade));
        Assert.Equal((4, 30.0, 1), (cards.GetCardAmount("noodles"), progress.liquors, progress.easyGoalState.tradesCompleted));

        // After 59 seconds there is still no offer; the sixtieth brings back the same trade, which
        // is not marked as one-time and finds 4 cards, enough for 2.7.
        Wait(59);
        Assert.Null(progress.tradeState.currentTradeData);
        Wait(1);
        Assert.Same(trade, progress.tradeState.currentTradeData);
    }

    [Fact]
    public void WhatWasSpentMeanwhileIsNotTraded()
    {
        cards.AddCards(noodles, 3, false);
        var trade = Offer(Trade(pimbo, noodles, null));
        // The offer was valid when made, but only one card is left now. CompleteTrade has to check
        // again and leave cards, liquor and the goal count as they are.
        cards.RemoveCards("noodles", 2, false);
        Assert.False(trades.CompleteTrade(trade));
        Assert.Equal((1, 0.0, 0), (cards.GetCardAmount("noodles"), progress.liquors, progress.easyGoalState.tradesCompleted));
    }

    [Fact]
    public void NoOfferChangesUnderThePlayersEyes()
    {
        cards.AddCards(noodles, 3, false);
        var trade = Offer(Trade(pimbo, noodles, null));
        // While the dialog is open, neither the skipped time nor the missing cards may remove the
        // offer. Once it is closed, the next HandleTradeAvailable drops the trade, which can no
        // longer be paid.
        trades.isTradeDialogOpen = true;
        trades.SkipTime(2);
        cards.RemoveCards("noodles", 3, false);
        trades.HandleTradeAvailable();
        Assert.Same(trade, progress.tradeState.currentTradeData);
        trades.isTradeDialogOpen = false;
        trades.HandleTradeAvailable();
        Assert.Null(progress.tradeState.currentTradeData);
    }

    [Theory]
    [InlineData(DynamicTradeData.FilterType.None, "noodles(2.5) -> pimbo(1) (rule)|noodles(2.5) -> mirelle(1) (rule)")]
    [InlineData(DynamicTradeData.FilterType.TargetSameBusiness, "noodles(2.5) -> pimbo(1) (rule)")]
    public void RulesMakeOneTradeOfEachPair(DynamicTradeData.FilterType filter, string names)
    {
        // Making the other two Epic leaves only the noodles on the side that is taken. The names
        // are built from both items, their quantities and the rule's name.
        Authored.With(flowers, ("_businessRarity", ItemRarity.Epic));
        Authored.With(bakery, ("_businessRarity", ItemRarity.Epic));
        // These links tell the rule who belongs to which business. With TargetSameBusiness the
        // noodles go with Pimbo only, and Mirelle's pair falls away.
        Require(noodles, pimbo);
        Require(flowers, mirelle);
        var rule = Authored.Make<DynamicTradeData>("rule", ("_takesUpgradeable", UpgradeableType.Business), ("_takesQuantity", 2.5),
            ("_givesUpgradeable", UpgradeableType.Character), ("_givesRarity", ItemRarity.Epic), ("_givesQuantity", 1.0),
            ("_upgradeableForUpgradeableTargetSameBusiness", filter == DynamicTradeData.FilterType.TargetSameBusiness));
        Assert.Equal(names.Split('|'), rule.GenerateTradeData(season).Select(trade => trade.name));
    }

    void Require(BusinessData business, CharacterData character) => Authored.With(season.GetActiveBusinessData(business)!,
        ("_requiredCharacterAssetReference", new AssetReferenceCharacterData { asset = character }));
}
