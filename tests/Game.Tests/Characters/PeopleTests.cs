/*
 * Tests what characters and costumes do for the player: payout and tap power, the price of
 * upgrades, the season they arrive in, and how they are saved and found again by name. Most tests
 * Add somebody, change the level or costume and compare multipliers with the perks set up in
 * PeopleTest. Upgrades marked as free skip the price, so such tests need no cards or currency.
 */
namespace Gildenrow.Tests;

public class PeopleTests : PeopleTest
{
    [Fact]
    public void WhoeverMovesInHelpsTheirShopAtOnce()
    {
        var before = (Noodles.GetCurrentPayout(), Flowers.payoutMultiplier);
        // Tobben's first perk is 2 and reaches only the noodles, so their payout doubles while the
        // flowers' multiplier stays.
        Add(tobben);
        Noodles.UpdateUpgradeMultipliers();
        Assert.Equal((before.Item1 * 2, before.Item2), (Noodles.GetCurrentPayout(), Flowers.payoutMultiplier));
    }

    [Fact]
    public void AnUpgradeCostsCardsCiderAndCashAndPays()
    {
        var owned = Add(tobben);
        progress.cards.AddCards(tobben, 3, false);
        (Cash, progress.liquors) = (1000, 50);
        var heard = new List<string>();
        // The text is put together inside the handler, so it proves that the level has risen and
        // the cards are gone before the event is raised.
        owned.onUpgraded += upgraded => heard.Add($"level {upgraded.GetUpgradeLevel()}, {progress.cards.GetCardAmount("tobben")} card");

        owned.Upgrade();

        Assert.Equal(["level 2, 1 card"], heard);
        // The first price is 2 cards, 10 liquor and 200 cash: 3 - 2 = 1, 50 - 10 = 40 and 1000 -
        // 200 = 800.
        Assert.Equal((800.0, 40.0), (Cash, progress.liquors));
        Assert.Equal(2 * 1.5, Noodles.payoutMultiplier);
        Assert.Equal(2, progress.highestCharacterLevel);
    }

    [Fact]
    public void AMadeUpPlayerIsNamedAfterSomebody()
    {
        var name = RandomNameGenerator.GenerateRandomPlayerName();
        // The last three characters are a number from 100 to 999; what stands before it has to be
        // a display name.
        Assert.Contains(name[..^3], new[] { tobben, dakko, mossby }.Select(person => person.displayName));
        Assert.InRange(int.Parse(name[^3..]), 100, 999);
    }

    [Fact]
    public void ALevelThatBringsNothingEndsTheUpgrades()
    {
        var owned = Add(tobben);
        // Tobben's perks are 2, 1.5, 1 and 3. At level 2 the next one is 1, which improves
        // nothing, so there is no price and a further upgrade does nothing, although a 3 would
        // follow.
        owned.Upgrade(isFree: true);
        Assert.Null(owned.GetUpgradeCosts());
        owned.Upgrade(isFree: true);
        Assert.Equal(2, owned.level);
    }

    [Fact]
    public void CostumesHelpUnwornAndAddUpWhereLevelsMultiply()
    {
        var owned = Add(tobben);
        var costume = Add(knight);
        // Costume perks count by what they add above 1: 0.5 at level 1, then 0.5 + 0.25 = 0.75 at
        // level 2. Starting at 1 this makes 1.75, which multiplies Tobben's own 2 to 3.5. The
        // knight is never equipped.
        Assert.Equal(0.5f, owned.GetAllCostumesPayoutMultiplier(Noodles, startAt1x: false));
        costume.Upgrade(isFree: true);
        Assert.Equal(1.75f, owned.GetAllCostumesPayoutMultiplier(Noodles, startAt1x: true));
        Assert.Equal(2 * 1.75, Noodles.payoutMultiplier, 5);
        Assert.Equal(0, owned.GetAllCostumesPayoutMultiplier(Flowers, startAt1x: false));
        Assert.False(costume.HasUpgradePerks());
    }

    [Fact]
    public void TapPowerCountsPeopleTimesCostumes()
    {
        var settings = new BossConfigurationData();
        Assert.Equal(1, settings.GetPlayerTapPowerMultiplier());
        Add(mossby);
        Add(dakko);
        Add(bather);
        // Mossby brings 2 and the bather outfit 1.5, so the product is 3; Dakko's own perk leaves
        // tap power alone.
        Assert.Equal(2 * 1.5, settings.GetPlayerTapPowerMultiplier());
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void PeopleComeWithTheirSeason(int seasonIndex, bool canUnlock)
    {
        // The index counts from zero while the unlock season counts from one: index 1 is the
        // second season, too early for Mossby's third. Once owned, nobody can be unlocked again.
        progress.seasonIndex = seasonIndex;
        Assert.Equal(canUnlock, mossby.CanUnlock());
        Add(mossby);
        Assert.False(mossby.CanUnlock());
    }

    [Fact]
    public void LevelsCardsAndTheCostumeSurviveARestart()
    {
        Add(tobben).Upgrade(isFree: true);
        Add(knight).Upgrade(isFree: true);
        progress.cards.AddCards(tobben, 7, false);
        tobben.EquipCostume(knight);

        // Makes the restart build new people and costumes, so the saved names must lead to the new
        // assets and the worn costume cannot simply linger on the old one.
        tobben = null!;
        Restart(60);

        var owned = progress.characters.Single();
        Assert.Equal((2, 7, "tobben--knight"), (owned.level, owned.GetNumberOfOwnedCards(), tobben!.currentCostumeData!.name));
        Assert.Equal(2, progress.costumes.Single(costume => costume.costumeData == knight).level);
    }

    [Fact]
    public void ACostumeIsFoundByEitherOfItsNames()
    {
        Authored.With(knight, ("_dataName", "knight"));     // its card id stays the asset's name
        foreach (var saved in new[] { "knight", "tobben--knight" })
        {
            var costume = new Costume { costumeDataName = saved };
            costume.Initialize();
            Assert.Same(knight, costume.costumeData);
            // Back to the plain outfit first, so that the second round cannot pass on the costume
            // left from the first.
            tobben.EquipCostume(tobben.defaultCostume);
            tobben.EquipCostume(saved);
            Assert.Same(knight, tobben.currentCostumeData);
        }
    }

    [Fact]
    public void TheFirstBindingStays()
    {
        var owned = Add(tobben);
        // The character is already bound to Tobben, so this second registration is ignored.
        // Release keeps the name but ends the link, and a costume equipped afterwards no longer
        // reaches the owned character.
        owned.RegisterAbstractCharacterData(dakko);
        Assert.Equal("tobben", owned.dataName);
        owned.Release();
        Assert.Equal("tobben", owned.dataName);
        tobben.EquipCostume(knight);
        Assert.NotEqual("tobben--knight", owned.currentCostumeName);
    }
}
