/*
 * Checks what crates draw, in which order, and what the player receives on opening them. The
 * helpers build crates in code with fixed amounts, so that results can be compared exactly; Add
 * gives the player a character, which decides what may be drawn. Drawing is random, so tests use
 * lopsided weights such as 1e9 against 0.001, or expect only what holds for any draw. Private
 * fields are set by name through Authored, and the compiler does not check those strings.
 */
namespace Gildenrow.Tests;

public class CrateTests : PeopleTest
{
    static SoftCurrencyCrateItemData Cider(double amount, ItemRarity rarity = ItemRarity.Common)
    {
        var item = Authored.Make<SoftCurrencyCrateItemData>($"cider {amount}", ("_rarity", rarity));
        // Smallest and largest amount are equal, so the reward does not vary.
        item.SetRewardQuantityEquations(amount, amount);
        return item;
    }

    CardCrateItemData CardsOf(CharacterData data) => new() { name = data.name, asset = data };

    /// <summary>
    /// The number of rewards does not include cash: a crate with WithCash gives its cash on top of
    /// what is drawn.
    /// </summary>
    static CrateData Crate(int numberOfRewards, params (CrateItemDataBase item, double weight)[] contents) =>
        Authored.Make<CrateData>("trunk", ("_numberOfRewards", numberOfRewards), ("_crateType", CrateType.GoalBronze),
            ("_contents", contents.Select(entry =>
                new WeightedCrateContents(EconomyEquation.Create("weight", $"{entry.weight}"), entry.item)).ToList()));

    static CrateData WithCash(CrateData crate, double amount) => Authored.With(crate,
        ("_minimumIdleCurrencyReward", EconomyEquation.Create("min", $"{amount}")),
        ("_maximumIdleCurrencyReward", EconomyEquation.Create("max", $"{amount}")));

    /// <summary>
    /// Items without a name, such as the cash entry, show as their content type.
    /// </summary>
    static string[] Names(IEnumerable<CrateItemDataBase> items) =>
        [.. items.Select(item => item.name.Length > 0 ? item.name : item.GetCrateContentType().ToString())];

    [Fact]
    public void TheFirstDrawsAreOfTheGuaranteedRarity()
    {
        var crate = Authored.With(Crate(3, (Cider(1), 100), (Cider(2), 100), (Cider(3), 100), (Cider(9, ItemRarity.Epic), 0.001)),
            ("_guaranteedRarity", ItemRarity.Epic), ("_numberOfGuaranteedRarityRewards", 1));
        // The epic item weighs 0.001 against 300, so it comes first only because the first draw is
        // limited to the guaranteed rarity. Nothing is drawn twice, and the crate's own list keeps
        // its four entries.
        var drawn = crate.GetCrateWeightedContents(false);
        Assert.Equal((3, "cider 9"), (drawn.Distinct().Count(), drawn[0].name));
        Assert.Equal(4, crate.contents.Count);
    }

    [Fact]
    public void CashComesFirstAndSomebodyNewLastAndAlone()
    {
        Add(tobben);
        // Two entries would bring somebody new, but only one may be drawn. That leaves three items
        // plus the cash, which makes four. The order is not that of the weights: the cards of
        // weight 1 come before the costume of 1e9.
        var crate = WithCash(Crate(4,
            (new CostumeCrateItemData { name = "costume", costumeData = bather }, 1e9),
            (new CharacterCrateItemData { name = "dakko moves in", characterData = dakko }, 1e6),
            (Authored.Make<RandomCharacterCrateItemData>("anybody", ("_rarity", ItemRarity.Common)), 1e6),
            (CardsOf(tobben), 1)), 50);
        var drawn = Names(crate.GetCrateWeightedContents(false));
        Assert.Equal(["Cash", "tobben", "costume"], drawn[..3]);
        // The last entry is not named, because either newcomer may win with equal weight.
        Assert.Equal(4, drawn.Length);
    }

    [Fact]
    public void WhatThePlayerCannotReceiveIsNeverDrawn()
    {
        Add(tobben);
        // What must be left out weighs a billion, so a slip would show in practically every run.
        // Cards need a character the player has, and a character who has already moved in cannot
        // do so again.
        var crate = Crate(1, (CardsOf(dakko), 1e9), (new CharacterCrateItemData { characterData = tobben }, 1e9),
            (new CharacterCrateItemData { characterData = mossby }, 1e9),
            (new SeasonPassPointCrateItemData(), 1e9), (CardsOf(tobben), 0.001));
        Assert.Equal(["tobben"], Names(crate.GetCrateWeightedContents(false)));
        Assert.Equal(2, crate.GetValidContents(ignoreUnlockFiltering: true).Count);
    }

    [Fact]
    public void ATrunkThatCannotBeFilledIsEmptyUnlessItHoldsCash()
    {
        // One item cannot fill two places, so nothing is drawn and an error is logged. With cash
        // the same crate is accepted and gives what it has.
        Assert.Empty(Crate(2, (Cider(1), 1)).GetCrateWeightedContents(false));
        Assert.Equal("Not enough items in the crate contents. Should have at least 2", Assert.Single(errors));
        Assert.Equal(["Cash", "cider 1"], Names(WithCash(Crate(2, (Cider(1), 1)), 10).GetCrateWeightedContents(false)));
    }

    [Fact]
    public void OpeningGrantsEverythingAndCountsForTheGoals()
    {
        Add(tobben);
        Cash = 0;
        var cards = CardsOf(tobben);
        cards.SetRewardQuantityEquations(4.8, 4.8);
        CrateOpener.Open(WithCash(Crate(3, (cards, 1), (Cider(7.9), 1), (new CharacterCrateItemData { characterData = dakko }, 1)), 50),
            "test", "", "", "");
        // Fractions are dropped, not rounded: 4.8 gives 4 cards and 7.9 gives 7 liquors. The cash
        // comes on top of the three rewards.
        Assert.Equal((50.0, 7.0, 4), (Cash, progress.liquors, progress.cards.GetCardAmount("tobben")));
        Assert.True(dakko.IsUnlocked());
        Assert.All(progress.goalStates, lane => Assert.Equal(1, lane.cratesOpened.GetCrateTypeAmount(CrateType.GoalBronze)));
    }

    [Fact]
    public void ATrunkGivenWithoutAShowPaysItsCashOnce()
    {
        Cash = 0;
        // This way of giving must pay cash and contents just once each; paid twice, the cash would
        // read 100.
        GoalService.instance.GiveAwardsForCrate(WithCash(Crate(1, (Cider(7), 1)), 50), "test", "");
        Assert.Equal((50.0, 7.0), (Cash, progress.liquors));
    }

    [Fact]
    public void AnEmptyDrawCostsNothingAndRestartsNoWait()
    {
        // An epic is guaranteed but only a common item is inside, so the draw comes out empty.
        var hollow = Authored.With(Crate(1, (Cider(1), 1)), ("_crateType", CrateType.Timer),
            ("_guaranteedRarity", ItemRarity.Epic), ("_numberOfGuaranteedRarityRewards", 1));
        var offer = Authored.Make<SeasonCrateData>("", ("_purchaseCurrency", UserData.Currency.Liquor), ("_purchasePrice", 250.0));
        offer.SetReference(new AssetReferenceCrateData { asset = hollow });
        // Exactly the price, so the purchase does not fail for want of money. The unchanged
        // balance shows that an empty draw is not charged.
        progress.liquors = 250;

        UserDataService.instance.TryPurchaseStoreCrate(offer);
        Assert.Empty(CrateOpener.Open(hollow, "test", "", "", ""));

        Assert.Equal((250.0, DateTime.MinValue), (progress.liquors, UserData.current!.lastCrateCollectTime));
    }

    [Fact]
    public void ATrunkPromisesTheFirstPersonWhomThePlayerLacks()
    {
        var crate = Crate(1, (new CharacterCrateItemData { characterData = tobben }, 1),
            (new CharacterCrateItemData { characterData = dakko }, 1));
        Add(tobben);
        // Despite its name, ContainsUnlockedCharacter is true as long as the crate holds somebody
        // the player lacks. The first such entry is returned, or null once all have moved in.
        Assert.Equal((true, dakko), (crate.ContainsUnlockedCharacter(), crate.GetUnlockedCharacterData()));
        Add(dakko);
        Assert.Equal((false, null), (crate.ContainsUnlockedCharacter(), crate.GetUnlockedCharacterData()));
    }

    [Fact]
    public void CardsOfWhomLagsBehindComeMoreOften()
    {
        foreach (var (data, level) in new[] { (tobben, 1), (dakko, 2), (mossby, 6) })
            Add(data).level = level;
        Authored.With(DataManager.instance.coreConfigurationData, ("_commonRandomCardWeighting",
            Authored.With(new RandomCardWeighting(), ("_baseWeight", 10f), ("_aboveWeight", 2f), ("_belowWeight", 1f))));
        var item = new RandomCardCrateItemData();
        // The average level is (1 + 2 + 6) / 3 = 3. Each level below it adds 1 to the base of 10,
        // and each level above takes 2 away: 10 + 2 = 12, 10 + 1 = 11, 10 - 6 = 4.
        Assert.Equal([12.0, 11, 4], item.GetAvailableCards(ItemRarity.Common, progress.characters).Select(candidate => candidate.Value));
    }

    [Fact]
    public void ARandomItemGivesWhatItBecameOnce()
    {
        Add(tobben);
        var item = Authored.Make<RandomCardCrateItemData>("", ("_includeCharacterCards", true));
        Assert.Equal("tobben", ((CardCrateItemData)item.GenerateReward()!).asset!.GetDataName());
        // Granting uses up the generated reward. Afterwards the card type cannot be read, and a
        // second grant logs an error and gives nothing, so the player keeps two cards.
        item.RewardPlayer(2, "test", "");
        Assert.Throws<InvalidOperationException>(() => item.GetCardType());
        item.RewardPlayer(2, "test", "");
        Assert.Equal(2, progress.cards.GetCardAmount("tobben"));
        Assert.Single(errors);
    }

    /// <summary>
    /// Three are drawn, and the three smallest maxima are 10, 20 and 30, hence 60 and not 120.
    /// </summary>
    [Fact]
    public void UpToAddsTheSmallestMaximaOfAsManyEntriesAsAreDrawn() =>
        Assert.Equal(60, Crate(3, (Cider(50), 1), (Cider(40), 1), (Cider(30), 1), (Cider(20), 1), (Cider(10), 1)).GetMaxSoftCurrency());

    /// <summary>
    /// The balance is rounded before it is compared with the price of 10: 9.6 counts as 10, 9.4 as
    /// 9.
    /// </summary>
    [Theory]
    [InlineData(9.6, true)]
    [InlineData(9.4, false)]
    public void PricesInDazeCoinsMeetRoundedCoins(double coins, bool canAfford)
    {
        var offer = Authored.Make<SeasonCrateData>("", ("_purchaseCurrency", UserData.Currency.DazeVodaz), ("_purchasePrice", 10.0));
        UserData.current!.SetProperty(coins, "dazeVodaz");
        Assert.Equal(canAfford, offer.CanAfford(UserData.current));
    }

    [Fact]
    public void LootSplitsIntoPiecesThatAddUp()
    {
        // The ranks are deliberately unsorted; the split has to work from the largest down.
        var loot = Authored.Make<CurrencyLootType>("", ("_lootSpriteRanks",
            new[] { 10.0, 1000, 100 }.Select(amount => Authored.With(new LootTypeSpriteRank(), ("_amount", amount))).ToList()));
        double[] Split(double amount, int limit) => [.. loot.GetSprites(amount, limit).Select(sprite => sprite.amountOrData.amount)];
        // 2345 is two thousands, three hundreds and 45. The 45 makes four pieces of the lowest
        // rank, and the odd 5 is spread over them as 11, 11, 11 and 12.
        Assert.Equal([1000, 1000, 100, 100, 100, 11, 11, 11, 12], Split(2345, 10));
        // Nine pieces exceed the limit of 5, so equal ones are merged: 2000, 300, and 45 as 22 and
        // 23.
        Assert.Equal([2000, 300, 22, 23], Split(2345, 5));
        // A rest smaller than the lowest rank gets no piece of its own but joins the last one.
        Assert.Equal([1005], Split(1005, 10));
        Assert.Equal([7], Split(7, 10));
    }
}
