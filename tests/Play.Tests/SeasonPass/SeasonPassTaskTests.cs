/*
 * Gives one task of each kind that the factory can make to a player in the seventh season, then
 * plays deeds on the street, among people, in the store and at the fair. Does reads the progress
 * of all tasks before and after a deed and compares each difference with the row of expected
 * moves. Kinds that moved as a row demanded gather in _proven, which is counted at the end. Order
 * matters: Equip must come before HandOutTasks, so that its gifts count for nothing, and many
 * deeds build on earlier ones, such as customers on a built workshop.
 */
using Gildenrow.Tests.Monkeys;
using static Gildenrow.ChallengeGoalTargetType;

namespace Gildenrow.Tests.SeasonPass;

/// <summary>One task of every kind watches a player. Each deed must move the kinds of its row, by that much, and no others.</summary>
public sealed class SeasonPassTaskTests : WholeGame
{
    /// <summary>Where chance or the clock decides how much: more than nothing, and perhaps nothing.</summary>
    const double Some = double.PositiveInfinity, Any = double.NaN;

    /// <summary>
    /// Workshop and Pirate name data and are also parts of the tap targets in the scripts, so both
    /// uses change together.
    /// </summary>
    const string Workshop = "clock-workshop", Pirate = "pimbo--pirate", Cart = "orrins-cart", FourHours = "shard-time-4-hours";

    /// <summary>Businesses earn all the time, so these count only in a row that names them.</summary>
    static readonly ChallengeGoalTargetType[] Earnings = [CollectIdleCurrency, HaveIdleCurrency, CollectFromBusiness];

    /// <summary>
    /// Filled once by HandOutTasks. A kind for which the factory returns null is missing here and
    /// isn't checked.
    /// </summary>
    readonly Dictionary<ChallengeGoalTargetType, ChallengeGoal> _tasks = [];
    /// <summary>
    /// A kind enters only when a row asked for a positive amount or Some; standing still, or a row
    /// with Any, proves nothing.
    /// </summary>
    readonly HashSet<ChallengeGoalTargetType> _proven = [];

    static UserProgressData town => player.permanentUserDataProgress!;
    static Cards cards => UserDataService.instance.cards!;
    static Business workshop => town.businesses.Single(business => business.dataName == Workshop);
    static CostumeData pirate => Person("pimbo").allCostumeData.Single(costume => costume.name == Pirate);


    /// <summary>
    /// Names the subject for the kinds that need one, so that a deed with another subject can be
    /// seen to leave them alone.
    /// </summary>
    static ChallengeGoalDataSettings TaskFor(ChallengeGoalTargetType kind)
    {
        var subject = kind switch
        {
            CollectFromBusiness or HaveBusinessAtCustomerLevel or OwnBusiness or PurchaseAutoCollectForBusiness => Workshop,
            UpgradeBusiness => Workshop,
            HaveCostume or UpgradeCostumeToLevel => Pirate,
            UpgradeCharacter => "juna",
            CollectFromRepeater => Cart,
            PurchaseTimeSkip or UseTimeSkip => FourHours,
            OpenCrate => "Trunk_Premium",
            _ => "",
        };
        // A quantity of 1e30 is out of reach for the deeds here, so such a task goes on counting
        // from row to row. The small quantities are for kinds that ask for a level, a share or a
        // possession.
        var quantity = kind switch { UpgradeCostumeToLevel => 2, LeaderboardPercentPosition => 50, HaveCostume => 1, _ => 1e30 };
        var content = kind == HaveBusinessAtCustomerLevel ? UserData.Content.Permanent : UserData.Content.Both;
        return new(kind, content, kind.ToString(), subject, "{1} {2}", quantity, [2], []);
    }

    [Fact]
    public void WhatAPlayerDoesMovesEveryKindOfTask()
    {
        PlayTo(7);
        OpenAt(FairOpens.AddHours(1));
        PlayUntil(() => SeasonPassController.instance.isOpen);
        Equip();
        HandOutTasks();
        // Juna joins after the tasks were handed out, so the task that names her has to follow
        // someone who wasn't in town when it began.
        town.AddCharacter(new Character(Person("juna")), false, "", "");

        // Not every trunk holds cards.
        Chance.Seed(1);
        PlayOnTheStreet();
        PlayWithPeople();
        PlayInTheStore();
        PlayAtTheFair();

        // Fails when a row is dropped or a new kind is proven, so the number has to follow the
        // rows.
        Assert.Equal(38, _proven.Count);
        // The pattern "{1} {2}" from TaskFor comes out as the 2 of its list and the name of the
        // business.
        Assert.Equal($"2 {workshop.GetDisplayName()}", _tasks[OwnBusiness].GetDescription());
        foreach (var task in _tasks.Values)
            task.OnGoalClaimed();
        // The same deed moved OpenCrates by 1 in the store. After the claims it has no moves to
        // expect, so a claimed task must have stopped listening.
        Does(OpenFreeTrunk);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_task_that_asks_for_less_than_at_the_last_start_may_be_done()
    {
        PlayTo(7);
        OpenAt(Clock.utcNow);
        PlayUntil(() => SeasonPassController.instance.isOpen);
        SeasonPassEvents.OnGoalCompleted -= SeasonPassController.instance.GoalsManager.OnCompleteGoal;
        // Three deliveries are on record before a task exists. Asking for 4 leaves it in progress;
        // asking for 3 must complete it on InitializeGoal, with no further delivery.
        SeasonPassService.GetProgressRepository().SetGoalProgress("deliveries", 3);
        foreach (var (quantity, state) in new[] { (4, ChallengeGoalState.InProgress), (3, ChallengeGoalState.Completed) })
        {
            // Disposed at the end of each round, so the first task is gone before the second
            // starts under the same id.
            using var task = ChallengeGoalFactory.CreateChallengeGoal(
                new(CollectFromRepeaters, UserData.Content.Both, "deliveries", "", "", quantity, [], []))!;
            task.InitializeGoal();
            Assert.Equal(state, task.GoalProgress.State);
        }
    }

    /// <summary>
    /// With 80 percent asked for, second of ten has eight of ten behind it and counts, while third
    /// of ten has only seven and doesn't.
    /// </summary>
    [Theory]
    [InlineData(80, 2, 10, true), InlineData(80, 3, 10, false), InlineData(20, 4, 5, false), InlineData(0, 100, 100, true)]
    public void APositionCountsWhenThatShareOfTheBoardLiesBehindIt(double percentage, int position, int count, bool counts) =>
        Assert.Equal(counts, WatcherKinds.IsAmongTheBest(percentage, position, count));

    /// <summary>
    /// Pays in advance for the whole test: cash, cider and coins to spend, and 50 cards for each
    /// owner that is upgraded later.
    /// </summary>
    static void Equip()
    {
        (town.cash, town.liquors, player.dazeVodaz) = (1e12, 50000, 5000);
        town.AddRepeater(new Repeater(Person(Cart)), false, "", "");
        foreach (var owner in new IProgressData[] { workshop.businessData!, Person("juna"), Person("dakko"), pirate })
            cards.AddCards(owner, 50, false);

        // All goals of the season but the one that asks for the workshop's automation.
        foreach (var lane in town.goalStates)
            for (var goal = lane == town.easyGoalState ? 1 : 0; goal < 5; goal++)
                lane.CompleteGoalIndex(goal);
        // The lanes' states were changed directly, so the goals are brought into line with them
        // here.
        GoalService.instance.UpdateGoals(true);
    }

    void HandOutTasks()
    {
        // These tasks belong to no pass, so its manager must not hear of them.
        SeasonPassEvents.OnGoalCompleted -= SeasonPassController.instance.GoalsManager.OnCompleteGoal;
        foreach (var kind in Enum.GetValues<ChallengeGoalTargetType>())
            if (ChallengeGoalFactory.CreateChallengeGoal(TaskFor(kind)) is { } task)
                (_tasks[kind] = task).InitializeGoal();
        // Lets the new tasks take in the present state before the first deed is measured.
        Play(1.5f);
    }

    void PlayOnTheStreet()
    {
        ScreenManager.instance.mapScreen!.ScrollToBusiness(workshop.businessData);
        Does($"wait 1\ntap {Workshop}/build\nwait 3", (OwnBusiness, 1));
        Does($"tap {Workshop}/add-customers",
            (PurchaseCustomers, 1), (HaveCustomers, 2), (HaveBusinessAtCustomerLevel, 2), (HaveBusinessesAtCustomerLevel, 1));
        // Naming the two currency kinds here makes them strict: in other rows they may move or
        // not, in this one they have to.
        Does($"wait-for {Workshop}/collect 30\ntap {Workshop}/collect",
            (CollectFromBusiness, 1), (CollectIdleCurrency, Some), (HaveIdleCurrency, Some));
        Does($"tap {Workshop}/automate\nwait 1\ntap BuyAutoCollectDialog/buy\nwait 1",
            (PurchaseAutoCollectForBusiness, 1), (PurchaseAutoCollectForBusinesses, 1));
        // Equip left this one goal of the season open, so claiming it completes the chapter as
        // well.
        Does(() => OpenTrunkAfter("tap goal-easy/claim\nwait 0.4\ntap GoalClaimedDialog/claim"),
            (CompleteGoals, 1), (CompleteChapter, 1), (OpenCrates, 1), (CollectCards, Some), (CollectSoftCurrency, Any));
        // The two repeater kinds count differently: one moves by the 15 cider collected, the other
        // by the one collection.
        Does("scroll -40\nwait 2\ntap collector-1/collect\nwait 2",
            (CollectFromRepeater, 15), (CollectFromRepeaters, 1), (CollectSoftCurrency, 15));

        // Sets a trade with known terms instead of waiting for a random one: 100 cider for 4 of
        // Dakko's cards, the same numbers as in the row below.
        UserDataService.instance.tradeState!.currentTradeData = RuntimeTradeData.Create(Person("dakko"), false, 100,
            UserData.Currency.Liquor, null, 4, UserData.Currency.None, workshop.businessData);
        TradeService.instance.RefreshTrades();
        Does("wait 1\ntap quay-3-trade\nwait 1\ntap yes\nwait 1\ntap ok", (DoTrades, 1), (SpendSoftCurrency, 100), (CollectCards, 4));

        WaitForFilm();
        Does(() =>
        {
            Play("tap video-ad\nwait-for watch\nwait 0.3\ntap watch");
            WatchFilm();
        }, (WatchRewardAds, 1));
    }

    void PlayWithPeople()
    {
        Does($"tap businesses\nwait 1\nscroll -8\nwait 1\ntap {Workshop}/renovate\nwait 1\ntap UpgradeBusinessDialog/renovate",
            (UpgradeBusiness, 1), (UpgradeBusinesses, 1), (UpgradeBusinessesToLevel, 1), (SpendSoftCurrency, Some));
        // Dakko moves only the general kinds. UpgradeCharacter asks for Juna and must wait for the
        // next row.
        Does("tap characters\nwait 1\ntap dakko/PersonCard\nwait 1\ntap upgrade",
            (UpgradeCharacters, 1), (UpgradeCharactersToLevel, 1), (SpendSoftCurrency, 50));
        Does("tap characters\nwait 1\ntap juna/PersonCard\nwait 1\ntap upgrade",
            (UpgradeCharacter, 1), (UpgradeCharacters, 1), (UpgradeCharactersToLevel, 1), (SpendSoftCurrency, Some));
        // The costume is given directly, and time has to pass for the task to notice. The upgrade
        // in the next row needs it to be owned.
        Does(() =>
        {
            new CostumeCrateItemData { costumeData = pirate }.RewardPlayer(1, "", "");
            Play(1.5f);
        }, (HaveCostume, 1));
        Does($"tap characters\nwait 1\ntap pimbo/PersonCard\nwait 1\ntap {Pirate}/details\nwait 1\ntap UpgradeCostumeDialog/upgrade",
            (UpgradeCostumeToLevel, 1), (SpendSoftCurrency, Some));
    }

    void PlayInTheStore()
    {
        // The card may be a person's or a business's, so either currency may pay for it: both are
        // Any.
        Does(BuyCardOfTheDay, (PurchaseCardsFromStore, 1), (CollectCards, 1), (SpendSoftCurrency, Any), (SpendHardCurrency, Any));
        Does(OpenFreeTrunk, (OpenCrates, 1), (CollectCards, Some), (CollectSoftCurrency, Any));
        // OpenCrate names this trunk, so it moves here although the free trunk above left it
        // alone.
        Does(BuyLegendaryTrunk,
            (OpenCrates, 1), (OpenCrate, 1), (SpendHardCurrency, 120), (CollectCards, Some), (CollectSoftCurrency, Any));
        Does("tap cider-add\nwait 2\ntap cider-100/buy\nwait 1\ntap SmallCardDialog/buy",
            (PurchaseSoftCurrency, 100), (CollectSoftCurrency, 100), (SpendHardCurrency, 10));
        Does(() => BuyTimeSkip(0), (PurchaseTimeSkip, 1), (UseTimeSkip, 1), (SpendHardCurrency, 8));
        // The second offer isn't the four hours that the tasks name, so only the spending counts.
        Does(() => BuyTimeSkip(1), (SpendHardCurrency, 30));
    }

    void PlayAtTheFair()
    {
        Does(EnterFair);
        Assert.False(SeasonPassButton.buttonObject!.Get<SeasonPassButton>()!.isShown);
        Does(() =>
        {
            // Enough cash to pass milestones at once; how many is left open by Some.
            UserDataService.instance.AddIdleCurrency(1e17);
            Play(1);
        }, (CompleteMilestones, Some), (ReachMilestone, Some));
        Does("tap leaderboard\nwait-for crew\nwait 1");
        Does(LeaveFair);
        SleepUntil(FairCloses.AddMinutes(2));
        Settle();
        Does("wait-for fair-presents\ntap fair-presents\nwait 4\ntap collect-all\nwait 1",
            (ClaimEventRewards, 1), (CollectCards, Any), (CollectSoftCurrency, Any));

        // The task asks for the results every five minutes.
        Does(() =>
        {
            // At a hundredfold speed 3.1 seconds make 310, just over the five minutes. The speed
            // is set back at once, or what follows would rush as well.
            FrameTime.scale = 100;
            Play(3.1f);
            FrameTime.scale = 1;
        }, (LeaderboardPercentPosition, 1));
    }

    /// <summary>
    /// Goes to the top first, then down in steps of 4 until a button of that name has a free spot.
    /// All is true for an empty list, so a button not yet on screen keeps it scrolling; after 20
    /// steps it gives up without failing.
    /// </summary>
    void ScrollStoreTo(string button)
    {
        Play("tap store\nwait 1\nscroll 99\nwait 0.5");
        for (var turn = 0; turn < 20 && Helper.OnScreen(button).All(found => Helper.FreePoint(found) == null); turn++)
            Play("scroll -4\nwait 0.4");
    }

    void BuyCardOfTheDay()
    {
        Play("tap store\nwait 0.3");
        ScreenManager.instance.storeScreen!.ScrollToCharacterCardList(0);
        Play(1);
        var card = Helper.OnScreen("StoreBusinessCard").Any() ? "StoreBusinessCard" : "StorePersonCard";
        Play($"tap {card}/buy\nwait 1\ntap StoreCardDialog/buy");
    }

    void BuyLegendaryTrunk()
    {
        ScrollStoreTo("season-legendary/hard");
        OpenTrunkAfter("tap season-legendary/hard\nwait 1\ntap TrunkConfirmDialog/buy");
    }

    void BuyTimeSkip(int place)
    {
        ScrollStoreTo("TimeSkipCard/buy");
        // The offers share one name, so the tap goes to the coordinates of the one at this place,
        // counted from zero. It throws if that one is covered.
        var buy = Helper.FreePoint(Helper.OnScreen("TimeSkipCard/buy").ElementAt(place))!.Value;
        Play($"tap {buy.X:0} {buy.Y:0}\nwait 1\ntap TimeSkipConfirmDialog/buy");
    }

    void OpenTrunkAfter(string steps)
    {
        // The drag opens the trunk with the crowbar. Escape is then repeated until the dialog has
        // gone, as the number of things to show varies.
        Play(steps + "\nwait-for crowbar\nwait 1\ndrag 900 1100 950 700\nwait 2");
        while (Dialog<CrateDialog>() != null)
            Play("key Escape\nwait 0.2");
    }

    void Does(string steps, params (ChallengeGoalTargetType kind, double by)[] moves) => Does(() => Play(steps), moves);

    /// <summary>
    /// Kinds that the row doesn't name must stand still, except the earnings, which get Any. A kind
    /// named twice in a row makes ToDictionary throw.
    /// </summary>
    void Does(Action deed, params (ChallengeGoalTargetType kind, double by)[] moves)
    {
        var before = _tasks.ToDictionary(task => task.Key, task => task.Value.GoalProgress.Progress);
        var expected = moves.ToDictionary();
        deed();
        // The way home belongs to the deed: what is paid out while dialogs close counts in the
        // comparison below.
        Assert.True(new Hand(Play).GoHome());
        foreach (var (kind, task) in _tasks)
        {
            var moved = task.GoalProgress.Progress - before[kind];
            var wanted = expected.GetValueOrDefault(kind, Earnings.Contains(kind) ? Any : 0);
            // Any is NaN, which equals nothing under ==, but a constant pattern does match it.
            // Written with ==, each row with Any would fail.
            Assert.True(wanted switch { Any => true, Some => moved > 0, _ => moved == wanted }, $"{kind} moved by {moved}");
            // Infinity is greater than zero and NaN isn't, so Some proves a kind and Any doesn't.
            if (wanted > 0)
                _proven.Add(kind);
        }
    }
}
