/*
 * Builds a small playable game around one street, which derived tests drive by direct calls and a
 * clock moved by hand. The constructor authors the businesses and the season, then calls
 * FillDataManager to hand them to the DataManager singleton, then StartGame to wire a
 * GameController and its services to a user and a progress. Tests pass time with Wait; Restart
 * tears the game down and starts it again from saved text. Because singletons hold the state,
 * Dispose and Restart both run the reset steps.
 */
namespace Gildenrow.Tests;

/// <summary>
/// A street of three businesses on a clock that goes only when told: noodles (2 cash, 3 s), flowers (50 cash, 5 s) and a
/// bakery (80 cash, 60 s). Customers cost 10, 11, 12.1… rounded up; milestones at 10 and 25 double the payout.
/// </summary>
public abstract class StreetTest : GameTest
{
    /// <summary>
    /// The assets are made once per test and handed to the DataManager again on Restart, so what a
    /// test changes in them is not undone by restarting.
    /// </summary>
    protected readonly BusinessData noodles, flowers, bakery;
    protected readonly Economy economy = DataAsset.Create<Economy>("street-economy");
    protected readonly AdBonusData adBonus;
    protected readonly SeasonData season;

    /// <summary>Pimbo belongs to the noodles, Mirelle to the flowers; both have yet to be won over.</summary>
    protected readonly CharacterData pimbo = Person("pimbo"), mirelle = Person("mirelle");

    /// <summary>
    /// Restart replaces both with newly loaded objects, so a business or character fetched before
    /// it belongs to the old game.
    /// </summary>
    protected User account = null!;
    protected UserProgressData progress = null!;

    /// <summary>
    /// The order counts: the variables register themselves in the economy, the businesses are built
    /// on them, and the season wraps the finished businesses. FillDataManager is virtual and runs
    /// from here, so an override can rely on its class's field initialisers but not on its
    /// constructor body.
    /// </summary>
    protected StreetTest()
    {
        var films = Variable("adPayoutBonus");
        adBonus = Authored.Make<AdBonusData>("films", ("_adBonus", films),
            ("_adBonusModifier", EconomyModifier.Create("films", films, "adPayoutBonus * 2")));

        noodles = Business("noodles", 0, 2, 3, isPurchasedByDefault: true, pimbo);
        flowers = Business("flowers", 50, 5, 5, false, mirelle);
        bakery = Business("bakery", 1500, 80, 60);
        // The bounds 60 and 61 have to give a gap of exactly 60 seconds between trades: TradeTests
        // expects none after 59 seconds and one after 60.
        season = Authored.Make<SeasonData>("season-1", ("_startingIdleCurrency", 1000.0),
            ("_tradeSpawnIntervalMin", 60), ("_tradeSpawnIntervalMax", 61),
            ("_activeBusinessesAssetReference", new[] { noodles, flowers, bakery }
                .Select(data => new AssetReferenceActiveBusinessData { asset = InSeason(data) }).ToArray()));

        FillDataManager();
        StartGame(new User(), new UserProgressData());
    }

    public override void Dispose()
    {
        ResetQueue.RunResetSteps();
        base.Dispose();
    }

    protected Business Noodles => Owned(noodles);
    protected Business Flowers => Owned(flowers);
    protected Business Bakery => Owned(bakery);
    protected double Cash { get => progress.cash; set => progress.cash = value; }

    /// <summary>
    /// Looks in the current progress at each call, so the result is right after a Restart too. A
    /// missing business passes the cast as null and fails only where it is used.
    /// </summary>
    protected Business Owned(BusinessData data) => (Business)progress.GetUpgradeableFromData(UpgradeableType.Business, data)!;

    /// <summary>
    /// Lends 1e9 cash so that neither the purchase nor the automation fails for want of money, then
    /// puts back the amount held before. The noodles are owned from the start and skip the
    /// purchase.
    /// </summary>
    protected Business Automated(BusinessData data)
    {
        var business = Owned(data);
        var before = Cash;
        Cash = 1e9;
        if (!business.purchased)
            business.Purchase();
        business.PurchaseAutoCollect();
        Cash = before;
        return business;
    }

    /// <summary>Lets time pass so that every trigger fires the moment it is due.</summary>
    protected void Wait(double seconds)
    {
        var timer = TimerService.instance!;
        var end = Clock.utcNow.AddSeconds(seconds);
        // The list is read anew after each step, since handling one trigger can schedule another,
        // and its first entry is taken to be the earliest. With triggers due at 3 and 6 seconds,
        // Wait(7) stops at 3, at 6 and finally at 7.
        while (timer.GetAllTimerEventRequests() is { Count: > 0 } triggers && triggers[0].scheduledTime is var due && due <= end)
            StepTo(due);
        StepTo(end);
    }

    void StepTo(DateTime time)
    {
        // A trigger that is already overdue gives a negative span, which is raised to 0 so that
        // the clock does not run backwards. The frame that follows has length 0 because the clock
        // has moved already.
        clock.Advance(Math.Max(0, (time - Clock.utcNow).TotalSeconds));
        Stage.Step(0);
    }

    /// <summary>Closes the game, lets time pass, and opens it again with what was saved.</summary>
    protected void Restart(double secondsLater)
    {
        // Both copies are taken before the stage and the singletons are cleared. The clock moves
        // while no game is running, so the loaded game meets the whole absence at its start.
        UserDataService.instance.DeactivateCurrentContent();
        var saved = SavedAgain(progress);
        var user = SavedAgain(account);
        Stage.Clear();
        ResetQueue.RunResetSteps();
        FillDataManager();
        clock.Advance(secondsLater);
        StartGame(user, saved);
    }

    /// <summary>
    /// Goes through printed text and back, so whatever the serializer leaves out is lost here as
    /// well. AfterLoad runs on the objects only once the whole tree has been read.
    /// </summary>
    protected static T SavedAgain<T>(T original) where T : GSObject
    {
        var read = (T)new JSONParser().RootDeserialize(JsonData.Parse(SaveText.Print(new JSONParser().RootSerialize(original))))!;
        read.GetAllGSObjects().ForEach(item => item.AfterLoad());
        return read;
    }

    void StartGame(User user, UserProgressData saved)
    {
        (account, progress) = (user, saved);
        GenericStore.instance.Initialize();
        var game = new SceneObject("Game").Add<GameController>();
        game.user = account;
        game.permanentContentProgression = progress;
        game.eventContentProgression = new UserProgressData();

        var services = System.IO.File.ReadAllText(
            System.IO.Path.Combine(AppContext.BaseDirectory, BareGame.SERVICES_TEMPLATE + ".template"));
        BareGame.StartServices(new SceneObject("Services"), new Template(BareGame.SERVICES_TEMPLATE, services));
        // An error collected while the game starts fails the test here, in the constructor or in
        // Restart, before it can blur a later result.
        Assert.Empty(errors);
    }

    /// <summary>
    /// Runs once from the constructor and again in each Restart, after the reset steps, so an
    /// override has to cope with being called more than once.
    /// </summary>
    protected virtual void FillDataManager()
    {
        var data = DataManager.instance;
        // With all bonuses at 1, noodles of level 1 pay 2 * 1 * 1 * 1 * 1 = 2 every 3 / (1 * 1) =
        // 3 seconds. At offset 0, level 3 asks 10 * 1.1 ^ 2 * 1 = 12.1 before rounding.
        data.coreConfigurationData = Authored.Make<CoreConfigurationData>("core",
            ("businessPayout", EconomyEquation.Create("payout", "BasePayout * level * BaseBonus * multiplier * adPayoutBonus")),
            ("businessTimer", EconomyEquation.Create("timer", "BaseTimerDuration / (BaseTimerReduction * multiplier)")),
            ("businessUpgradeCost",
                EconomyEquation.Create("price", "BaseUpgradeCost * RampingCoefficient ^ (level - 1 - offset) * UpgradeDiscount")));
        data.storeConfigurationData = DataAsset.Create<StoreConfigurationData>("store");
        data.lootConfigurationData = DataAsset.Create<LootConfigurationSettings>("loot");
        data.permanentMapConfigurationData = Authored.Make<MapConfigurationData>("map",
            ("_mapPanelItemTemplates", Templates(typeof(MapPanelItem), typeof(MapPanelBusinessUpgradeController))),
            ("_mapPanelItemEndTemplates", Templates()),
            ("_mapPanelBGTemplates", Templates()), ("_mapPanelBGEndTemplates", Templates()));
        data.permanentEconomy = economy;
        data.permanentAdBonusData = adBonus;
        data.allPermanentSeasonsData = [season];
        data.allPermanentBusinessesData.AddRange([noodles, flowers, bakery]);
        // The dictionary is reached by its field name and filled by hand, with one entry for each
        // business; the bakery's has no people in it.
        foreach (var business in data.allPermanentBusinessesData)
            Authored.Read<Dictionary<AbstractBusinessData, List<CharacterData>>>(data, "_associatedCharacters")
                .Add(business, business.associatedCharacters);
        data.allPermanentCharactersData.AddRange([pimbo, mirelle]);
        data.allPermanentCostumesData.AddRange([pimbo.defaultCostume!, mirelle.defaultCostume!]);
    }

    /// <summary>
    /// Without components the list is empty; otherwise it holds one and the same template five
    /// times.
    /// </summary>
    static AssetReferenceMapPanelTemplateList Templates(params Type[] components) => new()
    {
        asset = Authored.Make<MapPanelTemplateList>("templates",
            ("_cachedTemplates", components.Length == 0 ? [] : Enumerable.Repeat<Template?>(PlainTemplate.Of(components), 5).ToList())),
    };

    /// <summary>
    /// The value 1 changes nothing as a factor or a divisor until a test or a modifier raises it.
    /// Formulas refer to the variable by this name.
    /// </summary>
    protected EconomyVariable Variable(string name)
    {
        var variable = EconomyVariable.Create(economy, name, 1);
        economy.auxVariables.Add(variable);
        return variable;
    }

    BusinessData Business(
        string name, double price, double payout, int seconds, bool isPurchasedByDefault = false, params CharacterData[] people) =>
        Authored.Make<BusinessData>(name, ("_buyingCost", price), ("_basePayout", payout), ("_baseTimerDuration", seconds),
            ("_isPurchasedByDefault", isPurchasedByDefault),
            ("_associatedCharactersAssetReference", people.Select(person => new AssetReferenceCharacterData { asset = person }).ToArray()),
            ("_baseUpgradeCost", 10.0), ("_rampingCoefficient", 1.1),
            ("_basePayoutBonus", Variable(name + "_bonus")), ("_baseTimerReduction", Variable(name + "_speed")),
            ("_baseUpgradeDiscount", Variable(name + "_discount")),
            ("_upgradeBonuses", new List<UpgradePerk> { new(1), new(2), new(1.5f, 1.25f), new(2) }));

    static CharacterData Person(string name) => Authored.Make<CharacterData>(name,
        ("_unlockSeason", 1), ("_upgradeBonuses", new List<UpgradePerk> { new(1), new(2) }),
        ("_allCostumeDataReferences", new List<AssetReferenceCostumeData>
        {
            new() { asset = DataAsset.Create<CostumeData>(name + "--everyday") }
        }));

    /// <summary>
    /// The modifier's formula names its variable by text, so the ending "_bonus" has to match the
    /// one given in Business. Name and level together keep the ids apart, as in "noodles-10" and
    /// "noodles-25".
    /// </summary>
    static ActiveBusinessData InSeason(BusinessData data) => Authored.Make<ActiveBusinessData>("season-1-" + data.name,
        ("_businessDataAssetReference", new AssetReferenceBusinessData { asset = data }), ("_canAutoCollect", true),
        ("_autoCollectCost", EconomyEquation.Create("automation", "100")),
        ("_breakpoints", new[] { 10, 25 }.Select(level => Authored.With(new BusinessData.Breakpoint { level = level },
            ("_id", $"{data.name}-{level}"),
            ("_unlockActions", new List<UnlockAction> { Authored.Make<GiveModifierUnlockAction>("", ("_modifier",
                EconomyModifier.Create($"{data.name}-{level}", data.basePayoutBonus!, $"{data.name}_bonus * 2"))) }))).ToList()));
}
