/*
 * Checks how GoalService fills the three lanes from a season's goal lists, measures progress, pays
 * and announces. FillLists writes the lists and the lane count into the season and has the service
 * choose goals. A test then changes the progress state directly or through a deed, asks whether
 * the goal can be claimed, and moves on with CompleteGoal or with IncrementGoal followed by
 * UpdateGoals. Announcements are spaced in time, so tests about them call Step before they listen
 * and count.
 */
namespace Gildenrow.Tests;

public class GoalTests : PeopleTest
{
    readonly GoalTargetData _cards = Goal("collect cards", ("_cardsCollectRequired", 3.0));
    readonly GoalTargetData _customers = Goal("bring customers", ("_customersToPurchase", 2));
    readonly GoalTargetData _cash = Goal("earn cash", ("_idleCurrencyCollectRequired", 100.0));
    readonly GoalTargetData _trades = Goal("trade", ("_numberOfTradesRequired", 1));

    static GoalTargetData Goal(string name, params (string, object?)[] fields) => Authored.Make<GoalTargetData>(name, fields);

    static AssetReferenceGoalTargetData[] References(params GoalTargetData[] goals) =>
        [.. goals.Select(goal => new AssetReferenceGoalTargetData { asset = goal })];

    /// <summary>
    /// Lists that are left out become empty ones, replacing what an earlier call put there.
    /// UpdateGoals must come last, since it makes the lanes take up the new lists.
    /// </summary>
    void FillLists(int lanes, GoalTargetData[] easy, GoalTargetData[]? medium = null, GoalTargetData[]? hard = null)
    {
        Authored.With(season, ("_maxSimultaneousGoals", lanes), ("_easyGoalsAssetReference", References(easy)),
            ("_mediumGoalsAssetReference", References(medium ?? [])), ("_hardGoalsAssetReference", References(hard ?? [])));
        goals.UpdateGoals(false);
    }

    static GoalService goals => GoalService.instance;
    static string[] Shown =>
        [.. new[] { goals.easyGoal, goals.mediumGoal, goals.hardGoal }.Select(goal => goal.goalTargetData?.name ?? "-")];

    [Fact]
    public void ASeasonOpensItsLanesAndAnEmptyListBorrows()
    {
        FillLists(1, [_cards, _customers], hard: [_cash]);
        Assert.Equal(["collect cards", "-", "-"], Shown);
        // Medium has no goals of its own, so its lane borrows from the easy list, passing over
        // index 0, which the easy lane already shows.
        FillLists(3, [_cards, _customers], hard: [_cash]);
        Assert.Equal(["collect cards", "bring customers", "earn cash"], Shown);
        Assert.Equal((GoalType.Easy, 1), (progress.mediumGoalState.currentGoalType, progress.mediumGoalState.currentGoalIndex));
    }

    [Fact]
    public void ABorrowedGoalIsRecordedWhereItIsFrom()
    {
        FillLists(2, [_cards, _customers]);
        progress.mediumGoalState.customersPurchased = 2;
        Assert.True(goals.mediumGoal.CanClaimGoal());

        goals.IncrementGoal(_customers);
        goals.UpdateGoals(false);

        // Completion is stored under the easy list as index 1, so the goal is not offered again,
        // while the medium lane's own count starts over.
        Assert.Equal([1], progress.easyGoalState.completedGoalIndexes);
        Assert.Equal(0, progress.mediumGoalState.customersPurchased);
        Assert.Equal(["collect cards", "-", "-"], Shown);
        Assert.Equal(1, UserData.current!.goal);
    }

    [Fact]
    public void AClaimPaysAndBringsTheNextGoal()
    {
        Authored.With(_cards, ("_rewardCurrency", UserData.Currency.Liquor), ("_rewardAmount", EconomyEquation.Create("reward", "25")));
        Authored.With(DataManager.instance.lootConfigurationData, ("_liquorType",
            Authored.Make<CurrencyLootType>("cider", ("_currency", UserData.Currency.Liquor))));
        FillLists(1, [_cards, _trades]);
        progress.cards.AddCards(tobben, 3, false);
        var completed = new List<string>();
        // The handler reads the lane while the event runs, so the text shows that the next goal is
        // in place before listeners are told.
        goals.onGoalCompleted += goal => completed.Add($"{goal.goalTargetData!.name}, then {goals.easyGoal.goalTargetData!.name}");

        goals.CompleteGoal(goals.GetClaimableGoal()!);
        Step();

        Assert.Equal(["collect cards, then trade"], completed);
        Assert.Equal((25.0, 25.0), (progress.liquors, UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.Liquor)));
        Assert.Null(goals.GetClaimableGoal());
        Assert.Empty(errors);
    }

    [Fact]
    public void AGoalIsRecordedOnceHoweverOftenItIsCompleted()
    {
        FillLists(1, [_cards, _trades]);
        // The lane moves on after the first completion, so the old Goal object is kept here and
        // handed in again; its index must not be listed twice.
        var goal = goals.easyGoal;
        goals.CompleteGoal(goal);
        goals.CompleteGoal(goal);
        goals.CompleteGoal(goal, alreadySimulated: true);
        Assert.Equal([0], progress.easyGoalState.completedGoalIndexes);
    }

    [Theory]
    [InlineData("_businessToCollect", "_numberOfCollect", 5)]
    [InlineData("_businessToUpgrade", "_businessCardLevelToReach", 3)]
    [InlineData("_businessToPurchaseAutoCollect", "_numberOfCollect", 1)]
    public void AGoalAboutAShopThatThePlayerLacksIsNotReached(string shop, string amount, int asked)
    {
        // The player owns no castle, so the measure falls back to 0 of the asked amount, such as 0
        // of 5, instead of throwing.
        var unknown = new AssetReferenceBusinessData { asset = Authored.Make<BusinessData>("castle") };
        var goal = new Goal(Goal("", (shop, unknown), (amount, asked)), GoalType.Easy);
        goal.GetTargetAmounts(out var current, out var required);
        Assert.Equal((0.0, asked, false), (current, required, goal.CanClaimGoal()));
    }

    [Fact]
    public void GoalsAreAnnouncedAtMostFiveTimesASecond()
    {
        FillLists(1, [_cards]);
        progress.easyGoalState.cardsCollected = 3;
        // This second uses up any waiting interval or announcement from the setup, so the first
        // check below is answered at once.
        Step(1);
        var announced = 0;
        goals.onGoalReady += _ => announced++;
        goals.CheckGoalRequirements();
        goals.CheckGoalRequirements();
        Assert.Equal(1, announced);
        // The second check is held back, not lost: after 0.1 seconds it is still waiting, and at
        // 0.25 it has run. Later seconds add nothing, because no further check was asked for.
        Step(0.1f);
        Assert.Equal(1, announced);
        Step(0.15f);
        Assert.Equal(2, announced);
        Step(1, frames: 3);
        Assert.Equal(2, announced);
    }

    /// <summary>
    /// A row gives the rule, the expected type and the fields. Customers and idle currency together
    /// yield idle currency, though customers stand first in the row; a crate count without a crate
    /// type is passed over in favour of trades.
    /// </summary>
    public static TheoryData<string, GoalTargetType, (string, object?)[]> Kinds => new()
    {
        { "the first that is asked counts", GoalTargetType.HaveIdleCurrency, [("_customersToPurchase", 2),
            ("_idleCurrencyRequired", 5.0)] },
        { "crates need a kind", GoalTargetType.DoTrades, [("_numberOfCratesToOpen", 3), ("_numberOfTradesRequired", 1)] },
        { "a level alone asks nothing", GoalTargetType.None, [("_businessLevelToReach", 3)] },
        { "shops at a level", GoalTargetType.HaveBusinessesAtCustomerLevel, [("_businessLevelToReach", 3),
            ("_numberOfBusinessLevelToReach", 1)] },
    };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void WhatADefinitionAsksFor(string rule, GoalTargetType type, (string, object?)[] fields) =>
        Assert.True(type == new Goal(Goal(rule, fields), GoalType.Easy).goalTargetType, rule);

    [Fact]
    public void ShopsAreMeasuredAsTheyStand()
    {
        Noodles.level = 4;
        var goal = new Goal(Goal("", ("_businessDataForLevelGoal", new AssetReferenceBusinessData { asset = noodles }),
            ("_businessLevelToReach", 5)), GoalType.Easy);
        goal.GetTargetAmounts(out var current, out var required);
        Assert.Equal((4.0, 5.0), (current, required));
        new Goal(Goal("", ("_businessToOwn", new AssetReferenceBusinessData { asset = bakery })),
            GoalType.Easy).GetTargetAmounts(out current, out required);
        Assert.Equal((0.0, 1.0), (current, required));
    }

    [Fact]
    public void ADeedCountsForItsGoalAndNotForTheNext()
    {
        Authored.With(DataManager.instance.coreConfigurationData, ("_commonBusinessUpgradeCosts", Costs(1)));
        Cash = 1000;
        var service = UserDataService.instance;
        ((string, object?)[] asked, Action deed)[] goalsAndDeeds =
        [
            ([("_crateTypeToOpen", CrateType.Timer), ("_numberOfCratesToOpen", 2)], () => service.AddCrate(CrateType.Timer, 2)),
            ([("_spendSoftCurrencyRequired", 30.0)], () => service.RemoveSoftCurrency(30)),
            ([("_softCurrencyCollectRequired", 30.0)], () => service.AddSoftCurrency(30)),
            ([("_customersToPurchase", 2)], () => Noodles.AddCustomers(2, 21)),
            ([("_numberOfBusinessUpgradesRequired", 1)], () => Noodles.Upgrade(isFree: true)),
        ];
        foreach (var (asked, deed) in goalsAndDeeds)
        {
            // Both goals ask for the same, so a count carried over from the first would show up on
            // the next. The first is named after its field to tell which kind failed.
            var (first, next) = (Goal(asked[0].Item1, asked), Goal("next", asked));
            // Completion is recorded by index, so without this reset the new goal at index 0 would
            // count as done from the round before.
            progress.easyGoalState.Reset();
            FillLists(1, [first, next]);
            deed();
            Assert.True(goals.CanClaimGoal(first), first.name);
            goals.IncrementGoal(first);
            goals.UpdateGoals(false);
            goals.easyGoal.GetTargetAmounts(out var current, out _);
            Assert.Equal((next, 0.0), (goals.easyGoal.goalTargetData, current));
        }
    }

    [Fact]
    public void Goals_are_not_measured_by_the_progress_of_the_other_street()
    {
        FillLists(1, [_cards]);
        Step(1);
        var announced = 0;
        goals.onGoalReady += _ => announced++;
        var (user, town) = (UserData.current!, progress);
        user.currentUserDataProgress = new UserProgressData();
        // This progress has the three cards, but the goal came from the town's lanes, so the check
        // must not announce it.
        user.currentUserDataProgress.easyGoalState.cardsCollected = 3;
        goals.CheckGoalRequirements();
        Assert.Equal(0, announced);
        user.currentUserDataProgress = town;
        town.easyGoalState.cardsCollected = 3;
        // No new check is requested after the return, so the passing quarter second has to bring
        // the announcement.
        Step(0.25f);
        Assert.Equal(1, announced);
    }

    [Fact]
    public void TheCustomerWhoCompletesAGoalAnnouncesIt()
    {
        goals.Initialize();
        goals.OnContentChangedHandler(UserData.Content.Permanent, UserData.Content.None);
        FillLists(1, [Goal("", ("_businessDataForLevelGoal", new AssetReferenceBusinessData { asset = noodles }),
            ("_businessLevelToReach", 2))]);
        Cash = 1000;
        Step(1);
        var announced = 0;
        goals.onGoalReady += _ => announced++;
        // CheckGoalRequirements isn't called here: the purchase itself, which lifts Noodles to
        // level 2, has to set off the check.
        Noodles.AddCustomers(1, 10);
        Step(0.25f);
        Assert.Equal(1, announced);
    }

    [Fact]
    public void ACashGoalIsReachedWhenTheAutomatedShopsHaveEarnedIt()
    {
        FillLists(1, [_cash]);
        // Without an automated shop nothing earns, so there is no finite time; this has to be
        // asked before Automated is called.
        Assert.Equal(TimeSpan.MaxValue, progress.easyGoalState.GetTimeUntilGoalIsComplete());
        var perSecond = Automated(noodles).GetCurrentIdleCurrencyPerSecond();
        progress.easyGoalState.cashCollected = 40;
        Assert.Equal(60 / perSecond, progress.easyGoalState.GetTimeUntilGoalIsComplete().TotalSeconds, 3);
        progress.easyGoalState.cashCollected = 140;
        // Earning 40 more than the required 100 gives a negative time, which is not cut off at
        // zero.
        Assert.Equal(-40 / perSecond, progress.easyGoalState.GetTimeUntilGoalIsComplete().TotalSeconds, 3);
    }

    [Fact]
    public void UpgradesCountOnceHoweverOftenTheContentChanges()
    {
        goals.Initialize();
        var owned = Add(tobben);
        // If a change of content attached the upgrade handler once more, a single upgrade would
        // count more than once in each lane.
        foreach (var content in new[] { UserData.Content.TimeLimitedEvent, UserData.Content.Permanent })
            UserDataService.instance.contentMode = content;
        owned.Upgrade(isFree: true);
        Assert.Equal([1, 1, 1], progress.goalStates.Select(lane => lane.characterUpgradesCompleted));
    }
}
