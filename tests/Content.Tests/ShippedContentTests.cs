/*
 * Loads the shipped content and checks that its parts find one another: names, modifiers, trunks,
 * skins and seasons. The tests call Load first and then ask the DataManager. Those that need
 * prices or rewards also put a fresh EconomyService in the static main and reset it at the end,
 * because modifiers gather there and would carry over into other tests.
 */
namespace Gildenrow.Tests;

public sealed class ShippedContentTests : ShippedContentTest
{
    const UserData.Content Main = UserData.Content.Permanent, Event = UserData.Content.TimeLimitedEvent;

    [Fact]
    public void All_of_it_loads_and_answers_by_name()
    {
        var data = Load();
        Assert.Empty(errors);
        // The load stage is also blank at times, and those entries are left out before the order
        // is compared.
        Assert.Equal(["Opening Doors...", "Polishing the signs", "Lighting the lanterns"], stages.Where(stage => stage != ""));

        Assert.Equal("noodle-cart", data.allPermanentBusinessesData[0].name);
        Assert.Equal("goal-gold", Assert.Single(data.coreConfigurationData.debugConfigurationData!.crateData)?.name);
        Assert.Equal(9, data.allPermanentSeasonsData.Count);
        // The town's shops and cards must be found by the same names while the event is on, so the
        // lookups run in both modes.
        Assert.All((UserData.Content[])[Main, Event], mode =>
        {
            Assert.Equal("Noodle cart", data.GetDataFromDataName<BusinessData>(UpgradeableType.Business, "noodle-cart", mode)?.displayName);
            Assert.Equal("elwin", data.GetDataFromCardType<CharacterData>(UpgradeableType.Character, "elwin", mode)?.name);
            Assert.Equal("orrins-cart", data.GetDataFromCardType<RepeaterData>(UpgradeableType.Repeater, "orrins-cart", mode)?.name);
            Assert.Equal("Sea cook", data.GetDataFromCardType<CostumeData>(UpgradeableType.Costume, "pimbo--pirate", mode)?.displayName);
        });
        Assert.Equal("elwin", data.permanentMapConfigurationData.GetMapScreenCharacterForKey("Elwin")?.asset?.name);
        Assert.Equal("dt", data.coreConfigurationData.denominations[102].shortForm.GetLocalized());
    }

    [Fact]
    public void A_milestone_doubles_what_its_shop_pays()
    {
        var data = Load();
        EconomyService.main = new EconomyService();
        EconomyService.main.SetEconomy(data.permanentEconomy);
        var active = data.allPermanentSeasonsData[0].activeBusinesses[0];
        var cart = active.businessData!;
        // These are the values before any breakpoint, which the payout of 40 below is measured
        // against.
        Assert.Equal((20, 3, 6), (cart.GetPayout(10, 1), cart.GetTimerDuration(10, 1), cart.GetUpgradeCost(2, 1, 1)));
        // Performing the actions directly stands for reaching the breakpoint, so the cart needn't
        // be levelled up first.
        active.breakpoints[0].unlockActionsList.ForEach(action => action.Perform());
        Assert.Equal(40, cart.GetPayout(10, 1));
        // The second shop is asked after the cart's modifier is in force, which shows that the
        // doubling stays with its own shop.
        Assert.Equal(50, data.allPermanentBusinessesData[1].GetPayout(10, 1));
        EconomyService.main.Reset();
    }

    [Fact]
    public void A_newcomer_finds_something_in_every_trunk()
    {
        var data = Load();
        var game = new SceneObject("Game").Add<GameController>();
        (game.user, game.permanentContentProgression, game.eventContentProgression) =
            (new User(), new UserProgressData(), new UserProgressData());
        // The service has to know its content mode before UserData.current is used below.
        Authored.With(new SceneObject("Services").Add<UserDataService>(), ("_contentMode", Main));
        EconomyService.main = new EconomyService();
        EconomyService.main.SetEconomy(data.permanentEconomy);
        var progress = UserData.current!.permanentUserDataProgress!;
        UserData.current.currentUserDataProgress = progress;
        // The lookup system comes before the unlocks and the added characters, which are entered
        // into this progress.
        progress.InitializeLookupSystem();
        progress.UnlockDefaults(data.allPermanentBusinessesData);
        progress.UnlockDefaults(data.allPermanentCharactersData);
        progress.businesses[0].purchased = true;

        // A trunk needs at least as many possible contents as it gives rewards, or it couldn't be
        // filled. The name is passed along so that a failure tells which trunk it was.
        void Open(CrateData trunk) => Assert.True(trunk.GetCrateWeightedContents(false).Count >= trunk.numberOfRewards, trunk.name);
        var season = data.allPermanentSeasonsData[0];
        season.seasonCrates.ForEach(offer => Open(offer.crateData!));
        // The goals are walked in order because a character won early widens what later trunks can
        // hold. A trunk is therefore tested with just the people a newcomer has by then.
        foreach (var goal in season.easyGoals)
            if (goal.rewardCharacter is { } person)
                progress.AddCharacter(new Character(person), false, "", "");
            else if (goal.rewardCrate is { } trunk)
                Open(trunk);
        Assert.Empty(errors);
        EconomyService.main.Reset();
    }

    [Fact]
    public void The_fair_dresses_its_own_street()
    {
        var data = Load();
        Assert.Equal("winter-fair", data.scheduledEventData?.eventID);
        // The stand belongs to the fair, so it is looked up in the event's mode.
        var stand = data.GetDataFromDataName<BusinessData>(UpgradeableType.Business, "chestnut-stand", Event)!;
        Assert.Equal("Chestnut stand", data.GetSkin(stand)?.displayName);
        Assert.NotNull(data.GetSkin(stand)?.iconSprite);
        Assert.Equal(["odda"], data.GetAssociatedCharacters(stand)!.Select(person => person.name));
        // The fair's boss keeps the line that he has in town, where he is a neighbour.
        Assert.StartsWith("Lost his barrier", data.GetDataFromDataName<CharacterData>(UpgradeableType.Character, "toll-baron")?.description);
        Assert.Equal("Tickets", data.limitedTimeContent!.themeSettings!.GetLocalizedAltCurrencyName(UserData.Currency.Cash));
        // Town and fair must hold separate variables of the same name, or a modifier given in one
        // would change the other.
        Assert.NotSame(data.permanentEconomy.GetVariable("adPayoutBonus"), data.eventEconomy!.GetVariable("adPayoutBonus"));
        Assert.NotNull(data.eventEconomy.GetVariable("cashPerSecond"));
    }

    [Fact]
    public void A_season_knows_its_shops_goals_and_trunks()
    {
        var season = Load().allPermanentSeasonsData[0];
        var cart = season.activeBusinesses[0];
        Assert.Equal("noodle-cart", cart.businessData?.name);
        Assert.Equal("season-1-noodle-cart-1", cart.breakpoints[0].id);
        // Equal counts mean that no two steps share a modifier: if two of ten actions did, only
        // nine would be distinct. The cast also requires these actions to be modifier gifts.
        Assert.Equal(season.activeBusinesses.SelectMany(shop => shop.breakpoints).Sum(step => step.unlockActionsList.Count),
            season.activeBusinesses.SelectMany(shop => shop.breakpoints).SelectMany(step => step.unlockActionsList)
                .Select(action => ((GiveModifierUnlockAction)action).modifier).Distinct().Count());
        Assert.Equal("mirelle", season.easyGoals[0].rewardCharacter?.name);
        Assert.True(season.HasTimedCrates());
        Assert.Equal("toll-baron", season.finaleBossData?.bossCharacterData?.name);
        // The ninth and last season has no goals to complete, which is why the pacing tests
        // measure when it begins and not how long it lasts.
        Assert.Equal(0, DataManager.instance.allPermanentSeasonsData[^1].totalGoalsInSeason);
    }
}
