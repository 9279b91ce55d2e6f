using System.Reflection;

namespace Gildenrow.Tests.Services;

public sealed class SeasonPassTests : WholeGame
{
    static readonly DateTime April = new(2026, 4, 1, 0, 0, 0, DateTimeKind.Utc);

    static SeasonPassStatusRepo status => SeasonPassService.GetProgressRepository();
    static SeasonPassController pass => SeasonPassController.instance;
    static SeasonPassButton button => SeasonPassButton.buttonObject!.Get<SeasonPassButton>()!;
    static PlayTill till => (PlayTill)ServiceLocator.instance.GetService<PlatformPurchasingService>()!.till;
    static string[] waiting => [.. pass.GetUnclaimedTasks().Select(entry => entry.goal.GoalData.Id).Order()];

    void PlayToPass()
    {
        PlayTo(7);
        ComeBack(0);
        MeetPass("pass-2026-03");
    }

    void MeetPass(string id)
    {
        Settle();
        PlayUntil(() => pass.isOpen && status.challengeId == id, 70);
        Settle();
        Assert.True(status.hasSeenFTUE && button.isShown);
    }

    void OpenPass() => Play("wait 1\ntap pass-button\nwait-for close-pass\nwait 0.6");
    void BuyPremium() => Play("tap activate\nwait 0.5\ntap buy-premium\nwait-for sheet-first\nwait 0.4\ntap sheet-first\nwait-for hooray");

    static void OpenCrates(int count)
    {
        for (var crate = 0; crate < count; crate++)
            UserDataService.instance.AddCrate(CrateType.Timer, 1);
    }

    [Fact]
    public void AMonthFromTheIntroductionToTheNextPass()
    {
        PlayTo(6);
        OpenAt(Start);
        Assert.False(button.isShown);
        status.hasSeenFTUE = false;
        UserDataService.instance.ResetOnAscension(1);
        ReadOn(() => Dialog<SeasonPassFTUEDialog>() != null);
        Play("wait 0.5\nexpect SeasonPassFTUEDialog(Clone) Spring cleaning\ntap start-pass\nwait 1.5");
        Play("tap pass-button\nwait-for close-pass\nwait 1");
        Assert.Equal(7, Stage.FindObject("tasks")!.GetAllInChildren<GoalCard>().Count);

        OpenCrates(11);
        Play("wait 0.3\nkey escape");
        OpenPass();
        Play("expect points-earned 30\nkey escape");
        OpenPass();
        Play("expect points-earned 30\ntap claim-tasks\nwait 0.9\nwait 1.5\nexpect filling 30/45");
        var cider = player.softCurrency;
        Play("tap claim-tier\nwait 0.2");
        Assert.Equal(cider + 50, player.softCurrency);
        Assert.Null(Helper.Named("claim-tier"));

        Play("wait 2\ntap daze-coins-add\nwait 1");
        Assert.Equal(ScreenID.Store, ScreenManager.instance.currentScreenID);
        Play("key escape\nwait-for close-pass\nwait 0.3\ntap close-pass");
        Assert.Equal("top", HudManager.instance.softCurrencyBar!.sceneObject.parent!.name);

        SleepUntil(Clock.utcNow.AddHours(25));
        Settle();
        Assert.Equal("daily-2-1", pass.GetActiveGoals()[0].goal.GoalData.Id);
        OpenPass();
        Play("tap activate\nwait 0.5\ntap buy-premium\nwait-for sheet-no\nwait 0.4\ntap sheet-no\nwait-gone buy-premium");
        Assert.False(status.hasPremium);
        Play(0.5f);
        BuyPremium();
        Play("wait 0.5\ntap buy-premium\nwait 0.5\nexpect claim-tier\ntap close-pass");
        SeasonPassUtility.AddPoints(1680);
        Play(5);
        Assert.Empty(errors);

        Close();
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        OpenAt(Clock.utcNow.AddMinutes(1));
        PlayUntil(() => pass.isOpen);
        Assert.Equal((1710, true), (status.challengePoints, status.hasPremium));
        OpenPass();
        Play("key escape");
        Close();
        WebRequest.transport = server;

        OpenAt(April.AddMinutes(-1));
        SleepUntil(April);
        Play(6);
        Settle();
        var before = (player.softCurrency, player.dazeVodaz);
        Play("expect pass-timer FINISHED\ntap pass-button\nwait 0.5\nkey escape");
        Assert.Equal((before.softCurrency + 5550, before.dazeVodaz + 250), (player.softCurrency, player.dazeVodaz));
        Assert.Contains(player.costumes!, costume => costume.GetDataAsset()!.GetDataName() == "juna--jazz");
        Assert.False(button.isShown);

        MeetPass("pass-2026-04");
        Assert.Equal((0, false), (status.challengePoints, status.hasPremium));
        OpenPass();
        BuyPremium();
        Assert.True(status.hasPremium);
    }

    [Fact]
    public void FinishedTasksOutliveDaysAndRestartsAndAYearLaterThePassStillPays()
    {
        PlayToPass();
        OpenCrates(4);
        UserDataService.instance.cards!.AddCards(player.businesses![0].GetDataAsset()!, 800, false);
        foreach (var count in new[] { 400, 600, 800 })
            UserDataService.instance.cards!.AddCards(player.businesses![0].GetDataAsset()!, count, false);
        string[] finished = ["cards-1", "cards-2", "cards-3", "cards-4", "daily-1-1"];
        Assert.Equal(finished, waiting);
        Assert.Empty(errors);
        Close();
        OpenAt(Start.AddHours(30));
        PlayUntil(() => pass.isOpen);
        Assert.Equal(finished, waiting);
        Close();

        // Without a server nothing is known of the old pass but its cache, and here not even that.
        System.IO.Directory.Delete(folder + "ChallengeSettings", recursive: true);
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        OpenAt(Start.AddHours(31));
        PlayUntil(() => errors.Contains("SeasonPassService: oldSettings is null"));
        Assert.Equal("pass-2026-03", status.challengeId);
        Close();
        WebRequest.transport = server;

        OpenAt(Start.AddYears(1));
        PlayUntil(() => button.isShown);
        Assert.Equal(140, status.challengePoints);
        var before = (player.softCurrency, player.dazeVodaz);
        Play("tap pass-button\nwait 0.5");
        ScreenManager.instance.CloseAllDialogs();
        Play("wait 1\ntap pass-button\nwait 0.5\ntap collect-owed\nwait 0.2");
        Assert.Equal((before.softCurrency + 120, before.dazeVodaz + 10), (player.softCurrency, player.dazeVodaz));
        Assert.True(status.IsDefault());
        Assert.Equal(ChallengeGoalState.InProgress, status.GetGoalState("cards-4"));
    }

    [Fact]
    public void TheTenthTierRemindsOfPremiumAndAPassThatOwesNothingJustGoes()
    {
        PlayToPass();
        SeasonPassUtility.AddPoints(585);
        OpenPass();
        Play("wait-for buy-premium\nwait 0.5\nkey escape\nwait 0.5\nkey escape\nwait-gone close-pass");
        Assert.Equal(9, status.currentMilestoneIndex);

        ScreenManager.instance.ShowScreen(ScreenID.DaysChallenge);
        Play("wait 0.5\ntap close-days\nwait 0.5\nexpect multi-buy");
        SeasonPassUtility.AddPoints(-9999);
        status.SetRewardClaimed("Free_0", true);
        SeasonPassService.instance!.ForceEndSeasonPass();
        PlayUntil(status.IsDefault);
        Assert.False(button.isShown);
        Assert.Empty(errors);
    }

    [Fact]
    public void ATileStepsAsideForItsShowAndAnOwnedCostumeBecomesCards()
    {
        PlayToPass();
        SeasonPassController.ClaimPremiumPass();
        SeasonPassUtility.AddPoints(1710);
        var prize = SeasonPassUtility.settings!.Track(RewardSettingType.Paid)[^1];
        var costume = (CostumeCrateItemData)pass.GetCrateItem(prize)!;
        costume.RewardPlayer(1, "", "");
        OpenPass();
        Play("tap claim-tier\nwait-gone close-pass\nwait-for close-pass\nwait 0.5");
        Assert.True(status.HasClaimedFallback(prize.Id));
        Assert.Equal(10, UserDataService.instance.cards!.GetCardAmount(costume.costumeData!.GetLegacyCardType()));
        pass.ClaimReward(prize, 20);
        Assert.Equal(10, UserDataService.instance.cards!.GetCardAmount(costume.costumeData!.GetLegacyCardType()));
        Play("tap close-pass\nwait 1\ntap pass-button\nwait-for close-pass");
        Assert.Empty(errors);
    }

    [Fact]
    public void TheCostumeIsRevealedAndThePassComesBack()
    {
        PlayToPass();
        SeasonPassController.ClaimPremiumPass();
        SeasonPassUtility.AddPoints(1710);
        OpenPass();
        Play("tap claim-tier\nwait-for NewCostumeDialog(Clone)\nwait 4\nkey escape\nwait-for close-pass\nwait 1\ntap close-pass");
        Play("wait 1\ntap pass-button\nwait-for close-pass");
        Assert.Empty(errors);
    }

    [Fact]
    public void TheServerSwitchesThePassOffAndOnAgainWithoutALoss()
    {
        PlayToPass();
        SeasonPassUtility.AddPoints(50);
        Close();
        Author("features.json", """{"seasonPassEnabled": false}""");
        OpenAt(Start.AddHours(1));
        PlayUntil(() => SeasonPassService.instance!.state is DisableSeasonPassServiceState);
        Assert.False(button.isShown);
        Close();
        Author("features.json", """{"seasonPassEnabled": true}""");
        OpenAt(Start.AddHours(2));
        PlayUntil(() => button.isShown);
        Assert.Equal(50, status.challengePoints);

        OpenPass();
        BaseGameController.instance.ResetGame();
        Play(1);
        Settle();
        PlayUntil(() => button.isShown);
        Assert.Equal("top", HudManager.instance.softCurrencyBar!.sceneObject.parent!.name);
    }

    [Fact]
    public void PremiumThatWasPaidBeforeARestartArrivesAndNewerAssetsAskForAnUpdate()
    {
        PlayToPass();
        OpenPass();
        Play("tap activate\nwait 1");
        till.hangs = true;
        Play("tap buy-premium\nwait-for sheet-first\nwait 0.4\ntap sheet-first\nwait 1");
        Assert.False(status.hasPremium);
        Close();
        OpenAt(Start.AddHours(1));
        PlayUntil(() => status.hasPremium);
        Assert.Equal(["Free_0", "Paid_0"], status.GetUnclaimedRewardsID());

        Author("assets.json", """{"assetVersion": "1.0.10"}""");
        var newer = JsonData.Parse(JsonMapper.ToJson(SeasonPassUtility.settings));
        newer["assetBundleVersion"] = "1.0.10";
        SeasonPassService.instance!.ForceStartNewSeasonPass(new SeasonPassParser().Parse(newer)!);
        Play("wait-for BasicDialog(Clone)\nexpect BasicDialog(Clone) Time for an update\nwait 0.2");
        Assert.Equal((false, true), (button.isShown, status.hasPremium));
    }

    [Fact]
    public void ALessonWaitsForTheClaimAndThenForTheOffer()
    {
        static T With<T>(T thing, Type owner, string field, object value)
        {
            owner.GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(thing, value);
            return thing;
        }
        static Dim Dim(string target) => With(new Dim(), typeof(LessonAction), "_target", target);

        PlayToPass();
        OpenPass();
        List<PlotPointAction> actions =
        [
            new ScrollToChallengeGoalReward(), Dim("ChallengeGoalRewardDisplay"), new HighlightChallengeGoalRewardDisplay(),
            Dim("SeasonPassActivateButton"), new HighlightSeasonPassActivateButton(),
        ];
        var isOver = false;
        PlotPointDialog.ShowOverlaySequence(With(new PlotPointSequenceData(), typeof(PlotPointSequenceData), "_actions", actions), null,
            () => isOver = true);
        Play("wait 4\ntap claim-tier\nwait 2");
        var bobbing = Dialog<SeasonPassDialog>()!.ActivateButton.Get<MoveAnimation>()!;
        Assert.Equal((true, false, false), (status.HasClaimedReward("Free_0"), bobbing.enabled, isOver));
        Play("tap activate\nwait 1\ntap close\nwait 0.5\ntap close-pass");
        Assert.True(isOver && !DimScreen.IsActive());
        Assert.Empty(errors);
    }

    [Fact]
    public void EveryKindOfTaskAttachesAndLetsGo()
    {
        PlayToPass();
        var business = player.businesses!.First(candidate => candidate.isBuilt || candidate == player.businesses![0]);
        var tasks = Enum.GetValues<ChallengeGoalTargetType>().Select(target => ChallengeGoalFactory.CreateChallengeGoal(
            new(target, UserData.Content.Permanent, target.ToString(), target.ToString().Contains("Business") ? business.dataName! : "",
                "{0} {1} {2}", 1e9, [1], []))).OfType<ChallengeGoal>().ToDictionary(goal => goal.GoalData.GoalTargetType);
        Assert.Equal(38, tasks.Count);
        foreach (var goal in tasks.Values)
            goal.InitializeGoal();

        // The kinds that look by themselves have had their first look.
        Play(1.5f);
        Assert.DoesNotContain(errors, error => error.Contains("Object reference"));
        double Progress(ChallengeGoalTargetType target) => tasks[target].GoalProgress.Progress;

        var players = UserDataService.instance;
        players.AddCurrency(UserData.Currency.DazeVodaz, false, amount: 5000);
        players.TryPurchaseSoftCurrency(DataManager.instance.storeConfigurationData.softCurrencyCardList[0], out _);
        var skip = DataManager.instance.storeConfigurationData.timeSkipList[0];
        players.TryPurchaseTimeSkip(players.GetTimeSkipPurchaseData(skip, null), out _);
        business.Upgrade(isFree: true);
        Assert.Equal(Progress(ChallengeGoalTargetType.CollectSoftCurrency), Progress(ChallengeGoalTargetType.PurchaseSoftCurrency));
        Assert.True(Progress(ChallengeGoalTargetType.PurchaseSoftCurrency) > 0 && Progress(ChallengeGoalTargetType.SpendHardCurrency) > 0);
        Assert.All([ChallengeGoalTargetType.PurchaseTimeSkip, ChallengeGoalTargetType.UseTimeSkip, ChallengeGoalTargetType.UpgradeBusiness,
            ChallengeGoalTargetType.UpgradeBusinesses], target => Assert.Equal(1, Progress(target)));
        Assert.Equal($"1000000000 1 {business.GetDisplayName()}", tasks[ChallengeGoalTargetType.OwnBusiness].GetDescription());

        foreach (var goal in tasks.Values)
            goal.OnGoalClaimed();
        business.Upgrade(isFree: true);
        Assert.Equal(1, Progress(ChallengeGoalTargetType.UpgradeBusinesses));
    }
}
